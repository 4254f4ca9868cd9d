using Engine;
using Utility;
using static Public.LoadingMgr;

namespace Lobby;

/// <summary>The ways into a game: from its logo, and from banners, missions and events.</summary>
public static partial class GameSelectHandler
{
    private const int Tournament = 251;
    private const int ClosedText = 658;
    private const int DownloadFailedText = 25036;
    private const int Bank = 2;

    /// <summary>The player waits for a download and is taken into that game as soon as it is there.</summary>
    private static bool bIsChangingToGameHall;

    /// <summary>The game that the player asked for by other ways than its logo; 0 for none.</summary>
    private static int iChangeToGameHallNumber;

    /// <summary>The player has turned to something else.</summary>
    public static void cancelAutoGoToGame() => bIsChangingToGameHall = false;

    public static void OnApplicationPause(bool paused) => bIsChangingToGameHall = false;

    public static void OnGameLogoClicked(int logoIndex)
    {
        if (XMain.instance?.lobby?.Tutorials.InTutorial == true || GetGameLogoDataWithIndex(logoIndex) is not { } logo)
            return;
        if (logo.IsTournament || logo.g_eState == GameLogoData.State.Normal)
            changeToGameHall(logo.gameID, true);
        else if (logo.g_eState == GameLogoData.State.Restrict && IsNotLimitGameState)
            changeToGameHall(logo.gameID, true);
        else if (logo.g_eState is GameLogoData.State.NeedDownload or GameLogoData.State.NeedRefresh)
            PrepareGameDownload(logo, enterAfterwards: logo.g_eState == GameLogoData.State.NeedDownload);
    }

    /// <param name="askBeforeDownload">Lets the player decide when something has to be fetched first.</param>
    public static void changeToGameHall(int game, bool askBeforeDownload)
    {
        var state = GetGameState(game);
        if (Refusal(state) is { } text)
        {
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text));
            g_OnGameFail?.Invoke(game);
        }
        else if (game == Tournament)
            GoToTournament(askBeforeDownload);
        else if (state == GameLogoData.State.Normal)
        {
            g_OnGameFinish?.Invoke();
            GotoGame(game);
        }
        else
        {
            (bIsChangingToGameHall, iChangeToGameHallNumber) = (true, game);
            if (askBeforeDownload && (CheckNeedDownload(game) || CheckNeedRefresh(game)))
                Assets.ShowAskDownloadMsg(StartDownloadChangeToGameHall, ForgetExplicitEntry, FilesToFetch(game));
            else
                StartDownloadChangeToGameHall();
        }
    }

    /// <summary>Enters one of the open games in which spins count: events and cards send the player there for them.</summary>
    public static void RandomChangeToGame()
    {
        var games = m_listEnabledGameNumber.Where(game => game != Tournament && GameFramework.HasSpins(game)).ToList();
        if (m_listEnabledGameNumber.Count == 0)
            return;
        while (games.Count > 0)
        {
            var place = Maths.RandomInt(0, games.Count);
            var game = games[place];
            games.RemoveAt(place);
            if (!CanGoToGameHall(game) || ZibUtility.GameStreetMgr?.IsInGameStreet(game) != true)
                continue;
            changeToGameHall(game, true);
            return;
        }
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(ClosedText));
    }

    /// <summary>Enters a game of the tournament.</summary>
    public static void EnterGame251(int game) => GotoGame(game);

    public static void GotoGame(int game, bool addLoadingEvent = true)
    {
        if (XMain.instance is not { } root)
            return;
        Assets.CancellAllAskBox();
        cancelAutoGoToGame();
        if (root.lobby is { } lobby)
        {
            lobby.basicInfo?.ChangeBtnBackActive(game != Bank);
            lobby.g_BottomBar?.setActive(false);
        }
        root.loadingMgr.EndWait(ELoadingType.LOGIN_TO_LOBBY);
        if (addLoadingEvent)
            SetLoadingDisplay(game, showLogo: true, showText: false);
        root.LoadSceneWithLoading($"Game{game:00}");
    }

    /// <summary>The text that tells why a game can't be entered; none if it can.</summary>
    private static int? Refusal(GameLogoData.State state) =>
        state switch
        {
            GameLogoData.State.YetOpen => 520039,
            GameLogoData.State.Restrict => 4,
            GameLogoData.State.Close => ClosedText,
            _ => null,
        };

    private static void PrepareGameDownload(GameLogoData logo, bool enterAfterwards) =>
        Assets.ShowAskDownloadMsg(() => StartGameDownload(logo, enterAfterwards), null, FilesToFetch(logo.gameID));

    private static void StartGameDownload(GameLogoData logo, bool enterAfterwards)
    {
        logo.g_eState = GameLogoData.State.Wait;
        g_onUpdateDownloadingGameLogoItem?.Invoke(logo.index);
        AddGameLoadingMission(logo.gameID, enterAfterwards);
    }

    private static void StartDownloadChangeToGameHall()
    {
        // the question may have been answered after something else had disarmed the entry
        bIsChangingToGameHall = true;
        SetLoadingDisplay(iChangeToGameHallNumber, showLogo: true, showText: true);
        AddGameLoadingMission(iChangeToGameHallNumber, true);
    }

    /// <summary>A number that stayed behind would keep the next logo's game from being entered.</summary>
    private static void ForgetExplicitEntry() => (bIsChangingToGameHall, iChangeToGameHallNumber) = (false, 0);

    private static void EndExplicitEntry(int game, bool isComplete)
    {
        iChangeToGameHallNumber = 0;
        var isWaiting = XMain.instance?.loadingMgr.CheckHaveKey(ELoadingType.LOBBY_TO_GAME) == true;
        if (isComplete && bIsChangingToGameHall)
        {
            GotoGame(game, addLoadingEvent: !isWaiting);
            return;
        }
        // nothing else would ever take the loading page away
        if (isWaiting)
            XMain.instance!.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
        cancelAutoGoToGame();
        // a tutorial asks by itself whether to try again
        if (!isComplete && XMain.instance?.lobby?.Tutorials.NeedGoTutorialGame != true)
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(DownloadFailedText));
    }

    private static void GoToTournament(bool askBeforeDownload)
    {
        const string template = "game251";
        cancelAutoGoToGame();
        if (Game251.Game251Main.Instance != null)
            m_loadGame251CallBack?.Invoke();
        else if (!askBeforeDownload || Assets.IsFileExist(template, true))
            Load();
        else
            Assets.ShowAskDownloadMsg(Load, null, GetNeedDownloadGameAsssetBundle(Tournament));

        static void Load()
        {
            SetLoadingDisplay(Tournament, showLogo: false, showText: true, hideFromGameBackground: true);
            Assets.LoadFile(
                template,
                _ =>
                {
                    XMain.instance!.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
                    m_loadGame251CallBack?.Invoke();
                },
                showProgress: true,
                parent: XMain.instance!.lobby!.functionPanel
            );
        }
    }

    private static void SetLoadingDisplay(int game, bool showLogo, bool showText, bool hideFromGameBackground = false)
    {
        if (XMain.instance is not { } root)
            return;
        if (showText)
            root.loadingMgr.SetLoadingMsg(root.getLoadGameSceneMsg(game));
        if (showLogo)
            root.loadingMgr.SetLoadingToGameSetting(root.lobby?.Tutorials.DoingNewPlayerTutorial == true, game);
        root.loadingMgr.addLoadingEvent(
            ELoadingType.LOBBY_TO_GAME,
            hideBackground: false,
            hideFromGameBackground: hideFromGameBackground
        );
    }
}
