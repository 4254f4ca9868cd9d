/*
 * Checks two ways in which tools for developers could help a player: secrets written to the log
 * and a client that switches the running event. The first test gathers log lines through a login,
 * a purchase and a change of account, then searches them for the secrets met on the way; the
 * second sends the request to houses that do and do not take it.
 */
using System.Text;
using Engine;
using House;
using Lobby;
using Public;

namespace Tests.Features;

/// <summary>What developers have left in the program gives a player nothing.</summary>
public sealed class DebugDoorTests
{
    [Fact]
    public void No_secret_of_a_login_a_purchase_or_the_tables_reaches_the_console()
    {
        var lines = new System.Collections.Concurrent.ConcurrentQueue<string>();
        // Heard from before the guest exists, so the lines of the start count too. Secrets learned
        // later are still sought in the earlier lines, because the search comes last.
        Log.Written += Hear;
        using var guest = new Guest();
        guest.Enter();
        guest.CutLine();
        guest.Restart();
        List<string> secrets = [XMain.instance!.localSetting.InstantLoginSecretKey, GameFileMgr.m_PrivateKey];

        guest.Until(() => Shopping.Purchases.Status == IPurchaseService.EState.Ready, "the store");
        Shopping.Purchases.Buy("coins_199");
        StandInSheet.Current!.Node.GetBelow<Button>().Last().Click.Call();
        // the receipt is sent in pieces, of which the signed one is worth stealing
        secrets.AddRange([InAppPurchase._instance.GetFirstPendingProduct()!.Receipt, "signature"]);
        guest.Confirm("購買成功");

        Guest.LobbyObject.OpenPanelSetting();
        guest.Press("綁定帳號");
        guest.Press("同意");
        guest.Until(() => BasicInfo.FBID != "" && XMain.instance.IsInLobby && Shopping.IsFree, "the new login");
        secrets.AddRange([JuxFB.Instance!.GetFacebookToken(), XMain.instance.localSetting.FBLoginSecretKey]);
        guest.Restart();
        Log.Written -= Hear;

        // Without lines the search below would pass and prove nothing, and an empty secret would
        // be found in any line.
        Assert.NotEmpty(lines);
        Assert.All(secrets, Assert.NotEmpty);
        Assert.DoesNotContain(lines, line => secrets.SelectMany(FormsOf).Any(line.Contains));

        void Hear(LogLevel level, string line) => lines.Enqueue(line);

        // some lines list a packet byte by byte
        static string[] FormsOf(string secret) =>
            [
                secret,
                string.Join(',', Encoding.Unicode.GetBytes(secret)),
                string.Join(',', Encoding.UTF8.GetBytes(secret)),
            ];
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
        // A refused request must leave the day without an event, hence null.
        Assert.Equal(takesRequests ? EActivity.CandyLand : null, guest.House.Calendar.On(Days.Of(guest.Now))?.Event);
        Assert.Empty(guest.Errors);
    }
}
