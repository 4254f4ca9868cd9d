using System.Numerics;
using Engine;
using Public;
using static Public.LoadingMgr;

namespace Lobby;

/// <summary>
/// The root of the hall's scene. It sees to it that the lobby exists, opens the hall when everything is ready, and brings
/// the player back to where the logos stood.
/// </summary>
public sealed class GameSelect : Component
{
    private const string LobbyTemplate = "LobbyPanel";

    /// <summary>Where the logos stand beside the scrolling banner, and where without it.</summary>
    private const float BesideBanner = -285;
    private const float WithoutBanner = -500;

    /// <summary>Left of the banner, and of the first logo without it.</summary>
    internal const float ContentStart = -646;
    private const float Margin = 12;

    private const float SecondsUntilDrawn = 0.2f;

    private static readonly byte[] REQUEST_FEATUREDGAMEDATA = [0, (byte)EMainCommand.FeaturedGameData, 1];

    private bool isOpen;

    // set by the scene

    public ScrollView gameScrollView { get; set; } = null!;

    public GameLogoGroup m_GameLogoGroup { get; set; } = null!;

    public ScrollLogo.ScrollLogoMgr m_ScrollLogoMgr { get; set; } = null!;

    public LobbyFollow m_LobbyFollow { get; set; } = null!;

    private static XMain Root => XMain.instance!;

    private static Lobby LobbyObject => Root.lobby!;

    private static LobbyReadyCheck Ready => LobbyReadyCheck._Instance;

    /// <summary>Everything is there: shows the hall, or goes on to where the player is expected.</summary>
    public void HideLoading()
    {
        if (isOpen)
            return;
        isOpen = true;
        m_ScrollLogoMgr.InitLogoData(AdjustContent);
        m_GameLogoGroup.CreateGameLogo();
        m_LobbyFollow.Init(OnFollowResized);
        LobbyObject.g_TopBar?.OpenPiggyBtnWhenHideLoading();
        var entersGame = ChooseScreen();
        RestoreScroll();
        m_GameLogoGroup.m_Grid.Arrive();
        Root.CheckPlayerMoney();
        AssetMgr.Instance.Bundles.FreeUnused();
        if (Device.SavesMemory)
        {
            // players stay here for a while, and the loading page still covers the pause
            Device.ReturnMemory();
            // by then the pictures of the hall have gone to the graphics card
            Later(SecondsUntilDrawn, Device.ReturnBlocks);
        }
        if (!entersGame)
            CloseLoading();
    }

    public void CloseLoading()
    {
        Root.loadingMgr.EndWait(ELoadingType.GAME_TO_LOBBY);
        Root.loadingMgr.EndWait(ELoadingType.LOGIN_TO_LOBBY);
    }

    protected override void OnCreated()
    {
        GameSelectHandler.Init(InitGame251);
        Ready._OnLobbyReady = HideLoading;
    }

    protected override void OnStart()
    {
        if (XMain.instance == null)
            return;
        if (Root.lobby.IsAlive())
            Ready.Set(EReadyStep.LobbyPanel);
        else
            AssetMgr.Instance.LoadFile(LobbyTemplate, OnLobbyArrived, showProgress: true, parent: Root.Node);
        gameScrollView.DragStarted.Add(OnDragStarted);
        gameScrollView.DragFinished.Add(m_LobbyFollow.onScrollViewDragFinish);
        gameScrollView.StoppedMoving.Add(KeepScroll);
        Root.send(REQUEST_FEATUREDGAMEDATA);
    }

    /// <summary>
    /// News that wait for a game's result may come after the game has been left, or on the tournament's page: nothing is
    /// played here, so they are handed out at once.
    /// </summary>
    protected override void OnUpdate()
    {
        if (isOpen)
            Root.CheckEventStatus4MissionAchieve();
        if (isOpen && gameScrollView.IsDragging)
            m_LobbyFollow.onScrollViewMomentDrag(ContentStart - gameScrollView.Panel.FinalClip.X);
    }

