/*
 * Makes boards of fifteen icons, one byte each, row by row, so that cell % Columns is the reel. A
 * spin is either one plain board or a board with scatters followed by the boards of all its free
 * games. The fields inFreeGame and monsterCount carry over from board to board and decide which
 * icons may fall, how the monsters look and how many games are added.
 */
using Engine;
using Game.Tool;

namespace Game231;

/// <summary>Random boards for the scene when it runs by itself, close enough to the rules to show every stage.</summary>
public sealed class FakeData : IFakeData
{
    private const int Columns = 5;
    private const int Rows = 3;

    private bool inFreeGame;
    private int monsterCount;

    /// <summary>The machine is found in unfinished free games.</summary>
    public bool initialFreeGameBoard { get; set; }

    /// <summary>Every spin brings free games.</summary>
    public bool generateFreeGameBoard { get; set; }

    public byte[] GetInitBoardAfterBoardData() => initialFreeGameBoard ? GenerateFreeGameBoards() : [];

    public byte[] GetSpecialBoardData()
    {
        (monsterCount, inFreeGame) = (0, false);
        return generateFreeGameBoard ? GenerateFreeGameBoards() : GenerateOneBoardWithoutFreeGame();
    }

    /// <summary>Draws each cell until it is allowed there, and no fourth booster.</summary>
    private static int[] Draw(Func<int, int, bool> isAllowed)
    {
        var board = new int[Columns * Rows];
        for (var cell = 0; cell < board.Length; cell++)
            do board[cell] = Maths.RandomInt(0, Icon.TypeCount);
            // The count includes the cell just drawn, so a booster above the limit is drawn again.
            // The rule passed in must leave each column some icon other than the booster, or this
            // would not end.
            while (
                !isAllowed(board[cell], cell % Columns)
                || board.AsSpan().Count(Icon.BOOSTER_INDEX) > GameData.MostBoosters
            );
        return board;
    }

    private static byte[] InTemper(int[] board, int pumpkins) =>
        Array.ConvertAll(board, icon => (byte)Icon.GetNeedIcon(icon, GameData.AngryMonsters(pumpkins)));

    private static byte[] GenerateOneBoardWithFreeGame()
    {
        var board = Draw((icon, _) => icon < Icon.COLLECTABLE_INDEX);
        // One scatter on each of the three middle reels, in a row of its own: row 2 on reel 3 is
        // cell 2 * 5 + 3 = 13.
        for (var reel = 1; reel <= 3; reel++)
            board[Maths.RandomInt(0, Rows) * Columns + reel] = Icon.SCATTER_INDEX;
        return InTemper(board, 0);
    }

    private byte[] GenerateOneBoardWithoutFreeGame()
    {
        var board = Draw(
            (icon, column) =>
                icon switch
                {
                    Icon.COLLECTABLE_INDEX => inFreeGame,
                    Icon.SCATTER_INDEX => !inFreeGame && column is > 0 and < Columns - 1,
                    _ => true,
                }
        );
        // Counted before the icons are converted, so the pumpkins of this board already affect its
        // own monsters. Outside free games none can fall, and the count stays as it is.
        monsterCount += board.AsSpan().Count(Icon.COLLECTABLE_INDEX);
        return InTemper(board, monsterCount);
    }

    private byte[] GenerateFreeGameBoards()
    {
        List<byte> boards = [.. GenerateOneBoardWithFreeGame()];
        // Has to be set before the first Add, since it lets pumpkins fall and keeps scatters away.
        inFreeGame = true;
        Add(GameData.ScatterFreeGames);
        // The count is read anew at each threshold, so pumpkins that fall in added games can reach
        // the next one and add games again.
        foreach (var threshold in GameData.Thresholds.Skip(1))
            if (monsterCount >= threshold)
                Add(GameData.ThresholdFreeGames);
        return [.. boards];

        void Add(int count)
        {
            for (var i = 0; i < count; i++)
                boards.AddRange(GenerateOneBoardWithoutFreeGame());
        }
    }
}
