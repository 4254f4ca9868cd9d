using System.Collections;
using System.Globalization;
using Engine;
using Public;
using Utility;

/// <summary>Every change of scene, and with it where the player is.</summary>
public sealed partial class XMain
{
    public const string loginSceceName = "Login/Login";
    private const string LobbySceneName = "Lobby";
    private const string GamePrefix = "Game";

    private static readonly string[] ScreenRoots = [GamePrefix, "LobbyGameSelect", "LoginPanel"];

    private EWhere m_eInWhere;
    private bool isLoadingScene;

    /// <summary>The session ended while a scene was on its way: the login scene follows it.</summary>
    private bool m_bIsLoginSceneDue;
    private string m_stLatestLoadingSceneName = "";
    private Node? _currentGame;

    public delegate void DOnChangeSceneOfInGame(int gameID);

    private event DOnChangeSceneOfInGame? m_onChangeSceneOfInGame;

    public enum EWhere
    {
        Other,
        Game,
        Lobby,
        Login,
        MachineSelector,
    }

    public bool IsInGame => m_eInWhere == EWhere.Game;

    public bool IsInLobby => m_eInWhere == EWhere.Lobby;

    public bool isInLogin => m_eInWhere == EWhere.Login;

    /// <summary>The number of the game whose scene is shown; 0 elsewhere.</summary>
    public int GameID { get; private set; }

    /// <summary>The scene before the latest one.</summary>
    public string PreviousScene { get; set; } = "";

    /// <summary>The top object of the screen that is shown.</summary>
    public Node? currentGame
    {
        get
        {
            if (_currentGame.IsAlive())
                return _currentGame;
            _currentGame = Scenes.Current.Children.FirstOrDefault(node => ScreenRoots.Any(node.Name.StartsWith));
            // this game keeps its board one level below
            if (_currentGame is { Name: "Game02" } game)
                _currentGame = game.Find("Bank") ?? game;
            return _currentGame;
        }
    }

    public bool IsInGameID(int gameID) => gameID == GameID;

    /// <summary>For games that show a screen of another kind within their scene.</summary>
    public void changeSceneInWhere(EWhere where) => m_eInWhere = where;

    /// <summary>Told the number of the game, or 0, at every change of scene.</summary>
    public void registerOnChangeSceneOfInGame(DOnChangeSceneOfInGame listener) => m_onChangeSceneOfInGame += listener;

    public void UnregisterOnChangeSceneOfInGame(DOnChangeSceneOfInGame listener) => m_onChangeSceneOfInGame -= listener;

    public string getLoadGameSceneMsg(int gameID) =>
        ZibUtility.GetSystemMsg(25047, ZibUtility.GetSystemMsg(2000 + gameID));

    public void SetLastLoadSceneName(string sceneName) =>
        (PreviousScene, m_stLatestLoadingSceneName) = (m_stLatestLoadingSceneName, sceneName);

    /// <summary>The one way to another scene. Ignored while one loads, and for the scene that is shown.</summary>
    public void LoadSceneWithLoading(string sceneName)
    {
        if (isLoadingScene)
        {
            m_bIsLoginSceneDue |= sceneName == loginSceceName;
            return;
        }
        if (sceneName == m_stLatestLoadingSceneName)
            return;
        Lobby.LobbyReadyCheck._Instance.Set(Lobby.EReadyStep.XMainLoadScene, false);
        isLoadingScene = true;
        LoadScene(sceneName);
    }

    public void GotoLoginScene() => LoadSceneWithLoading(loginSceceName);

    public void OnLeaveGame(EWhere target)
    {
        if (target is not (EWhere.Lobby or EWhere.MachineSelector or EWhere.Login))
            return;
        AudioPlayer._instance?.ClearAudios();
        if (target == EWhere.Login)
            return;
        BackgroundMusicPlayer._instance?.PrepareNextMusic();
        lobby?.SetBackgroundVisible(true);
    }

