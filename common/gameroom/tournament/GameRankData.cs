/*
 * Reads the players of a ranking: a count byte, then that many entries in the layout that
 * TournamentMessages.RankList writes.
 */
using Communication;
using Public;

namespace Game251;

/// <summary>A player of the tournament's game.</summary>
public sealed class GameRankData : PlayerData
{
    public byte rank { get; init; }

    public long score { get; init; }

    public static List<GameRankData> Read(封包解析 data)
    {
        var players = new List<GameRankData>();
        // The initializer reads in the order of its lines, so they must stay in the order of the
        // packet.
        for (var left = data.Get_Byte(); left > 0; left--)
            players.Add(
                new()
                {
                    rank = data.Get_Byte(),
                    score = data.Get_Long(6),
                    QueryName = data.Get_String_含長度(),
                    FacebookID = data.Get_String_含長度(),
                    ImageIndex = data.Get_Byte(),
                    DisplayName = data.Get_String_含長度(),
                }
            );
        return players;
    }
}
