/*
 * Turns the bet into a dealt spin. A button only stores a multiple of the one-bet value in the
 * control panel, and CreateTestData divides it out again, so the total bet is the sole link
 * between them. The board chosen for that ratio is the base spin; free spins follow if its last
 * reel stops on the free-game icon.
 */
using Engine;
using Games.Kit;
using Public;
using static Game86.GameAniFormat;

namespace Game86;

/// <summary>Plays the server while the scene runs by itself. Each button sets a bet, whose size chooses the board.</summary>
public sealed class TestMgr : Component
{
    private const int SmallestFreeGame = 17;
    private const int FirstColumn = 14;

    private static readonly (string Text, int Ratio)[] Buttons =
    [
        ("BAR", 1),
        ("BARx2", 2),
        ("BARx3", 3),
        ("白7+Bar", 4),
        ("白7", 5),
        ("藍7", 6),
        ("紅7", 7),
        ("全部隨機", 8),
        ("隨機不中獎", 9),
        ("FreeGame", 20),
        ("隨機Wild", 11),
        ("Wild 1+1+4", 18),
        ("Wild 3+3+3", 19),
        ("Wild 5+5+5", 10),
        ("最小的FreeGame", SmallestFreeGame),
        ("自訂牌組", 51),
    ];

    // set by the scene

    public GameControlPanelWidget cGameControlMgr { get; set; } = null!;

    /// <summary>The tester's own board: two numbers for each reel.</summary>
    public int[] testRcv { get; set; } = [0, 1, 0, 9, 0, 12];

    public Spin CreateTestData()
    {
        var bet = cGameControlMgr.TotalBetValue;
        // Undoes the buttons' multiplication: 19 times the one-bet value gives 19 again. The floor
        // of 1 keeps a zero value from dividing.
        var ratio = bet / Math.Max(1, cGameControlMgr.OneBetValue);
        var first = new GameAniFormat(CreateTestDataByBetRatio(ratio), bet);
        // At ratio 17 each free spin is three of icon 7 at rate 1, so the five pay 5 times the
        // bet. Otherwise the banana count goes along with the stops, because Pack stores it.
        var free = Enumerable
            .Range(0, first.isFreeGame ? GameData.FreeSpins : 0)
            .Select(_ => Maths.RandomInt(0, Drums.Count + 1))
            .Select(bananas =>
                ratio == SmallestFreeGame
                    ? new GameAniFormat(Three(7), bet)
                    : new(CreateTestDataWithBananaNumber(bananas), bet, bananas)
            );
        return new(bet, [.. free.Prepend(first).Select(GameData.Pack)]);
    }

    protected override void OnStart()
    {
        var panel = SlotScene.AddLayer(Node, "TestPanel", 50);
        foreach (var (i, (text, ratio)) in Buttons.Index())
            Add(
                text,
                -580 + i / FirstColumn * 120,
                i % FirstColumn,
                () => cGameControlMgr.TotalBetValue = cGameControlMgr.OneBetValue * ratio
            );
        Add("30FPS", 580, 0, () => Time.Rate = 30);
        Add("60FPS", 580, 1, () => Time.Rate = 60);

        void Add(string text, float x, int row, Action click) =>
            panel.AddButton("btn_blue", text, x, 340 - 40 * row, 120, 40).Click.Add(click);
    }

    private static ReelStop[] Three(int icon) => ReelStop.OnLine(icon, icon, icon);

    private static ReelStop OffLine() => ReelStop.Between(Maths.Dice, LastWild);

    private static ReelStop[] CreateTestDataWithBananaNumber(int bananas)
    {
        // One roll for the whole board: reels without a banana stop either all on an icon or all
        // between two.
        var isOnLine = Maths.RandomInt(0, 4) > 0;
        return Array.ConvertAll(
            [0, 1, 2],
            reel =>
                reel < bananas || isOnLine
                    ? new(Maths.RandomInt(reel < bananas ? FirstWild : 1, LastWild + 1))
                    : OffLine()
        );
    }

    /// <summary>
    /// Draws again until no pay fits. A bet of 0 will do, since IsWinning depends on the icons
    /// alone.
    /// </summary>
    private static ReelStop[] Losing() =>
        CreateTestDataWithBananaNumber(0) is var stops && new GameAniFormat(stops, 0).IsWinning ? Losing() : stops;

    /// <summary>
    /// Ratios 1 to 7 count the icons down, from three of icon 7 to three of icon 1. At 18 the wilds
    /// multiply 1 x 1 x 4, so the rate of 20 becomes 80. A ratio without a case, such as 12, is
    /// logged and loses.
    /// </summary>
    private ReelStop[] CreateTestDataByBetRatio(int ratio)
    {
        ReelStop[]? board = ratio switch
        {
            >= 1 and <= 7 => Three(FirstWild - ratio),
            8 => CreateTestDataWithBananaNumber(0),
            9 => Losing(),
            10 => Three(LastWild),
            11 => CreateTestDataWithBananaNumber(Drums.Count),
            18 => ReelStop.OnLine(8, 8, 11),
            19 => Three(10),
            SmallestFreeGame or 20 => [OffLine(), OffLine(), new(FreeGameIcon)],
            51 => ReelStop.FromPairs(testRcv),
            _ => null,
        };
        if (board == null)
            Log.Error("這個押注倍數沒有指定開哪個牌組");
        return board ?? Losing();
    }
}
