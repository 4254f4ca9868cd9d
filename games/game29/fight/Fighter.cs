using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game29;

/// <summary>
/// The angel or the demon: a figure with wings that beat, and a weapon that is held upright or points at the enemy. The
/// names of the clips are those of the fight's course.
/// </summary>
public static class Fighter
{
    public const string Connect = "ani02_connect3";
    public const string Wild = "ani03_wild5";
    public const string Entry = "ani04_entry_only";
    public const string Lose = "ani05_lose";
    public const string Win = "ani05_win";

    // the winner's side has no bet

    public const string EntryNoBet = "entry_nobet";
    public const string WinNoBet = "ani05_win_nobet";
    public const string LoseNoBet = "lose_nobet";

    // moments of the fight, told by the winner

    public const string Swing = "swing";
    public const string Spark = "spark";
    public const string Press = "press";
    public const string Explosion = "explosion";

    /// <summary>The winner goes back to his side, and the board comes to him.</summary>
    public const string Pan = "pan";

    /// <summary>From where he stands beside the board to the fight.</summary>
    private const float Way = 160;

    /// <summary>The same while the turntable takes the middle.</summary>
    private const float ShortWay = 60;

    /// <summary>Its figures are painted in a square of this size.</summary>
    private const float Canvas = 500;

    private const string LeftWing = $"{Body}/LeftWing";
    private const string RightWing = $"{Body}/RightWing";
    private const string Guard = $"{Body}/Guard";
    private const string Strike = $"{Body}/Strike";

    /// <summary>Of the weapon that points at the enemy.</summary>
    private const string Tip = "Tip";

    /// <summary>The tip of his weapon, which leaves a trail in the fight.</summary>
    public static Node TipOf(Character fighter) => fighter.Node.Find($"{Strike}/{Tip}")!;

    public static Character Add(Node ground, string art, Side side, float x, float y, int size)
    {
        var (name, forward) = side == Side.Light ? ("angel", -1) : ("demon", 1);
        var fighter = Create(ground, art, name, size, x, y);
        var scale = size / Canvas;
        var (root, height) = side == Side.Light ? (12, -40) : (24, -56);
        AddLimb("LeftWing", $"{name}_wing_left", -root, height, Pivot.Right).Node.SiblingIndex = 0;
        AddLimb("RightWing", $"{name}_wing_right", root, height, Pivot.Left).Node.SiblingIndex = 0;
        AddLimb("Palm", $"{name}_palm", -105 * forward, 57, Pivot.Center);
        if (side == Side.Light)
        {
            AddLimb("Guard", "angel_guard", -97, 20, Pivot.Center);
            AddLimb("Strike", "angel_strike", -50, 56, Pivot.Right, isShown: false).Node.AddNode(Tip, -314, 96);
        }
        else
        {
            AddLimb("Guard", "demon_guard", 108, 2, Pivot.Center);
            AddLimb("Strike", "demon_strike", 62, 40, Pivot.Left, isShown: false).Node.AddNode(Tip, 334, 40);
        }
        fighter.AddSkin("calm", (Figure, name));
        fighter.AddSkin("fierce", (Figure, side == Side.Light ? "angel_fierce" : name));
        fighter.CastShadow();
        return fighter.Add(
            Rest(forward),
            Cheer(Acts.CheerName, forward, 1.2f),
            Cheer(Connect, forward, 1.2f),
            Cheer(Wild, forward, 1.8f),
            Enter(Entry, forward, Way),
            Fight(Win, forward, [(3, 200, Ease.InQuad), (3.2f, 175), (4, 0)], [(3, -18, Ease.InQuad), (3.5f, 0)])
                .Alpha((0, 1))
                .Cue(0.3f, Swing)
                .Cue(0.42f, Spark)
                .Cue(1.05f, Swing)
                .Cue(1.17f, Spark)
                .Cue(1.85f, Spark)
                .Cue(1.9f, Press)
                .Cue(2.98f, Explosion)
                .Cue(3.4f, Pan)
                .Skin(3.3f, "calm"),
            Fight(Lose, forward, [(3, 110), (3.7f, -560, Ease.OutQuad)], [(3, 4), (3.7f, 70, Ease.OutQuad)])
                .Y((0, 0), (3, 0), (3.3f, 120, Ease.OutQuad), (3.8f, -60, Ease.InQuad))
                .Alpha((0, 1), (3.3f, 1), (3.7f, 0), (4, 0)),
            Enter(EntryNoBet, forward, ShortWay),
            StrikeOnce(
                    WinNoBet,
                    forward,
                    weapon: [(0.6f, 62, Ease.OutBack)],
                    way: [(0.6f, 60), (1.1f, 60), (1.5f, 0)],
                    lean: [(0.6f, 6), (1.1f, 0)]
                )
                .Cue(0.2f, Swing)
                .Cue(0.35f, Spark),
            StrikeOnce(
                LoseNoBet,
                forward,
                weapon: [(0.7f, -30)],
                way: [(0.7f, -40, Ease.OutQuad), (1.5f, 0)],
                lean: [(0.7f, 20, Ease.OutQuad), (1.5f, 0)]
            )
        );

        // places are counted from the middle of the canvas, right and down
        Sprite AddLimb(string limb, string sprite, float right, float down, Pivot pivot, bool isShown = true)
        {
            var part = fighter.AddProp(limb, sprite, right * scale, size / 2f - down * scale, 0, isShown);
            if (part.Info is { } picture)
                part.SetSize((int)(picture.Width * scale), (int)(picture.Height * scale));
            part.Pivot = pivot;
            return part.Lit();
        }
    }

