using Engine;
using Public;

namespace Games.Kit;

/// <summary>Buttons that let a board's icons celebrate without a win, in a scene that runs by itself.</summary>
public static class AnimationTester
{
    private static readonly int[] InOrder = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 0];
    private static readonly int[] Mixed = [4, 5, 1, 2, 8, 12, 9, 10, 13, 11, 3, 6, 7, 0, 0];

    /// <param name="icons">So many the game has.</param>
    /// <param name="animate">The game's own way to start the animations of some cells.</param>
    public static void AddIfOffline(Node node, Board board, int icons, Action<bool[]> animate)
    {
        if (GameControlPanel.OfflineMode)
            GuiColumn.On(node, "GameAni", Draw, width: 160);

        void Draw(GuiColumn column)
        {
            if (!board.IsAtRest)
                return;
            column.Button("testStart", () => Show(InOrder, firstCell: InOrder.Length - 1));
            column.Button("testStart2", () => Show(Mixed, firstCell: 0));
        }

        void Show(int[] cells, int firstCell)
        {
            board.Clear();
            board.Show(Array.ConvertAll(cells, icon => icon % icons));
            animate([.. cells.Select((_, cell) => cell >= firstCell)]);
        }
    }
}
