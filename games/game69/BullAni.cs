/*
 * Stages the bull over the middle reel and the fighter's pass beside him. IntoBonus puts the bull
 * in the reel's place with plate 1, ChangeWild then turns the plate to a new multiplier, and Reset
 * gives the reel back. GetBonus runs a whole short visit, and Respin adds the fight to it. The
 * coroutines count frames that match clips timed at 30 frames a second, so the frame constants and
 * the clips have to change together.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game69;

/// <summary>The bull who breaks out of the middle reel, his plate with the multiplier, and the fighter who meets him.</summary>
public sealed class BullAni : Component
{
    /// <summary>
    /// This name and the next link the clips built below with the calls that play them.
    /// </summary>
    private const string Charge = "charge";
    private const string Pass = "pass";
    /// <summary>
    /// Stamp waits for this many frames in all and the clip lasts as long, 32 / 30 or about 1.07
    /// seconds.
    /// </summary>
    private const int ChargeFrames = 32;
    private const int FadeFrames = 10;

    /// <summary>The middle reel starts at the height of the fighter's pass.</summary>
    private const int RespinFrame = 22;
    private const int PassFrames = 44;

    private Drums reels = null!;
    private Character bull = null!;
    private Character m_Fighter = null!;
    private Sprite m_Front = null!;
    /// <summary>
    /// The fighter in his resting place is another figure than m_Fighter, who passes. Fight shows
    /// one and hides the other, so there never seem to be two.
    /// </summary>
    private Character waiting = null!;
    private Node light = null!;
    private Particles dust = null!;
    private WiggleAnim quake = null!;

    /// <param name="waiting">The fighter where he stands between his passes.</param>
    public static BullAni Create(SlotScene kit, Drums reels, Character waiting) =>
        kit.Symbols.Add<BullAni>(ani =>
        {
            (ani.reels, ani.waiting, ani.quake) = (reels, waiting, kit.Board.Add<WiggleAnim>());
            ani.light = kit.Symbols.AddRays(0, 0, 420, "#ffb030");
            ani.dust = kit
                .Symbols.AddNode("Dust", 0, -100)
                .Add<Particles>(dust =>
                {
                    (dust.Atlas, dust.SpriteNames, dust.Tints) = (
                        Atlas.Find("ui"),
                        ["glow"],
                        [Color.FromHex("#e8b878")]
                    );
                    (dust.Life, dust.Speed, dust.Direction, dust.Drag) = ((0.6f, 1.1f), (200, 800), (-5, 185), 3);
                    (dust.Size, dust.Spread, dust.AlphaOverLife) = ((0.4f, 1), new(160, 20), new((0, 1), (1, 0)));
                });
            ani.bull = Character.Create(kit.Symbols, kit.Bundle, "hero", 220, 0, -124).Add(ChargeClip());
            ani.m_Fighter = Character.Create(kit.Symbols, kit.Bundle, "fighter", 250, kit.Shape.CellWidth + 10, -130);
            ani.m_Fighter.AddProp("Cape", "cape", -100, 110, 140, shown: true);
            ani.m_Fighter.Add(PassClip());
            ani.m_Front = kit.Front.AddSprite(PlateOf(1), 0, 124, atlas: kit.Bundle);
            // The fighter is not covered by Reset, which handles only the bull, his plate and the
            // light, so he is hidden here.
            ani.m_Fighter.Node.Active = false;
            ani.Reset();
        });

    public IEnumerator GetBonus()
    {
        IntoBonus();
        yield return Stamp();
        Reset();
    }

    /// <summary>Ends when the middle reel is to start; the fighter finishes his pass beside it.</summary>
    public IEnumerator Respin()
    {
        // The bull's visit takes 32 frames and ends with the middle reel shown again, so it is
        // there to be started when this method ends.
        yield return GetBonus();
        // Run is not awaited: the fight lasts 44 frames, while this method ends after 22 and lets
        // the reel start at the height of the pass.
        Run(Fight());
        yield return Wait.Frames(RespinFrame);
    }

    /// <summary>He takes the place of the middle reel.</summary>
    public void IntoBonus()
    {
        (m_Front.SpriteName, m_Front.Alpha) = (PlateOf(1), 1);
        // The plate's picture and alpha are set first, as an earlier ChangeWild left another
        // multiplier on it.
        Show(true);
    }

    public IEnumerator ChangeWild(int wildBase)
    {
        // The plate turns beside the stamp, not before it: 20 frames against 32, so it is done
        // when the stamp ends. The bull has to be shown already, by IntoBonus, since nothing here
        // does it.
        Run(TurnPlate(wildBase));
        return Stamp();
    }

    /// <summary>Only while he stands there.</summary>
    public void Cheer()
    {
        if (bull.Node.Active)
            bull.Play(Acts.CheerName);
    }

    public void Reset() => Show(false);

    /// <summary>
    /// The pictures count from 00, so a multiplier of 1 is wild_font_00 and one of 3 is
    /// wild_font_02.
    /// </summary>
    private static string PlateOf(int wildBase) => $"wild_font_{wildBase - 1:00}";

    /// <summary>Paws the ground far back, and storms at the player.</summary>
    private static Clip ChargeClip() =>
        Acts.Walk(Charge, ChargeFrames / 30f)
            .On($"{Character.Body}/{Character.Figure}")
            .Scale((0, 0.7f), (0.3f, 0.55f), (0.62f, 1.9f, Ease.InCubic), (0.8f, 1.7f), (1.05f, 1, Ease.InOutSine))
            .X((0, 0), (0.3f, 50), (0.62f, -50, Ease.InCubic), (1.05f, 0));

    private static Clip PassClip() =>
        Acts.Attack(Pass, PassFrames / 30f, reach: -70)
            .On($"{Character.Body}/Cape")
            .Angle((0, 0), (0.5f, 40), (0.75f, -70, Ease.InQuad), (1.1f, 20), (1.45f, 0))
            .Scale((0.4f, 1), (0.75f, 1.3f), (1.3f, 1));

    private void Show(bool isShown)
    {
        bull.Node.Active = m_Front.Node.Active = light.Active = isShown;
        // The reel and the bull exclude each other, so every way in has to be followed by Reset,
        // or the middle reel stays hidden.
        reels[1].Shown = !isShown;
    }

    private IEnumerator Stamp()
    {
        // Frame 18 is 0.6 seconds, just before the clip's leap is largest at 0.62. The heavier
        // dust and the quake start there, and the rest of the 32 frames follows.
        const int impact = 18;
        bull.Play(Charge);
        dust.Emit(8);
        yield return Wait.Frames(impact);
        dust.Emit(26);
        quake.StartWiggleRotateAnim();
        yield return Wait.Frames(ChargeFrames - impact);
    }

    private IEnumerator Fight()
    {
        (m_Fighter.Node.Active, waiting.Alpha, reels[2].Shown) = (true, 0, false);
        m_Fighter.Play(Pass);
        for (var frame = 1; frame <= PassFrames; frame++)
        {
            // He fades in over the first 10 frames, from 0.1 to 1, and the minimum holds him at 1
            // for the rest. At the end he vanishes at once, in the same step that brings back the
            // waiting fighter and the right reel.
            m_Fighter.Alpha = Math.Min(1, (float)frame / FadeFrames);
            yield return null;
        }
        (m_Fighter.Node.Active, waiting.Alpha, reels[2].Shown) = (false, 1, true);
    }

    private IEnumerator TurnPlate(int wildBase)
    {
        for (var frame = 1; frame <= 2 * FadeFrames; frame++)
        {
            if (frame == FadeFrames)
                m_Front.SpriteName = PlateOf(wildBase);
            // Alpha falls from 0.9 to 0 at frame 10 and climbs to 1 at frame 20. The picture is
            // swapped at frame 10, where the plate can't be seen.
            m_Front.Alpha = Math.Abs(frame - FadeFrames) / (float)FadeFrames;
            yield return null;
        }
    }
}