    protected override void OnDestroyed()
    {
        if (!XMain.isDestroy && XMain.instance?.lobby is { } lobby)
        {
            lobby.SetBackgroundVisible(false);
            if (isOpen && Root.IsInGame)
                lobby.EndGreetings();
        }
        GameSelectHandler.IsGameLogoReady = false;
        // the next hall may stand already
        if (Ready._OnLobbyReady == HideLoading)
            Ready._OnLobbyReady = null;
    }

    /// <summary>It may come for a later hall than the one that has asked, or when the session is over.</summary>
    private static void OnLobbyArrived(Node panel)
    {
        if (!Root.isInLogin)
        {
            Ready.Set(EReadyStep.LobbyPanel);
            return;
        }
        panel.DestroyNow();
        Root.lobby = null;
    }

    /// <summary>True when a game is entered right away.</summary>
    private bool ChooseScreen()
    {
        if (LobbyObject.basicInfo is { gotoBank: true } player)
        {
            player.gotoBank = false;
            LobbyObject.OpenShopPanel();
            return false;
        }
        if (LobbyObject.goToGameID is { } game)
            ChangeToGame(game);
        if (Root.IsInGame)
            return true;
        // also when the game is closed, or has to be downloaded first
        LobbyObject.OnReadyInLobby();
        return false;
    }

    private static void ChangeToGame(int game)
    {
        Root.loadingMgr.EndWait(ELoadingType.GAME_TO_LOBBY);
        Root.loadingMgr.EndWait(ELoadingType.LOBBY_TO_GAME);
        LobbyObject.goToGameID = null;
        GameSelectHandler.changeToGameHall(game, true);
    }

    private static void InitGame251()
    {
        if (Game251.Game251Main.Instance is not { } tournament)
            return;
        tournament.BasicInfo = LobbyObject.basicInfo;
        tournament.Init();
    }

    private void AdjustContent(bool bannerIsEmpty)
    {
        m_ScrollLogoMgr.Active(!bannerIsEmpty);
        m_GameLogoGroup.Node.LocalPosition = new(bannerIsEmpty ? WithoutBanner : BesideBanner, 0, 0);
        MeasureContent();
    }

    /// <summary>From the banner to the last game: measuring hundreds of parts at each press would take its time.</summary>
    private void MeasureContent()
    {
        var logos = m_GameLogoGroup.m_Grid;
        var end = logos.Node.LocalPosition.X + LogoColumns.Left + logos.Width + Margin;
        gameScrollView.WholeContent = Rect.Between(ContentStart - m_LobbyFollow.Width, -1, end, 1);
    }

    private void OnFollowResized()
    {
        MeasureContent();
        if (gameScrollView.IsDragging)
            return;
        var way = gameScrollView.Panel.FinalClip.X - gameScrollView.Bounds.X;
        if (m_LobbyFollow.IsCalledFor)
            SpringPanel.Begin(gameScrollView.Node, gameScrollView.Node.LocalPosition + new Vector3(way, 0, 0), 8);
        else
            gameScrollView.RestrictWithinBounds(false, true, false);
    }

    private static void OnDragStarted() => GameSelectHandler.scrolling = true;

    private void KeepScroll()
    {
        GameSelectHandler.scrollViewPos = gameScrollView.Node.LocalPosition;
        GameSelectHandler.scrollViewOffset = gameScrollView.Panel.ClipOffset;
        GameSelectHandler.scrolling = false;
    }

    private void RestoreScroll()
    {
        gameScrollView.Node.LocalPosition = GameSelectHandler.scrollViewPos;
        gameScrollView.Panel.ClipOffset = GameSelectHandler.scrollViewOffset;
        // a hall that has never been moved shows the divider, behind which the other players stand
        if (GameSelectHandler.scrollViewPos == default)
            gameScrollView.MoveRelative(new(LobbyFollow.DivideWidth, 0));
        // the window may have another size by now
        gameScrollView.RestrictWithinBounds(true, true, false);
    }
}
