namespace Game240;

/// <summary>The machine's build, as its view needs to know it.</summary>
public sealed record InitialGameData(
    int g_iWidth,
    int g_iHeight,
    int g_iSlotIconTypeCount,
    int g_iFreeGameIconNormal,
    int g_iFreeGameIconSp,
    int g_iWildIconSp
);
