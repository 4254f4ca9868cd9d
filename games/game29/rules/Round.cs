using Games.Kit;

namespace Game29;

/// <summary>All that a bet brings.</summary>
/// <param name="Money">The player's, after it.</param>
/// <param name="Awards">Of the turntable, in the order in which it stops on them.</param>
public sealed record Round(long Money, Stakes Stakes, MissionList Main, Award[] Awards)
    : RoundResult(Main.Score + Awards.Sum(award => award.WinOf(Stakes)));
