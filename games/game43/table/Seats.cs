using Lobby;
using Public;
using static Communication.封包解析;

namespace Game43;

/// <summary>Who sits at the table, the player himself among them, and how each of them has played.</summary>
public sealed class Seats
{
    private const int PlayerRecordHead = 13;
    private const int OutcomeLength = 5;

    /// <summary>By their codes.</summary>
    public OrderedDictionary<int, PlayerContent> playerInfos { get; } = [];

    public PlayerContent? Self => playerInfos.Values.FirstOrDefault(IsSelf);

    /// <summary>The player's own.</summary>
    public byte playerCode { get; private set; }

    public static bool IsSelf(PlayerContent player) => player.cName == BasicInfo.playerName;

    /// <summary>False for a message that is too short.</summary>
    public bool Add(byte[] packet)
    {
        if (packet is not [_, var code, var a, var b, var c, .. var name])
            return false;
        var player = new PlayerContent(NameOf(name), byte轉數值(a, b, c));
        player.updateWinRate();
        playerInfos.TryAdd(code, player);
        return true;
    }

    /// <summary>False if nobody had this seat.</summary>
    public bool Remove(byte[] packet) => packet is [_, var code, ..] && playerInfos.Remove(code);

    /// <summary>Those whom a new player finds at the table.</summary>
    public void ReadPlayers(byte[] records)
    {
        playerInfos.Clear();
        var reader = new Communication.封包解析(records);
        while (records.Length - reader.取得指標() >= PlayerRecordHead)
        {
            var (code, level) = (reader.Get_Byte(), reader.Get_int_3());
            var (wins, rounds, earn) = (reader.Get_int_2(), reader.Get_int_2(), reader.Get_int_4());
            var length = reader.Get_Byte();
            var name = NameOf([.. records.Skip(reader.取得指標()).Take(length)]);
            reader.指標移動(length);
            var player = playerInfos[code] = new(name, level)
            {
                winTimes = wins,
                gameTimes = rounds,
                earn = earn,
            };
            player.updateWinRate();
            if (IsSelf(player))
                playerCode = code;
        }
    }

    /// <summary>How the round has ended for each. Whom the server doesn't name has gone.</summary>
    public void ReadOutcomes(byte[] records)
    {
        var absent = playerInfos.Keys.ToHashSet();
        foreach (var record in records.Chunk(OutcomeLength))
        {
            if (record is not [var code, var a, var b, var c, var d] || !absent.Remove(code))
                continue;
            var (player, outcome) = (playerInfos[code], byte轉數值(a, b, c, d));
            player.gameTimes += (outcome & 3) >= 2 ? 1 : 0;
            player.winTimes += (outcome & 3) == 3 ? 1 : 0;
            player.earn = outcome >> 2;
        }
        foreach (var code in absent)
            playerInfos.Remove(code);
    }

    private static string NameOf(byte[] name) => TextTool.safeGetUTF16String(name, 0, name.Length);
}
