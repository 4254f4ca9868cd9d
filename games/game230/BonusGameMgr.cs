using System.Collections;
using Engine;
using Game.Tool;
using Games.CoinMeter;
using Games.Kit;
using Public;

namespace Game230;

/// <summary>The bonus with the train. The board stays until the player enters, and the award counts up amid coins.</summary>
public sealed class BonusGameMgr : Games.WeeklyMeter.BonusGameMgr
{
    /// <summary>Ticks of the count at which its sparks begin and cease to be heard.</summary>
    private const int m_iStartTick = 15;
    private const int m_iStopTick = 20;
    private const int FramesPerTick = 5;

    private static readonly Curve animationCurve = new((0, 0), (1.8f, 1, Ease.OutQuad));

    private readonly Particles coins;

    public BonusGameMgr(SlotScene kit, World world, Train train, Notice entry)
        : base(kit, world, train, entry) =>
        coins = Bar.Node.AddNode("Coins", -80, -130).AddSparks(Color.FromHex("#ffc840"));

    protected override bool OpensWithNotice => false;

    protected override string TextOf(long score) => $"${score:N0}";

    protected override IEnumerator AddResultBarScore(long award, long target)
    {
        var scoreTool = new RunScoreTool(animationCurve);
        scoreTool.AddScoreFromToTarget(award, target);
        for (var frame = 1; !scoreTool.IsRunOver_Add; frame++)
        {
            Bar.SetScore(TextOf(scoreTool.UpdateScore()));
            if (frame % FramesPerTick == 0)
                doEruption(frame / FramesPerTick);
            yield return null;
        }
        yield return base.AddResultBarScore(award, target);
    }

    private void doEruption(int tick)
    {
        coins.Emit(3);
        if (tick == m_iStartTick)
            Sounds.At(Moment.CoinsErupt);
        else if (tick == m_iStopTick)
            Sounds.At(Moment.CoinsSettle);
    }
}
