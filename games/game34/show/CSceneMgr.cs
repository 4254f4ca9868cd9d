using System.Collections;
using Engine;
using Games.Kit;

namespace Game34;

/// <summary>
/// The caravan's camp, and the lake of the bonus rounds. The heavenly horse gallops from one side to the other, and the
/// lanterns change sides behind it.
/// </summary>
public sealed class CSceneMgr : Component
{
    private const string Lake = "bonus";
    private const float Side = 490;
    private const float TitleX = -474;
    private const int FadeFrames = 10;

    // how the horse runs: in units a frame, and by what its speed grows and its shake dies down each frame
    private const float m_fRunSpeed = 26;
    private const float m_fSpeedUp = 1.22f;
    private const float m_fSlowDown = 0.85f;
    private const float m_fPowerDown = 0.8f;

    private SlotScene kit = null!;
    private CBarManager reels = null!;
    private Character horse = null!;
    private Sprite m_goLight = null!;
    private Sprite m_SpJPBlock = null!;
    private Oasis oasis = null!;
    private Particles trail = null!;

    public static CSceneMgr Create(SlotScene kit, CBarManager reels) =>
        kit.Scenery.Add<CSceneMgr>(scene =>
        {
            (scene.kit, scene.reels) = (kit, reels);
            AddCamp(kit);
            scene.AddHorse(SlotScene.AddLayer(kit.Root, "Sky", 4));
            scene.Place(Side);
        });

    /// <summary>Horses have won.</summary>
    public void Gallop() => horse.Play("gallop");

    public IEnumerator PlayBonus()
    {
        yield return Cross(from: Side);
        yield return Fade(Lake, share => share);
        oasis.Show(round: 0);
    }

    /// <summary>A bonus round begins.</summary>
    public void ShowRound(int number) => oasis.Show(number);

    public IEnumerator PlayNormal()
    {
        oasis.Clear();
        yield return Fade("", share => 1 - share);
        yield return Cross(from: -Side);
    }

    private static void AddCamp(SlotScene kit)
    {
        kit.AddScenery();
        kit.Home.AddMist("#ff9a5038");
        var lake = kit.AddWorld(Lake);
        lake.AddMotes("#80ffd0");
        lake.AddMist("#c070ff50");
        // in the bonus rounds it is on the reels
        kit.AddCharacter("cobra", 386, 197, kit.Home, y: 50);
        kit.Home.Stand("basket", 392, 84, sway: 0);
        foreach (var (world, light) in new[] { (kit.Home, "#d8c0d8"), (lake, "#9870d0") })
        {
            (string Sprite, float X, int Size, float Sway)[] camp =
            [
                ("palm", -760, 330, 2),
                ("palm", 750, 360, 2),
                ("palm", 590, 280, 2),
            ];
            foreach (var (sprite, x, size, sway) in camp)
                world.Stand(sprite, x, size, sway).Color = Color.FromHex(light);
        }
    }

    private void AddHorse(Node sky)
    {
        m_SpJPBlock = sky.AddSprite("carpet", CSmallBarMgr.X, CSmallBarMgr.Y + 16, atlas: kit.Bundle);
        (m_SpJPBlock.Kind, m_SpJPBlock.Fill, m_SpJPBlock.FillInvert, m_SpJPBlock.FillAmount) = (
            SpriteKind.Filled,
            FillKind.Vertical,
            true,
            0
        );
        oasis = Oasis.Create(kit, m_SpJPBlock.Node, Croupier.BonusRounds);
        trail = sky.AddNode("Trail")
            .Add<Particles>(clouds =>
            {
                (clouds.Atlas, clouds.SpriteNames, clouds.StayBehind, clouds.Life) = (
                    kit.Art,
                    ["cloud"],
                    true,
                    (0.5f, 0.9f)
                );
                (clouds.Size, clouds.Spread, clouds.AlphaOverLife) = (
                    (0.4f, 0.9f),
                    new(60, 120),
                    new((0, 0.9f), (1, 0))
                );
            });
        horse = Character.Create(sky, kit.Bundle, "hero", 248).Add(Acts.Hover(), Acts.Cheer("gallop"));
        m_goLight = horse.Node.AddLight("glow", 0, 110, 460, "#e0c0ff00");
        horse.AddProp("Cloud", "cloud", 0, 0, 290, shown: true).Height = 126;
    }

    /// <summary>Gathers speed, gallops through the middle to the other side, and shakes out.</summary>
    private IEnumerator Cross(float from)
    {
        var (way, speed) = (-Math.Sign(from), 1f);
        trail.Rate = 50;
        for (var distance = 0f; distance < 2 * Side; distance += speed = Math.Min(m_fRunSpeed, speed * m_fSpeedUp))
        {
            Place(from + way * distance);
            yield return null;
        }
        trail.Rate = 0;
        Place(-from);
        for (var angle = 0f; (speed *= m_fSlowDown) >= 1; angle += m_fPowerDown)
        {
            horse.Node.LocalPosition = horse.Node.LocalPosition with { X = way * (Side + speed * MathF.Sin(angle)) };
            m_goLight.Alpha = speed / m_fRunSpeed;
            yield return null;
        }
        Place(-from);
        (m_goLight.Alpha, horse.Mirrored) = (0, from > 0);
    }

    private void Place(float x)
    {
        var mirrored = Maths.InverseLerp(Side, -Side, x);
        // above the carpet there is less room
        horse.Node.LocalPosition = trail.Node.LocalPosition = new(x, Maths.Lerp(20, 152, mirrored), 0);
        var size = Maths.Lerp(1, 0.54f, mirrored);
        horse.Node.LocalScale = new(size * (horse.Mirrored ? -1 : 1), size, 1);
        reels.Mirror(mirrored);
        // the logo stands in the free sky, beyond the short reels
        kit.PlaceTitle(TitleX * (1 - 2 * mirrored), 214, 0.88f);
    }

    /// <summary>A carpet unrolls over the jackpot bar as the lake comes into view.</summary>
    private IEnumerator Fade(string world, Func<float, float> cover)
    {
        kit.Worlds.Show(world, FadeFrames * Time.Delta);
        for (var frame = 1; frame <= FadeFrames; frame++)
        {
            m_SpJPBlock.FillAmount = cover((float)frame / FadeFrames);
            yield return null;
        }
    }
}
