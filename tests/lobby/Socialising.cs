using System.Text;
using Engine;
using Lobby;

namespace Tests.Features;

/// <summary>What the tests of profile, friends and settings do with their windows.</summary>
internal static class Socialising
{
    public static FriendController Friends => Guest.LobbyObject.Feature<FriendController>();

    public static JuxPlayerInfoBasicInfoData Shown => Stage.Persistent.GetBelow<JuxPlayerInfo>().Single().Player!;

    public static bool Shows(string text) => Stage.Persistent.GetBelow<Label>().Any(label => label.Text == text);

    public static void See(this Guest guest, string text) => guest.Until(() => Shows(text), $"the text '{text}'");

    /// <summary>Waits for the message box with this system text, and closes it.</summary>
    public static void Confirm(this Guest guest, int text, params object[] values)
    {
        guest.See(Utility.ZibUtility.GetSystemMsg(text, values));
        Guest.PressOk();
    }

    public static void OpenProfile(this Guest guest, string? of = null)
    {
        Guest.LobbyObject.OpenPlayerInfo(of ?? BasicInfo.SSName);
        guest.UntilProfile();
    }

    public static void UntilProfile(this Guest guest)
    {
        guest.Until(() => Stage.Persistent.GetBelow<JuxPlayerInfo>().Any(), "the player's window");
        guest.Frames(10);
    }

    public static void Type(string text, int field = 0) =>
        Stage.Persistent.GetBelow<TextInput>().ElementAt(field).Type(text);

    /// <summary>A request as a client of somebody else's making might send it.</summary>
    public static void Forge(this Guest guest, byte[] head, string tail = "")
    {
        XMain.instance!.send([0, .. head, .. Encoding.Unicode.GetBytes(tail)]);
        guest.Frames(20);
    }
}
