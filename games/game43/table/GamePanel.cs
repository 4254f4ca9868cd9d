using System.Collections;
using Engine;
using Lobby;
using static Communication.封包解析;

namespace Game43;

/// <summary>The screen of a table. This part seats the player and follows the server's steps.</summary>
public sealed partial class GamePanel : Component
{
    private const int TooLateText = 143003;

    /// <summary>A countdown that has come so far while the last show still runs can't be caught up with.</summary>
    private const int HopelessSeconds = 9;

    private byte[] m_AllRoadData = [];
    private int tmpRemainCardNumber;
    private int usedCardNumber;
    private int ticksToWink;

    /// <summary>A new round and a shuffle that were told during a show. The next countdowns make up for one each.</summary>
    private readonly Queue<Action> missed = [];
    private Progress progress;

    /// <summary>How the screen keeps up with the rounds of its table.</summary>
    private enum Progress
    {
        InStep,

        /// <summary>The player has sat down during a result, and waits for the next round.</summary>
        CutIn,

        /// <summary>A show runs, and the next round may begin meanwhile.</summary>
        Showing,

        /// <summary>The same, but the next round can't be caught up with: the player leaves the table after it.</summary>
        TooFarBehind,
    }

    public Seats seats { get; } = new();

    public int stepFlag { get; set; }

    /// <summary>The table takes a commission on the banker's wins.</summary>
    public bool IsFixedType { get; private set; }

    public bool isCutIn => progress == Progress.CutIn;

    public bool isUnderFlow => progress >= Progress.Showing;

    public bool isTotallyDelay => progress == Progress.TooFarBehind;

    public int remainCardNumber
    {
        get;
        set => (field, roadPanel.remainCardNumber.Text) = (value, $"{value}");
    }

    private bool IsBehind => isUnderFlow || missed.Count > 0;

    /// <summary>The player has been seated.</summary>
    public void init(byte[] packet)
    {
        if (packet is not [_, var tableHigh, var tableLow, var step, var cardsHigh, var cardsLow, .. var players])
            return;
        progress = Progress.InStep;
        missed.Clear();
        (stepFlag, remainCardNumber, m_AllRoadData) = (step, byte轉數值(cardsHigh, cardsLow), []);
        (usedCardNumber, tmpRemainCardNumber) = (Shoe.Size - remainCardNumber, remainCardNumber);
        ShowTable(byte轉數值(tableHigh, tableLow));
        ClearLastVisit();
        seats.ReadPlayers(players);
        lists.ShowRanks(seats.playerInfos.Values);
        ShowSeats();
        initGameFlow();
        if (step is Step.FirstBetting or Step.Betting)
            initBetFlow();
        else if (step == Step.Shuffle)
            doShuffling();
        else if (step is >= Step.Result and <= 8)
            WaitForNextRound();
        GameCenter.playBGSound();
    }

    /// <summary>The server has let him go.</summary>
    public void Leave()
    {
        flowControl.Stop();
        setCurrentMoneyData();
        XMain.instance?.CheckEventStatus4MissionAchieve();
        BasicInfo.BackEnabled = true;
    }

    public void recvNormalStep(byte[] packet)
    {
        switch (packet)
        {
            case [_, Step.NewRound, ..]:
                DoOrMiss(doInit);
                break;
            case [_, Step.Shuffle, ..]:
                DoOrMiss(doShuffling);
                break;
            case [_, (Step.FirstBetting or Step.Betting) and var step, var high, var low, ..]:
                tmpRemainCardNumber = byte轉數值(high, low);
                if (!IsBehind)
                    OpenBetting(step);
                break;
            case [_, Step.Result, ..]:
                recvNormalStep4(packet);
                break;
        }
    }

    public void recvPlayerIn(byte[] packet)
    {
        if (seats.Add(packet))
            ShowSeats();
    }

    public void recvPlayerOut(byte[] packet)
    {
        if (seats.Remove(packet))
            ShowSeats();
    }

    public void recvCountDown(byte[] packet)
    {
        if (isCutIn || packet is not [_, var seconds, ..])
            return;
        if (isUnderFlow)
        {
            if (seconds <= HopelessSeconds)
                progress = Progress.TooFarBehind;
        }
        else if (missed.TryDequeue(out var step))
        {
            step();
        }
        else
        {
            if (!controller.isEnabled)
                OpenBetting(Step.Betting);
            updateTempBetInfos();
            controller.countDown = seconds;
            if (seconds == 2)
                otherPlayerChipMag.stop();
        }
    }

    public void recvForceUpdate(byte[] packet)
    {
        if (isCutIn || packet is not [_, <= Step.ResultShown and var step, .. var cards])
            return;
        if (step is < Step.Result or Step.ResultShown)
            stepFlag = step;
        else if (cards.Length >= 6)
            Coup = Coup.Read(cards) with { Bonus = Coup.Bonus };
    }