    /// <summary>Closes all that lies over the scene, and what it waits for will not come.</summary>
    public void ClearScene()
    {
        // or a window that closes on the way would begin the next step, or the next spin
        lobby?.g_beforeAutoBetEventMgr.CancelFinalEvent();
        lobby?.basicInfo?.CancelBackToLobby();
        Overlay.CloseAll();
    }

    /// <summary>Leaves as the back key would in the end.</summary>
    /// <param name="exit">The scene's own way out, on the stack of what the key closes.</param>
    public void LeaveScene(ScreenData.OnClose exit)
    {
        ClearScene();
        ScreenMgr.DoScreenEventUntil(exit);
    }

    /// <summary>Each scene begins with nothing open, locked or awaited, however the one before was left.</summary>
    private void OnSceneChanged(string sceneName)
    {
        ClearScene();
        ScreenMgr.ClearScreenEvent();
        Lobby.BasicInfo.BackEnabled = false;
    }

    private void LoadScene(string sceneName)
    {
        if (IsInGame)
            OnLeaveGame(WhereIs(sceneName));
        _currentGame = null;
        SetLastLoadSceneName(sceneName);
        changeInWhereState(sceneName);
        if (isInLogin)
            EnterLogin();
        else
            lobby?.g_TopBar?.CloseFBBindingTips();
        if (IsInGame)
            lobby?.setCannotDo249();
        if (isInLogin)
            Run(LoadLogin());
        else
            AssetMgr.Instance.LoadScene(sceneName, OnLoadSceneCompleted, GetLoadSceneLoadingMsg());
        lobby?.StopAllHint();
    }

    private static EWhere WhereIs(string sceneName) =>
        sceneName.StartsWith(GamePrefix) ? EWhere.Game
        : sceneName.StartsWith("Lobby") ? EWhere.Lobby
        : sceneName.StartsWith("Login") ? EWhere.Login
        : EWhere.Other;

    private void changeInWhereState(string sceneName)
    {
        m_eInWhere = WhereIs(sceneName);
        GameID = 0;
        if (IsInGame)
        {
            var number = sceneName.Replace(GamePrefix, "");
            if (int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var gameID))
                GameID = gameID;
            else
                Log.Error("XMain 的 changeInWhereState 遊戲館編號的解析錯誤 : " + sceneName);
        }
        m_onChangeSceneOfInGame?.Invoke(GameID);
    }

    /// <summary>The one place where a session is cleared away: connection, handlers, held requests and the lobby.</summary>
    private void EnterLogin()
    {
        DestroyController();
        delayPackets.Clear();
        localSetting.Save();
        if (lobby.IsAlive())
            lobby.Node.DestroyNow();
        lobby = null;
        InitMainController();
        m_bIsDisconnectFromServer = false;
        m_bIsDisconnectFromConnectTimmer = false;
    }

    private IEnumerator LoadLogin()
    {
        var load = Scenes.Load(loginSceceName);
        while (!load.Done)
        {
            loadingMgr.SetProgress(load.Progress);
            yield return Wait.EndOfFrame;
        }
        if (load.Error == null)
            OnLoadSceneCompleted();
        else
            OnDownloadErrot();
    }

    private string GetLoadSceneLoadingMsg() =>
        m_eInWhere switch
        {
            EWhere.Game => getLoadGameSceneMsg(GameID),
            EWhere.Lobby => ZibUtility.GetSystemMsg(25762),
            _ => "",
        };

    private void OnLoadSceneCompleted()
    {
        isLoadingScene = false;
        if (IsInLobby)
            Lobby.LobbyReadyCheck._Instance.Set(Lobby.EReadyStep.XMainLoadScene);
        else
            ReleaseMemory();
        if (m_eInWhere is EWhere.MachineSelector or EWhere.Game && lobby?.Tutorials.DoingNewPlayerTutorial == true)
            lobby.Tutorials.GameWithTutorialOpened();
        if (!m_bIsLoginSceneDue)
            return;
        m_bIsLoginSceneDue = false;
        GotoLoginScene();
    }
}
