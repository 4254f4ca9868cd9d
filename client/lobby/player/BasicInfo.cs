using Engine;
using Public;
using Utility;

namespace Lobby;

/// <summary>
/// The player bar, which stays on screen in the lobby and in every game. What it tells of the player is static, so that
/// games and events reach it without holding the bar. This part knows who the player is.
/// </summary>
public sealed partial class BasicInfo : Component
{
    public const int minUserIdLength = 8;
    public const string fbNameHead = "F@";

    public static BasicPlayerInfo selfData { get; } = new();

    /// <summary>Empty before the login data has arrived.</summary>
    public static string UserID
    {
        get => selfData.UserID;
        set
        {
            selfData.UserID = value;
            LogEventMgr.instance?.SetTrackerUserID(value);
        }
    }

    /// <summary>The name by which requests name the player.</summary>
    public static string SSName
    {
        get => selfData.QueryName;
        set => selfData.QueryName = value;
    }

    public static string FBID
    {
        get => selfData.FacebookID;
        set => selfData.FacebookID = value;
    }

    public static byte ImageIndex
    {
        get => selfData.ImageIndex;
        set => selfData.ImageIndex = value;
    }

    public static byte CountryIndex
    {
        get => selfData.CountryIndex;
        set => selfData.CountryIndex = value;
    }

    /// <summary>The name that others see; empty while there is no lobby.</summary>
    public static string playerName
    {
        get => Bar == null ? "" : selfData.DisplayName;
        set
        {
            if (Bar is not { } bar)
                return;
            selfData.DisplayName = value;
            if (bar.m_lblName != null)
                bar.m_lblName.Text = value;
        }
    }

    public static int Level
    {
        get => selfData.Level;
        set
        {
            selfData.Level = value;
            Bar?.ShowLevel();
        }
    }

    public int AchievementID
    {
        get => selfData.AchievementID;
        set
        {
            selfData.AchievementID = value;
            if (m_spBadge != null)
                AtlasRegisterManager.RegisterAchievementAtlas(value, m_spBadge);
        }
    }

    // set by the bar's scene

    public UITextureWithPlayerPhoto? m_PlayerPhoto { get; set; }

    public Label? m_lblName { get; set; }

    public Label? PlayerLevel { get; set; }

    public Sprite? m_spBadge { get; set; }

    public ExpMgr? m_expMgr { get; set; }

    public BasicInfoFrameSetting? g_frameSetting { get; set; }

    /// <summary>Marks achievements whose prize waits.</summary>
    public Node? m_goNewInfo { get; set; }

    public Label? m_lbNewInfo { get; set; }

    public int canGetAchievementCount { get; private set; }

    /// <summary>The bar that shows; none without a lobby, and while the program ends.</summary>
    private static BasicInfo? Bar => XMain.isDestroy ? null : XMain.instance?.lobby?.basicInfo;

    public static string ConvertToSSName(string name, string socialID, bool isRobot) =>
        isRobot ? PlayerData.robotNameHead + name
        : socialID != "" ? fbNameHead + socialID
        : name;

    public static bool IsUserIdLengthValid(string userID) => userID.Length >= minUserIdLength;

    /// <summary>The player has logged out.</summary>
    public void Release() => (selfData.QueryName, selfData.FacebookID, selfData.DisplayName) = ("", "", "");

    public int GetLevel() => selfData.Level;

    public void SetLevelWithoutUI(int level) => selfData.Level = level;

    public string GetName() => selfData.DisplayName;

    public void SetNameWithoutUI(string name) => selfData.DisplayName = name;

    public void UpdateSelfPhoto() => m_PlayerPhoto?.SetPhotoForPlayer(FBID, ImageIndex);

    /// <summary>A click on the own picture.</summary>
    public void SwitchSelfInfo()
    {
        GameSelectHandler.cancelAutoGoToGame();
        XMain.instance?.lobby?.OpenPlayerInfo(SSName);
        ClickSound.Play(outlivesScreen: true);
    }

    public void SetExp(int permille, long requiredExp, bool isLevelUp) =>
        m_expMgr?.SetExp(isLevelUp ? permille + 1000 : permille, requiredExp);

    /// <summary>The new level has been greeted.</summary>
    public void ContinueExpBarAnimation()
    {
        m_expMgr?.ContinueExpBarAnimation();
        ShowLevel();
    }

    /// <summary>The table of the levels that pay a bonus.</summary>
    public void SetExpDetailData(string text) => m_expMgr?.SetsDetailData(text);

    public string NextGetBonusLevel => m_expMgr?.GetNextBonusLevel(Level) ?? "";

    public void setDoubleExpTime(int seconds) => m_expMgr?.SetDoubleExpTime(seconds);

    public void SetCanGetAchievementCount(int count)
    {
        canGetAchievementCount = count;
        if (m_goNewInfo != null)
            m_goNewInfo.Active = count > 0;
        if (m_lbNewInfo != null)
            m_lbNewInfo.Text = count.ToString();
    }

    public void MinusCanGetAchievementCount() => SetCanGetAchievementCount(canGetAchievementCount - 1);

    protected override void OnCreated()
    {
        btnBack?.Click.Add(() => OnClickBack(btnBack.Node));
        if (btnBack != null)
            btnBack.Node.Active = false;
        if (m_PlayerPhoto != null)
            Touch.On(m_PlayerPhoto.Node).Click.Add(_ => SwitchSelfInfo());
        m_aniCoin?.setCallBack(OnCoinAnimationEnd);
        m_aniBill?.setCallBack(OnBillAnimationEnd);
    }

    private void ShowLevel()
    {
        if (PlayerLevel != null)
            PlayerLevel.Text = selfData.Level.ToString();
    }

    public sealed class BasicPlayerInfo : PlayerData;
}
