/*
 * Opens the windows, menus and event pages of the hall and of the games and checks that the back
 * key closes them layer by layer before it leaves the game or asks to quit. The two tables pair
 * each window with the number of presses it takes, and CloseEach runs through them. IsCovered is
 * the common measure: it tells whether a running overlay lies on the stage or in the current
 * scene. PressBack injects the key into the engine's shared Input and gives the window time to
 * close, so a check may follow it directly.
 */
using Engine;
using Games.Kit;
using Lobby;
using Public;

namespace Tests.Features;

/// <summary>The back key closes what lies on top, one after the other, and only then asks whether to leave.</summary>
public sealed class BackKeyTests
{
    private const int LeaveText = 12008;

    private static Lobby.Lobby Hall => Guest.LobbyObject;

    /// <summary>
    /// Windows can hang below the persistent stage or below the current scene, so both are
    /// searched. An overlay that exists but does not run does not count as covering.
    /// </summary>
    private static bool IsCovered =>
        Stage.Persistent.GetBelow<Overlay>().Concat(Scenes.Current.GetBelow<Overlay>()).Any(overlay => overlay.Running);

    /// <summary>What can be opened in the hall, by how many presses it takes to be back there.</summary>
    private static readonly (string Name, int Presses, Action<Guest> Open)[] Opened =
    [
        ("the menu", 1, _ => Hall.g_TopBar!.OnPressDownMore()),
        ("the settings", 1, _ => Hall.OpenPanelSetting()),
        ("about", 1, _ => Hall.OpenPanelAbout()),
        ("the contact form", 1, _ => Hall.g_TopBar!.OpenPanelContactUs()),
        ("its subjects", 2, guest => Press(guest, Hall.g_TopBar!.OpenPanelContactUs, "field")),
        ("the missions", 1, _ => Hall.g_BottomBar!.OnClickMission()),
        ("the leaderboard", 1, _ => Hall.g_BottomBar!.OnClickCharts()),
        ("its history", 2, guest => Press(guest, Hall.g_BottomBar!.OnClickCharts, "紀錄")),
        ("its rules", 2, guest => Press(guest, Hall.g_BottomBar!.OnClickCharts, "規則")),
        ("the friends, with the guide before them", 2, _ => Hall.g_BottomBar!.OnClickFriends()),
        ("the inbox", 1, _ => Hall.g_BottomBar!.OnPressDownInBox()),
        ("the album", 1, _ => Hall.g_BottomBar!.OnPressDownCollectionBookBtn()),
        ("the player", 1, guest => guest.OpenProfile()),
        ("the shop, and the offer after it", 2, _ => Hall.OpenShopPanel()),
        ("the pig", 1, _ => Hall.g_TopBar!.OnPressDownPiggyBank()),
        ("the dialog of who is out of coins", 1, _ => Hall.OpenPanelBankrupt()),
    ];

    /// <summary>What can be opened over a game.</summary>
    private static readonly (string Name, int Presses, Action<Guest> Open)[] OpenedInGame =
    [
        ("the help", 1, guest => guest.Panel.OnBtnInfoClick()),
        ("the missions", 1, guest => guest.Panel.OnBtnMissionClick()),
        ("the counts of auto play", 1, _ => Scenes.Current.GetBelow<PlayController>().Single().OnPressDownPlayButton()),
        .. Opened.Where(window => window.Name is "the menu" or "the settings" or "the player" or "about"),
    ];

