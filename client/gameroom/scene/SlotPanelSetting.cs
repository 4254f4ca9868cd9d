using Engine;

namespace Public;

/// <summary>What a game tells the builder of its panel.</summary>
public sealed record SlotPanelSetting
{
    /// <summary>Holds the game's bet ladder.</summary>
    public GameStreet? GameStreet { get; init; } = Utility.ZibUtility.GameStreet;

    /// <summary>The pages of the help, each hung around the node that it gets; see <see cref="HelpScene"/> for their size.</summary>
    public IReadOnlyList<Action<Node>> HelpPages { get; init; } = [];

    /// <summary>Where a swipe or a tap spins too: the reels, in canvas units.</summary>
    public Rect? SwipeArea { get; init; }

    /// <summary>Where the sign of the free spins stands: above the board, from the middle of the canvas.</summary>
    public float SignHeight { get; init; } = 250;

    public ASuperWinControl? SuperWin { get; init; }

    /// <summary>The counts for auto play.</summary>
    public IReadOnlyList<int> AutoPlayCounts { get; init; } = [10, 25, 50, 100, 500];

    /// <summary>Finds the panel's sounds by name; those of the bundle "ui" by default.</summary>
    public Func<string, Sound?> FindSound { get; init; } = name => AssetMgr.Instance.Bundles.FindSound("ui", name);
}
