using System.Globalization;
using Games.Kit;

namespace House;

/// <summary>A row of the table of achievements.</summary>
/// <param name="Needs">The one that has to be reached first; -1 for none.</param>
/// <param name="Counts">What has to happen <paramref name="Target"/> times.</param>
internal sealed record Achievement(int Game, int Id, int Target, int Needs, long Coins, string Counts)
{
    /// <summary>Everybody has it; the tutorial pays for it.</summary>
    public const int Welcome = 1001;

    public const string FreeCoins = "free coins";

    public static IReadOnlyList<Achievement> All { get; } =
    [
        .. Baker
            .GameRows.Expand(Tables.Lines("achievements.txt"), Croupier.Numbers)
            .Skip(1)
            .Select(line => line.Split('\t'))
            .Select(row => new Achievement(
                Number(row[0]),
                Number(row[1]),
                Number(row[7]),
                Number(row[8]),
                Number(row[9]),
                row[10]
            ))
            .Where(achievement => achievement.Id != Welcome),
    ];

    public bool IsFedBy(SettledRound round) =>
        round.Game == Game
        && Counts.Split(' ') switch
        {
            ["rounds"] => true,
            ["wins"] => round.IsWon,
            [var times, "bets"] => round.Win >= Number(times) * round.Bet,
            _ => round.Feats.Contains(Counts),
        };

    private static int Number(string text) =>
        int.Parse(text, NumberStyles.Integer | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
}
