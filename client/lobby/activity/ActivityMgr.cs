using System.Collections;
using Engine;
using Utility;

namespace Lobby;

/// <summary>
/// The button of the event that runs: it has the event's look, counts down to its end, and is lit until the player has
/// opened the event once.
/// </summary>
public sealed partial class ActivityMgr : Component
{
    private const string BTN_SPRITE_NAME_PREFIX = "btn_";
    private const string TIP_SPRITE_NAME_SUFFIX = "_tip";
    private const string EVENT_GOACTIVITY = "大廳開啟活動";
    private const int AnotherEventRuns = 12224;
    private const float TipSeconds = 5;

    private readonly ActivityPageCreator m_ActivityPageCreator = new();
    private CountDownTime m_CountDownTime = null!;
    private EActivity m_eActivity;
    private Node? m_goButtonLight;

    /// <summary>The button was hidden: what it shows may be out of date.</summary>
    private bool needUpdateActivityTime;

    // set by the bar's scene

    public Sprite button { get; set; } = null!;

    public Label m_lbTime { get; set; } = null!;

    /// <summary>Holds the time; not seen without an event.</summary>
    public Node m_goTimeBoard { get; set; } = null!;

    public Sprite m_spTips { get; set; } = null!;

    /// <summary>Takes the place of the button while it is lit.</summary>
    public Node m_goFXButtonLight { get; set; } = null!;

    public LobbyActivityButtonLightObject m_activityButtonLightObject { get; set; } = null!;

    public LobbyActivityTipPosition m_activityTipPosition { get; set; } = null!;

    private static XMain? Root => XMain.instance;

    /// <param name="showMessage">Shows the event's tip for a while.</param>
    public void changeActivity(EActivity activity, DateTime now, DateTime end, bool showMessage)
    {
        if (activity == EActivity.ComingSoon)
        {
            changeComingSoon();
            return;
        }
        m_eActivity = activity;
        setActivityBtn();
        setActivityTip();
        setActivityTime(now, end);
        if (showMessage && Running)
        {
            StopRoutines();
            Run(ShowTip());
        }
        setActivityBtnLight();
    }

    public void changeComingSoon()
    {
        m_eActivity = EActivity.ComingSoon;
        stopCountDown();
        StopRoutines();
        m_spTips.Node.Active = false;
        setActivityBtn();
        setTimeActive(false);
    }

    public void openActivityPage(EActivity activity)
    {
        if (activity == m_eActivity)
            createActivityPage();
        else
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(AnotherEventRuns));
    }

    public void createActivityPage() => m_ActivityPageCreator.CreatePage(m_eActivity);

    public void onClickActivityBtn(Node sender)
    {
        Root?.lobby?.sounds?.Play(SoundsLoader.ESound.LobbyButton);
        if (Root is { } root)
            root.localSetting.ActivityButtonClicked = true;
        createActivityPage();
        Analytics.CustomEvent(EVENT_GOACTIVITY);
    }

    public void requestActivityTimePacket()
    {
        Log.Info("請求活動時間");
        Root?.lobby?.g_activityFramework?.RequestActivityStatus();
    }

    public void stopCountDown() => m_CountDownTime.resetMember();

    protected override void OnCreated()
    {
        m_CountDownTime = new(doTimeOver, setTimeLabel);
        Touch.On(button.Node).Click.Add(onClickActivityBtn);
        Touch.On(m_goFXButtonLight).Click.Add(onClickActivityBtn);
        changeComingSoon();
    }

    protected override void OnEnabled()
    {
        if (!needUpdateActivityTime)
            return;
        needUpdateActivityTime = false;
        requestActivityTimePacket();
    }

    protected override void OnDisabled()
    {
        stopCountDown();
        m_spTips.Node.Active = false;
        needUpdateActivityTime = true;
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            changeComingSoon();
        else
            requestActivityTimePacket();
    }

    protected override void OnUpdate() => m_CountDownTime.doTick();

    private static string NameOf(EActivity activity) => activity.ToString().ToLowerInvariant();

    private void setActivityBtn()
    {
        SetLit(false);
        button.SpriteName = BTN_SPRITE_NAME_PREFIX + NameOf(m_eActivity);
        button.MakePixelPerfect();
    }

    private void setActivityTip()
    {
        m_spTips.SpriteName = NameOf(m_eActivity) + TIP_SPRITE_NAME_SUFFIX;
        m_spTips.MakePixelPerfect();
        m_spTips.Node.LocalPosition = m_activityTipPosition.GetTipPosition(m_eActivity);
    }

    private void setActivityTime(DateTime now, DateTime end)
    {
        m_CountDownTime.registerCountDownTime(now, end);
        setTimeLabel(m_CountDownTime.getDateTimeFormat());
        setTimeColor(lessThanOneDay: (end - now).Days < 1);
        setTimeActive(true);
        RememberEvent(end.ToString("s"));
    }

    /// <summary>An event with another end is a new one, which the player has not opened yet.</summary>
    private static void RememberEvent(string end)
    {
        if (Root?.localSetting is not { } settings || settings.ActivityEndDate == end)
            return;
        settings.ActivityEndDate = end;
        settings.ActivityButtonClicked = false;
        settings.FirstOpenBingo = true;
    }

    private void setActivityBtnLight()
    {
        var light = m_activityButtonLightObject.GetButtonObject(m_eActivity);
        if (light == null || Root?.localSetting.ActivityButtonClicked == true)
        {
            SetLit(false);
            return;
        }
        m_goButtonLight?.Destroy();
        m_goButtonLight = light.Create(m_goFXButtonLight);
        SetLit(true);
    }

    private void SetLit(bool lit) => (m_goFXButtonLight.Active, button.Node.Active) = (lit, !lit);

    private void setTimeLabel(string text) => m_lbTime.Text = text;

    private void setTimeColor(bool lessThanOneDay) =>
        m_lbTime.Color = lessThanOneDay ? Color.FromHex("#ff5a4a") : Color.White;

    private void setTimeActive(bool shown) => m_goTimeBoard.Active = shown;

    private IEnumerator ShowTip()
    {
        m_spTips.Node.Active = true;
        yield return Wait.Seconds(TipSeconds);
        m_spTips.Node.Active = false;
    }

    /// <summary>The event's parser stays until the server tells of another event.</summary>
    private void doTimeOver()
    {
        changeComingSoon();
        Root?.lobby?.g_activityFramework?.OnChangeActivity(EActivity.ComingSoon);
    }
}
