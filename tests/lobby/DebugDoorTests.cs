using System.Text;
using Engine;
using House;
using static Lobby.ActivityMgr;

namespace Tests.Features;

/// <summary>What developers have left in the program gives a player nothing.</summary>
public sealed class DebugDoorTests
{
    [Fact]
    public void Nothing_that_signs_a_player_in_reaches_the_console()
    {
        var lines = new System.Collections.Concurrent.ConcurrentQueue<string>();
        Log.Written += Hear;
        using var guest = new Guest();
        guest.Enter();
        guest.CutLine();
        guest.Restart();
        Log.Written -= Hear;
        var secret = XMain.instance!.localSetting.InstantLoginSecretKey;
        Assert.NotEmpty(secret);
        // some lines list a packet byte by byte
        string[] forms =
        [
            secret,
            string.Join(',', Encoding.Unicode.GetBytes(secret)),
            string.Join(',', Encoding.UTF8.GetBytes(secret)),
        ];
        Assert.NotEmpty(lines);
        Assert.DoesNotContain(lines, line => forms.Any(line.Contains));

        void Hear(LogLevel level, string line) => lines.Enqueue(line);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_house_that_was_set_up_for_it_lets_a_client_switch_the_event(bool takesRequests)
    {
        using var guest = new Guest { Furnish = house => house.Calendar.TakesRequests = takesRequests };
        guest.SignIn();
        guest.Seconds(1);
        Guest.LobbyObject.g_BottomBar!.m_ActivityMgr.TestChangeAcitvityToServer();
        Stage.Persistent.GetBelow<ActivityFramework>().Single().reconnect();
        guest.Seconds(1);
        Assert.Equal(takesRequests ? EActivity.GameQuest : null, guest.House.Calendar.On(Days.Of(guest.Now))?.Event);
        Assert.Empty(guest.Errors);
    }
}
