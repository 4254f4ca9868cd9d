using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game22;

/// <summary>
/// The ride between the boards. The player flies over the first one and through the fall; behind it the second one rises.
/// </summary>
public sealed class SceneMgr : Component
{
    private const float FlightSeconds = 1.5f;
    private const float ArrivalSeconds = 1.5f;

    /// <summary>From the start of the curtain until it covers all.</summary>
    private const float Covering = 0.6f;

    /// <summary>The board has passed below the player.</summary>
    private static readonly Vector3 Over = new(0, 1500, 260);

    /// <summary>The board lies at the far end of the pool.</summary>
    private static readonly Vector3 FarOff = new(0, -1545, 2034);

    /// <summary>Where the water comes down, from the middle of the window.</summary>
    private static readonly Vector2 Fall = new(-60, 190);

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundMgr m_SoundMgr { get; set; } = null!;

    public CubeBoard Normal { get; set; } = null!;

    public CubeBoard Bonus { get; set; } = null!;

    public IEnumerator StartBonusAnim()
    {
        m_SoundMgr.PlaySound(22);
        yield return Ride(Normal, Bonus, "bonus", Over, FarOff, zoom: 2.6f);
        m_SoundMgr.PlayMusic(3);
        m_SoundMgr.PlayMusic(4);
    }

    /// <summary>Back into the light.</summary>
    public IEnumerator StartIntoNormalAnim()
    {
        m_SoundMgr.PlaySound(20);
        yield return Ride(Bonus, Normal, "", FarOff, Over, zoom: 1.15f);
        m_SoundMgr.PlayMusic(1);
        m_SoundMgr.PlayMusic(5);
    }

    /// <param name="off">The way from the one board, and <paramref name="on"/> from where the other is first seen.</param>
    /// <param name="zoom">How near the fall comes.</param>
    private IEnumerator Ride(CubeBoard from, CubeBoard to, string world, Vector3 off, Vector3 on, float zoom)
    {
        var isThrough = false;
        this.Later(FlightSeconds - Covering, () => Kit.Worlds.Change(world, Arrive));
        yield return Motions.Over(FlightSeconds, Leave, Ease.InCubic);
        yield return Wait.While(() => !isThrough);
        yield return Motions.Over(ArrivalSeconds, share => to.Field.Camera.Moved = on * (1 - share), Ease.InOutSine);

        void Leave(float share)
        {
            if (isThrough)
                return;
            from.Field.Camera.Moved = off * share;
            Zoom(1 + (zoom - 1) * share);
        }

        void Arrive()
        {
            isThrough = true;
            m_SoundMgr.PlaySound(26);
            (from.Field.Camera.Moved, to.Field.Camera.Moved) = (default, on);
            (to.Node.Active, from.Node.Active) = (true, false);
            Zoom(1);
        }
    }

    protected override void OnCreated() => Kit.Worlds.Curtain = FallingWater(Kit);

    /// <summary>Sheets of white water rush past the player.</summary>
    private static Curtain FallingWater(SlotScene kit)
    {
        var node = Curtain.AddNode(kit);
        node.AddCover("Veil", "#8fe4de");
        node.AddNode("Water", 0, 620)
            .Add<Particles>(water =>
            {
                (water.Atlas, water.SpriteNames, water.Material) = (Atlas.Find("ui"), ["streak"], Material.Additive);
                (water.Life, water.Speed, water.Direction) = (0.7f, (1500, 2600), 270);
                (water.Size, water.Rotation, water.Spread) = ((1.5f, 4), 90, new(1700, 200));
                water.Tints = [Color.FromHex("#3a8a8a"), Color.FromHex("#78b8b0")];
            });
        var clip = new Clip()
            .On("Veil")
            .Alpha((0.1f, 0), (Covering - 0.05f, 1, Ease.InQuad), (Covering + 0.05f, 1), (1.1f, 0))
            .On("Water")
            .Value<Particles>(static (water, rate) => water.Rate = rate, (0, 170), (0.7f, 0, Ease.Hold));
        return Curtain.Create(node, clip.Lasting(1.5f), Covering);
    }

    /// <summary>The scenery comes nearer around the fall.</summary>
    private void Zoom(float scale)
    {
        var worlds = Kit.Worlds.Node;
        (worlds.LocalScale, worlds.LocalPosition) = (new(scale, scale, 1), new(Fall * (1 - scale), 0));
    }
}
