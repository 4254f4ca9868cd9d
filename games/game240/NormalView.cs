using System.Collections;
using Engine;
using Games.StayingWilds;
using Public;
using static Games.StayingWilds.FlowControlTimer;

namespace Game240;

/// <summary>Shows a spin: the reels, the winning icons, the win, and the free games that came with it.</summary>
public sealed partial class NormalView : BoardView
{
    /// <summary>Icons that bring free games, and nothing else, are looked at so much longer.</summary>
    private const int m_iFreeGameIconDuration = 20;

    /// <summary>Reels that have landed with free-game icons, from the left and without a gap.</summary>
    private int luckyReels;

    /// <summary>Set by the scene.</summary>
    public Vine Vine { get; set; } = null!;

    protected override void Prepare()
    {
        base.Prepare();
        Board.Reels.ColumnLanded.Add(OnReelLanded);
    }

    protected internal override IEnumerator Play()
    {
        InitGame();
        if (!GameControlPanel.IsAutoPlay || !IsMusicPlaying)
            m_soundMgr.StartMusic("music", fade: true, loop: GameControlPanel.IsAutoPlay);
        yield return SpinReels();
        var round = Result.Rounds[0];
        if (Result.Rounds.Count == 1)
            ArmLineLoop(round);
        Board.Set(round);
        yield return StopReels();
        yield return ShowWin(round);
        yield return PlayFreeGames();
        yield return Wait.Frames(Tempo.End);
    }

    /// <summary>The board that won the free games stands on the reels; its own win is not counted again.</summary>
    protected internal override IEnumerator Resume()
    {
        InitGame();
        Board.Set(Result.Rounds[0]);
        yield return PlayFreeGames();
        yield return Wait.Frames(Tempo.End);
    }

    protected override IEnumerator SpinReels()
    {
        luckyReels = 0;
        Vine.Wither();
        return base.SpinReels();
    }

    /// <summary>Reels land from left to right.</summary>
    private void OnReelLanded(int column)
    {
        m_soundMgr.PlaySound("reel_stop");
        if (Flow.Result == null || luckyReels < column || !Rules.HasFreeGameIcon(Board.Icons, column))
            return;
        luckyReels++;
        Vine.Grow();
    }

    private IEnumerator ShowWin(RoundData round)
    {
        var hasWon = round.g_lScore >= 1;
        yield return Wait.Frames(Tempo.BeforeIcons);
        if (round.g_bHasAni)
        {
            ShowLines(round);
            m_soundMgr.PlaySound(hasWon ? "line" : "scatter_5");
            yield return Wait.Frames(Tempo.Icons + (hasWon ? 0 : m_iFreeGameIconDuration));
        }
        yield return RunScore(round.g_lScore);
    }
}
