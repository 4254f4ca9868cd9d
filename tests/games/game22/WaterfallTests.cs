using Engine;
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

    [Fact]
    public void It_is_silent_under_an_events_page_and_sounds_again_after_it()
    {
        using var guest = new Guest(GameBook.Find(22)!) { Furnish = house => house.Calendar.Run(EActivity.CandyLand) };
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Enter();
        guest.Until(() => IsHeard, "the waterfall");
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        guest.Until(() => Stage.Persistent.GetBelow<ActivityGameRoot>().Any(), "the page");
        Assert.False(IsHeard);
        Stage.Persistent.GetBelow<ActivityGameRoot>().Single().DestroyGame();
        guest.Frames(2);
        Assert.True(IsHeard);
    }
}
