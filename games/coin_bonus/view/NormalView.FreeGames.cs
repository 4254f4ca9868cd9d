using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

public partial class NormalView
{
    /// <summary>The number of free games that are left has changed.</summary>
    public Signal<int> FreeGamesLeft { get; } = new();

    /// <summary>They end with the boards, or with the one that wins the coin bonus: the boards behind that are re-spins.</summary>
    private IEnumerator PlayFreeGames()
    {
        RoundData[] rounds = [Round, .. m_listRoundData];
        var bonus = Array.FindIndex(rounds, round => round.g_bHasBonus);
        var left = 0;
        var course = new FreeGames
        {
            Announce = (board, count) => board == 0 ? BeginFreeGames(count) : WinMoreFreeGames(count),
            ShowLeft = count => left = count,
            PlayBoard = _ => PlayFreeGame(left),
        };
        yield return course.Play([
            .. rounds.Take(bonus < 0 ? rounds.Length : bonus + 1).Select(round => round.g_iFreeGameCount),
        ]);
        // the bonus tells the whole win
        if (HasRoundsLeft)
            yield break;

        yield return CloseSign();
        m_soundMgr.OnFeatureEnd(isBonus: false);
        yield return m_messageMgr.FreeGameBack.Ask(course.Total, Panel.ScoreValue);
        yield return EndFeature(m_messageMgr.FreeGameBack);
    }

    private IEnumerator BeginFreeGames(int count)
    {
        m_soundMgr.OnFreeGamesStart();
        SetMode(EGameType.FreeGame);
        yield return m_messageMgr.FreeGameIn.Ask(count);
        yield return BeginFeature(EGameType.FreeGame, m_messageMgr.FreeGameIn, () => ShowFreeGamesLeft(count));
    }

    /// <summary>The sign tells the games that are left when this one has been counted.</summary>
    private IEnumerator PlayFreeGame(int left)
    {
        yield return StartNextRound();
        yield return ShowWins();
        if (HasRoundsLeft)
            ShowFreeGamesLeft(left);
        else
            Panel.ShowFreeSpinCompletedText();
        yield return PauseBefore(isFeature: !HasRoundsLeft || Round.g_bHasBonus);
    }

    private IEnumerator WinMoreFreeGames(int left)
    {
        m_soundMgr.OnMoreFreeGames();
        yield return m_messageMgr.FreeGameMore.Ask(Round.g_iFreeGameCount);
        yield return m_messageMgr.FreeGameMore.UntilGone();
        ShowFreeGamesLeft(left);
        m_soundMgr.OnMoreFreeGamesClosed();
    }

    private void ShowFreeGamesLeft(int count)
    {
        ShowSign("免費遊戲", count);
        FreeGamesLeft.Call(count);
    }
}