    /// <summary>The leaderboard is another while its competition runs, which has no page of its own.</summary>
    [Theory]
    [InlineData(EActivity.SnakeLadder)]
    [InlineData(EActivity.ChristmasCompetition)]
    public void Every_window_menu_and_page_of_the_hall(EActivity running)
    {
        // The calendar is set while the house is furnished, before the sign-in, so the hall opens
        // with the competition already running.
        using var guest = new Guest { Furnish = house => house.Calendar.Run(running) };
        guest.SignIn();
        CloseEach(guest, Opened);
        // With the last window closed, the next press has nothing left to close and must bring the
        // question whether to leave.
        PressBack(guest);
        guest.Confirm(LeaveText);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void What_lies_over_a_game_before_the_game_itself()
    {
        using var guest = new Guest();
        guest.Enter();
        CloseEach(guest, OpenedInGame);
        PressBack(guest);
        guest.Until(() => XMain.instance!.IsInLobby, "the hall");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_card_answers_at_once_on_the_spot_where_the_reels_were_tapped_last()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.Seconds(1);
        // Picks the game logo nearest to the middle of the hall, the one whose position has the
        // smallest length, as a spot that lies over the reels as well.
        var card = Scenes
            .Current.GetBelow<StanderdGameLogoItem>()
            .Select(logo => logo.Node.Position)
            .MinBy(place => place.Length());
        guest.Enter();
        // Leaves the pointer at the logo's place while the game is open. It is not moved again
        // before the hall is back.
        guest.Click(card.X, card.Y);
        guest.UntilRoundEnds();
        PressBack(guest);
        guest.Until(() => XMain.instance!.IsInLobby && !XMain.instance.loadingMgr.IsLoading, "the hall");
        // Only the button goes down, without a pointer movement before it. The logo must be found
        // under the resting pointer within a single frame.
        Input.InjectButton(true);
        guest.Frames(1);
        Assert.NotNull(Input.Pressed?.GetAbove<StanderdGameLogoItem>());
    }

    /// <summary>What only some games have.</summary>
    [Theory]
    [InlineData(8, "btnHistory")]
    [InlineData(215, "shelf")]
    [InlineData(27, "btnInfo")]
    [InlineData(27, "btnHistory")]
    [InlineData(27, "btnPlayerList")]
    [InlineData(35, "round")]
    public void A_window_of_a_game_before_the_game_itself(int game, string button)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        guest.Seconds(1);
        // Nothing may cover the game beforehand, or the check after the press would prove nothing
        // about this button.
        Assert.False(IsCovered);
        guest.Press(button);
        guest.Seconds(1);
        Assert.True(IsCovered);
        PressBack(guest);
        // One press must close the window without a question, and the check below shows that the
        // game itself was not left by it.
        Assert.False(IsCovered || UIMsgBox.HasNext);
        Assert.True(XMain.instance!.IsInGameID(game));
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(EActivity.SnakeLadder)]
    [InlineData(EActivity.CandyLand)]
    [InlineData(EActivity.GameQuest)]
    [InlineData(EActivity.Bingo)]
    [InlineData(EActivity.CandyLandHalloween)]
    [InlineData(EActivity.DragonGatePoker)]
    [InlineData(EActivity.Christmas)]
    [InlineData(EActivity.LuckyIrish)]
    [InlineData(EActivity.LuckyEaster)]
    [InlineData(EActivity.MothersDay)]
    [InlineData(EActivity.NationalDay)]
    [InlineData(EActivity.CandyLandLaborDay)]
    public void The_rules_of_an_event_before_its_page(EActivity id)
    {
        using var guest = Celebrating.During(id);
        guest.Seconds(2);
        Hall.g_BottomBar!.gotoActivityPage();
        guest.Until(() => ScreenMgr.HasScreenEvent && !XMain.instance!.loadingMgr.IsLoading, "the page");
        guest.Seconds(3);
        // Pages without a button of this name skip this part and are only closed.
        if (Guest.FindButton("Rules") is { } rules)
        {
            rules.Click.Call();
            guest.Seconds(0.5);
            PressBack(guest);
            // The rules are gone but the page must still lie there: one press takes away one
            // layer.
            Assert.True(IsCovered);
        }
        // with an empty hand the page tells first where to earn tokens
        for (var press = 0; press < 3 && IsCovered; press++)
            PressBack(guest);
        Assert.False(IsCovered || UIMsgBox.HasNext);
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Checks the exact number of presses. For the shop with 2, something must cover the hall
    /// before the first and before the second press, and nothing after it; a window that closes too
    /// early or too late fails under its own name.
    /// </summary>
    private static void CloseEach(Guest guest, (string, int, Action<Guest>)[] windows)
    {
        foreach (var (name, presses, open) in windows)
        {
            open(guest);
            guest.Until(() => IsCovered && !XMain.instance!.loadingMgr.IsLoading, name);
            // Gives windows that follow the first one time to appear, such as the offer after the
            // shop, before presses are counted.
            guest.Seconds(4);
            for (var press = 0; press < presses; press++)
            {
                Assert.True(IsCovered, $"{name} closes too early");
                PressBack(guest);
            }
            Assert.False(IsCovered || UIMsgBox.HasNext, $"{name} is still open");
        }
    }

    /// <summary>
    /// Opens a window and then a second one from within it, which is why the entries using this
    /// need two presses.
    /// </summary>
    private static void Press(Guest guest, Action open, string button)
    {
        open();
        guest.Press(button);
    }

    internal static void PressBack(Guest guest)
    {
        // Key down and key up are both injected before the next frame runs. The half second
        // afterwards lets the closing finish before IsCovered is read.
        Input.InjectKey(Key.Escape, true);
        Input.InjectKey(Key.Escape, false);
        guest.Seconds(0.5);
    }
}
