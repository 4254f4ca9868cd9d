using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>A win that grows in on a ribbon and runs up: quickly at first, and gently towards its end.</summary>
public sealed class RunningScore : Component
{
    private const float GrowStep = 0.1f;

    private Sprite m_widgetScore = null!;
    private Sprite ribbon = null!;
    private AbstractSpriteNumber m_ScoreNum = null!;
    private Sound? count;
    private float size;

    /// <summary>The smoothing time in seconds; a run takes some six times as long.</summary>
    public float m_RunSpeed { get; set; } = 0.1f;

    /// <summary>How near the run to a total has to come before it jumps there.</summary>
    public Func<long, int> Area { get; set; } = GetScoreArea;

    /// <summary>Hidden until it runs. What a game hangs below its node comes and goes with it.</summary>
    public static RunningScore Create(SlotScene kit, float y)
    {
        var node = kit.Amounts.AddNode("Score", 0, y);
        node.Active = false;
        return node.Add<RunningScore>(score =>
        {
            score.m_widgetScore = node.Add<Sprite>();
            node.AddGlints(0, 0, 520, 110, rate: 14);
            score.ribbon = SlotScene.AddRibbon(node, 0, 0, 0);
            score.m_ScoreNum = kit.AddNumber(node, 0, 2, 62);
            score.count = kit.FindSound("count");
        });
    }

    /// <summary>The usual <see cref="Area"/>.</summary>
    public static int GetScoreArea(long total) =>
        total switch
        {
            < 10 => 1,
            < 100 => 2,
            < 1_000 => 20,
            < 10_000 => 30,
            < 100_000 => 40,
            < 100_000_000 => 50,
            < 1_000_000_000 => 100,
            _ => 10_000,
        };

    /// <summary>Of a game's three waits for small, middling and great wins, the one for this total.</summary>
    public static int CoinTimeOf(long total, (int Small, int Middling, int Great) frames) =>
        total switch
        {
            < 10 => frames.Small,
            < 20_000 => frames.Middling,
            _ => frames.Great,
        };

    /// <summary>Ends when the total stands there; it stays until it is closed.</summary>
    public IEnumerator RunUp(long total)
    {
        (Node.Active, ribbon.Width) = (true, 170 + 42 * $"{total}".Length);
        Resize(0);
        m_ScoreNum.SetNumber(0);
        return Motions.RunDown(
            total,
            Area(total),
            m_RunSpeed,
            left =>
            {
                m_ScoreNum.SetNumber(total - left);
                AudioPlayer._instance?.ClimbSound(count, left, total);
            }
        );
    }

    public void Close() => Node.Active = false;

    protected override void OnUpdate() => Resize(Math.Min(1, size + GrowStep));

    private void Resize(float share) =>
        (size, m_widgetScore.Alpha, Node.LocalScale) = (share, share, new(share, share, 1));
}
