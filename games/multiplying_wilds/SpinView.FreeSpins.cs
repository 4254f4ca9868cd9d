using System.Collections;
using Engine;
using Games.Kit;

namespace MultiplyingWilds;

/// <summary>The way into the free spins and out of them.</summary>
public abstract partial class SpinView
{
    /// <summary>The name of their world in the theme.</summary>
    protected const string Free = "free";

    private const int FadeFrames = 20;

    /// <summary>The total stays so long in the fast mode too, or nobody could read it.</summary>
    private const int TotalFrames = 100;

    /// <summary>In which it shrinks away: a great win begins only when it has gone.</summary>
    private const int TotalLeavesFrames = 15;

    private TimedNotice total = null!;

    /// <summary>The next free spin is the first since some were awarded.</summary>
    private bool isJustAwarded;

    protected NewFreeSpinMgr Counter { get; set; } = null!;

    /// <summary>Tells at the end of the free spins what the whole round has won.</summary>
    protected abstract Notice Total { get; }

    /// <summary>From the start of the first free spin until the base game is back.</summary>
    protected bool InBonus { get; private set; }

    /// <summary>The bonus icons begin to celebrate.</summary>
    protected virtual void OnBonusFound() { }

    /// <summary>Starts the game's own show. The entry's ticks stand still for as long as this waits.</summary>
    protected abstract IEnumerator StartBonusShow(RoundData board);

    /// <param name="total">With those that were left.</param>
    protected virtual void OnSpinsAdded(int total) { }

    /// <summary>The entry is over; <see cref="InBonus"/> still tells whether it came in free spins.</summary>
    protected virtual void EndBonusShow()
    {
        if (!InBonus)
            Sounds.StartMusic(Free);
    }

    protected virtual void ShowSpinsLeft(int left, bool isFirst) => Counter.SetStart(left);

    /// <summary>The last free spin has been counted.</summary>
    protected virtual void OnFreeSpinsOver() => Sounds.PlaySound("free_end");

    private IEnumerator PlayFreeSpins()
    {
        var boards = Result.m_RoundDataList;
        yield return new FreeGames
        {
            Announce = (index, left) => EnterBonus(boards[index], left),
            ShowLeft = left =>
            {
                // a server may send boards that nothing has awarded; the counter would stay on the screen after them
                if (InBonus)
                {
                    // the counter goes when the reels stop; the sign in the logo's place stays
                    Kit.Title.Node.Active = false;
                    Panel.setFreeSpinCount(left);
                    ShowSpinsLeft(left, isJustAwarded);
                }
                isJustAwarded = false;
            },
            PlayBoard = index => PlayFreeSpin(boards[index]),
        }.Play(Array.ConvertAll(boards, board => board.m_iBonusCount));
        if (InBonus)
            yield return LeaveBonus();
    }

    private IEnumerator EnterBonus(RoundData board, int left)
    {
        ClearWin();
        yield return null;
        OnBonusFound();
        Animate(board.m_bIsBonus);
        yield return Wait.Frames(Speed.g_iBonus_Step1Tick - 1);
        yield return StartBonusShow(board);
        yield return Wait.Frames(Speed.g_iBonus_Step2Tick - Speed.g_iBonus_Step1Tick);
        Kit.Worlds.Show(Free, FadeFrames * Time.Delta);
        yield return Wait.Frames(Speed.g_iBonus_Step2_SetLineTick - Speed.g_iBonus_Step2Tick);
        markers.Dress("marker_free");
        yield return Wait.Frames(Speed.g_iBonus_Step3Tick - Speed.g_iBonus_Step2_SetLineTick);
        OnSpinsAdded(left);
        yield return Wait.Frames(Speed.g_iBonus_Step4Tick - Speed.g_iBonus_Step3Tick);
        EndBonusShow();
        (InBonus, isJustAwarded) = (true, true);
    }

    private IEnumerator PlayFreeSpin(RoundData board)
    {
        yield return StartSlot();
        yield return Wait.While(() => Counter.IsBusy);
        yield return StopOn(board);
        yield return Count(board);
    }

    private IEnumerator LeaveBonus()
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        SoundHolder.StopMusic();
        ClearWin();
        Panel.closeFreeSpinSign();
        Kit.Title.Node.Active = true;
        total.Open(Panel.ScoreValue);
        OnFreeSpinsOver();
        markers.Dress("marker");
        yield return clock.Until(Speed.g_iOver_OverBonus_OverTick);
        Kit.Worlds.Show("", FadeFrames * Time.Delta);
        yield return clock.Until(Speed.g_iOver_OverBonus_PlayMusicTick);
        Sounds.StartMusic("music");
        yield return clock.Until(Math.Max(TotalFrames, Speed.g_iOver_OverBonus_Tick - TotalLeavesFrames));
        total.Close();
        yield return total.UntilGone();
        InBonus = false;
    }
}
