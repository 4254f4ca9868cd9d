using Engine;
using Games.Kit;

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

    /// <summary>The cells of the first column, where the bonus brings no new coins.</summary>
    private static readonly int[] Coinless = [0, 5, 10];

    /// <summary>A login without anything pending.</summary>
    public void generateInitialBoard() =>
        sendInitial(BoardMessages.WriteMachine(new([BoardOf(cell => cell < 5 ? GameData.Wild : cell / 5 - 1)])));

    /// <param name="mode">All the same, wilds, free games, coin bonus, or anything.</param>
    public void generateGameBoard(int mode)
    {
        var board = DrawSpin(mode % Modes);
        var feature = board.Count(IsCoin) >= GameData.Bonus_In_Count ? DrawBonus(board) : DrawFreeGames(board);
        sendResult(BoardMessages.WriteResult(money: 0, win: 0, [board, .. feature]));
    }

    private static bool IsCoin(byte cell) => cell >= GameData.ServerCoinIconBase;

    private static int CountJackpots(IEnumerable<byte> board) => board.Count(cell => cell == GameData.JACKPOT_INDEX);

    private static byte DrawCoin() =>
        (byte)(GameData.ServerCoinIconBase + Maths.RandomOf(GameData.Coin_Icon_Money_Value));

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

    private static int WildsOf(int jackpots) =>
        jackpots switch
        {
            >= 5 => 200,
            4 => 100,
            _ => 50,
        };

    /// <summary>Shares the wilds out evenly among the free games, and the rest by chance.</summary>
    private static HashSet<int>[] GetWildIndex(int games, int wilds)
    {
        HashSet<int>[] plan = [.. Enumerable.Range(0, games).Select(_ => DrawCells(wilds / games))];
        while (plan.Sum(cells => cells.Count) < wilds)
            Maths.RandomOf(plan).Add(Draw(Cells - 1));
        return plan;
    }

    private byte[] DrawSpin(int kind)
    {
        var same = Draw(GameData.JACKPOT_INDEX);
        var jackpots = DrawCells(own.JackpotSymbols);
        int[] coins = [1, 2, 4, 6, 7, 9];
        return BoardOf(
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
    private static byte[] BoardOf(Func<int, int> iconAt) =>
        [.. Enumerable.Range(0, Cells).Select(iconAt).Select(icon => icon == GameData.Coin ? DrawCoin() : (byte)icon)];

    /// <summary>The first and the third re-spin bring one or two new coins; the others new symbols.</summary>
    private static IEnumerable<byte[]> DrawBonus(byte[] board)
    {
        for (var spin = 0; spin < BonusSpins; spin++)
        {
            var last = board;
            if (spin is 0 or 2)
            {
                var free = Enumerable.Range(0, Cells).Where(cell => !IsCoin(last[cell])).Except(Coinless);
                int[] coins = [.. free.OrderBy(_ => Maths.RandomFloat()).Take(1 + Draw(1))];
                board = BoardOf(cell => coins.Contains(cell) ? GameData.ServerCoinIconBase + 1 : last[cell]);
            }
            else
            {
                board = BoardOf(cell => IsCoin(last[cell]) ? last[cell] : Draw(8));
            }
            yield return board;
        }
    }

    private IEnumerable<byte[]> DrawFreeGames(byte[] first)
    {
        var count = GameData.GetFreeGameCount(CountJackpots(first));
        var plan = own.PlansWilds && count > 0 ? GetWildIndex(count, WildsOf(CountJackpots(first))) : [];
        for (var game = 0; game < count; game++)
        {
            var wilds = plan.ElementAtOrDefault(game) ?? [];
            var board = own.JackpotGames.Contains(game)
                ? BoardOf(_ => GameData.JACKPOT_INDEX)
                : BoardOf(cell => wilds.Contains(cell) ? GameData.Wild : Draw(8));
            count += GameData.GetFreeGameCount(CountJackpots(board));
            yield return board;
        }
    }
}