    /// <summary>Breathes, and the wings fan slowly.</summary>
    private static Clip Rest(int forward) =>
        new Clip(Acts.IdleName)
            .On(Body)
            .ScaleY((0, 1), (1.3f, 1.02f), (2.6f, 1))
            .Angle((0, 0), (1.3f, -forward), (2.6f, 0))
            .Beat(2.6f, beats: 1, degrees: 7);

    /// <summary>Jumps, and holds the weapon high.</summary>
    private static Clip Cheer(string name, int forward, float seconds) =>
        new Clip(name)
            .Lasting(seconds)
            .On(Body)
            .Y((0.1f, 0), (0.35f, 64, Ease.OutQuad), (0.6f, 0, Ease.InQuad), (0.68f, 0), (0.88f, 36), (1.1f, 0))
            .Angle((0, 0), (0.35f, 7 * forward), (0.6f, 0), (0.88f, -6 * forward), (1.1f, 0))
            .ScaleY((0, 1), (0.1f, 0.9f), (0.25f, 1.06f), (0.6f, 0.92f), (0.75f, 1))
            .Draws(0.15f, seconds - 0.2f)
            .Angle((0, 0), (0.35f, 62 * forward, Ease.OutBack), (seconds - 0.2f, 50 * forward))
            .Beat(seconds, beats: 4, degrees: 16);

    /// <summary>Leaps from his place into the fight.</summary>
    private static Clip Enter(string name, int forward, float way) =>
        new Clip(name)
            .Lasting(0.9f)
            .On(Body)
            .X((0.15f, 0), (0.7f, way * forward, Ease.InOutSine), (0.9f, way * forward))
            .Y((0.15f, 0), (0.42f, 110, Ease.OutQuad), (0.7f, 0, Ease.InQuad))
            .ScaleY((0, 1), (0.15f, 0.86f), (0.3f, 1.08f), (0.7f, 0.9f, Ease.InQuad), (0.9f, 1))
            .Angle((0, 0), (0.42f, 8 * forward), (0.7f, -6 * forward), (0.9f, -6 * forward))
            .Skin(0.1f, "fierce")
            .Beat(0.9f, beats: 3, degrees: 18);

