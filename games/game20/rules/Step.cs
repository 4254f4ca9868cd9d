namespace Game20;

/// <summary>One step of a round, as the client shows it.</summary>
/// <param name="Win">Its row in the strip of wins.</param>
public abstract record Step(Win Win);

/// <summary>Equal dishes on a line.</summary>
/// <param name="Line">Counted from 0.</param>
public sealed record LineWin(int Line, Win Win) : Step(Win);

/// <summary>Three to five stars anywhere.</summary>
public sealed record StarWin(int[] Cells, Win Win) : Step(Win);

/// <summary>Plates are taken away, and others come.</summary>
/// <param name="Round">How often this has happened in the round, with this time.</param>
/// <param name="Cells">The new plates; <see cref="Kept"/> where none comes.</param>
public sealed record Change(int Round, byte[] Cells, Win Win) : Step(Win)
{
    public const byte Kept = 255;

    /// <summary>The board after it.</summary>
    public byte[] Apply(byte[] board) => [.. board.Zip(Cells, (old, cell) => cell == Kept ? old : cell)];
}

/// <summary>A row in the strip of wins.</summary>
/// <param name="Type">The dish, 0 for stars, or <see cref="Plates"/>.</param>
/// <param name="Quantity">So many pictures of it.</param>
/// <param name="Pay">In single bets.</param>
/// <param name="Rate">What it has been multiplied by.</param>
public sealed record Win(int Type, int Quantity, int Pay, int Rate)
{
    /// <summary>A line of plates in one colour.</summary>
    public const int Plates = 9;
}
