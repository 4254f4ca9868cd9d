namespace Game03;

/// <summary>
/// The lines of three bells and of two cherries that a player has had since the last bounty. Each may bring the bounty;
/// the one that fills the meter does.
/// </summary>
public sealed record BountyMeters(int Bells, int Cherries)
{
    public const int BellsNeeded = 8;
    public const int CherriesNeeded = 60;

    /// <summary>One line in so many brings the bounty before the meter is full.</summary>
    private const int BellOdds = 3;
    private const int CherryOdds = 20;

    /// <summary>What a board brings whatever the meters say.</summary>
    public static Bounty? Draw(Random random, MissionObj board) =>
        board.HasBigX ? Bounty.Logo
        : board.m_bGetThreeBell && random.Next(BellOdds) == 0 ? Bounty.Bell
        : board.m_bGetTwoLitchi && random.Next(CherryOdds) == 0 ? Bounty.Cherry
        : null;

    public BountyMeters Count(MissionObj board) =>
        new(Bells + (board.m_bGetThreeBell ? 1 : 0), Cherries + (board.m_bGetTwoLitchi ? 1 : 0));

    public Bounty? FindFull() =>
        Bells >= BellsNeeded ? Bounty.Bell
        : Cherries >= CherriesNeeded ? Bounty.Cherry
        : null;

    public BountyMeters Empty(Bounty won) =>
        won switch
        {
            Bounty.Bell => this with { Bells = 0 },
            Bounty.Cherry => this with { Cherries = 0 },
            _ => this,
        };
}
