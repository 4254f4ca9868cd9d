/*
 * Builds the leaderboard's popup and connects it to its owner. Build runs Lay, which creates all
 * the parts; the owner then passes its callbacks to Init and the boards to SetData, and shows them
 * with OpenRank. Tab changes go through SwitchTab to m_playerDataMgr, which draws the Selected
 * board. One countdown shows the time to the period's end or the next start, and a hidden one
 * calls the owner when an update is due. Rules, prizes, history and results have popups of their
 * own.
 */
using Engine;

namespace Rank;

/// <summary>The leaderboard's window and its pages. It stays for the whole login, so its countdowns run while it is closed.</summary>
public sealed class RankMgr : Component
{
    internal const string Art = "juxrank";

    /// <summary>
    /// Lay sets this field and the others marked null!. Build calls it before returning the node,
    /// so users of that node find them filled.
    /// </summary>
    private Popup content = null!;
    private Tabs tabs = null!;
    private Label endTimeWords = null!;
    private CountDownTimeShower m_EndTime = null!;
    /// <summary>
    /// Its label is disabled in Lay: the clock runs only for the time-up event that Init sets.
    /// </summary>
    private CountDownTimeShower m_UpdateTime = null!;
    private Node m_gobFirstOpenPrize = null!;
    private RankPlayerDataMgr m_playerDataMgr = null!;
    private RankInfo m_rankInfo = null!;
    private RankPrize m_rankPrize = null!;
    private HistoryMgr m_historyMgr = null!;
    private RankEndMgr m_rankEndMgr = null!;
    /// <summary>
    /// The list the owner passed, not a copy, so ShowRows picks up what has since changed in it.
    /// </summary>
    private IReadOnlyList<RankPlayerDataSet> sets = [];
    private DateTime m_closeTime;
    private Action? m_dOnDestory;
    private Action? m_dOnClickHistory;
    private Action? m_dOnPressPrize;

    /// <summary>The prize table has not been opened in this period: its button is marked.</summary>
    public bool g_bFirstPrize
    {
        get => m_gobFirstOpenPrize.Active;
        set => m_gobFirstOpenPrize.Active = value;
    }

    public bool Active => content.IsOpen;

    /// <summary>
    /// Null before data has come, or when the tab has no board. The row manager then draws an empty
    /// board, and the prize table stays shut.
    /// </summary>
    private RankPlayerDataSet? Selected => sets.ElementAtOrDefault(tabs.Selected);

    public static Node Build()
    {
        var root = new Node("JuxRank");
        root.Add<RankMgr>().Lay();
        return root;
    }

    public void Init(
        Action onDestroy,
        Action onClickHistory,
        Action onTimeOut,
        Action onPressPrize,
        Action<string> onClickPhoto
    )
    {
        (m_dOnDestory, m_dOnClickHistory, m_dOnPressPrize) = (onDestroy, onClickHistory, onPressPrize);
        m_UpdateTime.SetTimeUpEvent(onTimeOut);
        m_playerDataMgr.m_dOnClickPhoto = onClickPhoto;
    }

    public void SetData(IReadOnlyList<RankPlayerDataSet> boards, DateTime closeTime)
    {
        (sets, m_closeTime) = (boards, closeTime);
        // Lay makes two tabs, so at most two boards can be chosen. With a single board the second
        // tab is hidden.
        for (var i = 0; i < 2; i++)
        {
            tabs.Tab(i).Active = i < sets.Count;
            if (i < sets.Count)
                tabs.Tab(i).Need<Button>().Caption().Text = RankInfo.Title(sets[i].m_eRankType) + "榜";
        }
        tabs.Show(0);
        // Takes back the red that SetEndTimeText gave the previous period.
        endTimeWords.Color = m_EndTime.m_lblTime.Color = Color.White;
    }

    /// <summary>New rows have come; the list stays where it was scrolled to.</summary>
    public void ShowRows() => m_playerDataMgr.Show(Selected, resetScroll: false);

    /// <summary>
    /// SwitchTab is called directly, so the rows are drawn and scrolled whether or not showing the
    /// first tab raises Changed.
    /// </summary>
    public void OpenRank()
    {
        content.Open();
        tabs.Show(0);
        SwitchTab();
    }

    /// <summary>
    /// Update restarts the hidden clock, and a time of -5 seconds becomes one second there. End
    /// starts no clock; the other values use the visible one.
    /// </summary>
    public void StartRunTime(RankWaitTime which, TimeSpan time)
    {
        // a countdown that starts at zero would never call
        if (which == RankWaitTime.Update)
            m_UpdateTime.StartShowCountDownTime(time > TimeSpan.Zero ? time : TimeSpan.FromSeconds(1));
        else if (which != RankWaitTime.End)
        {
            // Open counts down to the end of the running period, the remaining values to the start
            // of the next.
            endTimeWords.Text = which == RankWaitTime.Open ? "距離結束" : "下期開始";
            m_EndTime.StartShowCountDownTime(time);
        }
    }

