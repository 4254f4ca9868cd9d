using System.Collections;
using Engine;
using Games.Kit;

namespace Game240;

/// <summary>The free games. All their boards came with the result.</summary>
public sealed partial class NormalView
{
    /// <summary>Every board behind the first one.</summary>
    private IEnumerator PlayFreeGames()
    {
        var (left, hasBegun) = (0, false);
        foreach (var (shown, next) in Result.Rounds.Zip(Result.Rounds.Skip(1)))
        {
            ClearBoard();
            if (shown.g_bHasFreeGame)
            {
                left += shown.g_iAddFreeGameCount;
                yield return hasBegun ? AnnounceMore(shown.g_iAddFreeGameCount) : Begin(left);
                hasBegun = true;
                Panel.setFreeSpinCount(left);
                yield return ChangeToWild(shown.g_barrSpecialFreeGameIcon);
            }
            ShowFreeGamesLeft(--left);
            SetRoundData(next);
            yield return null;
            yield return SpinReels();
            yield return StopReels();
            yield return ShowWin(next);
        }
        if (hasBegun)
            yield return End();
    }

    private IEnumerator Begin(int count)
    {
        ShowFreeWorld(true);
        m_soundMgr.StopMusic(bNeedFade: true);
        m_soundMgr.PlaySound(m_soundSetting.g_iFgInSound);
        m_messageMgr.ShowFreeGameIn(count);
        yield return Wait.While(() => m_messageMgr.AwaitsButton);
        m_soundMgr.PlayMusic(m_soundSetting.g_iFgBgm, bLoop: true, bNeedFade: true);
        Flow.Send(Heads.SpecialGame);
        yield return Wait.While(() => m_messageMgr.IsShowing);
    }

    private IEnumerator AnnounceMore(int count)
    {
        m_soundMgr.PlaySound(m_soundSetting.g_iGetFgSound);
        return ShowGetFreeGame(count);
    }

    private IEnumerator End()
    {
        ShowFreeWorld(false);
        m_soundMgr.StopMusic(bNeedFade: true);
        m_soundMgr.PlaySound(m_soundSetting.g_iFgOutSound);
        m_messageMgr.ShowFreeGameEnd(Panel.ScoreValue);
        yield return Wait.While(() => m_messageMgr.AwaitsButton);
        m_iconAnimation.CloseAndStopAllAni();
        ClearBoard();
        yield return Wait.While(() => m_messageMgr.IsShowing);
        Panel.closeFreeSpinSign();
    }
}
