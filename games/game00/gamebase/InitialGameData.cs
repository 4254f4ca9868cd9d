namespace GameBase;

/// <summary>What a view needs to build its board.</summary>
public sealed record InitialGameData(
    int g_iWidth,
    int g_iHeight,
    int g_iSlotIconTypeCount,
    IReadOnlyList<int[]> g_listLines
);
