using Engine;

namespace Games.CoinBonus;

/// <summary>
/// Answers in place of the house when a scene runs by itself, with boards of a chosen kind, so that every feature can be
/// looked at. Nobody keeps money here: all amounts are 0.
/// </summary>
/// <param name="own">What the game's test boards have of their own.</param>
/// <param name="sendInitial">Takes the login data.</param>
/// <param name="sendResult">Takes a spin's result.</param>
public sealed class FakeServer(FakeBoards own, Action<byte[]> sendInitial, Action<byte[]> sendResult)
{
    public const int Modes = 5;

    private const int Cells = 20;
    private const int BonusSpins = 6;
    private const int BoardStartIndex = 13;
    private static readonly byte[] CoinMoneyValue = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50];

    /// <summary>The cells of the first column, where the bonus brings no new coins.</summary>
    private static readonly int[] Coinless = [0, 5, 10];

    private readonly List<byte> m_listPacket = [];

    /// <summary>A login without anything pending.</summary>
    public void generateInitialBoard()
    {
        m_listPacket.Clear();
        m_listPacket.AddRange([111, 0, Cells]);
        AddBoard(cell => cell < 5 ? GameData.Wild : cell / 5 - 1);
        m_listPacket.Add(0);
        sendInitial([.. m_listPacket]);
    }

    /// <param name="mode">All the same, wilds, free games, coin bonus, or anything.</param>
    public void generateGameBoard(int mode)
    {
        m_listPacket.Clear();
        m_listPacket.AddRange([20, .. new byte[BoardStartIndex - 1]]);
        AddSpin(mode % Modes);
        var board = m_listPacket[BoardStartIndex..].ToArray();
        if (board.Count(IsCoin) >= GameData.Bonus_In_Count)
            AddBonus(board);
        else
            AddFreeGames(CountJackpots(board));
        sendResult([.. m_listPacket]);
    }

    private static bool IsCoin(byte cell) => cell >= GameData.ServerCoinIconBase;

    private static int CountJackpots(IEnumerable<byte> board) => board.Count(cell => cell == GameData.JACKPOT_INDEX);

    private static byte DrawCoin() => (byte)(GameData.ServerCoinIconBase + Maths.RandomOf(CoinMoneyValue));

    /// <summary>Any icon up to this one.</summary>
    private static int Draw(int last) => Maths.RandomInt(0, last + 1);

    /// <summary>So many cells, none of them twice.</summary>
    private static HashSet<int> DrawCells(int count)
    {
        HashSet<int> cells = [];
        while (cells.Count < count)
            cells.Add(Draw(Cells - 1));
        return cells;
    }

    private void AddSpin(int kind)
    {
        var same = Draw(GameData.JACKPOT_INDEX);
        var jackpots = DrawCells(own.JackpotSymbols);
        int[] coins = [1, 2, 4, 6, 7, 9];
        AddBoard(
            kind switch
            {
                0 => _ => same,
                1 => cell =>
                    cell == 2 ? GameData.ServerCoinIconBase + 1
                    : own.WildCells.Contains(cell) ? GameData.Wild
                    : Draw(12),
                2 => cell =>
                    jackpots.Contains(cell) ? GameData.JACKPOT_INDEX
                    : cell is 1 or 6 || Draw(9) == 9 ? GameData.Wild
                    : Draw(8),
                3 => cell =>
                    coins.Contains(cell) ? DrawCoin()
                    : cell is 11 or 12 ? GameData.Wild
                    : Draw(8),
                _ => cell => Draw(cell < 5 ? GameData.Wild : 12),
            }
        );
    }

    /// <summary>A coin icon gets its worth here.</summary>
    private void AddBoard(Func<int, int> iconAt)
    {
        for (var cell = 0; cell < Cells; cell++)
            m_listPacket.Add(iconAt(cell) is var icon && icon == GameData.Coin ? DrawCoin() : (byte)icon);
    }

    /// <summary>The first and the third re-spin bring new coins.</summary>
    private void AddBonus(byte[] board)
    {
        for (var spin = 0; spin < BonusSpins; spin++)
        {
            if (spin is 0 or 2)
            {
                var free = Enumerable.Range(0, Cells).Where(cell => !IsCoin(board[cell])).Except(Coinless).ToList();
                for (var i = Draw(1); i >= 0 && free.Count > 0; i--)
                {
                    var cell = Maths.RandomOf(free);
                    free.Remove(cell);
                    board[cell] = GameData.ServerCoinIconBase + 1;
                }
            }
            else
            {
                for (var cell = 0; cell < Cells; cell++)
                    if (!IsCoin(board[cell]))
                        board[cell] = (byte)Draw(8);
            }
            m_listPacket.AddRange(board);
        }
    }

    private void AddFreeGames(int jackpots)
    {
        var count = GameData.GetFreeGameCount(jackpots);
        for (var game = 0; game < count; game++)
        {
            var wilds = DrawCells(own.FreeGameWilds);
            if (own.JackpotGames.Contains(game))
                AddBoard(_ => GameData.JACKPOT_INDEX);
            else
                AddBoard(cell => wilds.Contains(cell) ? GameData.Wild : Draw(8));
            count += GameData.GetFreeGameCount(CountJackpots(m_listPacket[^Cells..]));
        }
    }
}
