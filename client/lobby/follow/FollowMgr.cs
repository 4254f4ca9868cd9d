/*
 * Requests other players from the server and passes the answer to the strip set in Strip. The
 * strip takes in each list through RecvPlayerData; m_clientSendRequest makes it redraw its present
 * cards too when the list follows a request of our own.
 */
using Communication;

namespace Lobby;

/// <summary>Asks the server who else is online, for the strip beside the hall.</summary>
public sealed class FollowMgr : LobbyFeature
{
    /// <summary>Other kinds are meant for games, which show nobody.</summary>
    private const byte ForLobby = 0;

    private bool m_clientSendRequest;

    /// <summary>The strip of the hall that is shown.</summary>
    public LobbyFollow? Strip { get; set; }

    public override void Attach(Lobby lobby) => lobby.Hear(EMainCommand.FollowData, recvFollowData);

    public void sendLobbyFollowRequestPlayerData()
    {
        m_clientSendRequest = true;
        XMain.instance!.send([0, (byte)EMainCommand.FollowData, ForLobby]);
    }

    private bool recvFollowData(ref byte[] payload)
    {
        // A message of another kind, an empty list or a strip that is gone counts as handled, and
        // the request flag stays set.
        if (payload is not [_, _, ForLobby, var count and > 0, ..] || Strip is not { Alive: true } strip)
            return true;
        var data = new 封包解析(payload, 4);
        // The players are read one after another from the same data, so the list is built at once
        // and in order.
        strip.RecvPlayerData([.. Enumerable.Range(0, count).Select(_ => new LobbyFollowPlayerData(data))]);
        if (m_clientSendRequest)
            strip.OnAutoUpdate();
        m_clientSendRequest = false;
        return true;
    }
}

public sealed class LobbyFollowPlayerData : FramedPlayerData
{
    public LobbyFollowPlayerData(封包解析 data)
    {
        // One string holds up to three names parted by tabs; a missing second or third becomes
        // empty.
        var names = data.Get_String_含長度().Split('\t');
        (QueryName, FacebookID, DisplayName) = (
            names[0],
            names.ElementAtOrDefault(1) ?? "",
            names.ElementAtOrDefault(2) ?? ""
        );
        (AchievementID, Level, UserID) = (data.Get_int_4(), data.Get_int_3(), data.Get_String_含長度());
        ReadFrame(data);
        ImageIndex = data.Get_Byte();
    }
}
