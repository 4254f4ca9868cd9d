/*
 * Makes up the data of a round for the scene when it runs by itself. GetSpecialBoardData fills a
 * first board after the pattern of the chosen DataType, then derives the rest from that board:
 * free games are dealt if it wins them, and its coins decide whether there is a coin flip.
 * Messages turns both into one block of bytes. OnStart lets the tester change DataType on the
 * screen, which takes effect with the next block.
 */
using Engine;
using Game.Tool;

namespace Game222;

/// <summary>Test rounds of a chosen kind, for the scene when it runs by itself.</summary>
public sealed class FakeDataFactory : Component, IFakeData
{
    private const int Free = GameData.FreeGame_INDEX;
    private const int Coin = GameData.BONUS_INDEX;
    private const int Wild = GameData.Wild_Index;
    private const int Bouns_MaxType = GameData.BonusRewardCount - 1;

    /// <summary>In a pattern: any icon.</summary>
    private const int Any = -1;

    public enum TestType
    {
        FG,
        BG,
        AllTheSame,
        Random,
        Target,
        BothMode,
    }

    // set by the scene

    public TestType DataType { get; set; }

    /// <summary>The highest icon that is drawn.</summary>
    public int iconTypeCount { get; set; } = Wild;

    /// <summary>
    /// Goes into the round as it stands, without the filling up that Fill does, so it has to hold a
    /// whole board: here 2 + 13 = 15 icons.
    /// </summary>
    public int[] TargetBoard { get; set; } = [Wild, Wild, .. Enumerable.Repeat(Free, 13)];

    public byte[] GetInitBoardAfterBoardData() => [];

    public byte[] GetSpecialBoardData()
    {
        // A pattern fixes the first cells alone. The cells after it are drawn at random, and may
        // add more coins, wilds or free-game icons than the pattern names.
        var first = DataType switch
        {
            TestType.FG => Fill([Free, Free, Free, Free, Any, Any, Wild, Wild]),
            TestType.BG => Fill([Coin, Coin, Coin, Any, Any, Any, Coin, Coin, Coin]),
            TestType.BothMode => Fill([Coin, Coin, Coin, Free, Free, Any, Coin, Coin, Coin, Free, Any, Wild, Wild]),
            TestType.Random => Fill([]),
            TestType.AllTheSame => [.. Enumerable.Repeat(GetRandomIcon(Free, Coin), GameData.Cells)],
            _ => TargetBoard,
        };
        List<int[][]> rounds =
        [
            [first],
            .. GameData.WinsFreeGames(first) ? GameData.DealFreeGames(() => Fill([], Free)) : [],
        ];
        return Messages.WriteBlock([
            .. rounds.Select(Messages.WriteRound),
            Messages.WritePairs(CreateBonusData(first.AsSpan().Count(Coin))),
        ]);
    }

    protected override void OnStart() =>
        GuiColumn.On(
            Node,
            nameof(FakeDataFactory),
            column => DataType = column.Choice(nameof(DataType), DataType),
            x: 20,
            y: 60,
            width: 230
        );

    /// <summary>One coin wins the top reward; the others are shared out from the least one on.</summary>
    private static List<(int, int)> CreateBonusData(int coins)
    {
        if (coins < GameData.BonusInCount)
            return [];
        List<(int, int)> pairs = [(Bouns_MaxType, 1)];
        // Each reward takes a random part of the coins that are left, perhaps none, and the last
        // one below the top takes the remainder, so the counts add up to the coins on the board.
        // With 9 coins, 1 goes to the top reward and 8 are shared out; once none is left, the
        // higher rewards get no pair.
        for (int reward = 0, left = coins - 1; left > 0; reward++)
        {
            var count = reward == Bouns_MaxType - 1 ? left : Maths.RandomInt(0, left + 1);
            pairs.Add((reward, count));
            left -= count;
        }
        return pairs;
    }

    /// <summary>A board that begins like the pattern.</summary>
    private int[] Fill(int[] pattern, params int[] excluded) =>
        [
            .. Enumerable
                .Range(0, GameData.Cells)
                .Select(cell =>
                    cell < pattern.Length && pattern[cell] != Any ? pattern[cell] : GetRandomIcon(excluded)
                ),
        ];

    /// <summary>
    /// The highest icon can be drawn too, hence the + 1.
    /// </summary>
    private int GetRandomIcon(params int[] excluded) =>
        Maths.RandomOf([.. Enumerable.Range(0, iconTypeCount + 1).Except(excluded)]);
}