    /// <summary>The next update is at this time of the server; there is none from the period's close on.</summary>
    public void SetUpdateTime(DateTime time)
    {
        // With a close at 00:00, an update due at 23:59 is counted down, but one due at 00:00
        // sharp switches the clock's node off.
        if (time < m_closeTime)
            StartRunTime(RankWaitTime.Update, time - Lobby.ServerClock.BestKnownTime);
        else
            m_UpdateTime.Node.Active = false;
    }

    /// <summary>Shows the final lists, which need no more updates.</summary>
    public void OpenEndRank()
    {
        // Unlike OpenRank, this keeps the chosen tab and the scroll position.
        content.Open();
        ShowRows();
        m_UpdateTime.Node.Active = false;
    }

    /// <summary>The period is over: its time turns red.</summary>
    public void SetEndTimeText() => endTimeWords.Color = m_EndTime.m_lblTime.Color = Color.FromHex("#ff8878");

    public void OpenHisotry(IReadOnlyList<HistoryData> entries) => m_historyMgr.Open(entries);

    /// <param name="nextOpen">In the server's time; long past when the next period runs already.</param>
    public void SetEndRankData(IEnumerable<RankResult> results, long largestReward, DateTime nextOpen)
    {
        // Only a running tutorial holds the results back. With no instance or no lobby the pattern
        // fails to match and they are passed on; RankEndMgr then makes its own check for the
        // lobby.
        if (XMain.instance?.lobby is not { Tutorials.InTutorial: true })
            m_rankEndMgr.SetEndRankData(results, largestReward, nextOpen);
    }

    public void CheckNeedShowWillCloseTip()
    {
        // Both limits are exclusive: three hours left shows the tip, while exactly ten minutes or
        // exactly one day does not.
        var left = m_closeTime - Lobby.ServerClock.BestKnownTime;
        if (left > TimeSpan.FromMinutes(10) && left < TimeSpan.FromDays(1))
            RankNotices.ShowWillCloseTip(left);
    }

    protected override void OnDestroyed() => m_dOnDestory?.Invoke();

    private void Lay()
    {
        content = Node.AddPopup("排行榜", 1170, 620, Tone.Red);
        var body = content.Body;
        // Created before the tabs, whose Changed handler draws through it.
        m_playerDataMgr = new(body);
        tabs = new(body, 196, 222, 320, "", "");
        tabs.Changed.Add(_ => SwitchTab());
        body.AddSprite("panel_inset", -338, 232, 400, 44);
        endTimeWords = body.AddLabel("", -440, 233, 21, TextStyle.Outlined);
        m_EndTime = AddCountdown(body.AddLabel("", -320, 233, 26, TextStyle.Amount));
        m_UpdateTime = AddCountdown(Node.AddLabel(""));
        m_UpdateTime.m_lblTime.Enabled = false;
        body.AddTextButton("blue", "規則", -476, -232, OnClickInfo, 134, 66);
        var prizes = body.AddTextButton("orange", "獎勵", -338, -232, OnClickPrize, 134, 66);
        m_gobFirstOpenPrize = prizes.Node.AddSprite("icon_gift", 52, 24, 40, 40).Node.Beating();
        // The lambda reads the callback at the click, because Init sets it only after Lay has run.
        body.AddTextButton("purple", "紀錄", -200, -232, () => m_dOnClickHistory?.Invoke(), 134, 66);
        (m_rankInfo, m_rankPrize, m_historyMgr, m_rankEndMgr) = (new(Node), new(Node), new(Node), new(Node));
    }

    /// <summary>
    /// The clock's node hangs under Node and not in the popup's body, so it does not depend on the
    /// popup being open.
    /// </summary>
    private CountDownTimeShower AddCountdown(Label label) =>
        Node.AddNode("Countdown")
            .Add<CountDownTimeShower>(clock =>
                (clock.m_lblTime, clock.format) = (label, CountDownTimeShower.Format.DayOrTime)
            );

    private void SwitchTab() => m_playerDataMgr.Show(Selected, resetScroll: true);

    private void OnClickInfo() => m_rankInfo.OpenRankInfo(Selected?.m_eRankType ?? RankType.Null);

    private void OnClickPrize()
    {
        // The owner hears of the press first, even when no board is selected and nothing opens.
        m_dOnPressPrize?.Invoke();
        if (Selected is { } set)
            m_rankPrize.Open(set);
    }
}
