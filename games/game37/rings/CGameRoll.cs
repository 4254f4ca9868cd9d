using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game37;

/// <summary>
/// The rings that turn round one eye, and the five lines on which their gems are counted. Angles are degrees clockwise from
/// the top.
/// </summary>
public sealed class CGameRoll : Component
{
    public const float LineGap = 36;

    /// <summary>Where lamps and seats are set into the frame.</summary>
    public const float LampRadius = 440;

    private const float MostShade = 0.7f;
    private const float ShadeStep = 0.1f;
    private const int TurnSoundFrame = 15;
    private const int GlitterFrames = 36;

    /// <summary>The last ring that the stop button waits for.</summary>
    private const int SlowestRing = 3;

    private static readonly float[] Radii = [121.5f, 189, 254.7f, 321.3f, 387.9f];

    private static readonly Color[] Lights =
    [
        .. ((string[])["#ff4a5a", "#4aff9a", "#b87aff", "#5ab8ff", "#ffd04a", "#e8f8ff"]).Select(Color.FromHex),
    ];

    private readonly float[] shade = new float[Dial.Lines + 1];
    private CSingleRoll[] roll = null!;
    private CSingleRoll[] playing = null!;
    private CWheel wheel = null!;
    private Particles glitter = null!;
    private SoundHolder sounds = null!;
    private GameSpeed_G37 speed = null!;
    private bool[] isDark = new bool[Dial.Lines];
    private bool isShaded;
    private bool isStop;
    private bool quickStop;

    public CLineItemManager Lines { get; private set; } = null!;

    /// <summary>The outermost ring takes part.</summary>
    public bool isBonus
    {
        get;
        set
        {
            field = value;
            roll[^1].Node.Active = value;
            playing = value ? roll : roll[..Dial.OpenRings];
        }
    }

    public bool isRolling => roll.Any(ring => ring.IsRolling);

    /// <summary>All rings run at full speed.</summary>
    public bool stopable => roll[SlowestRing..].All(ring => ring.m_bMaxSpeed);

    public CSingleRoll this[int ring] => roll[ring];

    public static float AngleOf(int line) => (line - 2) * LineGap;

    public static float RadiusOf(int ring) => Radii[ring];

    /// <summary>From the middle of the rings.</summary>
    public static Vector2 At(float angle, float radius)
    {
        var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
        return new(sin * radius, cos * radius);
    }

    /// <summary>The colour in which a gem shines.</summary>
    public static Color LightOf(int gem) => Lights[gem];

    public void Build(SlotScene kit, SoundHolder sounds, GameSpeed_G37 speed, CWheel wheel)
    {
        (this.sounds, this.speed, this.wheel) = (sounds, speed, wheel);
        Lines = new(kit, Node);
        roll = [.. Enumerable.Range(0, Dial.Rings).Select(ring => new CSingleRoll(kit, sounds, Node, ring))];
        isBonus = false;
        roll[^1].Node.AddLight("glow_ring", 0, 0, 960, "#ffb83a80").Depth = -1;
        glitter = Node.AddGlints(0, 0, 50, 50, rate: 0);
        (glitter.Depth, glitter.Size) = (3, (0.2f, 0.45f));
    }

    /// <summary>The rings come in one after the other, with a board that wins nothing.</summary>
    public IEnumerator Opening(int[][] board)
    {
        var clock = new TickClock();
        sounds.PlaySound("spin");
        setRcvItem(board);
        foreach (var ring in playing)
            Run(ring.Open(speed));
        yield return clock.Until(speed.g_iCGameRoll_Timer06 + 60);
        Run(Lines.Grow());
        yield return clock.Until(speed.g_iCGameRoll_Timer07 + 60);
    }

    public void startRoll()
    {
        (isStop, quickStop, isShaded) = (false, false, false);
        Lines.Hide();
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true, delay: TurnSoundFrame / 60f);
        foreach (var (index, ring) in playing.Index())
            Run(ring.Turn(() => MayStop(index), () => quickStop));
        Run(wheel.Turn(() => isStop));
    }

    /// <summary>What the rings are to show when they stop.</summary>
    public void setRcvItem(int[][] board)
    {
        foreach (var (index, ring) in playing.Index())
            ring.setResult(board[index]);
    }

    /// <summary>The rings brake and come to rest from the inside out.</summary>
    public IEnumerator stopRoll(bool quick)
    {
        (isStop, quickStop) = (true, quick);
        yield return Wait.While(() => isRolling);
        sounds.StopSound("reel");
    }

    /// <summary>The outermost ring takes part, and has gems by then.</summary>
    public void changeRoll(int[][] board)
    {
        isBonus = true;
        roll[^1].setResult(board[^1]);
        roll[^1].ShowResult();
    }

    /// <summary>Leaves in the light only the lines that win, or that open the bonus game.</summary>
    public void startCounting(RoundData round, BoardData board)
    {
        isDark = [.. Enumerable.Range(0, Dial.Lines).Select(line => line != round.bonusLine && !board.Wins(line))];
        isShaded = true;
    }

    public void EndShade() => isShaded = false;

    public IEnumerator EndCounting()
    {
        EndShade();
        return Wait.Frames(speed.g_iCGameRoll_Timer02 + 1);
    }

    protected override void OnLateUpdate()
    {
        for (var line = 0; line < shade.Length; line++)
        {
            var isShadedHere = isShaded && (line == Dial.Lines || isDark[line]);
            shade[line] = Maths.MoveTowards(shade[line], isShadedHere ? MostShade : 0, ShadeStep);
        }
        foreach (var ring in playing)
            ring.Show(shade);
        Lines.Show(shade);
        if (Time.Frame % GlitterFrames == 0 && !isRolling)
            Glitter();
    }

    /// <summary>A spark on one of the wilds that are counted.</summary>
    private void Glitter()
    {
        CRollItem[] wilds =
        [
            .. playing
                .SelectMany(ring => Enumerable.Range(0, Dial.Lines).Select(line => ring[line]))
                .Where(gem => gem.itemIndex == Dial.Wild),
        ];
        if (wilds.Length > 0)
            glitter.EmitAt(Node.ToLocal(Maths.RandomOf(wilds).Place.Position), 1);
    }

    /// <summary>In a hurry, and in the slow mode, each ring waits for the one inside it.</summary>
    private bool MayStop(int ring) =>
        isStop && (ring == 0 || (speed.g_bCGameRoll_IsFastMode && !quickStop) || roll[ring - 1].nearlyStop);
}
