using Games.Kit;

namespace Game23;

/// <summary>The symbols of the board, whose cells are numbered column by column.</summary>
public static class Icons
{
    public const int Q = 0;
    public const int Wild = 6;

    /// <summary>Each cell of it is a free game.</summary>
    public const int Free = 7;

    public const int Bonus = 8;

    /// <summary>So many cells of it open the wheel.</summary>
    public const int BonusNeeded = 4;

    public static readonly BoardForm Form = BoardForm.Even(5, 4);
}
