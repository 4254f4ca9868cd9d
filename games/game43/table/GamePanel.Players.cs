/*
 * Keeps playerInfos in step with the server's packets and redraws the lists after a change.
 * ReadPlayers replaces the whole table, recvPlayerIn and recvPlayerOut change one seat, and
 * ReadOutcomes updates the scores and drops those who are not named. The player himself is
 * recognised by name, not by code.
 */
using Lobby;
using Public;
using static Communication.封包解析;

namespace Game43;

/// <summary>Who sits at the table.</summary>
public sealed partial class GamePanel
{
    /// <summary>
    /// Code 1, level 3, wins 2, rounds 2, earnings 4 and name length 1 make 13 bytes; the name
    /// follows.
    /// </summary>
    private const int PlayerRecordHead = 13;
    private const int OutcomeLength = 5;

    /// <summary>By their codes, the player himself among them.</summary>
    public OrderedDictionary<int, PlayerContent> playerInfos { get; } = [];

    private PlayerContent? Self => playerInfos.Values.FirstOrDefault(IsSelf);

    public void recvPlayerIn(byte[] packet)
    {
        if (packet is not [_, var code, var a, var b, var c, .. var name])
            return;
        var player = new PlayerContent(NameOf(name), byte轉數值(a, b, c));
        player.updateWinRate();
        // A code that is already seated keeps its entry.
        playerInfos.TryAdd(code, player);
        updatePlayerInfos();
    }

    public void recvPlayerOut(byte[] packet)
    {
        if (packet is [_, var code, ..] && playerInfos.Remove(code))
            updatePlayerInfos();
    }

    private static bool IsSelf(PlayerContent player) => player.cName == BasicInfo.playerName;

    private static string NameOf(byte[] name) => TextTool.safeGetUTF16String(name, 0, name.Length);

    private void ReadPlayers(byte[] records)
    {
        playerInfos.Clear();
        var reader = new Communication.封包解析(records);
        // A rest too short for a record's head is ignored.
        while (records.Length - reader.取得指標() >= PlayerRecordHead)
        {
            var (code, level) = (reader.Get_Byte(), reader.Get_int_3());
            var (wins, rounds, earn) = (reader.Get_int_2(), reader.Get_int_2(), reader.Get_int_4());
            var length = reader.Get_Byte();
            var name = NameOf([.. records.Skip(reader.取得指標()).Take(length)]);
            // Skip and Take only copy the name, so the reader has to be moved past it.
            reader.指標移動(length);
            var player = playerInfos[code] = new(name, level)
            {
                winTimes = wins,
                gameTimes = rounds,
                earn = earn,
            };
            player.updateWinRate();
            if (IsSelf(player))
                center.playerCode = code;
        }
        // Called here as well because updatePlayerInfos leaves the ranks alone from Step.Result
        // on.
        lists.ShowRanks(playerInfos.Values);
        updatePlayerInfos();
    }

    /// <summary>How the round has ended for each. Whom the server doesn't name has gone.</summary>
    private void ReadOutcomes(byte[] records)
    {
        var absent = playerInfos.Keys.ToHashSet();
        foreach (var record in records.Chunk(OutcomeLength))
        {
            // Remove fails for an unknown or repeated code, so a player is counted once at most.
            if (record is not [var code, var a, var b, var c, var d] || !absent.Remove(code))
                continue;
            var (player, outcome) = (playerInfos[code], byte轉數值(a, b, c, d));
            // The low two bits tell the round: 2 is played, 3 is played and won, less counts as
            // neither. The rest is the earnings, so 403 means a win and 100.
            player.gameTimes += (outcome & 3) >= 2 ? 1 : 0;
            player.winTimes += (outcome & 3) == 3 ? 1 : 0;
            player.earn = outcome >> 2;
        }
        foreach (var code in absent)
            playerInfos.Remove(code);
        updatePlayerInfos();
    }

    private void updatePlayerInfos()
    {
        PlayerCount.Text = $"{playerInfos.Count} 人";
        lists.ShowPlayers(playerInfos.Values, Self);
        if (stepFlag < Step.Result)
            lists.ShowRanks(playerInfos.Values);
    }
}
