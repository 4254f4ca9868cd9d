/*
 * Plays the free games as coroutines once the first board is on the reels, for a new spin and a
 * resumed round alike. PlayFreeGames hands the counts to a FreeGames course, which calls back with
 * a board's index: Announce for notices and icons that turn wild, PlayFreeGame for a spin. End
 * closes them with the panel's score.
 */
using System.Collections;
using Games.Kit;
using Utility;

namespace Game240;

/// <summary>The free games. All their boards came with the result.</summary>
public sealed partial class NormalView
{
    /// <summary>Every board behind the first one.</summary>
    private IEnumerator PlayFreeGames()
    {
        var course = new FreeGames
        {
            Announce = Announce,
            ShowLeft = Panel.ShowFreeSpinsLeft,
            PlayBoard = PlayFreeGame,
        };
        // One count per round, the first included, keeps the course's indices equal to those of
        // Result.Rounds, where both callbacks look them up.
        yield return course.Play([.. Result.Rounds.Select(round => round.g_iAddFreeGameCount)]);
        // Play comes here after plain spins too, and those must get no closing notice.
        if (course.Total > 0)
            yield return End();
    }

    private IEnumerator Announce(int board, int left)
    {
        var shown = Result.Rounds[board];
        Board.Clear();
        yield return board == 0 ? Begin(left) : AnnounceMore(shown.g_iAddFreeGameCount);
        Panel.setFreeSpinCount(left);
        if (shown.g_barrSpecialFreeGameIcon.Contains(true))
            m_soundMgr.PlaySound("transform");
        yield return Board.ChangeToWild(shown.g_barrSpecialFreeGameIcon);
    }

    private IEnumerator Begin(int count)
    {
        Kit.Worlds.Change(Garden.Night);
        SoundHolder.StopMusic(fade: true);
        m_soundMgr.PlaySound("free_intro");
        yield return StartNotice.Ask(count);
        m_soundMgr.StartMusic("free", fade: true);
        Flow.Send(Heads.SpecialGame);
        yield return StartNotice.UntilGone();
    }

    /// <summary>
    /// Not an iterator: the sound plays on the call itself, before the returned notice is stepped
    /// through.
    /// </summary>
    private IEnumerator AnnounceMore(int count)
    {
        m_soundMgr.PlaySound("scatter_3");
        return ShowGetFreeGame(count);
    }

    private IEnumerator PlayFreeGame(int board)
    {
        Board.Clear();
        Board.Set(Result.Rounds[board]);
        yield return null;
        yield return SpinReels();
        yield return StopReels();
        yield return ShowWin(Result.Rounds[board]);
    }

    private IEnumerator End()
    {
        Kit.Worlds.Change("");
        SoundHolder.StopMusic(fade: true);
        m_soundMgr.PlaySound("free_end");
        yield return ResultNotice.AskWith("$" + ZibUtility.GetNumberWithComma(Panel.ScoreValue));
        Board.Release();
        yield return ResultNotice.UntilGone();
        Panel.closeFreeSpinSign();
    }
}
