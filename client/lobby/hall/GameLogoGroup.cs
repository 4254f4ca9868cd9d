/*
 * Builds the hall's logo views from GameSelectHandler.GameLogoDatas and updates them on that
 * class's events. CreateGameLogo makes the views, so that view i shows entry i, and then hooks up
 * the events. From then on an event finds its entry, ViewsOf gives the one or two views that show
 * it, and the handler writes to them. Refresh also enlists or removes their download buttons in
 * the shared animation. OnDestroyed takes the handlers off again, since GameSelectHandler outlives
 * this component.
 */
using Engine;

namespace Lobby;

/// <summary>Shows the hall's data as logos, and keeps each logo in step with what happens to its game.</summary>
public sealed class GameLogoGroup : Component
{
    private readonly DownloadButtonAnimation downloadButtons = new();
    private GameLogoItem[] gameLogoItems = [];
    private StanderdGameLogoItem? featuredGameLogoItem;

    // set by the scene

    /// <summary>A column of two small logos.</summary>
    public Template m_twoLogos { get; set; } = null!;

    public Template m_largeLogo { get; set; } = null!;

    public Template m_tournamentLogo { get; set; } = null!;

    public LogoColumns m_Grid { get; set; } = null!;

    public void CreateGameLogo()
    {
        CreateGameLogoItem();
        // The views hold their data by now; this pass works out the states anew and enlists the
        // download buttons, which CreateGameLogoItem does not do.
        SetNotLimitGameItem();
        RegisterCallBack();
        m_Grid.Reposition();
        GameSelectHandler.IsGameLogoReady = true;
    }

    /// <summary>A large logo before all others, which is seen while a game is featured.</summary>
    public void CreateFeaturedGameLogoItem()
    {
        // Kept out of gameLogoItems, where it would shift the places that the entries' indexes
        // point to.
        featuredGameLogoItem = m_largeLogo.Create<StanderdGameLogoItem>(m_Grid.Node);
        featuredGameLogoItem.Init(GameSelectHandler.OnGameLogoClicked);
        (featuredGameLogoItem.Node.SiblingIndex, featuredGameLogoItem.Node.Active) = (0, false);
        GameSelectHandler.m_featuredGameMgr.m_onSetFeaturedGameActive += SetFeaturedGameActive;
    }

    protected override void OnUpdate() => downloadButtons.Play(Time.Delta);

    protected override void OnDestroyed() => UnregisterGameLoad();

    private void CreateGameLogoItem()
    {
        var items = new List<GameLogoItem>();
        // The number of views made is also the next entry to place: large, small, small gives 1
        // view, then 3. This needs small entries in pairs, as GameHallData lays them out.
        while (items.Count < GameSelectHandler.GameLogoDatas.Count)
            items.AddRange(CreateColumn(GameSelectHandler.GameLogoDatas[items.Count]));
        gameLogoItems = [.. items];
        for (var i = 0; i < gameLogoItems.Length; i++)
        {
            gameLogoItems[i].Init(GameSelectHandler.OnGameLogoClicked);
            gameLogoItems[i].SetData(GameSelectHandler.GameLogoDatas[i]);
        }
    }

    private IEnumerable<GameLogoItem> CreateColumn(GameLogoData first)
    {
        if (first.IsTournament)
        {
            var tournament = m_tournamentLogo.Create<TournamentLogoItem>(m_Grid.Node);
            // Both handlers are set before the news is repeated, so that the repeat can reach this
            // logo.
            GameSelectHandler.SetTournamentOpenTime = tournament.SetOpenTime;
            GameSelectHandler.SetTournamentPrize = tournament.SetPrize;
            GameSelectHandler.RepeatTournamentNews();
            return [tournament];
        }
        return first.g_bIsLargeSize
            ? [m_largeLogo.Create<StanderdGameLogoItem>(m_Grid.Node)]
            : m_twoLogos.Create(m_Grid.Node).GetBelow<StanderdGameLogoItem>();
    }

    private void SetFeaturedGameActive(bool active)
    {
        featuredGameLogoItem!.Node.Active = active;
        if (GameSelectHandler.m_featuredGameMgr.m_featuredGameLogoData is { } logo)
            Refresh(logo);
        m_Grid.Reposition();
    }

    /// <summary>The featured game has two.</summary>
    private IEnumerable<GameLogoItem> ViewsOf(GameLogoData logo) =>
        featuredGameLogoItem != null && logo == GameSelectHandler.m_featuredGameMgr.m_featuredGameLogoData
            ? [gameLogoItems[logo.index], featuredGameLogoItem]
            : [gameLogoItems[logo.index]];

    private void Fill(GameLogoItem view, GameLogoData logo)
    {
        view.SetData(logo);
        if (view == featuredGameLogoItem)
            featuredGameLogoItem.SetFeaturedGameTitle(logo.gameID);
    }

