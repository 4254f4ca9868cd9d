namespace Game29;

/// <summary>A board, and what either side wins on it.</summary>
public sealed class MissionList
{
    private const int BonusIcons = 3;
    private const int GreatMultiple = 9;

    private readonly SingleLine[] read;

    /// <param name="board">Column by column from the top left.</param>
    public MissionList(int[] board, Stakes stakes)
    {
        Board = board;
        read =
        [
            .. from side in (Side[])[Side.Dark, Side.Light]
            where stakes.Of(side) > 0
            from line in Enumerable.Range(0, SingleLine.Lines.Count)
            select SingleLine.Read(board, side, line),
        ];
        Lines = Array.FindAll(read, line => line.Wins);
        Score = Lines.Sum(line => line.PayOn(board, stakes.Of(line.Side)));
        WinType = FindWinType(Array.FindAll(Lines, line => line.PayOn(board, stakes.Of(line.Side)) > 0));
    }

    public int[] Board { get; }

    /// <summary>The demon's lines first.</summary>
    public SingleLine[] Lines { get; }

    public long Score { get; }

    public WinType WinType { get; }

    /// <summary>The middle reel keeps the player waiting.</summary>
    public NearWin? NearWin => NearWin.Find(Board, read);

    public bool HasBonus => Board.Count(icon => icon == Icons.Bonus) >= BonusIcons;

    private WinType FindWinType(SingleLine[] paid) =>
        paid.Any(line => line.MultipleOn(Board) > GreatMultiple)
            ? WinType.Great
            : (WinType)paid.Select(line => (int)line.Side).Distinct().Sum();
}

/// <summary>Who has won.</summary>
public enum WinType
{
    None,
    Light,
    Dark,
    Both,

    /// <summary>The wilds of a line have multiplied it by 10 or more.</summary>
    Great,
}
