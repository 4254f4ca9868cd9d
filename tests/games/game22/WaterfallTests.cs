/*
 * Enters game 22 as a guest while one of three calendar activities runs, and checks that the water
 * sound stops while the activity page is open and is back once all overlays are closed.
 */
using Games.Kit;
using House;
using Lobby;
using Public;

namespace Tests.Games;

public sealed class WaterfallTests
{
    private static bool IsHeard =>
        AudioPlayer._instance!.GetTargetSound(AssetMgr.Instance.Bundles.FindSound("game22", "water"))
            is { IsPlaying: true };

    [Theory]
    [InlineData(EActivity.CandyLand)]
    [InlineData(EActivity.GameQuest)]
    [InlineData(EActivity.ChristmasCompetition)]
    public void It_is_silent_under_an_events_page_and_sounds_again_after_it(EActivity activity)
    {
        using var guest = new Guest(GameBook.Find(22)!) { Furnish = house => house.Calendar.Run(activity) };
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Enter();
        // Waiting for the sound with no window open lets the silence further down be put down to
        // the page opened next.
        guest.Until(() => IsHeard && !Overlay.IsWindowShown, "the waterfall");
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        guest.Until(() => Overlay.IsWindowShown, "the page");
        guest.Seconds(1);
        Assert.False(IsHeard);
        Overlay.CloseAll();
        guest.Frames(3);
        Assert.True(IsHeard);
    }
}
