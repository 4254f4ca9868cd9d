/*
 * Defines the fights as keyframed clips, along with the props they use and the foe each fighter
 * meets. All calls each clip method once, when the class is initialised, and pairs the result with
 * its fighter and the second of the hardest blow. A clip method sets the length, writes the tracks
 * of the body, then switches to one prop after another, and last adds the cues that tell the
 * listener when to play sounds, hit the foe or celebrate. Blow repeats the time of a cue in the
 * clip, so the two have to be changed together.
 */
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>A fight: who acts it, and its clip, which bears its title. The clip's cues are the events of <see cref="CAniManager"/>.</summary>
/// <param name="Blow">The second of the clip at which the last and hardest blow falls.</param>
public sealed record Fight(string Fighter, Clip Clip, float Blow);

/// <summary>The thirteen fights. The foe stands <see cref="Reach"/> to the right of the fighter.</summary>
public static class Fights
{
    /// <summary>
    /// Measured like the X keys of the body. A fighter who strikes by hand stops at Near, 300 - 130
    /// = 170, while thrown props fly to 300 - 20 = 280.
    /// </summary>
    public const float Reach = 300;

    /// <summary>A cue at which the foe is hit without any shake.</summary>
    public const string Touch = "touch";

    /// <summary>
    /// Each clip fires this cue 0.25 to 0.5 s after its Blow, so the celebration never comes before
    /// the decisive hit.
    /// </summary>
    public const string Victory = "play_bgWin";

    /// <summary>From where a fighter touches the foe.</summary>
    private const float Near = Reach - 130;

    /// <summary>What each fighter holds, and what he brings out in some fight: name, picture, place and size.</summary>
    public static readonly Dictionary<string, (string Name, string Sprite, float X, float Y, int Size)[]> Props = new()
    {
        ["hero"] =
        [
            ("Weapon", "staff", 66, 120, 240),
            ("Cloud", "cloud", 0, -20, 190),
            ("Twin1", "hero", 0, 120, 170),
            ("Twin2", "hero", 0, 120, 170),
            ("Twin3", "hero", 0, 120, 170),
            ("Eye", "flame", 130, 180, 110),
        ],
        ["pig"] = [("Weapon", "rake", 57, 130, 230), ("Peach", "peach", 120, 90, 90)],
        ["master"] =
        [
            ("Seat", "cloud", 0, -24, 200),
            ("Ring1", "circlet", 0, 170, 160),
            ("Ring2", "circlet", 0, 170, 160),
            ("Ring3", "circlet", 0, 170, 160),
        ],
        ["monk"] =
        [
            ("Weapon", "crescent", 72, 132, 250),
            ("Wave", "wave", 0, 110, 240),
            ("Bead1", "beads", 0, 130, 100),
            ("Bead2", "beads", 0, 130, 100),
            ("Bead3", "beads", 0, 130, 100),
        ],
        ["bull"] = [("Weapon", "axe", 82, 142, 150), ("Fan", "fan", 90, 190, 200), ("Wind", "whirlwind", 0, 130, 250)],
    };

    /// <summary>Whom each fighter meets.</summary>
    public static readonly Dictionary<string, string> Foes = new()
    {
        ["hero"] = "dragon",
        ["pig"] = "spider",
        ["master"] = "ghost",
        ["monk"] = "octopus",
        ["bull"] = "ogre",
    };

    /// <summary>Fight 1 first.</summary>
    public static IReadOnlyList<Fight> All { get; } =
    [
        new("hero", FieryEyes(), 1),
        new("hero", GrowingStaff(), 1.05f),
        new("hero", Twins(), 1.2f),
        new("hero", Somersault(), 1.05f),
        new("pig", ThreeRakes(), 1.25f),
        new("pig", BellyFlop(), 1.05f),
        new("pig", GreedyRoll(), 1.4f),
        new("master", Circlets(), 1.25f),
        new("monk", SpadeDance(), 1.2f),
        new("monk", Wave(), 1.1f),
        new("monk", Beads(), 1.2f),
        new("bull", Charge(), 1.1f),
        new("bull", FanStorm(), 1.15f),
    ];

