using Engine;

namespace Tests.Features;

/// <summary>The back key closes what lies on top, one after the other, and only then asks whether to leave.</summary>
public sealed class BackKeyTests
{
    private const int LeaveText = 12008;

    private static Lobby.Lobby Hall => Guest.LobbyObject;

    /// <summary>What can be opened in the hall, by how many presses it takes to be back there.</summary>
    private static readonly (string Name, int Presses, Action<Guest> Open)[] Opened =
    [
        ("the menu", 1, _ => Hall.g_TopBar!.OnPressDownMore()),
        ("the settings", 1, _ => Hall.OpenPanelSetting()),
        ("about", 1, _ => Hall.OpenPanelAbout()),
        ("the contact form", 1, _ => Hall.g_TopBar!.OpenPanelContactUs()),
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

    [Fact]
    public void Every_window_menu_and_page_of_the_hall()
    {
        using var guest = new Guest();
        guest.SignIn();
        foreach (var (name, presses, open) in Opened)
        {
            open(guest);
            guest.Until(() => ScreenMgr.HasScreenEvent && !XMain.instance!.loadingMgr.IsLoading, name);
            guest.Seconds(4);
            for (var press = 0; press < presses; press++)
            {
                Assert.True(ScreenMgr.HasScreenEvent, $"{name} closes too early");
                PressBack(guest);
            }
            Assert.False(ScreenMgr.HasScreenEvent || UIMsgBox.HasNext, $"{name} is still open");
        }
        PressBack(guest);
        guest.Confirm(LeaveText);
        Assert.Empty(guest.Errors);
    }

    private static void Press(Guest guest, Action open, string button)
    {
        open();
        guest.Press(button);
    }

    internal static void PressBack(Guest guest)
    {
        Input.InjectKey(Key.Escape, true);
        Input.InjectKey(Key.Escape, false);
        guest.Seconds(0.5);
    }
}
