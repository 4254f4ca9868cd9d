using Communication;

namespace House;

/// <summary>Tells the lobby, unasked, which games are open, and when asked whether they wait for their levels.</summary>
[LobbyFeature(0, LevelLimit, 3)]
internal sealed class GameList : HouseService
{
    private const byte LevelLimit = (byte)EMainCommand.NotLimitGameState;

    public override void Joined()
    {
        var games = Seat.Session.House.Games.ToArray();
        var list = new 封包解析();
        list.Add_Bytes([0, 100]);
        list.Add_int_3(games.Length);
        foreach (var game in games)
            list.Add_UShort_2((ushort)game);
        Send(list);
    }

    public override void Received(byte[] payload) =>
        Send(0, LevelLimit, Seat.Session.House.IsLevelLimitLifted ? (byte)1 : (byte)0);
}
