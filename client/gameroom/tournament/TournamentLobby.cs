/*
 * Runs the page where a player picks a game of the tournament. SetInitialDatas stores the games
 * and the opening time, and UpdateTimeState turns them into open or closed cards and the remaining
 * time; OnUpdate repeats that when the tournament opens. A press on a card passes through
 * OnClickGame, which checks time and level before OnEnterGame is called. Init must come first, as
 * it connects the cards to that check.
 */
using Engine;
using Utility;

namespace Game251;

/// <summary>The tournament's page in the lobby: its three games, their prizes and the time until it opens or closes.</summary>
public sealed class TournamentLobby : Component
{
    private const int TooLateText = 25418;
    /// <summary>
    /// Levels up to 20 are Newbie, 21 to 49 Intermediate, 50 and above Advanced. The level texts in
    /// TournamentLobbyScene repeat these bounds and must change with them.
    /// </summary>
    private const int lowLevelLimit = 21;
    private const int highLevelLimit = 49;

    private DateTime startTime;
    private DateTime endTime;
    /// <summary>
    /// What the page showed at the last UpdateTimeState, whereas IsOpen is worked out anew at each
    /// call; OnUpdate compares the two.
    /// </summary>
    private bool isGameOpen;

    public delegate void ClickCallback();

    public delegate void EnterGameCallback(ushort gameID);

    // set by the page's scene

    public HistoryPanel historyPanel { get; set; } = null!;

    public TournamentWinPanel winPanel { get; set; } = null!;

    public Node informaitonPanel { get; set; } = null!;

    public List<TournamentItem> tournamentItems { get; set; } = [];

    public SystemMsgBrigde systemMsg { get; set; } = new();

    /// <summary>Who comes later than so many seconds before the end is turned away.</summary>
    public int minCanEnterGameSecond { get; set; } = 60;

    public string lowLevelMsg { get; set; } = "Newbie Tournament is recommended for your level.";

    public string middleLevelMsg { get; set; } = "Intermediate Tournament is recommended for your level.";

    public string highLevelMsg { get; set; } = "Advanced Tournament is recommended for your level.";

    public Lobby.BasicInfo? BasicInfo { get; set; }

    public ClickCallback? OnClickHistory { get; set; }

    public EnterGameCallback? OnEnterGame { get; set; }

    /// <summary>By the server's clock, which may be set while the countdown goes on.</summary>
    public bool IsOpen => IsOpenAt(Now);

    /// <summary>
    /// Falls back to the device's clock while there is no lobby to ask.
    /// </summary>
    private static DateTime Now => XMain.instance?.lobby?.Clock.g_dateServerTime ?? DateTime.Now;

    public void Init()
    {
        historyPanel.Init();
        foreach (var item in tournamentItems)
            item.EnterGameCallback = OnClickGame;
    }

    /// <summary>
    /// Needs at least one game number for each card, in the order of the cards; a shorter array
    /// would throw.
    /// </summary>
    public void SetInitialDatas(ushort[] gameIDs, DateTime start, DateTime end)
    {
        (startTime, endTime) = (start, end);
        for (var i = 0; i < tournamentItems.Count; i++)
            tournamentItems[i].SetGame(gameIDs[i]);
        UpdateTimeState();
    }

    /// <summary>
    /// A prize for a game that is on none of the cards is dropped without a word, so the games must
    /// be set first.
    /// </summary>
    public void SetPrize(ushort gameID, long prize) =>
        tournamentItems.Find(item => item.GameID == gameID)?.SetPrize(prize);

    public void SetWinData(Queue<WinData> wins) => winPanel.SetWinData(wins);

    public void ShowWinPanelIfNeed() => winPanel.ShowWinIfNeed();

    public void ShowHistory(HistoryData[] entries) => historyPanel.ShowHistory(entries);

    public void UpdateTimeState()
    {
        var now = Now;
        // A period that is already over is only logged; the page then goes on as closed.
        if (now >= startTime && now >= endTime)
            Log.Error($"時間資料錯誤，現在是{now}，但伺服器表示開放時間範圍為{startTime}~{endTime}");
        // One reading of the clock serves the whole update, so the state and both time spans
        // agree.
        isGameOpen = IsOpenAt(now);
        BasicInfo?.SetTournamentRemainTime(isGameOpen ? endTime - now : TimeSpan.Zero);
        foreach (var item in tournamentItems)
            if (isGameOpen)
                item.SetIsOpen();
            else
                item.SetNotOpenWithNextOpenTime(startTime - now);
    }

    public void OnClickHistoryButton() => OnClickHistory?.Invoke();

    public void OnClickInformation() => informaitonPanel.Active = true;

    public void OnClickCloseInfoButton() => informaitonPanel.Active = false;

    protected override void OnUpdate()
    {
        // Acts in two cases, both only while the clock says open: the page still shows closed, or
        // the countdown has run out although the end has not come, as when the server's clock was
        // set meanwhile. With no BasicInfo the second case does not arise.
        if ((!isGameOpen || BasicInfo?.IsTournamentTimeUp == true) && IsOpen)
            UpdateTimeState();
    }

    /// <summary>
    /// The start belongs to the open time, the end does not.
    /// </summary>
    private bool IsOpenAt(DateTime now) => now >= startTime && now < endTime;

    private void OnClickGame(ushort gameID, TournamentItem.LevelLimit limit)
    {
        var own = LimitOf(Lobby.BasicInfo.Level);
        // With 60 seconds and an end at 12:00:00, a press at 11:58:59 passes and one at 11:59:00
        // is refused. After the end the difference is negative, so that is refused as well.
        if ((endTime - Now).TotalSeconds <= minCanEnterGameSecond)
            UIMsgBox.Show(EMessageType.NORMAL, systemMsg.GetSystemMsg(TooLateText));
        else if (own != limit)
            UIMsgBox.Show(EMessageType.NORMAL, MessageFor(own));
        else
            OnEnterGame?.Invoke(gameID);
    }

    private static TournamentItem.LevelLimit LimitOf(int level) =>
        level < lowLevelLimit ? TournamentItem.LevelLimit.Newbie
        : level <= highLevelLimit ? TournamentItem.LevelLimit.Intermediate
        : TournamentItem.LevelLimit.Advanced;

    private string MessageFor(TournamentItem.LevelLimit limit) =>
        limit switch
        {
            TournamentItem.LevelLimit.Newbie => lowLevelMsg,
            TournamentItem.LevelLimit.Intermediate => middleLevelMsg,
            _ => highLevelMsg,
        };
}
