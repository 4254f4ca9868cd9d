/*
 * Turns counted rounds into text in two forms. Write makes one block for a whole spin, with the
 * server's score beside the sum of the rounds, then the board and winning lines of each round.
 * DocumentData describes a single round as separate entries; it numbers lines from 1 and gives
 * their pay in line bets, while Write keeps the index from 0 and multiplies by the bet of a line.
 */
using Games.Kit;

namespace Game231;

/// <summary>Rounds as text for the log, to find out why the client counts another win than the server.</summary>
public static class ScoreReport
{
    private static readonly string Rule = new('/', 31);

    public static string Write(long server, RoundData[] rounds, int betRatio)
    {
        List<string> lines =
        [
            $"ServerScore_{server}_ClienScore{rounds.Sum(round => round.g_lScore)}",
            $"RoundCount_{rounds.Length}",
        ];
        foreach (var (index, round) in rounds.Index())
        {
            lines.AddRange("", $"Round_{index}", $"RoundScore_{round.g_lScore}");
            lines.AddRange($"GetFreeGameCount_{round.g_iFreeGameCount}", "盤面");
            // The board is stored row by row, so chunks of five icons print it as it looks on the
            // reels.
            lines.AddRange(round.g_iArrIcons.Chunk(GameData.Shape.Columns).Select(row => string.Join(',', row) + ","));
            lines.Add($"LineCount_{round.g_listLineData.Length}");
            foreach (var line in round.g_listLineData)
            {
                // The pay is cut to a whole number before the multiplication, as GameData does
                // when it sums. Scatter pay and boosters are not in it: with two boosters and no
                // scatter win, these scores add up to a third of RoundScore.
                lines.AddRange(
                    Rule,
                    $"LineIndex_{line.g_iLineIndex}",
                    $"LineScore_{(long)line.g_fLineScore * betRatio}"
                );
                lines.AddRange($"LinePos_{string.Join(',', line.g_iListLinePosition)}", Rule);
            }
        }
        return string.Concat(lines.Select(line => line + "\r\n"));
    }

    /// <summary>One round in words, an entry of the log for each item.</summary>
    public static IEnumerable<string> DocumentData(RoundData round) =>
        [
            "盤面: " + string.Concat(round.g_iArrIcons.Select(icon => $"{icon}, ")),
            .. round.g_listLineData.SelectMany<LineData, string>(line =>
                [$"線: {line.g_iLineIndex + 1}", $"圖案: {line.g_iRepeatIcon}", $"單線得分: {line.g_fLineScore}"]
            ),
            "預報框: ",
            .. Enumerable.Range(0, 3).Select(reel => $"{reel < round.Forecast}"),
            $"Free Game次數: {round.g_iFreeGameCount}",
            $"總分: {round.g_lScore}",
        ];
}
