using System.Collections;
using Engine;
using Games.Kit;
using Utility;

namespace Game73;

/// <summary>The course of the double-up, from the first question until the board is back. The server draws every round.</summary>
public sealed class DoubleGame(SlotScene kit, GameMain root, SoundMgr sounds)
{
    public const string World = "market";

    private const int BrokenOffText = 145001;

    /// <summary>Frames from the end of an amount's run until the next step.</summary>
    private const int AfterRun = 12;

    /// <summary>By result.</summary>
    private static readonly string[] ResultSounds = [SoundType.dgLose, SoundType.dgDraw, SoundType.dgWin];

    private readonly DoubleGameEffectMgr screen = DoubleGameEffectMgr.Create(kit, sounds);
    private readonly MsgMgr m_MsgMgr = new(kit, sounds);
    private readonly AskPanel question = new(kit, sounds);

    /// <summary>As the server has told it for the coming round; none if the player takes his win, or no answer came.</summary>
    private Bank? bank;

    private DoubleGameData? round;

    /// <summary>A pick got no answer that could be read. The server has closed the round, and said what it has come to.</summary>
    public bool HasBrokenOff { get; private set; }

    private long CanGet => screen.m_CanGetNumber.Value;

    /// <summary>Leaves what the player gets in the panel's score.</summary>
    /// <param name="clearBoard">Called before the board comes back, if all is lost.</param>
    public IEnumerator Offer(long baseWin, Action clearBoard)
    {
        HasBrokenOff = false;
        yield return question.Ask(baseWin);
        yield return FetchBank();
        if (bank == null)
            yield break;

        yield return Wait.Frames(5);
        screen.InitStartDGData(baseWin);
        kit.Panel.ScoreValue = 0;
        sounds.PlaySound(SoundType.dgInto);
        yield return CrossFade(kit.Board, screen.Node, World);
        sounds.Player.StartMusic(SoundType.dgBgm, fade: true);
        while (bank != null)
        {
            yield return screen.Select();
            yield return Spin(baseWin, bank);
            if (round == null)
            {
                yield return BreakOff();
                break;
            }
            yield return Settle(round);
            if (round.Result != enuDGResult.Win || screen.m_RoundNumber.Value >= DoubleGameData.MostRounds)
                break;
            yield return AskAgain();
        }
        yield return Exit(clearBoard);
    }

