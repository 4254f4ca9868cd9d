namespace Game33;

/// <summary>One win of a board.</summary>
/// <param name="tWinIcon">The icon that wins: of a way, the chest, or a mermaid who opens her runs.</param>
/// <param name="tScore">0 for a mermaid.</param>
/// <param name="Cells">Those of the icon itself.</param>
/// <param name="Wilds">The cells of wilds that stand in for it.</param>
public sealed record LineDisplay(int tWinIcon, long tScore, int[] Cells, int[] Wilds)
{
    public bool IsChest => tWinIcon == Court.Chest;

    public bool IsTrigger => tWinIcon > Court.Chest;

    public int[] AllCells => [.. Cells, .. Wilds];
}
