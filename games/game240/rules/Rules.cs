using Games.StayingWilds;

namespace Game240;

/// <summary>The icons that do more than pay, and what a board wins.</summary>
public static class Rules
{
    public const int Wild = 10;
    public const int GoldenButterfly = 11;
    public const int Caterpillar = 12;
    public const int GildedCaterpillar = 13;

    public static GameData CreateData() => new(240, [Caterpillar, GildedCaterpillar], [Wild, GoldenButterfly]);
}
