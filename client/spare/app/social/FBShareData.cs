/// <summary>The reward for a post at some levels: "10-20,500", or "30,800" for level 30 and above.</summary>
public sealed class FBShareData
{
    public FBShareData(string text)
    {
        if (text.Length < 2 || text.Split(',') is not [var levels, var score, ..])
            return;
        var ends = levels.Split('-');
        (MinLevel, MaxLevel, Score) = (
            Number(ends[0]),
            ends.Length > 1 ? Number(ends[1]) : int.MaxValue,
            Number(score)
        );
    }

    public int MinLevel { get; }

    public int MaxLevel { get; }

    public int Score { get; }

    private static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}
