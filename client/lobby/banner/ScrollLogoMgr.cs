/*
 * Runs a strip of logos in which one list entry, one item and one flag in the counter belong
 * together by their index. InitLogoData fills the list, builds the items and subscribes to the
 * server clock and to changes of event. Both sources end in OnRestrictResultCallBack, which opens
 * or closes an item in the scroll panel and then lets the counter decide whether copies of two
 * logos are needed. A tap brings the index back to OnLogoClickEvent, which picks the target by the
 * logo's type.
 */
using Engine;
using Utility;

namespace Lobby.ScrollLogo;

/// <summary>
/// The banner beside the games: it turns from one logo to the next, and a tap goes to what the logo praises. Logos come
/// from a downloaded table, some for certain dates; one more shows the event that runs now.
/// </summary>
public sealed partial class ScrollLogoMgr : Component
{
    /// <summary>The logo of each event; events without one are not shown here.</summary>
    private static readonly string[] ActivityImageName =
    [
        "",
        "ScrollLogo_Snakes&Ladders",
        "ScrollLogo_CandyLand",
        "ScrollLogo_JourneyQuest",
        "ScrollLogo_Bingo",
    ];

    private readonly TrackerEvent m_rankEvent = new("Ranking_LongBanner", hasUserIdParam: false, hasLevelParam: true);
    private readonly List<LogoData> m_listLogoData = [];
    private readonly List<LogoItem> items = [];
    private RestrictDateHandler m_RestrictDateHandler = null!;
    private ScrollLogoHandler m_ScrollLogoHandler = null!;
    private LogoItem[] extraItems = [];
    private Action<bool> OnHide = _ => { };

    // set by the scene

    public AsyncScrollPanel m_AsyncScrollPanel { get; set; } = null!;

    public Sprite m_spFrame { get; set; } = null!;

    public Node Content { get; set; } = null!;

    public Template m_logoTemplate { get; set; } = null!;

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    /// <summary>
    /// The event's logo is the last entry, so nothing may be added to the list after it.
    /// </summary>
    private int activityDataIndex => m_listLogoData.Count - 1;

    /// <param name="onHide">Told whether there is no logo to show.</param>
    public void InitLogoData(Action<bool> onHide)
    {
        OnHide = onHide;
        onHide(false); // all logos begin shown, and while an event runs that never changes
        m_RestrictDateHandler = new(OnRestrictResultCallBack);
        m_ScrollLogoHandler = new(OnOpenExtraCallBack, m_AsyncScrollPanel.closeExtraItem);
        m_listLogoData.AddRange(ZibUtility.listLogoData);
        // Holds the event's place so that an item is built for it; the running event is filled in
        // below, once items and counter exist.
        m_listLogoData.Add(ActivityLogo(default));
        LobbyObject.Clock.OnUpdateSystemTime.Add(OnRcvUpdateServerTime);
        InitLogoItem();
        OnActivityChange(LobbyObject.g_activityFramework?.GetNowAcitvity() ?? default);
        LobbyObject.g_activityFramework?.RegistOnActivityChange(OnActivityChange);
    }

    public void Active(bool active)
    {
        Content.Active = active;
        m_spFrame.Enabled = active;
    }

    /// <summary>Another event runs, or none.</summary>
    public void OnActivityChange(EActivity activity)
    {
        m_listLogoData[activityDataIndex] = ActivityLogo(activity);
        // The copies count too, as one of them may be showing the event's logo.
        foreach (var item in items.Concat(extraItems).Where(item => item.m_iIndex == activityDataIndex))
            Show(item, activityDataIndex);
        OnRestrictResultCallBack(
            activityDataIndex,
            m_listLogoData[activityDataIndex].eActivityType != EActivity.ComingSoon
        );
    }

    /// <summary>
    /// Reports the dated logos at each update, changed or not, so what follows must bear repeated
    /// calls with the same state.
    /// </summary>
    public void OnRcvUpdateServerTime(DateTime now) => m_RestrictDateHandler.updateLogoItem(now);

    protected override void OnDestroyed()
    {
        // At shutdown the lobby may be gone, and with it what there is to unsubscribe from.
        if (XMain.isDestroy || XMain.instance?.lobby is not { } lobby)
            return;
        lobby.Clock.OnUpdateSystemTime.Remove(OnRcvUpdateServerTime);
        lobby.g_activityFramework?.UnRegistOnActivityChange(OnActivityChange);
    }

