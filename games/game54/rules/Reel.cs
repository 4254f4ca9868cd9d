namespace Game54;

/// <summary>A tower after a spin: one to seven icons from the top. One of a single storey is a big wild.</summary>
/// <param name="Value">Of a big wild: it counts for so many ways and one more.</param>
public sealed record Reel(int[] Icons, int Value = 0)
{
    public const int Highest = 7;

    public const int Wild = 10;
    public const int Free = 11;
    public const int Bonus = 12;

    public int Height => Icons.Length;

    public bool IsBigWild => Height == 1;

    /// <summary>What it adds to the number of ways, which is the product of all towers.</summary>
    public int Ways => IsBigWild ? Value + 1 : Height;

    /// <summary>A tower on which equal icons stand together, as they always do.</summary>
    public static Reel Gather(IEnumerable<int> icons) =>
        new([.. icons.GroupBy(icon => icon).SelectMany(group => group)]);

    public static Reel BigWild(int value) => new([Wild], value);
}