    /// <summary>He leaps up, and the fire of his eyes sets the reels alight.</summary>
    private static Clip FieryEyes() =>
        Begin("火眼金睛", 3.6f)
            .Y((0.1f, 0), (0.6f, 140, Ease.OutCubic), (3.6f, 150))
            .X((0.1f, 0), (0.6f, 30), (0.9f, 0), (1, 60), (3.6f, 40))
            .Flip((0.1f, 0), (0.6f, 360))
            .Prop("Cloud")
            .Alpha((0.4f, 0), (0.6f, 1))
            .Prop("Eye")
            .Alpha((0.5f, 0), (0.7f, 1))
            .Scale((0.5f, 0.2f), (1, 1.3f), (1.2f, 0.8f), (2, 1.1f))
            .Angle((0.9f, 0), (1, -90))
            .Cues((0.1f, "play_mkCloud"), (0.45f, "play_mkWpCharge"), (1, "wukong_attack04"), (1.5f, Victory));

    /// <summary>
    /// The staff makes two full turns by 0.5 s, so its later angles count from -720: -690 draws it
    /// back by 30 degrees, -800 brings it down 80 degrees past upright, and -720 is upright again.
    /// Staff and fighter both come down at 1.05 s, the Blow.
    /// </summary>
    private static Clip GrowingStaff() =>
        Begin("如意金箍棒", 2)
            .Y((0.4f, 0), (0.8f, 110, Ease.OutQuad), (1.05f, 0, Ease.InCubic))
            .Angle((0.4f, 0), (0.8f, 14), (1.05f, -12), (1.7f, 0))
            .Prop("Weapon")
            .Angle(
                (0, 0),
                (0.5f, -720, Ease.Linear),
                (0.85f, -690),
                (1.05f, -800, Ease.InCubic),
                (1.5f, -800),
                (1.9f, -720)
            )
            .Scale((0.45f, 1), (0.85f, 2.1f, Ease.OutBack), (1.5f, 2.1f), (1.9f, 1))
            .X((0.85f, 72), (1.05f, 210), (1.5f, 210), (1.9f, 72))
            .Y((0.45f, 125), (0.85f, 240), (1.05f, 190), (1.5f, 190), (1.9f, 125))
            .Cues((0, "play_mkWpSpin1"), (0.45f, "play_mkWpCharge"), (1.05f, "play_mkWpHit4"))
            .Cues((1.05f, "wukong_attack03"), (1.4f, Victory));

    /// <summary>
    /// The twins start 0.2 s apart and land at 0.7, 0.95 and 1.2 s, each with a Touch from Throw
    /// and a sound listed here for the same second. The third passes low: halfway, at 0.9 s, it is
    /// at 80, below its start at 140 and its end at 120. Throw leaves its prop as the target, so
    /// tracks for the body have to come before it.
    /// </summary>
    private static Clip Twins() =>
        Begin("毫毛分身", 2)
            .Y((0, 0), (0.2f, 50, Ease.OutQuad), (0.4f, 0, Ease.InQuad))
            .Flip((0, 0), (0.4f, 360))
            .Throw("Twin1", 0.2f, 0.7f, over: 300, spin: -30)
            .Throw("Twin2", 0.4f, 0.95f, over: 200, spin: -360)
            .Throw("Twin3", 0.6f, 1.2f, over: 80, spin: -20)
            .Cues((0, "play_mkWpSpin2"), (0.7f, "play_mkWpKnock1"), (0.95f, "play_mkWpKnock2"))
            .Cues((1.2f, "play_mkWpCross"), (1.5f, Victory));

