using System.Collections;
using EdgeRuns;
using Engine;

namespace Game246;

/// <summary>
/// The station's radar. A rocket searches the ring, a beam the mooncake in the middle, which flips like a coin when the
/// level changes. Five moons show the level, from the crescent to the full one.
/// </summary>
public sealed class RadarPlate : BonusPlate
{
    private const float BeamAlpha = 0.45f;

    /// <summary>Of the mooncake, in pictures of its rim that lie behind one another.</summary>
    private const int Thickness = 6;

    private readonly Sprite[] moons = new Sprite[BonusData.TopLevel];
    private readonly List<Node> rims = [];
    private NumberDisplay level = null!;
    private Node max = null!;

    /// <summary>What sounds when the rocket has stopped.</summary>
    public string? StopSound { get; set; }

    protected override int RingStep => 72;

    private Sprite m_spInnerPin => InnerPin.Children[0].Need<Sprite>();

    /// <summary>The beam goes out while the mooncake flips.</summary>
    public override IEnumerator ChangeLevel(int destination)
    {
        m_spInnerPin.Alpha = 0;
        yield return base.ChangeLevel(destination);
        m_spInnerPin.Alpha = BeamAlpha;
    }

    protected override void OnOuterPinStopped()
    {
        if (StopSound != null)
            Sounds.PlaySound(StopSound);
    }

    protected override int[] PlacesOn(int shown) => shown == BonusData.TopLevel ? [3, 1, 2, 0] : [2, 1, 3, 0];

    protected override void ShowLevel(int shown)
    {
        var isTop = shown == BonusData.TopLevel;
        level.Show(isTop ? "" : $"{shown}");
        max.Active = isTop;
        foreach (var (place, moon) in moons.Index())
        {
            var (isLit, size) = (place < shown, place + 1 == shown ? 1.35f : 1);
            (moon.Color, moon.Node.LocalScale) = (isLit ? Color.White : Color.FromHex("#4a4878"), new(size, size, 1));
        }
    }

    protected override (NumberDisplay Top, NumberDisplay Now) AddRounds()
    {
        (m_spInnerPin.Material, m_spInnerPin.Alpha) = (Material.Additive, BeamAlpha);
        for (var rim = 0; rim < Thickness; rim++)
        {
            rims.Add(Node.AddSprite("rates_edge", atlas: Kit.Bundle).Node);
            rims[^1].SiblingIndex = Rates[0].SiblingIndex;
        }
        TurnRates(0, 1);
        AddMoons(AddScreen(-474, 190, 320, 190));
        return AddRounds(AddScreen(474, 190, 300, 170), 36, TextStyle.Outlined, 56);
    }

    /// <summary>Turns it about its upright axis; its rim is seen while it stands aslant.</summary>
    protected override void TurnRates(float angle, float size)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        foreach (var part in Rates)
            part.LocalScale = new(Math.Max(0.04f, Math.Abs(cos)) * size, size, 1);
        foreach (var (place, rim) in rims.Index())
        {
            rim.LocalScale = Rates[0].LocalScale;
            // at rest it is seen a little from above
            rim.LocalPosition = new(sin * size * 4 * (place + 1), -2 * (place + 1) * Math.Abs(cos) * size, 0);
        }
    }

    private Node AddScreen(float x, float y, int width, int height)
    {
        var screen = Node.AddNode("Screen", x, y - Node.LocalPosition.Y);
        screen.AddSprite("screen", 0, 0, width, height, Kit.Bundle);
        return screen;
    }

    private void AddMoons(Node screen)
    {
        // an event's collector would cover them
        screen.Add<Lobby.TakenCorner>();
        for (var place = 0; place < moons.Length; place++)
        {
            var away = place - 2;
            moons[place] = screen.AddSprite($"moon_{place + 1}", away * 52, -24 - away * away * 4, 44, 44, Kit.Bundle);
        }
        screen.AddLabel("軌道", -40, 50, 30, TextStyle.Outlined);
        level = NumberDisplay.Create(screen, Kit.Bundle, 36, 50, 46);
        max = Kit.AddWord(screen, "MAX", 52, 50, 42, 100);
    }
}
