using Communication;

namespace House;

/// <summary>Tells the lobby, unasked, which games are open.</summary>
internal sealed class GameList(IEnumerable<int> games) : HouseService
{
    public override void Joined()
    {
        var list = new 封包解析();
        list.Add_Byte(0);
        list.Add_Byte(100);
        list.Add_int_3(games.Count());
        foreach (var game in games)
            list.Add_UShort_2((ushort)game);
        Send(list);
    }

    public override void Received(byte[] payload) { }
}