    /// <summary>
    /// After one full turn he dives from 280 to 50 and tips 25 degrees further, to -385, at the
    /// moment of the hit. He stays at the foe until 1.3 s and is back at 0 by 2 s, shortly before
    /// the clip ends.
    /// </summary>
    private static Clip Somersault() =>
        Begin("筋斗雲擊", 2.1f)
            .X((0, 0), (0.5f, 110), (0.8f, 90), (1.05f, Near, Ease.InCubic), (1.3f, Near), (2, 0))
            .Y((0, 0), (0.55f, 260, Ease.OutQuad), (0.8f, 280), (1.05f, 50, Ease.InCubic), (1.6f, 110), (2, 0))
            .Angle((0.2f, 0), (0.8f, -360), (1.05f, -385), (1.6f, -360))
            .Prop("Cloud")
            .Alpha((0, 0), (0.15f, 1), (1.8f, 1), (2.05f, 0))
            .Prop("Weapon")
            .Angle((0.8f, 30), (1.05f, -80), (1.6f, 0))
            .Cues(
                (0, "play_mkCloud"),
                (0.85f, "play_mkWpSlash"),
                (1.05f, "play_mkWpHit"),
                (1.05f, Touch),
                (1.4f, Victory)
            );

    /// <summary>
    /// Each stroke is a pair of keys, and the cue sits on the second: 0.5, 0.85 and 1.25 s. The
    /// first two are mere touches; the third, wider and out of a jump, is the Blow and so has no
    /// Touch. He stands at 170 - 30 = 140 throughout.
    /// </summary>
    private static Clip ThreeRakes() =>
        Begin("釘耙三連", 2.1f)
            .X((0, 0), (0.35f, Near - 30), (1.5f, Near - 30), (2, 0))
            .Angle((0.35f, 12), (0.5f, -10), (0.7f, 12), (0.85f, -10), (1.1f, 22), (1.25f, -16), (1.7f, 0))
            .Y((0.9f, 0), (1.1f, 90, Ease.OutQuad), (1.25f, 0, Ease.InQuad))
            .Prop("Weapon")
            .Angle((0.35f, 60), (0.5f, -60), (0.7f, 60), (0.85f, -60), (1.1f, 90), (1.25f, -75), (1.8f, 0))
            .Cues(
                (0, "play_mkChRun"),
                (0.5f, "play_mkWpKnock1"),
                (0.5f, Touch),
                (0.85f, "play_mkWpKnock2"),
                (0.85f, Touch)
            )
            .Cues((1.25f, "play_mkWpHit3"), (1.25f, "pig_attack03"), (1.55f, Victory));

    /// <summary>
    /// He swells before he jumps and shrinks only after the hit at 1.05 s. The second hump of Y,
    /// 120 at 1.35 s, is the rebound that carries him home; its landing at 1.7 s has a sound of its
    /// own.
    /// </summary>
    private static Clip BellyFlop() =>
        Begin("肚皮衝撞", 2.1f)
            .Scale((0, 1), (0.55f, 1.45f, Ease.OutElastic), (1.4f, 1.45f), (1.9f, 1))
            .X((0.5f, 0), (1.05f, Near), (1.7f, 0, Ease.OutQuad))
            .Y(
                (0.5f, 0),
                (0.8f, 170, Ease.OutQuad),
                (1.05f, 40, Ease.InQuad),
                (1.35f, 120, Ease.OutQuad),
                (1.7f, 0, Ease.InQuad)
            )
            .Angle((0.5f, 0), (1.05f, 55), (1.7f, 0))
            .Cues(
                (0, "play_mkWpCharge"),
                (1.05f, "play_mkChDown2"),
                (1.05f, Touch),
                (1.4f, Victory),
                (1.7f, "play_mkChDown1")
            );

    /// <summary>
    /// The first Alpha belongs to the target that Eat leaves selected, so it must stay ahead of the
    /// switch to the body. The roll turns the figure alone, three times (-1080) by 1.4 s, and the
    /// rake, which wouldn't turn with it, is hidden meanwhile. He rams the foe twice, at 1 and 1.4
    /// s, backing off to 60 in between.
    /// </summary>
    private static Clip GreedyRoll() =>
        Acts.Eat("貪吃翻滾", 0.6f, "Peach")
            .Lasting(2.2f)
            .Alpha((0.55f, 1), (0.6f, 0))
            .On(Character.Body)
            .X((0.6f, 0), (1, Near, Ease.InQuad), (1.2f, 60, Ease.OutQuad), (1.4f, Near, Ease.InQuad), (2.1f, 0))
            .Prop(Character.Figure)
            .Angle((0.6f, 0), (1.4f, -1080, Ease.Linear))
            .Prop("Weapon")
            .Alpha((0.5f, 1), (0.6f, 0), (1.5f, 0), (1.7f, 1))
            .Cues((0.6f, "play_mkChRoll"), (1, "play_mkChDown1"), (1, "pig_attack01_1"))
            .Cues((1.4f, "play_mkWpHit2"), (1.4f, "pig_attack01_2"), (1.65f, Victory));

