using Games.Kit;
using static TwinWindows.TwinBoard;

namespace TwinWindows;

/// <summary>Deals both windows from a game's tables.</summary>
/// <param name="kind">How the names of the two tables begin.</param>
public sealed class TwinStrips(int game, string kind, int wild)
{
    private readonly ReelStrips left = ReelStrips.Load(game, $"{kind}left.txt");
    private readonly ReelStrips right = ReelStrips.Load(game, $"{kind}right.txt");

    public bool IsAllWild(int[] icons, int reel) =>
        !icons.AsSpan(Cell(false, reel, 0), LeftRows).ContainsAnyExcept(wild);

    /// <summary>A left reel full of wilds fills the right one too: the client shows that, but counts what it is sent.</summary>
    public int[] Deal(Random random)
    {
        int[] icons = [.. left.DealColumns(random, LeftRows), .. right.DealColumns(random, RightRows)];
        for (var reel = 0; reel < Reels; reel++)
            if (IsAllWild(icons, reel))
                Array.Fill(icons, wild, Cell(true, reel, 0), RightRows);
        return icons;
    }
}
