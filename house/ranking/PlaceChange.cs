using Rank;

namespace House;

/// <summary>How a player's place on a board has changed since he last heard of it.</summary>
/// <param name="Passed">How many he has left behind.</param>
/// <param name="PassedBy">If he has fallen: of those who have passed him, the one next to him.</param>
internal sealed record PlaceChange(int Rank, int Passed, RankPlayerData? PassedBy)
{
    /// <summary>None when he is on the same place, or on none.</summary>
    public static PlaceChange? Between(List<RankPlayerData> before, List<RankPlayerData> now, string player)
    {
        var (from, to) = (before.FindIndex(IsHe), now.FindIndex(IsHe));
        if (to < 0)
            return null;
        // until he was on the board, everybody was ahead of him
        var wereAhead = from < 0 ? now.FindAll(row => !IsHe(row)) : before[..from];
        var areAhead = now[..to];
        if (areAhead.Count == wereAhead.Count)
            return null;
        var passed = wereAhead.ExceptBy(areAhead.Select(NameOf), NameOf).Count();
        var passers = areAhead.ExceptBy(wereAhead.Select(NameOf), NameOf);
        return new(to + 1, passed, areAhead.Count > wereAhead.Count ? passers.Last() : null);

        bool IsHe(RankPlayerData row) => row.QueryName == player;
        static string NameOf(RankPlayerData row) => row.QueryName;
    }
}
