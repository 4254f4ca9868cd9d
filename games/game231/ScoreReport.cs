namespace Game231;

/// <summary>What the log is told when the client counts another win than the server.</summary>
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
            lines.AddRange(round.g_iArrIcons.Chunk(GameData.Shape.Columns).Select(row => string.Join(',', row) + ","));
            lines.Add($"LineCount_{round.g_listLineData.Length}");
            foreach (var line in round.g_listLineData)
            {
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
}
