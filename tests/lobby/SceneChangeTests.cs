/*
 * Drives a simulated guest into a scene change at an awkward moment, then checks what is left
 * open, locked or loading. The level-up tests go through PlayUntilNewLevel, which starts one point
 * short of a level, enters a game and spins until the window stands. Most of the logout tests hold
 * downloads back, end the session and only then release them, so that what arrives late meets
 * another scene. Root, Stage and Scenes are static, so the checks read whatever scene is current
 * at that moment.
 */
using Engine;
using Game43;
using Games.Kit;
using Lobby;
using static ADConnect.AdMediationMgr;
using static Tests.Features.BackKeyTests;

namespace Tests.Features;

/// <summary>However a scene is left, the next one begins with nothing open, locked or awaited.</summary>
public sealed class SceneChangeTests
{
    private const int Slots = 223;
    private const int Dice = 27;
    private const int Baccarat = 43;

    /// <summary>
    /// Read anew at each use, so that no test keeps hold of an instance from before a logout.
    /// </summary>
    private static XMain Root => XMain.instance!;

    /// <summary>
    /// Searched below Stage.Persistent, not below Scenes.Current, where the table's own panel is
    /// found.
    /// </summary>
    private static bool ShowsLevel => Stage.Persistent.GetBelow<LevelUpControl>().Any();

