/*
 * Follows the server's round through Betting, Closed, Showing and Over. A countdown opens the
 * round and tells the seconds, recvReadyOpen closes the bets, and recvResult compares the wins and
 * starts ShowResult, whose last flash leads through the score signals to onRunScoreEnd and Over.
 * The next countdown then calls reset. Bets and throws that come at the wrong time are kept for
 * the next round or the history. A win that differs from the server's takes the player back to the
 * list.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Lobby;
using static Game27.Game27;

namespace Game27;

/// <summary>The table at which the player sits. This part follows the server's round and shows its result.</summary>
public sealed partial class Game27Main : Component
{
    private const int UnconfirmedText = 675;
    private const int DifferenceText = 1162;
    private const int ClockSeconds = 10;
    private const int LastSeconds = 5;
    private const int MostPlayersShown = 100;

    /// <summary>Of a result that has the player's win and money.</summary>
    private const int LongResult = 19;

    // frames since the dice were shown
    private const int ChipsFlyAt = 80;
    /// <summary>
    /// Counted from the showing of the dice, not from the step before: the waits are 80, then 40,
    /// then 120 frames.
    /// </summary>
    private const int BalanceAt = 120;
    private const int FlashAt = 240;

    /// <summary>What others bet while a result is shown, for the next round.</summary>
    private readonly long[] m_nTempTotalBets = new long[Area.Count];

    /// <summary>A throw that came while the table waited for none, for the history.</summary>
    private Throw m_nTempSiResult;

    private int m_nLeopard;
    private long m_nServerWin;
    private long m_nFinalMoney;
    /// <summary>
    /// Set once the dice are shown and cleared when the score has run, so that onRunScoreEnd acts
    /// once for each result.
    /// </summary>
    private bool m_bShowResult;

    /// <summary>
    /// The order counts: recvOtherPlayerBet takes whatever lies before Showing as a round that
    /// still accepts bets on the table.
    /// </summary>
    public enum State
    {
        Betting,
        Closed,
        Showing,
        Over,
    }

    public static Chips Chips { get; } = new(Scene.Art, "c", DiceTable.ChipValues);

    public State m_nState { get; private set; }

    /// <summary>The seconds left to bet, as last told.</summary>
    public int m_nCountTime { get; private set; }

    /// <summary>The table is being left, because it has counted another win than the server.</summary>
    public bool bExitGame { get; set; }

    public void setTableNo(int index) => m_txtMachineNo.Text = $"{index + 1}";

    public void enterGame(byte[] packet)
    {
        // Comes first, because it sets the state to Betting and opens the chips; the packet's own
        // state then overrides both.
        reset();
        // Each read moves on through the packet, so the reads below must keep their order: state,
        // rounds without a triple, bets by area, past throws, players.
        var data = Messages.Body(packet);
        // 0 is open for bets, 1 to 3 are closed, and from 4 the round is over, so that the next
        // countdown starts a new one.
        m_nState = data.Next() switch
        {
            0 => State.Betting,
            < 4 => State.Closed,
            _ => State.Over,
        };
        if (m_nState != State.Betting)
        {
            m_BetArea.m_MyBetArea.setCanSelectChip(false);
            m_Message.show(Message.Prompt.WaitNextGame);
        }
        m_txtLeopard.Text = $"{m_nLeopard = (int)data.Number(3)}";
        (m_CScoreMgr.Value, m_bShowResult) = (0, false);
        m_BetArea.initBetChips([.. Area.All.Select(_ => data.Number(3))]);

        Throw[] past = [.. Enumerable.Range(0, Messages.HistoryLength).Select(_ => Messages.ReadThrow(data))];
        m_ResultList.Replace(past);
        // The last throw is the newest. A table without one shows three sixes, so that the dice
        // have faces.
        var latest = past[^1].IsKnown ? past[^1] : new(6, 6, 6);
        setHistoryResult(latest);
        m_Dealer.setSiSprite(latest);

        var entries = data.Text().Split(',');
        m_PlayerList.Replace(entries);
        m_txtTotalPlayer.Text = $"{entries.Length}";
        // Bets from another table are not offered again.
        m_bCanContinue = false;
        RefreshBets();
        foreach (var window in (Popup[])[m_ResultList.Window, m_PlayerList.Window, m_helpObj])
            window.Close();
    }

    public void recvCountDown(byte[] packet)
    {
        // Asks again with each countdown until the table has been left or a result clears the
        // flag.
        if (bExitGame)
            m_Root.sendLeaveGame();
        // The server sends no separate start of a round; the first countdown after Over is taken
        // for it.
        if (m_nState == State.Over)
            reset();
        if (m_nState != State.Betting)
            return;
        m_nCountTime = packet.ElementAtOrDefault(1);
        m_CountDown.setNumber(m_nCountTime);
        if (m_nCountTime <= ClockSeconds)
            playSound(ESound.Clock);
        // 6 still asks for bets, 5 starts the last call. A player who has confirmed keeps his own
        // message.
        if (!m_BetArea.isConfirmBet)
            m_Message.show(m_nCountTime > LastSeconds ? Message.Prompt.PleaseBet : Message.Prompt.LastSeconds);
    }

    public void recvOtherPlayerBet(byte[] packet)
    {
        var bets = Messages.ReadCounted(packet);
        // Chips laid while a result is shown would mix with those being paid out, so they are
        // added up and put down by reset.
        if (m_nState < State.Showing)
            m_BetArea.recvShowBetChip(bets);
        else
            for (var area = 0; area < Area.Count; area++)
                m_nTempTotalBets[area] += bets[area];
    }

    public void recvReadyOpen(byte[] packet)
    {
        // A second packet, or one for a round that is not open, must not close the bets again.
        if (m_nState != State.Betting)
            return;
        m_nState = State.Closed;
        m_CountDown.hide();
        m_Message.hideAll();
        CloseBets();
        // After the command come pairs of area and value. Areas beyond the table are passed over,
        // and a lone last byte counts as an area with value 0.
        foreach (var pair in packet.Skip(1).Chunk(2).Where(pair => pair[0] < Area.Count))
            m_BetArea.setAddWin(pair[0], pair.ElementAtOrDefault(1));
    }

    public void recvResult(byte[] packet)
    {
        bExitGame = false;
        var data = Messages.Body(packet);
        var dice = Messages.ReadThrow(data);
        // Happens when the player came in during a throw: there are no bets to settle, and reset
        // adds the dice to the history.
        if (m_nState != State.Closed)
        {
            m_nTempSiResult = dice;
            return;
        }
        (m_nState, m_nLeopard) = (State.Showing, (int)data.Number(3));
        // A long result is 1 byte of command, 3 of dice, 3 of rounds without a triple, and twice 6
        // for win and money: 19.
        var hasMoney = packet.Length >= LongResult;
        (m_nServerWin, m_nFinalMoney) = hasMoney ? (data.Number(6), data.Number(6)) : (0, 0);
        var ownWin = m_BetArea.calculateWinItem(dice, m_nServerWin);
        // With a bet on the table, a short result also ends the visit, since the money after the
        // round is unknown.
        if (ownWin != m_nServerWin || (!hasMoney && m_BetArea.SelfTotalBet > 0))
            ExitGame();
        else
            Run(ShowResult(dice));
    }

    public void recvPlayerInTable(byte[] packet) => ChangePlayers(m_PlayerList.add, packet);

    public void recvPlayerOutTable(byte[] packet) => ChangePlayers(m_PlayerList.remove, packet);

    private void ChangePlayers(Action<string> change, byte[] packet)
    {
        change(Messages.Body(packet).Text());
        // With 130 players the figure stays at 100.
        m_txtTotalPlayer.Text = $"{Math.Min(m_PlayerList.Count, MostPlayersShown)}";
    }

    /// <summary>A new round.</summary>
    private void reset()
    {
        // Stops a ShowResult that still runs, whose later steps would pay and flash into the new
        // round.
        StopRoutines();
        (m_nState, m_nServerWin, isAnswerDue) = (State.Betting, 0, false);
        BasicInfo.BackEnabled = true;
        m_BetArea.m_MyBetArea.setCanSelectChip(true);
        m_Message.hideAll();
        m_CountDown.hide();
        m_BetArea.reset();
        m_Dealer.reset();
        // After the bet area is emptied, so that the bets kept during the last result open the new
        // one; then they are cleared, or they would count again.
        m_BetArea.recvShowBetChip(m_nTempTotalBets);
        Array.Clear(m_nTempTotalBets);
        if (m_nTempSiResult.IsKnown)
            m_ResultList.add(m_nTempSiResult);
        m_nTempSiResult = default;
    }

    private void ExitGame()
    {
        (bExitGame, BasicInfo.BackEnabled) = (true, true);
        // The table stays until the list comes; if it does not, the next countdown asks again.
        Tell(DifferenceText);
        m_Root.sendLeaveGame();
    }

    private IEnumerator ShowResult(Throw dice)
    {
        // The dealer finishes his throw before message, winning areas or history give the dice
        // away.
        yield return m_Dealer.Throw(dice);
        m_Message.showResult(dice);
        m_BetArea.showWinItem();
        setHistoryResult(dice);
        m_ResultList.add(dice);
        (m_txtLeopard.Text, m_bShowResult) = ($"{m_nLeopard}", true);
        if (dice.IsTriple)
            leopard.Leap();

        yield return Wait.Frames(ChipsFlyAt);
        m_BetArea.playWinFlyChip();

        yield return Wait.Frames(BalanceAt - ChipsFlyAt);
        m_Message.hideAll();
        // Without a bet of his own the player gets no balance and no sound, but the flash below
        // still ends the round.
        if (m_BetArea.SelfTotalBet is > 0 and var bet)
        {
            m_CScoreMgr.Value = m_nServerWin;
            m_BetArea.m_BalanceResult.show();
            // Getting back just the stake sounds like a win: 100 on a bet of 100 does, 99 does
            // not.
            playSound(m_nServerWin >= bet ? ESound.EndWin : ESound.EndLose);
        }

        yield return Wait.Frames(FlashAt - BalanceAt);
        m_CScoreMgr.FlashScore(3, 0.5f, always: false);
    }

    private void onFlashScoreEnd()
    {
        // Runs before the value is set to zero, so the score is still there when the run begins.
        m_CScoreMgr.RunScore(noRun: true);
        m_CScoreMgr.Value = 0;
    }

    private void onRunScoreEnd()
    {
        // the score of a table that was left in mid-run goes on at the next one
        if (!m_bShowResult)
            return;
        // Must precede the reset of the bet area, which takes away the bets that tell whether he
        // played this round.
        if (m_BetArea.SelfTotalBet != 0)
            BasicInfo.EndRound(m_nFinalMoney);
        (m_nState, m_bShowResult) = (State.Over, false);
        m_Message.show(Message.Prompt.WaitNewGame);
        m_BetArea.reset();
        XMain.instance?.lobby?.ScoreRunEndCall(null);
    }

    private void setHistoryResult(Throw dice) => DiceSprites.Show(m_sprHistoryResults, dice);
}
