using Engine;

namespace Lobby;

/// <summary>
/// The lobby of one login: created by the first hall, it stays through all games until the player is back in the login
/// scene. It hands the server's messages to the features, and games and events reach them through it.
/// </summary>
public sealed partial class Lobby : Component
{
    /// <summary>Registered once all handlers stand; only then may kept replies be played to them.</summary>
    public bool CanReceive { get; private set; }

    // set by the lobby's template

    public Creator g_Creator { get; set; } = null!;

    public BasicInfo? basicInfo { get; set; }

    public TopBar? g_TopBar { get; set; }

    public BottomBar? g_BottomBar { get; set; }

    public NotifyPanel? g_NotifyPanel { get; set; }

    public HintPanel? TheHintPanel { get; set; }

    public SoundsLoader? sounds { get; set; }

    public CoinInjectionMgr? CoinInjectionMgr { get; set; }

    public ActivityFramework? g_activityFramework { get; set; }

    /// <summary>Windows hang here.</summary>
    public Node functionPanel { get; set; } = null!;

    public Node? backgroundPanel { get; set; }

    /// <summary>The game that the player is sent to as soon as the hall is shown.</summary>
    public int? goToGameID { get; set; }

    /// <summary>A game asks for the hint that leads back to the lobby.</summary>
    public bool NeedHintBackToLobby { get; set; }

    private static XMain Root => XMain.instance!;

    /// <summary>Which rank of players a level belongs to; -1 for no level.</summary>
    public static int GetRankLv(int level) =>
        level switch
        {
            < 1 => -1,
            < 50 => 1,
            < 200 => 2,
            < 1000 => 3,
            < 5000 => 4,
            < 10000 => 5,
            < 20000 => 6,
            < 50000 => 7,
            _ => 8,
        };

    /// <summary>The lobby's own commands, then those of its features.</summary>
    public void InitPacketProcessor()
    {
        if (XMain.instance == null)
            return;
        Hear(EMainCommand.BasicInfo, RecvBasicInfo2);
        Hear(EMainCommand.PlayerDetail, RcvPlayerDetailData);
        Hear(EMainCommand.TournamentNotify, RcvTouramentNotify);
        Hear(EMainCommand.EnabledGames, GameSelectHandler.RecvPacket);
        Hear(EMainCommand.NotLimitGameState, GameSelectHandler.RecvPacket);
        Hear(EMainCommand.TournamentData, GameSelectHandler.RecvPacket);
        Hear(EMainCommand.BrokenConnect, RcvBrokenConnect);
        if (basicInfo?.g_frameSetting is { } frames)
            Hear(EMainCommand.RankingFrame, frames.ReceiveRankData);
        foreach (var feature in features)
            feature.Attach(this);
        CanReceive = true;
    }

    protected override void OnCreated()
    {
        if (XMain.instance is { } root)
            root.lobby = this;
        g_activityFramework?.Init();
        RegisterLobbyReadyServerEvent();
        g_beforeAutoBetEventMgr.RegisterEvent(RoundEndSteps.Boxes, ShowBoxesBeforeSpin);
    }

    protected override void OnStart() => InitPacketProcessor();

    protected override void OnUpdate()
    {
        foreach (var feature in features)
            feature.Update();
    }

    protected override void OnDestroyed()
    {
        if (CanReceive)
            foreach (var feature in features)
                feature.Detach();
        UnRegisterLobbyReadyServerEvent();
        AchievementMgr.Destroy();
        LobbyReadyCheck._Instance.Reset();
    }
}
