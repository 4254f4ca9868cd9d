namespace Games.CoinBonus;

/// <summary>The machine's build, as its view needs to know it.</summary>
public sealed record InitialGameData(
    int g_iWidth,
    int g_iHeight,
    int g_iSlotIconTypeCount,
    int g_iCoinIconType,
    int g_iWildIconType,
    int g_iJPIconType,
    int g_iBetUnit,
    IReadOnlyList<int[]> g_listLines
);
