using Games.Kit;

namespace GameBase;

/// <summary>A board, counted column by column, and what it wins.</summary>
/// <param name="g_bArrAnimatingStatus">The cells of winning lines.</param>
/// <param name="g_bArrJPLocations">The cells with the jackpot icon.</param>
public sealed record RoundData(
    int[] g_iArrIcons,
    bool[] g_bArrAnimatingStatus,
    bool[] g_bArrJPLocations,
    IReadOnlyList<LineData> g_listLineData,
    long g_iScore
);
