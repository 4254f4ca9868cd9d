using System.Globalization;

namespace Rank;

/// <summary>A row of a board. One without a name fills an empty place of the podium.</summary>
public sealed class RankPlayerData : Public.PlayerData
{
    /// <summary>From 1 on; 0 for none.</summary>
    public int Rank { get; set; }

    public RankChangeType RankChange { get; set; }

    public long lScore { get; init; }

    /// <summary>As it is shown; empty in an empty row.</summary>
    public string Score { get; set; } = "";

    public RewardData? rewardData { get; set; }

    public bool IsNull => Rank == 0 && DisplayName == "" && Score == "";

    /// <summary>None when fields are missing; a number that is none counts as 0.</summary>
    public static RankPlayerData? Parse(string record) =>
        record.Split(',') is [var score, var name, var socialId, var queryName, var country, var image, ..]
            ? new()
            {
                lScore = long.TryParse(score, CultureInfo.InvariantCulture, out var points) ? points : 0,
                DisplayName = name,
                FacebookID = socialId,
                QueryName = queryName,
                CountryIndex = byte.TryParse(country, out var flag) ? flag : (byte)0,
                ImageIndex = byte.TryParse(image, out var picture) ? picture : (byte)0,
            }
            : null;

    public string ToRecord() =>
        $"{lScore},{Field(DisplayName)},{Field(FacebookID)},{Field(QueryName)},{CountryIndex},{ImageIndex};";

    public override string ToString() => $"{Rank}_{DisplayName}_{FacebookID}_{Score}_{lScore}";

    /// <summary>A separator within a name would break its row, or forge another.</summary>
    private static string Field(string text) => text.Replace(',', '，').Replace(';', '；').Replace(':', '：');
}
