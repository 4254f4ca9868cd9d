using Communication;
using Engine;
using Game251;
using Jux;
using Public;
using Utility;
using static Public.LoadingMgr;

/// <summary>
/// The host of a game's scene: it joins the game's service, logs the player into the machine and keeps the service alive.
/// The game's root hears every packet just before the host does.
/// </summary>
public sealed partial class GameFramework : Component
{
    /// <summary>Who has just entered a game is left alone for so long, but for one notice.</summary>
    public const float SecondsToSettle = 10;

    private const int RefusedText = 2;
    private const int NoticeText = 143002;
    private const string TutorialEnterGameEventName = "Guide_01_02";

    private GameLifePacket? m_juxGameLifePacket;
    private Game251GameControl? m_Game251Control;

    /// <summary>The game's own number while <see cref="gameID"/> is the tournament's.</summary>
    private int m_iOrignalGameID;

    /// <summary>Told each time a machine has let the player in.</summary>
    public static Signal onLoadGameCompleted { get; } = new();

    private static double changedToGameAt;

    /// <summary>From the machine's login, or a table game's list of tables, until the scene goes.</summary>
    public static bool isChangedToGame
    {
        get;
        set
        {
            if (value && !field)
                changedToGameAt = Time.Now;
            field = value;
        }
    }

    /// <summary>Since the player has entered a game; endless elsewhere.</summary>
    public static double SecondsInGame => isChangedToGame ? Time.Now - changedToGameAt : double.PositiveInfinity;

    /// <summary>The game is played on the service that several games share.</summary>
    public static bool bIsComplexGame { get; private set; }

    // set by the game's scene

    public GameControlPanel gameControlMgr { get; set; } = null!;

    public GameInstance gameInstance { get; set; } = null!;

    public byte gameID { get; set; }

    /// <summary>Runs at 60 frames a second, and not at 30.</summary>
    public bool IsSupport60FPS { get; set; } = true;

    private static XMain? Shell => XMain.instance;

    /// <summary>False in the hall too.</summary>
    public static bool HasSpins(int game) => game != 0 && !OtherGames.All.Contains(game);

    /// <summary>
    /// What a tournament's game starts with: the tournament's service does not know the machine's board, so the client
    /// makes one up.
    /// </summary>
    public static byte[] CreateFakeInitialPacket(byte head, int count, byte icon, bool hasFreeGameByte) =>
        [
            head,
            .. 封包解析.數值轉byte_2(count),
            .. Enumerable.Repeat(icon, count),
            .. hasFreeGameByte ? [(byte)0] : Array.Empty<byte>(),
        ];