    public void recvRoadsEnterGame(byte[] packet)
    {
        // a long road beside a full shoe is that of the shoe before
        var isStale = !isCutIn && packet.Length - 2 >= 51 && remainCardNumber >= 401;
        m_AllRoadData = isStale ? [] : packet[1..];
        // the round that the others are being shown is left out
        roadPanel.parseAllRoadData(isCutIn ? [.. m_AllRoadData.SkipLast(1)] : m_AllRoadData);
    }

    public void recvRoadsInGame(byte[] packet)
    {
        if (!isCutIn)
            m_AllRoadData = packet[1..];
    }

    public void refreshRemainCardNumber() => pokerStop.Show(usedCardNumber);

    /// <summary>Tells the server after four seconds which step is shown. Ours doesn't ask for it.</summary>
    public IEnumerator ReportStep()
    {
        yield return Wait.Frames(120);
        hints.wordShuffling.Active = false;
        center.Send(EBaccaratCommand.NormalStep, (byte)stepFlag);
    }

    protected override void OnStart()
    {
        if (XMain.instance?.lobby is not { } lobby)
            return;
        lobby.Discount.Follow(SetBetCostRatio);
    }

    protected override void OnUpdate()
    {
        if (!isCutIn || --ticksToWink > 0)
            return;
        dealer.wink(1);
        ticksToWink = Maths.RandomInt(150, 210);
    }

    protected override void OnDestroyed()
    {
        if (XMain.instance?.lobby is { } lobby)
            lobby.Discount.g_OnBetCostRatioChanged -= SetBetCostRatio;
    }

    private void ShowSeats()
    {
        PlayerCount.Text = $"{seats.playerInfos.Count} 人";
        lists.ShowPlayers(seats.playerInfos.Values, seats.Self);
        if (stepFlag < Step.Result)
            lists.ShowRanks(seats.playerInfos.Values);
    }

    /// <summary>A step that is told during a show has to wait for its end.</summary>
    private void DoOrMiss(Action step)
    {
        missed.Enqueue(step);
        while (!isUnderFlow && missed.TryDequeue(out var next))
            next();
    }

    private void ShowTable(int number)
    {
        IsFixedType = center.tablePanel.isTableFixedType(number - 1);
        tableNumber.Text = $"第 {number} 桌";
        tableType.SpriteName = IsFixedType ? "title1" : "title2";
        betArea.Fields[Area.Banker].Odds.SpriteName = IsFixedType ? "bg04" : "bg05";
    }

    private void ClearLastVisit()
    {
        (betMoney, betMoneyTemp, finalMoney) = (new(), new(), null);
        betArea.init();
        earnPanel.init();
        controller.init();
        addCardInfo.init();
        voices.reset();
        otherPlayerChipMag.reset();
        roadPanel.resetAllRoadData();
        roadPanel.IsShown = false;
        m_helpObj.Close();
        Array.ForEach(btnInfos, toggle => toggle.init());
        refreshRemainCardNumber();
    }

    private void WaitForNextRound()
    {
        (progress, ticksToWink) = (Progress.CutIn, Maths.RandomInt(151, 211));
        roadPanel.remainCardNumber.Text = "";
        hints.wordWaitNextGame.Active = true;
    }

    /// <summary>An empty table on which nobody can bet yet.</summary>
    private void initGameFlow()
    {
        if (isCutIn)
            progress = Progress.InStep;
        (m_bCanBet, isBet, betTotalTemp) = (false, false, new());
        // the table's may already hold the first bets of the next round
        Array.Clear(betMoney.Own);
        Array.Clear(clientPlayerBet);
        betArea.Close();
        betArea.clearBet();
        setAllTempChips();
        setPlus(default);
        flowControl.Stop();
        dealer.reset();
        hints.hideWords();
        upshot.Hide();
        sumPanel.init();
        m_CScoreMgr.Value = 0;
        controller.countDown = null;
        controller.DisableButtons();
        if (!controller.m_bAutoMode)
            BasicInfo.BackEnabled = true;
    }

    private void initBetFlow()
    {
        (m_bCanBet, m_bRecvBet) = (true, false);
        controller.setEnable(true);
        betArea.Open();
    }

    private void OpenBetting(byte step)
    {
        (stepFlag, remainCardNumber) = (step, tmpRemainCardNumber);
        initGameFlow();
        initBetFlow();
    }

    private void doInit()
    {
        stepFlag = Step.NewRound;
        initGameFlow();
        roadPanel.parseAllRoadData(m_AllRoadData);
        lists.ShowRanks(seats.playerInfos.Values);
    }

    private void doShuffling()
    {
        (stepFlag, usedCardNumber, m_AllRoadData) = (Step.Shuffle, 0, []);
        initGameFlow();
        hints.wordShuffling.Active = true;
        refreshRemainCardNumber();
        roadPanel.resetAllRoadData();
        earnPanel.init();
        foreach (var player in seats.playerInfos.Values)
            player.earn = 0;
        lists.ShowRanks(seats.playerInfos.Values);
    }

    private void ExitGame()
    {
        BasicInfo.BackEnabled = true;
        center.onClickLeaveGame();
        GameCenter.ShowMessage(TooLateText);
    }
}