    private void RegisterCallBack()
    {
        // A handler added here needs its counterpart in UnregisterGameLoad, or the event would go
        // on calling a destroyed component.
        GameSelectHandler.g_OnGameChangeState += OnChangeTargetState;
        GameSelectHandler.g_OnGameFail += OnChangeTargetState;
        GameSelectHandler.g_OnGameLoading += OnGameLoading;
        GameSelectHandler.g_OnGameFinish += SetNotLimitGameItem;
        GameSelectHandler.g_onUpdateDownloadingGameLogoItem += SetPrepareDownload;
        GameSelectHandler.g_OnGameChangeNotLimitState += OnGameChangeNotLimitState;
        GameSelectHandler.g_onUpdateActivityGameLogoItem += OnUpdateActivityGameLogoItem;
        XMain.instance?.lobby?.Clock.SubSecondTimeToUpdate(GameSelectHandler.UpdataTimeToOpenGame);
    }

    private void UnregisterGameLoad()
    {
        GameSelectHandler.g_OnGameChangeState -= OnChangeTargetState;
        GameSelectHandler.g_OnGameFail -= OnChangeTargetState;
        GameSelectHandler.g_OnGameLoading -= OnGameLoading;
        GameSelectHandler.g_OnGameFinish -= SetNotLimitGameItem;
        GameSelectHandler.g_onUpdateDownloadingGameLogoItem -= SetPrepareDownload;
        GameSelectHandler.g_OnGameChangeNotLimitState -= OnGameChangeNotLimitState;
        GameSelectHandler.g_onUpdateActivityGameLogoItem -= OnUpdateActivityGameLogoItem;
        // Attached in CreateFeaturedGameLogoItem; if that was not called, removing it does
        // nothing.
        GameSelectHandler.m_featuredGameMgr.m_onSetFeaturedGameActive -= SetFeaturedGameActive;
        (GameSelectHandler.SetTournamentOpenTime, GameSelectHandler.SetTournamentPrize) = (null, null);
        XMain.instance?.lobby?.Clock.CanelSecondTSubTimeToUpdate(GameSelectHandler.UpdataTimeToOpenGame);
    }

    /// <summary>Looks at every game anew, but for those whose download is under way.</summary>
    private void SetNotLimitGameItem()
    {
        // Refresh would replace Wait or Download with whatever GetGameState says, so those entries
        // are left to the handlers of single games. Empty entries have no game to ask about.
        foreach (var logo in GameSelectHandler.GameLogoDatas)
            if (
                logo.g_eState
                is not (GameLogoData.State.Wait or GameLogoData.State.Download or GameLogoData.State.Empty)
            )
                Refresh(logo);
    }

    private void OnGameChangeNotLimitState(bool isNotLimited) => SetNotLimitGameItem();

    /// <summary>
    /// Serves state changes and failures alike. Unlike SetNotLimitGameItem it does not pass over
    /// Wait or Download, so it can take a logo out of them.
    /// </summary>
    private void OnChangeTargetState(int game)
    {
        if (GameSelectHandler.GetGameLogoDataWithGameNumber(game) is { } logo)
            Refresh(logo);
    }

    private void Refresh(GameLogoData logo)
    {
        // The entry is updated first, because the views and the download button are then set from
        // it.
        logo.g_eState = GameSelectHandler.GetGameState(logo.gameID);
        foreach (var view in ViewsOf(logo))
        {
            Fill(view, logo);
            if (view is StanderdGameLogoItem standard)
                downloadButtons.Register(logo.g_eState, standard);
        }
    }

    /// <summary>
    /// Takes a place in the list, not a game number, and shows the entry's state as it stands,
    /// without asking GetGameState. The button leaves the animation, so its next picture does not
    /// overwrite what was just shown.
    /// </summary>
    private void SetPrepareDownload(int index)
    {
        var logo = GameSelectHandler.GameLogoDatas[index];
        foreach (var view in ViewsOf(logo))
        {
            Fill(view, logo);
            if (view is StanderdGameLogoItem standard)
                downloadButtons.Unregister(standard);
        }
    }

    private void OnGameLoading(int game, float progress)
    {
        if (GameSelectHandler.GetGameLogoDataWithGameNumber(game) is not { } logo)
            return;
        // Marks the entry so that SetNotLimitGameItem passes over it while the download runs. The
        // views get only the progress, and a tournament logo is skipped.
        logo.g_eState = GameLogoData.State.Download;
        foreach (var view in ViewsOf(logo).OfType<StanderdGameLogoItem>())
            view.SetDownloadProgress(progress);
    }

    private void OnUpdateActivityGameLogoItem(int game, bool active)
    {
        // Changes the view in the logo's own place, not the featured one; for a tournament logo
        // the cast gives null and nothing happens.
        if (GameSelectHandler.GetGameLogoDataWithGameNumber(game) is { } logo)
            (gameLogoItems[logo.index] as StanderdGameLogoItem)?.SetActivityState(active);
    }
}