    /// <summary>Both strike once, and go back to their places.</summary>
    /// <param name="weapon">Its angles after the blow.</param>
    /// <param name="way">Where he stands after it.</param>
    private static Clip StrikeOnce(string name, int forward, Keyframe[] weapon, Keyframe[] way, Keyframe[] lean) =>
        new Clip(name)
            .Lasting(1.7f)
            .Skin(1.1f, "calm")
            .Draws(0, 1.1f)
            .Angle([.. Mirror(forward, [(0, 40), (0.2f, 60), (0.35f, 0, Ease.InQuad), .. weapon])])
            .Beat(1.7f, beats: 5, degrees: 16)
            .On(Body)
            .X([.. Mirror(forward, [(0, ShortWay), (0.2f, 20), (0.35f, 90, Ease.InQuad), .. way])])
            .Angle([.. Mirror(forward, [(0, -6), (0.2f, 10), (0.35f, -14, Ease.InQuad), .. lean])]);

    /// <summary>Two blows are parried, then the weapons lock and both push, until one gives way.</summary>
    /// <param name="way">How it ends.</param>
    private static Clip Fight(string name, int forward, Keyframe[] way, Keyframe[] lean) =>
        new Clip(name)
            .Lasting(4)
            .Skin(0, "fierce")
            .Draws(0.1f, 3.4f)
            .Angle(
                (0, 40 * forward),
                (0.3f, 55 * forward),
                (0.42f, -4 * forward, Ease.InQuad),
                (0.8f, 10 * forward),
                (1.05f, -45 * forward),
                (1.17f, 5 * forward, Ease.InQuad),
                (1.5f, 10 * forward),
                (1.7f, 50 * forward),
                (1.85f, 14 * forward, Ease.InQuad),
                (2.8f, 14 * forward)
            )
            .Beat(4, beats: 12, degrees: 15)
            .On(Body)
            .X([
                .. Mirror(
                    forward,
                    [
                        (0, Way),
                        (0.3f, 60),
                        (0.42f, 150, Ease.InQuad),
                        (0.8f, 90),
                        (1.05f, 55),
                        (1.17f, 150, Ease.InQuad),
                        (1.5f, 90),
                        (1.7f, 55),
                        (1.85f, 150, Ease.InQuad),
                    ]
                ),
                // both are pushed the same way
                (2.15f, 150 * forward + 46),
                (2.45f, 150 * forward - 46),
                (2.75f, 150 * forward + 30),
                .. Mirror(forward, way),
            ])
            .Angle([
                .. Mirror(
                    forward,
                    [
                        (0, -6),
                        (0.3f, 10),
                        (0.42f, -14, Ease.InQuad),
                        (0.8f, 0),
                        (1.05f, 12),
                        (1.17f, -15, Ease.InQuad),
                        (1.5f, 0),
                        (1.7f, 11),
                        (1.85f, -13, Ease.InQuad),
                        (2.75f, -13),
                    ]
                ),
                .. Mirror(forward, lean),
            ]);

    private static IEnumerable<Keyframe> Mirror(int forward, Keyframe[] keys) =>
        keys.Select(key => key with { Value = key.Value * forward });

    /// <summary>Points the weapon at the enemy from one time to another. Its angle comes next.</summary>
    private static Clip Draws(this Clip clip, float from, float to) =>
        clip.On(Guard)
            .Alpha((0, from <= 0 ? 0 : 1), (from, 0, Ease.Hold), (to, 1, Ease.Hold))
            .On(Strike)
            .Alpha((0, 0), (from, 1, Ease.Hold), (to, 0, Ease.Hold));

    private static Clip Beat(this Clip clip, float seconds, int beats, float degrees)
    {
        var step = seconds / beats;
        foreach (var (wing, up) in ((string, int)[])[(LeftWing, -1), (RightWing, 1)])
            clip.On(wing)
                .Angle([
                    .. Enumerable
                        .Range(0, beats)
                        .SelectMany(beat => (Keyframe[])[(beat * step, 0), ((beat + 0.5f) * step, up * degrees)]),
                    (seconds, 0),
                ]);
        return clip;
    }
}
