using Games.Kit;
using static Game66.GameBasicData;

namespace Game66;

/// <summary>One board and its winning ways: equal kinds on neighbouring reels from the first one on. Wilds stand in.</summary>
public sealed class SlotRoundData
{
    private static readonly int[][] Reels = Form.Reels;

    private readonly List<LineData> ways = [];

    public SlotRoundData(int[] icons)
    {
        Icons = icons;
        foreach (var head in Reels[0])
            FindWays(head);
        Ways = [.. ways];
    }

    public int[] Icons { get; }

    /// <summary>Each cell chain by itself, with its pay in ten-thousandths of the total bet.</summary>
    public LineData[] Ways { get; }

    public bool[] BonusIcons => BonusIconsOf(Icons);

    /// <summary>Each way is rounded down by itself.</summary>
    public long WinOf(int totalBet) => Ways.Sum(way => (long)way.g_fLineScore * totalBet / 10_000);

    private void FindWays(int head)
    {
        var kind = KindOf(Icons[head]);
        if (kind >= Paying)
            return;
        List<int[]> candidates =
        [
            [head],
        ];
        foreach (var reel in Reels.Skip(1))
        {
            int[] matching =
            [
                .. reel.Where(cell => KindOf(Icons[cell]) is var other && (other == kind || other == Wild)),
            ];
            if (matching.Length == 0)
                break;
            candidates.Add(matching);
        }
        if (PayOf(kind, candidates.Count) is > 0 and var pay)
            AddWays(kind, pay, candidates, []);
    }

    private void AddWays(int kind, int pay, List<int[]> candidates, int[] cells)
    {
        if (cells.Length == candidates.Count)
        {
            var boosts = cells.Count(cell => IsBoosted(Icons[cell]));
            ways.Add(new(ways.Count, kind, pay * (100 + 20 * boosts), cells));
            return;
        }
        foreach (var cell in candidates[cells.Length])
            AddWays(kind, pay, candidates, [.. cells, cell]);
    }
}
