using Lobby;
using Utility;

/// <summary>Remembers a new level until the round that brought it is over, and then has it greeted.</summary>
public sealed class LevelUpPacketParse : LobbyFeature
{
    private const string LevelUpEventNamePrefix = "QV_Level_";

    private static readonly int[] CheckLevelData = [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 150, 200];

    private Lobby.Lobby lobby = null!;
    private LevelUpControl? m_LevelUpControl;
    private int m_iOriginalLevel;
    private LevelUp.NewLevel? pending;

    /// <summary>Shows in the running game that its highest bet has risen.</summary>
    public Action? MaxBetAnimation { get; private set; }

    public Action? MaxBetChanged { get; private set; }

    public bool IsOpenLevel => pending != null || m_LevelUpControl is { Node.Active: true };

    public override void Attach(Lobby.Lobby lobby)
    {
        this.lobby = lobby;
        lobby.g_beforeAutoBetEventMgr.RegisterEvent(RoundEndSteps.LevelUp, doLevelUp);
    }

    public void InitCurrenLevel(int level) => m_iOriginalLevel = level;

    public void setMaxBetAnimationCallBack(Action callback) => MaxBetAnimation = callback;

    public void setMaxBetChangedCallBack(Action callback) => MaxBetChanged = callback;

    public void UnregisterMaxBetCallback() => (MaxBetAnimation, MaxBetChanged) = (null, null);

    /// <summary>The player has changed in his settings whether the window closes by itself.</summary>
    public void UpdateAutoCloseState() => m_LevelUpControl?.UpdateAutoCloseState();

    /// <summary>Of several levels that wait the latest is greeted; the others' bonuses wait in the inbox.</summary>
    public void RecvLevelUpData(int level, int award, long giftKey)
    {
        if (level <= m_iOriginalLevel)
            return;
        if (CheckLevelData.Contains(level))
            LogEventMgr.instance?.AttributionSendEvent(LevelUpEventNamePrefix + level);
        pending = new(level, award, giftKey, pending?.MaxBetBefore ?? MaxBetAt(m_iOriginalLevel));
        m_iOriginalLevel = level;
    }

    /// <summary>In the running game.</summary>
    internal static int MaxBetAt(int level) =>
        ZibUtility.GameStreet?.GetBetSetting(XMain.instance?.GameID ?? 0)?.GetMaxBetValueByLevel(level) ?? 0;

    private void doLevelUp()
    {
        if (pending is { } level && !lobby.IsFeatureOpen)
            Lobby.Lobby.AfterGreatWin(() => Greet(level));
        else
            lobby.g_beforeAutoBetEventMgr.OnEventEnd();
    }

    private void Greet(LevelUp.NewLevel level)
    {
        pending = null;
        m_LevelUpControl ??= LevelUp.LevelUpScene.Build(lobby);
        m_LevelUpControl.ShowLevelUP(level);
    }
}
