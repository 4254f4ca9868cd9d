namespace Game29;

/// <summary>What the player has set on either side.</summary>
public readonly record struct Stakes(int Dark, int Light)
{
    /// <summary>Less than this counts as no bet.</summary>
    private const int Least = 100;

    public int Total => Dark + Light;

    /// <summary>Both sides alike.</summary>
    public static Stakes Halve(int total) => new(total - total / 2, total / 2);

    public int Of(Side side) => side == Side.Dark ? Dark : Light;

    public bool IsBet(Side side) => Of(side) >= Least;

    /// <summary>The bet of a free game, which belongs to one side.</summary>
    public Stakes Only(Side side) => side == Side.Dark ? new(Dark, 0) : new(0, Light);
}
