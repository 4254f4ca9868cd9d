using System.Collections;
using Engine;
using Games.Kit;

namespace Games.PickRows;

public enum EMsgViewShow
{
    FreeGameStart,
    FreeGameGetMore,
    FreeGameEnd,
    BonusGameStart,
    BonusGameEnd,
}

/// <summary>Free games and bonus, each between its two notices.</summary>
public partial class PickRowsView
{
    public const string FreeWorld = "free";
    public const string BonusWorld = "bonus";

    /// <summary>Until auto play presses the button of a notice.</summary>
    private const int m_iAutoClickDelayTime = 30;

    /// <summary>A notice without a button stands so long once it has come in.</summary>
    private const int ReadingFrames = 60;

    private bool isBehindCurtain;

    /// <summary>A notice begins to come in.</summary>
    protected virtual void OnShow(EMsgViewShow kind) =>
        Sounds.PlaySound(kind == EMsgViewShow.BonusGameEnd ? EGameSound.BG_YouWin : EGameSound.ShowMessage);

    protected virtual void Start_FG() => ChangeWorld(FreeWorld);

    /// <summary>The player has left the last notice of the free games.</summary>
    protected virtual void LeaveFreeGames() => ChangeWorld("");

    protected virtual void Start_BG() => Sounds.PlayMusic(EGameBGM.BG);

    /// <summary>A free game may start the bonus; it is the last one then.</summary>
    private IEnumerator PlayFeatures()
    {
        var hasFreeBoards = Result.g_listRoundData is [{ g_bIsFG_Round: true }, _, ..];
        if (hasFreeBoards)
            yield return PlayFreeGames();
        if (Result.HasBonus)
            yield return PlayBonus(isSettled: hasFreeBoards);
    }

    private IEnumerator PlayFreeGames()
    {
        var rounds = Result.g_listRoundData;
        var course = new FreeGames
        {
            Announce = (board, left) => board == 0 ? BeginFreeGames(left) : ShowMore(rounds[board], left),
            ShowLeft = Panel.ShowFreeSpinsLeft,
            PlayBoard = PlayRound,
        };
        yield return course.Play([.. rounds.Select(round => round.g_iFreeGameCount)]);
        Panel.closeFreeSpinSign();
        yield return Ask(EMsgViewShow.FreeGameEnd, course.Total, rounds.Skip(1).Sum(round => round.g_lScore));
        LeaveFreeGames();
        yield return Close(EMsgViewShow.FreeGameEnd);
    }

    private IEnumerator BeginFreeGames(int count)
    {
        yield return Ask(EMsgViewShow.FreeGameStart, count);
        yield return ((GameRoot)Flow).SendSpecialGameStart();
        Start_FG();
        Panel.setFreeSpinCount(count);
        yield return Close(EMsgViewShow.FreeGameStart);
    }

    private IEnumerator ShowMore(RoundData round, int left)
    {
        Panel.setFreeSpinCount(left);
        yield return Show(EMsgViewShow.FreeGameGetMore, round.g_iFreeGameCount);
        yield return Wait.Frames(ReadingFrames);
        yield return Close(EMsgViewShow.FreeGameGetMore);
    }

    /// <param name="isSettled">The server settles a spin once, and has done so for its free games.</param>
    private IEnumerator PlayBonus(bool isSettled)
    {
        yield return Ask(EMsgViewShow.BonusGameStart);
        if (!isSettled)
            yield return ((GameRoot)Flow).SendSpecialGameStart();
        Start_BG();
        yield return ChangeStage(toBonus: true, EMsgViewShow.BonusGameStart);
        yield return m_BG_Controller.Play(Result.g_listBonusData);
        var win = (long)Result.TotalOdds * Result.TotalBet;
        Panel.AddScore(win);
        yield return Ask(EMsgViewShow.BonusGameEnd, win);
        Sounds.PlayMusic(EGameBGM.NG);
        yield return ChangeStage(toBonus: false, EMsgViewShow.BonusGameEnd);
    }

    /// <summary>Reels and bonus take each other's place behind the curtain, while a notice leaves.</summary>
    private IEnumerator ChangeStage(bool toBonus, EMsgViewShow leaving)
    {
        ChangeWorld(
            toBonus ? BonusWorld : "",
            () =>
            {
                Kit.Board.Active = !toBonus;
                m_BG_Controller.Show(toBonus);
            }
        );
        return Close(leaving);
    }

    private void ChangeWorld(string name, Action? onCovered = null)
    {
        isBehindCurtain = true;
        Kit.Worlds.Change(name, onCovered, () => isBehindCurtain = false);
    }

    /// <summary>Ends when the notice has come in.</summary>
    private IEnumerator Show(EMsgViewShow kind, params long[] numbers)
    {
        OnShow(kind);
        m_msgView[(int)kind].Open(numbers);
        return m_msgView[(int)kind].UntilIn();
    }

    /// <summary>Shows a notice until its button is pressed. It stays until it is closed.</summary>
    private IEnumerator Ask(EMsgViewShow kind, params long[] numbers)
    {
        yield return Show(kind, numbers);
        yield return m_msgView[(int)kind].AwaitButton(m_iAutoClickDelayTime);
        Sounds.PlaySound(EGameSound.ClickMsgBtn);
    }

    /// <summary>Waits until the notice has gone, and the curtain too if one runs: nothing is played unseen.</summary>
    private IEnumerator Close(EMsgViewShow kind)
    {
        Sounds.PlaySound(EGameSound.Msg_End);
        m_msgView[(int)kind].Close();
        yield return m_msgView[(int)kind].UntilGone();
        yield return Wait.While(() => isBehindCurtain);
    }
}