    /// <summary>
    /// The rings hang on the body, which floats up to 130 high, so they fly higher than their own
    /// numbers say. With no spin they stay level.
    /// </summary>
    private static Clip Circlets() =>
        Begin("緊箍咒", 2.2f)
            .Y((0, 0), (0.5f, 110), (1.7f, 130), (2.2f, 0))
            .Prop("Seat")
            .Alpha((0, 0), (0.3f, 1), (1.9f, 1), (2.2f, 0))
            .Throw("Ring1", 0.2f, 0.8f, over: 240, spin: 0)
            .Throw("Ring2", 0.4f, 1, over: 200, spin: 0)
            .Throw("Ring3", 0.6f, 1.25f, over: 160, spin: 0)
            .Cues((0.2f, "play_mkWpSpin3"), (1.25f, "play_mkWpHit4"), (1.25f, "zang@Attack01"), (1.55f, Victory));

    /// <summary>
    /// Three turns of the body and four of the spade both end at 1.2 s, the Blow. Whole turns leave
    /// both as they started, so nothing has to be turned back.
    /// </summary>
    private static Clip SpadeDance() =>
        Begin("月牙鏟舞", 2.1f)
            .X((0.3f, 0), (1.2f, Near, Ease.InQuad), (2, 0))
            .Flip((0.3f, 0), (1.2f, 1080, Ease.InSine))
            .Y((0.3f, 0), (0.8f, 60), (1.2f, 20), (2, 0))
            .Prop("Weapon")
            .Angle((0, 0), (1.2f, -1440, Ease.Linear))
            .Scale((0, 1), (0.5f, 1.4f), (1.3f, 1.4f), (1.8f, 1))
            .Cues((0, "play_mkWpSpin1"), (0.5f, "play_mkWpSpin2"), (1.05f, "play_mkWpSlash"))
            .Cues((1.2f, "play_mkWpHit3"), (1.2f, "monk_attack03"), (1.5f, Victory));

    /// <summary>
    /// Lasting stretches the clip past the 1.1 s of the attack, to leave time for the wave to run
    /// out and for the victory cue. The wave reaches 260 just after the hit, then washes over the
    /// foe to 340 while it fades. Its height climbs as it grows, over the same span from 0.2 to
    /// 1.15 s.
    /// </summary>
    private static Clip Wave() =>
        Acts.Attack("流沙捲浪", 1.1f, reach: 40)
            .Lasting(2)
            .Prop("Wave")
            .Alpha((0.2f, 0), (0.4f, 1), (1.3f, 1), (1.6f, 0))
            .X((0.5f, 60), (1.15f, Reach - 40, Ease.InQuad), (1.6f, Reach + 40, Ease.OutQuad))
            .Scale((0.2f, 0.3f), (1.15f, 1.5f))
            .Y((0.2f, 30), (1.15f, 170))
            .Cues((0.2f, "play_mkWpSpin3"), (1.1f, "play_mkWpHit2"), (1.1f, "monk_attack02"), (1.45f, Victory));

    /// <summary>
    /// He rocks from 12 to about -10 degrees three times, and each bead leaves in the middle of
    /// such a swing: at 0.25, 0.5 and 0.75 s. Move a throw and its swing together.
    /// </summary>
    private static Clip Beads() =>
        Begin("念珠飛彈", 2)
            .Angle((0, 0), (0.2f, 12), (0.3f, -10), (0.45f, 12), (0.55f, -10), (0.7f, 12), (0.8f, -14), (1.4f, 0))
            .Throw("Bead1", 0.25f, 0.65f, over: 170, spin: -720)
            .Throw("Bead2", 0.5f, 0.9f, over: 260, spin: -720)
            .Throw("Bead3", 0.75f, 1.2f, over: 340, spin: -720)
            .Cues((0.25f, "play_mkWpSlash"), (0.65f, "play_mkWpKnock1"), (0.9f, "play_mkWpKnock2"))
            .Cues((1.2f, "play_mkWpHit"), (1.5f, Victory));

