namespace Games.Kit;

/// <summary>What a game says of its board.</summary>
/// <param name="IconTypes">Icons from 0 up to this one may fly as bits out of a winner.</param>
/// <param name="RankOf">How much an icon celebrates.</param>
public sealed record BoardSetting(int IconTypes, Func<int, SymbolRank> RankOf)
{
    /// <summary>Of a further board that differs from the scene's.</summary>
    public BoardShape? Shape { get; init; }

    /// <summary>The cells of each line from the left. None in a game without lines.</summary>
    public IReadOnlyList<int[]> Lines { get; init; } = [];

    /// <summary>A frame goes round each winner.</summary>
    public bool HasFrames { get; init; } = true;

    /// <summary>
    /// Lets the board be heard, with the theme's common sounds: the reels while they run, each as it lands, the wait for a
    /// near win, and the lines of a win that is shown again. Without it the game plays sounds of its own.
    /// </summary>
    public SoundHolder? Sounds { get; init; }

    /// <summary>Of the frame round a reel that is held back for a near win.</summary>
    public string HaloColor { get; init; } = "#ffd040";

    /// <summary>How much the cells that do not win are darkened.</summary>
    public float Darkness { get; init; } = 0.5f;
}
