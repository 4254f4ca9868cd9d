namespace Game03;

/// <summary>What stands in a cell: 2 to 4 are fruits beside the cherries, 6 to 8 the BARs, 9 and 10 the sevens.</summary>
public static class Icon
{
    public const int Blank = 0;
    public const int Cherry = 1;
    public const int Bell = 5;
    public const int FirstBar = 6;
    public const int FirstSeven = 9;
    public const int Flag = 11;

    public static bool IsFruit(int icon) => icon is >= Cherry and < Bell;

    public static bool IsBar(int icon) => icon is >= FirstBar and < FirstSeven;

    public static bool IsSeven(int icon) => icon is >= FirstSeven and < Flag;

    /// <summary>An icon goes on with a line that has begun with another.</summary>
    public static bool Matches(int first, int next) =>
        IsBar(first) ? IsBar(next)
        : IsSeven(first) ? IsSeven(next)
        : next == first;
}