    private static LogoData ActivityLogo(EActivity activity)
    {
        // The table has 5 names, so an event numbered 5 or more becomes ComingSoon, which
        // OnActivityChange treats as no event to show.
        var known = (int)activity < ActivityImageName.Length ? activity : EActivity.ComingSoon;
        return new(
            ELogoType.Event,
            true,
            default,
            0,
            ActivityImageName[(int)known],
            DateTime.MinValue,
            DateTime.MaxValue,
            known
        );
    }

    private void InitLogoItem()
    {
        m_AsyncScrollPanel.registerItemEnableCountChange(count => OnHide(count < 1));
        for (var i = 0; i < m_listLogoData.Count; i++)
        {
            items.Add(CreateItem(i));
            m_AsyncScrollPanel.registerItem(items[i].Node);
            m_RestrictDateHandler.registerRestrictDate(i, m_listLogoData[i].dtStart, m_listLogoData[i].dtEnd);
        }
        // Sets up the flags, all on, before the update below writes to them by index.
        m_ScrollLogoHandler.registerHandler(m_listLogoData.Count);
        if (m_listLogoData.Count >= 2)
        {
            // The 0 and 1 are provisional, as OnOpenExtraCallBack gives the copies their logos.
            // With fewer than two entries two can't be shown, so that method is not reached with
            // an empty array.
            extraItems = [CreateItem(0), CreateItem(1)];
            m_AsyncScrollPanel.registerExtraItem(extraItems[0].Node, extraItems[1].Node);
        }
        m_RestrictDateHandler.updateLogoItem(LobbyObject.Clock.g_dateServerTime);
    }

    private LogoItem CreateItem(int index)
    {
        var item = m_logoTemplate.Create<LogoItem>(m_AsyncScrollPanel.m_gridItem.Node);
        Show(item, index);
        return item;
    }

    private void Show(LogoItem item, int index)
    {
        var data = m_listLogoData[index];
        item.SetMember(index, data.sSpriteName);
        item.m_onClickCallBack = data.bHasClickEvent ? OnLogoClickEvent : null;
        // the carousel finds a page's dot by its name
        item.Node.Name = index.ToString("D2");
    }

    private void OnRestrictResultCallBack(int index, bool isShown)
    {
        if (isShown)
            m_AsyncScrollPanel.openItem(index);
        else
            m_AsyncScrollPanel.closeItem(index);
        // The flag comes first, because the check counts the flags. With three logos in date and
        // no event, closing the last leaves 2 shown and a change noted, so copies of the first two
        // open; an event that starts makes it 3 again and closes them.
        m_ScrollLogoHandler.setDataOnChangeLogoEnabled(index, isShown);
        m_ScrollLogoHandler.checkExtraStatus();
    }

    private void OnOpenExtraCallBack(int first, int second)
    {
        Show(extraItems[0], first);
        Show(extraItems[1], second);
        m_AsyncScrollPanel.openExtraItem();
    }

    private void OnLogoClickEvent(int index)
    {
        if (LobbyObject.Tutorials.InTutorial)
            return;
        // Read at the tap, so the event's logo leads to the event that runs now.
        var data = m_listLogoData[index];
        switch (data.eLogoType)
        {
            case ELogoType.Banner:
                LobbyObject.OpenBannerPanel(data.eOpportunity);
                break;
            case ELogoType.Event:
                LobbyObject.g_BottomBar?.gotoActivityPage(data.eActivityType);
                break;
            case ELogoType.Game:
                GameSelectHandler.changeToGameHall(data.iGameNumber, true);
                break;
            case ELogoType.Shop:
                LobbyObject.OpenShopPanel();
                break;
            case ELogoType.Mission:
                LobbyObject.g_Mission.OpenMissionPanel();
                break;
            case ELogoType.Rank:
                LobbyObject.g_BottomBar?.OnClickCharts();
                m_rankEvent.Send();
                break;
            case ELogoType.CollectionBook:
                LobbyObject.g_BottomBar?.OnPressDownCollectionBookBtn();
                break;
        }
    }
}
