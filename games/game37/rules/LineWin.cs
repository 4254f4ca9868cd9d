namespace Game37;

/// <summary>Gems of one colour, and wilds, on a line.</summary>
/// <param name="Rings">Whose gems take part, from the innermost.</param>
public sealed record LineWin(int Line, int Gem, int[] Rings, long Pay);