    /// <summary>The host's own share of the packets; the others are the game's.</summary>
    public void NetworkHandle(ref byte[] payload)
    {
        switch (payload)
        {
            case [6, ..]:
                GameNetworkMgr.Current.send([1, .. 封包解析.數值轉byte_2(gameID)]);
                break;
            case [7, ..]:
                GameNetworkMgr.Current.send([11, 1]);
                XMain.coinType = XMain.Coins;
                break;
            case [10, ..]:
                OnLoginRefused();
                break;
            case [11 or 111, ..]:
                OnLoginSuccess(payload);
                break;
            case [12, ..]:
                Log.Info("登出機台成功");
                gameInstance.backToSelector();
                Shell?.changeSceneInWhere(XMain.EWhere.MachineSelector);
                Shell?.OnLeaveGame(XMain.EWhere.MachineSelector);
                break;
            case [25 or 27 or 28, ..]:
                m_Game251Control?.ParsePacket(payload);
                break;
            case [113, 0, ..]:
                UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NoticeText));
                break;
            case [251, ..]:
                m_juxGameLifePacket?.recvServerLifePacket(payload);
                break;
        }
    }

    /// <summary>The tournament's board stands in the scene: log into the machine through the tournament's service.</summary>
    public void Game251LoadFinish(Game251GameControl board)
    {
        m_Game251Control = board;
        m_Game251Control.GameControlMgr = gameControlMgr as GameControlPanelWidget;
        m_Game251Control.BasicInfo = Shell?.lobby?.basicInfo;
        m_Game251Control.onExitGame = OnClickBack;
        m_Game251Control.Init();
        (m_iOrignalGameID, gameID) = (gameID, Game251Main.gameID);
        GameNetworkMgr.Current.send([11, (byte)m_iOrignalGameID]);
    }

    protected override void OnCreated()
    {
        gameControlMgr.Init(gameID);
        if (Shell == null)
            Time.Rate = IsSupport60FPS ? 60 : 30;
    }

    protected override void OnStart()
    {
        // the game may begin with music of its own
        BackgroundMusicPlayer._instance?.Pause();
        gameInstance.SetupCommunication();
        Shell?.lobby?.basicInfo?.addGameBackEvent(Shell.currentGame, OnClickBack);
        gameControlMgr.OnGameIdle = OnGameIdle;
        GameNetworkMgr.OnRcvNetworkData.Add(NetworkHandle);
        if (Game251Main.IsInTournamentGame)
            JoinTournament();
        else
            JoinGame();
        m_juxGameLifePacket = new(GameNetworkMgr.SendLifePacket);
        Lobby.GameSelectHandler.g_OnGameNeedBackToLobby += ChangeNeedBackToLobbyState;
    }

    protected override void OnUpdate() => m_juxGameLifePacket?.countTimeToSendServerLifePacket();

    protected override void OnDestroyed()
    {
        isChangedToGame = false;
        GameNetworkMgr.OnRcvNetworkData.Remove(NetworkHandle);
        gameInstance.RemoveCommunication();
        Shell?.IsNeedToLockFPS30(false);
        Lobby.GameSelectHandler.g_OnGameNeedBackToLobby -= ChangeNeedBackToLobbyState;
    }

    private void JoinGame()
    {
        bIsComplexGame = Shell != null && gameControlMgr.GameStreet?.IsComplexGame(gameID) == true;
        if (bIsComplexGame)
            GameNetworkMgr.InitMixGameData();
        else
            GameNetworkMgr.InitData(gameID);
    }

    private void JoinTournament()
    {
        bIsComplexGame = false;
        Game251Main.Instance?.HideTournamentLobby();
        gameControlMgr.HideMissionButton();
        Game251LoadFinish(TournamentBoardScene.Create(Node));
    }

    private void OnLoginRefused()
    {
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(RefusedText));
        Shell?.changeSceneInWhere(XMain.EWhere.Game);
        Shell?.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
        Leave();
    }

    private void OnLoginSuccess(byte[] payload)
    {
        Log.Info("收到登入機台封包");
        // not sooner: joining takes a dozen frames, and at half the rate twice as long
        Shell?.IsNeedToLockFPS30(!IsSupport60FPS);
        if (!Game251Main.IsInTournamentGame)
        {
            gameInstance.gameInitialData(payload);
            ChangeToGame();
        }
        else if (payload is [_, not 0, ..])
        {
            var (count, hasFreeGameByte) = TournamentBoards.Of(m_iOrignalGameID);
            gameInstance.gameInitialData(CreateFakeInitialPacket(payload[0], count, 0, hasFreeGameByte));
            ChangeToGame();
        }
        else
        {
            Shell?.lobby?.basicInfo?.GameGoBackLobby();
            UIMsgBox.Show(EMessageType.NORMAL, new 封包解析(payload, 2).Get_String());
        }
        Shell?.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
        onLoadGameCompleted.Call();
        // a round that goes on from last time sees to it at its end
        if (!Game251Main.IsInTournamentGame && gameControlMgr.IsGameIdle())
            gameControlMgr.CheckBetValueAvailable();
        StartTutorialIfDue();
    }

    private void StartTutorialIfDue()
    {
        if (
            Shell?.lobby is not { Tutorials.NeedNewPlayerTutorial: true, Tutorials.DoingNewPlayerTutorial: false } lobby
        )
            return;
        LogEventMgr.instance?.TrackerLogEvent(TutorialEnterGameEventName);
        gameControlMgr.InitializeNewPlayerTutorialEvent();
        lobby.Tutorials.StartNewPlayerTutorial();
    }

    private static void ChangeToGame()
    {
        isChangedToGame = true;
        Shell?.lobby?.SetBackgroundVisible(false);
        Shell?.changeSceneInWhere(XMain.EWhere.Game);
    }
}
