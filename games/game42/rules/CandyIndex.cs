using Games.Kit;

namespace Game42;

/// <summary>The sweets, and the board on which they lie.</summary>
public static class CandyIndex
{
    public const int MELON = 0;
    public const int CHOCO = 5;
    public const int WILD = 6;
    public const int BONUS = 7;

    /// <summary>So many of them on the last board of a spin open the cauldron.</summary>
    public const int BonusNeeded = 4;

    public static readonly BoardForm Form = BoardForm.Even(5, 5);

    /// <summary>Sweets fall down their columns. New ones are taken column by column, each from the top.</summary>
    public static readonly Cascade Falls = new(
        lanes: [.. Form.Reels.Select(cells => cells.Reverse().ToArray())],
        order: [.. Enumerable.Range(0, Form.Count)]
    );
}