    [Theory]
    [InlineData(Dice)]
    [InlineData(Baccarat)]
    public void A_new_level_stays_at_the_table_that_is_left(int game)
    {
        using var guest = PlayUntilNewLevel(game);
        // as when the server puts him out: the key would close the window first
        guest.Leave();
        // Gives anything still queued a second to come out; a window that opened late or an event
        // still held would fail the next check.
        guest.Seconds(1);
        Assert.False(ShowsLevel || ScreenMgr.HasScreenEvent);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_back_key_answers_a_new_level_before_it_leaves_the_table()
    {
        using var guest = PlayUntilNewLevel(Dice);
        // The key is pressed only while the window stands. That the guest is still in the game
        // afterwards shows that none of these presses was taken as a wish to leave.
        guest.Until(() => !ShowsLevel, "the end of the greeting", () => PressBack(guest));
        Assert.True(Root.IsInGame);
        guest.AssertMoney("the bonus");
    }

    [Fact]
    public void Bets_that_repeat_themselves_wait_for_no_click_on_a_new_level()
    {
        // Stops short of the new level, because automatic betting has to be switched on before the
        // window appears.
        using var guest = JustBeforeALevel(Baccarat);
        guest.Enter();
        // With the setting off, only the automatic mode can be the reason that the window goes
        // without a click.
        Root.localSetting.IfAutoCloseLevelUpPanel = false;
        guest.Spin();
        var table = Scenes.Current.GetBelow<GamePanel>().Single().controller;
        guest.Until(() => table.btnBetAuto.Interactable, "the button");
        table.btnBetAuto.Click.Call();
        guest.Until(() => ShowsLevel, "the new level");
        // No action is passed here, so the window has to end by itself.
        guest.Until(() => !ShowsLevel, "its end");
        Assert.True(table.m_bAutoMode);
    }

    [Fact]
    public void Who_declines_the_download_of_a_new_game_can_shop_in_the_hall()
    {
        using var guest = PlayUntilNewLevel(Slots);
        guest.Press("太棒了");
        guest.Press("馬上玩");
        guest.Until(() => Guest.FindButton("下載") != null, "the question");
        // Declines with the back key instead of a button. Afterwards no box may be waiting, and
        // neither the buy button nor the loading cover may still be locked.
        PressBack(guest);
        Assert.False(UIMsgBox.HasNext);
        Assert.True(Guest.LobbyObject.g_TopBar!.m_uiBtnBuy.Interactable);
        Assert.True(Root.IsInLobby && !Root.loadingMgr.IsLoading);
    }

    [Fact]
    public void What_the_hall_still_downloads_is_dropped_when_the_player_logs_out()
    {
        using var guest = Celebrating.During(EActivity.Bingo);
        // Held before the calendar changes, so that whatever the new event has to fetch after
        // midnight is still under way at the logout.
        guest.HoldsDownloads = true;
        guest.House.Calendar.Run(EActivity.CandyLand);
        guest.PassMidnight();
        guest.Seconds(5);
        // Leaves a window open, so that the logout has a popup to clear away as well as the
        // downloads.
        Guest.LobbyObject.OpenPanelAbout();
        Root.LogoutFacebook("a test");
        guest.Seconds(2);
        // Released only after the logout: the downloads now finish without a hall to receive them.
        guest.HoldsDownloads = false;
        guest.Seconds(5);
        Assert.Null(Root.lobby);
        Assert.Empty(Scenes.Current.GetBelow<Popup>());
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_login_that_ends_before_the_hall_is_there_leaves_the_login_page_free(bool endsOnTheWay)
    {
        using var guest = Celebrating.During(EActivity.Bingo);
        guest.HoldsDownloads = true;
        guest.House.Calendar.Run(EActivity.CandyLand);
        guest.PassMidnight();
        guest.Seconds(5);
        Root.LogoutFacebook("");
        guest.Until(() => Root.login.IsAlive() && !Root.loadingMgr.IsLoading, "the login page");
        Root.login!.OnClickInstantLoginButton();
        guest.Seconds(5);
        // If the login is to end on the way, downloads stay held through the second logout.
        // Otherwise they are released and the wait below lasts until the hall shows its games;
        // with true that wait is over at once.
        if (!endsOnTheWay)
            guest.HoldsDownloads = false;
        guest.Until(() => endsOnTheWay || Scenes.Current.GetBelow<GameSelect>().Any(), "the hall");
        Root.LogoutFacebook("");
        guest.HoldsDownloads = false;
        guest.Until(() => Root.login.IsAlive() && !Root.loadingMgr.IsLoading, "the login page again");
        guest.Seconds(5);
        Assert.Null(Root.lobby);
        Assert.False(Root.loadingMgr.IsLoading);
        // A whole new login is the real proof that the page is free, beyond the flags checked
        // above.
        guest.SignIn();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_game_that_arrives_after_the_logout_is_not_entered()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.HoldsDownloads = true;
        // Takes whichever game still needs its download; First throws if there is none, so the
        // test can't pass without one.
        var logo = GameSelectHandler.GameLogoDatas.First(logo =>
            GameSelectHandler.GetGameState(logo.gameID) == GameLogoData.State.NeedDownload
        );
        GameSelectHandler.changeToGameHall(logo.gameID, askBeforeDownload: false);
        guest.Seconds(1);
        Root.LogoutFacebook("");
        guest.Seconds(1);
        guest.HoldsDownloads = false;
        // Makes sure that the game did arrive. Otherwise staying on the login page would prove
        // nothing.
        guest.Until(() => !GameSelectHandler.CheckNeedDownload(logo.gameID), "the game");
        guest.Seconds(2);
        Assert.Equal((true, false), (Root.isInLogin, Root.loadingMgr.IsLoading));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void An_advert_ends_with_the_session_and_the_next_one_is_shown_again()
    {
        using var guest = new Guest();
        // The second visit would fail to show its advert if the first had left one marked as
        // running.
        for (var visit = 0; visit < 2; visit++)
        {
            guest.SignIn();
            var end = "";
            Root.rewardedAdMgr!.showAd(EAdType.IN_BOX, () => end = "reward", () => end = "cancel");
            Assert.NotNull(StandInSheet.Current);
            Root.LogoutFacebook("");
            guest.Seconds(1);
            // The empty text shows that the logout called neither the reward nor the cancel
            // callback.
            Assert.Equal((null, ""), (StandInSheet.Current, end));
        }
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_wheel_of_a_new_day_stays_in_the_hall_and_comes_again()
    {
        using var guest = PlayUntilNewLevel(Slots, meetsOffers: true);
        guest.Press("太棒了");
        // The day changes between the two presses, so the wheel becomes due while the guest is on
        // his way to the new game.
        guest.PassMidnight();
        guest.Press("馬上玩");
        guest.Until(() => ShowsWheel(), "the wheel");
        guest.Press("下載");
        guest.Until(() => Root.IsInGame && GameFramework.isChangedToGame, "the new game");
        guest.Seconds(1);
        Assert.False(ShowsWheel());
        guest.Leave();
        guest.Until(ShowsWheel, "the wheel again");
        Assert.Empty(guest.Errors);

        static bool ShowsWheel() => Stage.Persistent.GetBelow<Lobby.DailyBonus.DailyBonusMgr>().Any();
    }

    /// <summary>
    /// Returns with the level window still open, and the caller disposes of the guest. Offers must
    /// be chosen before Enter, and automatic closing is off so that the window waits for the
    /// caller.
    /// </summary>
    private static Guest PlayUntilNewLevel(int game, bool meetsOffers = false)
    {
        var guest = JustBeforeALevel(game);
        guest.MeetsOffers = meetsOffers;
        guest.Enter();
        Root.localSetting.IfAutoCloseLevelUpPanel = false;
        guest.Spin();
        guest.Until(() => ShowsLevel, "the new level");
        return guest;
    }

    private static Guest JustBeforeALevel(int game) =>
        new(GameBook.Find(game)!)
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    // One point is missing: if level 4 needed 1,000 points he would start with
                    // 999, so the first round that gives experience brings level 5.
                    account.Level = 4;
                    account.Experience = account.ExperienceOfLevel - 1;
                },
        };
}
