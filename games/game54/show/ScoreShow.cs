using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>A win in large figures over the board, among coins that fly to the panel.</summary>
public sealed class ScoreShow
{
    private const float m_RunSpeed = 0.12f;
    private const int FlightFrames = 7;

    /// <summary>How much higher it stands in the duel.</summary>
    private const float Lift = 36;

    private readonly SlotScene kit;
    private readonly Sprite m_ScoreWidget;
    private readonly AbstractSpriteNumber m_ScoreNum;
    private readonly Node m_ScoreX2;
    private readonly CParticleEffect m_CoinEffect;

    public ScoreShow(SlotScene kit, SoundHolder sounds)
    {
        this.kit = kit;
        m_CoinEffect = CParticleEffect.Create(kit, sounds, new("coin", "coins", "collect"));
        m_ScoreWidget = kit.Amounts.AddNode("Score").Add<Sprite>();
        var node = m_ScoreWidget.Node;
        node.AddSprite("glow", 0, 0, 900, 260).Color = Color.FromHex("#10042ad0");
        node.AddGlints(0, 0, 520, 110, rate: 14);
        m_ScoreNum = kit.AddNumber(node.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 600).Node, 0, 0, 104);
        m_ScoreX2 = node.AddNode("Double", 0, -78);
        kit.AddNumber(m_ScoreX2, 0, 0, 72).SetNumber("x2");
        CloseScore();
    }

    /// <summary>Ends when the coins have arrived. The caller adds the win to the panel's score, and closes this.</summary>
    /// <param name="isSlotGame">Otherwise it is a win of the duel.</param>
    /// <param name="isLion">Half of it is shown first, and doubled.</param>
    public IEnumerator Run(long total, bool isSlotGame, bool isLion = false)
    {
        var node = m_ScoreWidget.Node;
        (node.Active, node.LocalPosition) = (true, new(0, isSlotGame ? 0 : Lift, 0));
        var size = kit.IsSmall(total) ? 0.7f : 1;
        Pose(size, 1);
        kit.Won.Call(total);
        if (isLion)
            yield return Double(total, isSlotGame, size);
        else
        {
            m_CoinEffect.PlayParticle(total, isSlotGame);
            Tell(0);
            yield return Motions.RunDown(total, GetScoreArea(total), m_RunSpeed, left => Tell(total - left));
        }
        yield return Wait.Frames(RunningScore.CoinTimeOf(total, (10, 25, 45)));
        m_CoinEffect.MoveToTarget();
        yield return Wait.Frames(FlightFrames);
    }

    public void CloseScore() => m_ScoreWidget.Node.Active = m_ScoreX2.Active = false;

    /// <summary>How near the run to a total comes before it jumps there.</summary>
    private static int GetScoreArea(long total) =>
        total switch
        {
            > 9_999_999_999 => 6000,
            > 9_999_999 => 5000,
            > 999_999 => 4000,
            > 99_999 => 3000,
            >= 10_000 => 2000,
            >= 1000 => 200,
            _ => 100,
        };

    /// <summary>Half the win swells out of nothing with its sign, bursts, and comes back whole.</summary>
    private IEnumerator Double(long total, bool isSlotGame, float size)
    {
        m_ScoreX2.Active = true;
        Tell(total / 2);
        for (var frame = 1; frame <= 30; frame++)
        {
            switch (frame)
            {
                case <= 5:
                    Pose(size * 0.2f * frame, 0.2f * frame);
                    break;
                case 26 or 27:
                    Pose(size * (1 + 0.2f * (frame - 25)), 1 - 0.35f * (frame - 25));
                    break;
                case 28:
                    Pose(size * 1.6f, 0);
                    m_ScoreX2.Active = false;
                    m_CoinEffect.PlayParticle(total, isSlotGame);
                    Tell(total);
                    break;
                case > 28:
                    Pose(size * (1.6f - 0.3f * (frame - 28)), 0.5f * (frame - 28));
                    break;
            }
            yield return null;
        }
    }

    private void Pose(float scale, float alpha) =>
        (m_ScoreWidget.Node.LocalScale, m_ScoreWidget.Alpha) = (new(scale, scale, 1), alpha);

    private void Tell(long amount) => m_ScoreNum.SetNumber(amount.ToString("N0", CultureInfo.InvariantCulture));
}
