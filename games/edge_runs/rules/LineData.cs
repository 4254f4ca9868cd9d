using static EdgeRuns.EdgeBoard;

namespace EdgeRuns;

/// <summary>An icon on three or more reels in a row, from the left or the right edge.</summary>
/// <param name="LineCount">How many reels it covers.</param>
/// <param name="m_Data">Its cells, reel by reel from its edge.</param>
/// <param name="Times">What it pays, in hundredths of the total bet.</param>
public sealed record LineData(int m_Icon, int LineCount, int[] m_Data, long Times)
{
    private static readonly int[][] Reels = Form.Reels;

    /// <summary>The run of one icon, if it has one. A run over all five reels counts from both edges.</summary>
    /// <param name="ratios">The numbers beside <see cref="Edges"/>.</param>
    public static LineData? Find(int icon, int[] icons, int[] ratios)
    {
        var reels = Reels.Select(reel => Array.FindAll(reel, cell => icons[cell] == icon)).ToArray();
        int[][] run = [.. reels.TakeWhile(reel => reel.Length > 0)];
        if (run.Length < 3)
            run = [.. reels.Reverse().TakeWhile(reel => reel.Length > 0)];
        if (run.Length < 3)
            return null;
        var ways = WaysFrom(run);
        if (run.Length == reels.Length)
            ways += WaysFrom([.. run.Reverse()]);
        return new(icon, run.Length, [.. run.SelectMany(reel => reel)], PayOf(icon, run.Length) * ways);

        // each edge cell counts as often as the number beside it says
        long WaysFrom(int[][] fromEdge) =>
            fromEdge[1..]
                .Aggregate(
                    fromEdge[0].Sum(cell => (long)ratios[Array.IndexOf(Edges, cell)]),
                    (ways, reel) => ways * reel.Length
                );
    }
}
