namespace Game23;

/// <summary>Reels that stop together.</summary>
/// <param name="Slot">Their turn. Some turns pass without a stop.</param>
public sealed record StopGroup(int[] Reels, int Slot, string Sound);

/// <summary>Plans which reels stop together: those that a giant spans, so that it is never torn.</summary>
public static class BarStopMgr
{
    private const int ROLL_NUM = 5;

    /// <summary>All reels wait so long if they stop together of themselves.</summary>
    private const int SlotOfAll = 2;

    /// <param name="isMega">Which reels show a part of a giant, or have one beside the window.</param>
    /// <param name="isHurried">The player wants them all to stop.</param>
    public static List<StopGroup> Plan(Piece[][] board, bool[] isMega, bool isFree, bool isHurried)
    {
        var groups = Group(isMega, isFree, isHurried);
        var plan = new List<StopGroup>();
        foreach (var reels in groups)
        {
            var slot =
                plan.Count == 0 ? (groups.Count > 1 || isHurried ? 0 : SlotOfAll)
                : plan.Count == 1 ? plan[0].Reels.Length - 1 + reels.Length
                : plan[^1].Slot + reels.Length;
            plan.Add(new(reels, slot, SoundOf(reels.SelectMany(reel => board[reel]))));
        }
        return plan;
    }

    private static List<int[]> Group(bool[] isMega, bool isFree, bool isHurried)
    {
        if (isHurried)
            return
            [
                [0, 1, 2, 3, 4],
            ];
        if (isFree)
            return
            [
                [0],
                [1, 2, 3, 4],
            ];
        var groups = new List<int[]>();
        for (var reel = 0; reel < ROLL_NUM; reel++)
            if (reel > 0 && isMega[reel] && isMega[reel - 1])
                groups[^1] = [.. groups[^1], reel];
            else
                groups.Add([reel]);
        return groups;
    }

    private static string SoundOf(IEnumerable<Piece> shown)
    {
        var icons = shown.Select(piece => piece.Icon).ToHashSet();
        return icons.Contains(Icons.Free) ? "land_free"
            : icons.Contains(Icons.Bonus) ? "land_bonus"
            : "reel_stop";
    }
}
