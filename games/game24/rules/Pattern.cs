namespace Game24;

/// <summary>The positions at which each reel shows its part of a line.</summary>
public sealed record Pattern(int[] Reel0, int[] Reel1, int[] Reel2)
{
    private static readonly int[] anywhere = [.. Enumerable.Range(0, Strips.Length)];

    public static readonly Pattern BellBellBell = Of(Symbol.Bell, Symbol.Bell, Symbol.Bell);
    public static readonly Pattern ClownClownClown = Of(Symbol.Clown, Symbol.Clown, Symbol.Clown);
    public static readonly Pattern CowCowCow = Of(Symbol.Cow, Symbol.Cow, Symbol.Cow);
    public static readonly Pattern GrapeGrapeGrape = Of(Symbol.Grape, Symbol.Grape, Symbol.Grape);
    public static readonly Pattern SevenSevenSeven = Of(Symbol.Seven, Symbol.Seven, Symbol.Seven);
    public static readonly Pattern BarBarBar = Of(Symbol.Bar, Symbol.Bar, Symbol.Bar);
    public static readonly Pattern BarBarSeven = Of(Symbol.Bar, Symbol.Bar, Symbol.Seven);
    public static readonly Pattern BarCowCow = Of(Symbol.Bar, Symbol.Cow, Symbol.Cow);

    /// <summary>One cherry is enough.</summary>
    public static readonly Pattern CherryXX = new(Strips.PositionsOf(0, Symbol.Cherry), anywhere, anywhere);

    /// <summary>No line can begin with what the left reel shows there.</summary>
    public static readonly Pattern ZeroGroup = new([4, 5, 6, 7, 8, 9, 10, 16, 17, 18, 19], anywhere, anywhere);

    /// <summary>Away from the cherries.</summary>
    public static readonly Pattern CowPositionRestrict = CowCowCow with { Reel0 = [5, 10] };

    /// <inheritdoc cref="CowPositionRestrict"/>
    public static readonly Pattern GrapePositionRestrict = GrapeGrapeGrape with { Reel0 = [4, 9] };

    private static Pattern Of(Symbol left, Symbol center, Symbol right) =>
        new(Strips.PositionsOf(0, left), Strips.PositionsOf(1, center), Strips.PositionsOf(2, right));
}
