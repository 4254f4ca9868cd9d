using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>Gives the win lines of a board their way and each a colour of its own, so that crossing ones can be told apart.</summary>
public static class WinLines
{
    private static readonly Color[] Colors =
    [
        Color.FromHex("#ff3d7f"),
        Color.FromHex("#ffb400"),
        Color.FromHex("#2fc4ff"),
        Color.FromHex("#5ee03a"),
        Color.FromHex("#b860ff"),
        Color.FromHex("#ff7a2e"),
        Color.FromHex("#19d8b4"),
    ];

    public static void Lay(DrawLine lines, BoardShape shape, IReadOnlyList<int[]> cells)
    {
        lines.initLines(shape.Cells, [.. cells], shape.CellWidth / 2 + 4);
        for (var i = 0; i < lines.m_listShowLine.Count; i++)
            lines.m_listShowLine[i].setImageColor(Colors[i % Colors.Length]);
        lines.stopLine();
    }
}