    private IEnumerator BreakOff()
    {
        HasBrokenOff = true;
        yield return root.CloseRound();
        screen.m_CanGetNumber.Set(root.Result!.Win ?? 0);
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(BrokenOffText));
    }

    private IEnumerator AskAgain()
    {
        screen.InitData();
        screen.m_GetNumGoldFrame.Active = true;
        // what may be won stands there before one is asked
        screen.SetStake(CanGet);
        yield return question.Ask(CanGet);
        screen.Later(ChoicePanel.ClosingFrames * Time.Delta, () => screen.m_GetNumGoldFrame.Active = false);
        yield return FetchBank();
    }

    /// <summary>Each round begins with the bank, which is fetched while the question fades.</summary>
    private IEnumerator FetchBank()
    {
        bank = null;
        if (!question.Doubles)
            yield break;
        var answer = root.Run(root.Ask([Messages.GotoDoubleGame], payload => bank = Messages.ReadBank(payload)));
        yield return Wait.Frames(ChoicePanel.ClosingFrames);
        yield return answer;
        if (bank != null)
            screen.m_BankTableMgr.Show(bank, isNowUpdate: true);
    }

    private IEnumerator Spin(long baseWin, Bank before)
    {
        round = null;
        var cell = screen.PickedCell;
        var answer = root.Run(
            root.Ask(
                [Messages.DoubleGameSelect, (byte)cell],
                payload => round = new(Messages.ReadDoubleBoard(payload), cell, baseWin, CanGet, before)
            )
        );
        yield return screen.Reels.Play();
        yield return answer;
        if (round != null)
            screen.Reels.SetSlotData(round.Board);
        yield return Wait.Frames(GameView.m_iWaitRollTimeTick);
        yield return screen.Reels.Stop(isTurbo: false, round?.HasForecast ?? false);
        yield return Wait.Frames(GameView.CheckAwardFrames);
    }

    private IEnumerator Settle(DoubleGameData round)
    {
        yield return Compare(round);
        if (round.LineKind is not { } line)
            yield break;
        if (round.HasSevenLine)
        {
            LightLine(SoundType.dgIcon02);
            yield return Wait.Frames(10);
            yield return m_MsgMgr.ShowSevens(line, round.LineScore);
            yield return Wait.Frames(2);
        }
        LightLine(SoundType.dgLine);
        screen.Run(screen.Rates.Amounts[(int)line].Flash());
        screen.Run(screen.m_BankTableMgr.m_scoreBKNumber.Flash());
        yield return m_MsgMgr.ShowLineScore(round.LineAndBankScore);
        screen.m_BankTableMgr.Show(round.BankAfter, isNowUpdate: false);
        yield return sounds.Looping(
            SoundType.dgPoint,
            screen.m_CanGetNumber.RunTo(round.TotalMoney, m_MsgMgr.LineScore)
        );
        m_MsgMgr.ResetData();
        yield return Wait.Frames(AfterRun);
    }

    private IEnumerator Compare(DoubleGameData round)
    {
        var wins = round.Result == enuDGResult.Win;
        if (wins)
            sounds.PlaySound(SoundType.ngIcon01);
        sounds.PlaySound(SoundType.ngIcon);
        var celebrated = screen.Effects.Play(wins ? [round.PlayerIdx] : [], hasLine: false);
        screen.Dealer.Play(wins ? "hurt" : Acts.CheerName);
        sounds.PlayOverMusic(ResultSounds[(int)round.Result]);
        yield return m_MsgMgr.ShowResult(round.Result, round.Score);

        yield return (wins ? screen.m_ChallengeNumber : screen.m_CanGetNumber).Flash();
        var counted = wins ? screen.Run(CountRound()) : null;
        if (round.Result == enuDGResult.Draw)
            screen.m_BankTableMgr.Show(round.BankAfterComparison, isNowUpdate: false);
        var run = screen.m_CanGetNumber.RunTo(round.Stake + round.Score);
        yield return sounds.Looping(wins ? SoundType.dgPoint : SoundType.dgPoint2, run);
        m_MsgMgr.ResetData();
        yield return celebrated;
        yield return Wait.Frames(AfterRun);
        yield return Wait.While(() => counted is { Done: false });
    }

    private IEnumerator CountRound()
    {
        yield return screen.m_ChallengeNumber.RunTo(0);
        screen.m_RoundNumber.Set(screen.m_RoundNumber.Value + 1);
    }

    private void LightLine(string sound)
    {
        sounds.PlaySound(sound);
        sounds.PlaySound(SoundType.ngIcon);
        screen.Effects.ResetEffect();
        screen.Effects.Play(DoubleGameData.PlayerCells, hasLine: true);
    }

    private IEnumerator Exit(Action clearBoard)
    {
        screen.Run(screen.m_CanGetNumber.Flash());
        yield return Wait.Frames(25);
        kit.Panel.ScoreValue = CanGet;
        yield return Wait.Frames(15);
        screen.InitData();
        if (CanGet == 0)
            clearBoard();
        sounds.PlaySound(SoundType.dgOut);
        yield return CrossFade(screen.Node, kit.Board, "");
        screen.HideSymbols();
        sounds.Player.StartMusic(SoundType.ngBgm);
    }

    /// <summary>One screen goes in frames 1 to 10, the other comes in frames 8 to 17, and both rest until the 30th.</summary>
    private IEnumerator CrossFade(Node from, Node to, string world)
    {
        kit.Worlds.Show(world, 17 * Time.Delta);
        for (var frame = 1; frame <= 30; frame++)
        {
            SetAlpha(from, 1 - frame / 10f);
            SetAlpha(to, (frame - 7) / 10f);
            yield return null;
        }

        void SetAlpha(Node node, float alpha)
        {
            node.Need<Panel>().Alpha = Maths.Clamp01(alpha);
            // the board's winners go on celebrating out of sight
            node.Active = alpha > 0 || node == kit.Board;
        }
    }
}
