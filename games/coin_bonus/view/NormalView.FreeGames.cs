using System.Collections;
using Engine;

namespace Games.CoinBonus;

public partial class NormalView
{
    /// <summary>The number of free games that are left has changed.</summary>
    public Signal<int> FreeGamesLeft { get; } = new();

    /// <summary>The boards decide when they end; the count is only what the player sees.</summary>
    private IEnumerator PlayFreeGames()
    {
        var (left, total) = (Round.g_iFreeGameCount, Round.g_iFreeGameCount);
        m_soundMgr.OnFreeGamesStart();
        SetMode(EGameType.FreeGame);
        yield return m_messageMgr.FreeGameIn.Ask(total);
        yield return BeginFeature(EGameType.FreeGame, m_messageMgr.FreeGameIn, () => ShowFreeGamesLeft(left));

        while (HasRoundsLeft)
        {
            yield return StartNextRound();
            yield return ShowWins();
            total += Round.g_iFreeGameCount;
            if (HasRoundsLeft)
                ShowFreeGamesLeft(--left);
            else
                Panel.ShowFreeSpinCompletedText();
            yield return PauseBefore(isFeature: !HasRoundsLeft || Round.g_bHasBonus);
            // a coin bonus takes the rest of the boards, and its last notice tells the whole win
            if (HasRoundsLeft && Round.g_bHasBonus)
                yield break;
            if (HasRoundsLeft && Round.g_bHasFree)
                yield return WinMoreFreeGames(left += Round.g_iFreeGameCount);
        }

        yield return CloseSign();
        m_soundMgr.OnFeatureEnd(isBonus: false);
        yield return m_messageMgr.FreeGameBack.Ask(total, Panel.ScoreValue);
        yield return EndFeature(m_messageMgr.FreeGameBack);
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