    /// <summary>
    /// He stamps at 0.45 s, backs off to -40 for a run-up, and rams the foe at 1.1 s. Pushing on by
    /// 20 until 1.35 s gives the hit its weight.
    /// </summary>
    private static Clip Charge() =>
        Begin("蠻牛衝撞", 2.1f)
            .Angle(
                (0, 0),
                (0.3f, 32, Ease.OutQuad),
                (0.45f, 0, Ease.InQuad),
                (0.8f, -12),
                (1.1f, -12),
                (1.25f, 18),
                (1.7f, 0)
            )
            .X((0.45f, 0), (0.8f, -40), (1.1f, Near, Ease.InCubic), (1.35f, Near + 20), (2, 0))
            .Cues((0.45f, "play_mkChDown2"), (0.45f, "bull_attack01_1"), (0.6f, "play_mkChRun"))
            .Cues((1.1f, "play_mkWpHit4"), (1.1f, "bull_attack01_2"), (1.4f, Victory));

    /// <summary>
    /// The fan strikes twice, at 0.6 and 1 s, each time down to -70. The whirlwind sets out with
    /// the first stroke, is at 280 for the Blow at 1.15 s, and makes six turns (2160) before it has
    /// faded at 1.8 s.
    /// </summary>
    private static Clip FanStorm() =>
        Acts.Attack("芭蕉烈風", 1.2f, reach: 30)
            .Lasting(2.1f)
            .Prop("Fan")
            .Alpha((0, 0), (0.15f, 1), (1.6f, 1), (1.9f, 0))
            .Scale((0, 0.2f), (0.35f, 1.2f, Ease.OutBack))
            .Angle((0, 0), (0.4f, 60), (0.6f, -70), (0.8f, 30), (1, -70), (1.6f, 0))
            .Prop("Wind")
            .Alpha((0.5f, 0), (0.7f, 1), (1.5f, 1), (1.8f, 0))
            .X((0.55f, 130), (1.15f, Reach - 20), (1.8f, Reach + 20))
            .Flip((0.5f, 0), (1.8f, 2160, Ease.Linear))
            .Scale((0.5f, 0.4f), (1.15f, 1.4f))
            .Cues((0.45f, "play_mkWpSlash"), (0.6f, "play_mkWpSpin3"), (1.15f, "play_mkWpHit2"))
            .Cues((1.15f, "bull_attack02"), (1.5f, Victory));

    /// <summary>
    /// Leaves the body as the target: tracks that follow move the whole fighter until Prop or Throw
    /// picks something else.
    /// </summary>
    private static Clip Begin(string title, float seconds) => new Clip(title).Lasting(seconds).On(Character.Body);

    /// <summary>
    /// Tracks after this go to the prop, which also moves with the body it hangs on. The name must
    /// be one from Props for this fighter, or the figure itself.
    /// </summary>
    private static Clip Prop(this Clip clip, string name) => clip.On($"{Character.Body}/{name}");

    /// <summary>A prop flies in an arc from the fighter, and hits the foe.</summary>
    private static Clip Throw(this Clip clip, string prop, float from, float to, float over, float spin) =>
        clip.Prop(prop)
            .Alpha((from, 0), (from + 0.08f, 1), (to + 0.05f, 1), (to + 0.25f, 0))
            .X((from, 40), (to, Reach - 20, Ease.InSine))
            .Y((from, 140), ((from + to) / 2, over, Ease.OutQuad), (to, 120, Ease.InQuad))
            .Angle((from, 0), (to, spin, Ease.Linear))
            .Cue(to, Touch);

    /// <summary>
    /// Hands the result of one Cue to the next. Times count from the start of the clip, whatever
    /// target is selected, and several cues may share a second.
    /// </summary>
    private static Clip Cues(this Clip clip, params (float Time, string Name)[] cues) =>
        cues.Aggregate(clip, (all, cue) => all.Cue(cue.Time, cue.Name));
}
