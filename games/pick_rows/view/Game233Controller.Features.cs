using System.Collections;
using Engine;
using Utility;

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
public partial class Game233Controller
{
    public const string FreeWorld = "free";
    public const string BonusWorld = "bonus";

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
        var total = (int)rounds[0].g_bFG_Status;
        yield return Ask(EMsgViewShow.FreeGameStart, $"{total}");
        yield return ((GameRoot)Flow).SendSpecialGameStart();
        Start_FG();
        Panel.setFreeSpinCount(total);
        yield return Close(EMsgViewShow.FreeGameStart);
        for (var game = 1; game < rounds.Length; game++)
        {
            if (game >= total)
                Panel.ShowFreeSpinCompletedText();
            else
                Panel.setFreeSpinCount(total - game);
            yield return PlayRound(game);
            var more = (int)rounds[game].g_bFG_Status;
            if (more == 0)
                continue;
            total += more;
            Panel.setFreeSpinCount(total - game);
            yield return Show(EMsgViewShow.FreeGameGetMore, $"{more}");
            yield return MsgAnim.UntilRead();
            yield return Close(EMsgViewShow.FreeGameGetMore);
        }
        Panel.closeFreeSpinSign();
        var win = rounds.Skip(1).Sum(round => round.g_lScore);
        yield return Ask(EMsgViewShow.FreeGameEnd, $"{total}", ZibUtility.GetNumberWithComma(win));
        LeaveFreeGames();
        yield return Close(EMsgViewShow.FreeGameEnd);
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
        yield return Ask(EMsgViewShow.BonusGameEnd, ZibUtility.GetNumberWithComma(win));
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

    private IEnumerator Show(EMsgViewShow kind, params string[] numbers)
    {
        OnShow(kind);
        return m_msgView[(int)kind].startAnim(numbers);
    }

    /// <summary>Shows a notice until its button is pressed.</summary>
    private IEnumerator Ask(EMsgViewShow kind, params string[] numbers)
    {
        yield return Show(kind, numbers);
        yield return m_msgView[(int)kind].UntilPressed();
        Sounds.PlaySound(EGameSound.ClickMsgBtn);
    }

    /// <summary>Waits until the notice has gone, and the curtain too if one runs: nothing is played unseen.</summary>
    private IEnumerator Close(EMsgViewShow kind)
    {
        Sounds.PlaySound(EGameSound.Msg_End);
        yield return m_msgView[(int)kind].stopAnim();
        yield return Wait.While(() => isBehindCurtain);
    }
}
