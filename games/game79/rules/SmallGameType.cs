namespace Game79;

/// <summary>The kinds of small games by their numbers in the table of cards and in a result.</summary>
public enum SmallGameType : byte
{
    ThreeAmounts = 1,
    MatchTarget,
    MatchTargetTimes,
    SmallerFirst,
    ThreeAlike,
    MatchPicture,
    PlainPrize,
}
