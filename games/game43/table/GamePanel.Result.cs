/*
 * Takes in the result of a round, keeps its figures while the show runs, and settles the money
 * afterwards. A result packet reaches recvNormalStep4, which closes the betting, sets Coup and the
 * winnings, and starts flowControl. The end of the score run calls onRunScoreEnd, which hands the
 * money to the wallet, and DealerEvent_CollectCardsOver brings the table back in step. The shared
 * progress field decides whether a result is shown, passed over or followed by leaving the table.
 * Offline, initTest and recvNormalStep4Test send hand-built packets through the same methods.
 */
using Communication;
using Lobby;

namespace Game43;

/// <summary>The result of a round, and the money that it brings.</summary>
public sealed partial class GamePanel
{
    private const int EarnsAt = 17;
    private const int OutcomesAt = 43;

    /// <summary>The player's money after the round that is being shown; none once the wallet has it.</summary>
    private long? finalMoney;
    private long m_nTotalWin;

    /// <summary>The round that is being shown.</summary>
    public Coup Coup
    {
        get;
        // The initializer writes the backing field without running this setter, so dealer may
        // still be null at construction. Later assignments need the dealer that Build makes.
        private set => (field, dealer.player.Hand, dealer.banker.Hand) = (value, value.Player, value.Banker);
    } = new(default, default);

    /// <summary>The bets of that round.</summary>
    public Tally betMoneyTemp { get; private set; } = new();

    /// <summary>The cards that a table without a server deals.</summary>
    public Coup resultTest { get; set; } = Coup.Read([1, 2, 3, 4, 5, 6]);

    public void showTotalWin() => m_CScoreMgr.Value = m_nTotalWin;

    public void startRunScore() => m_CScoreMgr.FlashScore(3, 0.5f, always: false);

    /// <summary>The show is over.</summary>
    public void DealerEvent_CollectCardsOver()
    {
        controller.setTotalBet(0);
        XMain.instance?.CheckEventStatus4MissionAchieve();
        earnPanel.updatePanel();
        foreach (var player in seats.playerInfos.Values)
        {
            player.ShownBets = new long[Area.Count];
            player.updateWinRate();
        }
        ShowSeats();
        if (isTotallyDelay)
        {
            // The early return leaves progress at TooFarBehind, so recvNormalStep4 goes on
            // dropping results.
            ExitGame();
            return;
        }
        hints.wordWaitOthers.Active = true;
        roadPanel.parseAllRoadData(m_AllRoadData);
        lists.ShowRanks(seats.playerInfos.Values);
        progress = Progress.InStep;
        if (GameCenter.m_bOfflineMode)
            initTest();
    }

    /// <summary>Without a server: sits down alone at the first table.</summary>
    public void initTest()
    {
        BasicInfo.Money = 100_000_000;
        // One seat record, a head of 13 bytes and the name: code 1, three bytes of level, eight
        // zeros for wins, rounds and earnings, then 8, the length of four UTF-16 letters.
        byte[] player = [1, 0, 0, 100, .. new byte[8], 8, .. System.Text.Encoding.Unicode.GetBytes("Test")];
        init([EBaccaratCommand.LoginTableSuccess, 0, 1, Step.Betting, .. 封包解析.數值轉byte_2(400), .. player]);
    }

    /// <summary>Without a server: takes what is placed, and deals <see cref="resultTest"/>.</summary>
    public void recvNormalStep4Test()
    {
        TakeOwnBet(seats.playerInfos[1], [.. betArea.curBets]);
        // Two leading bytes and six card codes make 8, the zeros fill up to 43, and the last five
        // bytes are an outcome for code 1. Without that record ReadOutcomes would remove the
        // player.
        recvNormalStep4([
            EBaccaratCommand.NormalStep,
            Step.Result,
            .. resultTest.Codes,
            .. new byte[OutcomesAt - 8],
            1,
            0,
            0,
            0,
            0,
        ]);
    }

    private void recvNormalStep4(byte[] packet)
    {
        // A second result during a show means that a whole round has been missed.
        if (isUnderFlow)
            progress = Progress.TooFarBehind;
        if (isTotallyDelay || packet.Length < OutcomesAt)
            return;
        stepFlag = Step.Result;
        if (isCutIn)
            return;
        progress = Progress.Showing;
        CloseBetting();

        Coup = Coup.Read(packet.AsSpan(2)) with { Bonus = Bonus.Of(packet[8]) };
        setPlus(Coup.Bonus);
        var reader = new 封包解析(packet, EarnsAt);
        earnPanel.updateEarn([.. Enumerable.Range(0, Area.Count).Select(_ => (long)reader.Get_int_4())]);
        finalMoney = reader.Get_Long(6);
        seats.ReadOutcomes(packet[OutcomesAt..]);
        ShowSeats();
        usedCardNumber += Coup.CardCount;
        // Has to be worked out here, because initGameFlow clears clientPlayerBet when the next
        // round opens.
        m_nTotalWin = Coup.ReturnOf(clientPlayerBet, Area.BetUnit, IsFixedType);
        flowControl.Play();
    }

    /// <summary>
    /// Moves the bets of the finished round out of betMoney, so that the next round can fill a new
    /// tally while this one is shown. betTotalTemp gets arrays of its own, so changing one tally
    /// leaves the other alone.
    /// </summary>
    private void CloseBetting()
    {
        m_bCanBet = false;
        otherPlayerChipMag.stop();
        betArea.setShowChipUnitEffect(false);
        betArea.Close();
        if (!isBet && betArea.curBets.Any(units => units > 0))
            FailBet();
        (betMoneyTemp, betTotalTemp, betMoney) = (betMoney, betMoney.Copy(), new());
        setAllTempChips();
        controller.setEnable(false);
        hints.hideWords();
    }

    private void setPlus(Bonus bonus)
    {
        Show(Area.Tie, "plus_tie", bonus.Tie);
        Show(Area.BankerPair, "plus_b", bonus.BankerPair);
        Show(Area.PlayerPair, "plus_p", bonus.PlayerPair);

        void Show(int area, string mark, int count) =>
            betArea.Fields[area].Plus.SpriteName = count == 0 ? "" : mark + count;
    }

    private void onRunScoreEnd()
    {
        m_CScoreMgr.Value = 0;
        setCurrentMoneyData();
        XMain.instance?.lobby?.ScoreRunEndCall(null);
    }

    /// <summary>
    /// Clears finalMoney at the end, so a second call, from Leave after onRunScoreEnd, hands
    /// nothing on.
    /// </summary>
    private void setCurrentMoneyData()
    {
        // who has no stake may have bought coins since the result came
        if (HasStake && finalMoney is { } money && !GameCenter.m_bOfflineMode)
            BasicInfo.EndRound(money);
        (finalMoney, HasStake) = (null, false);
    }
}
