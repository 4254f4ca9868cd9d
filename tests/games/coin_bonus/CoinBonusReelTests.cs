using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Tests.Games;

/// <summary>Which stops of the reels are heard, and as what: "-" for a plain one, a number for one with coins.</summary>
public sealed class CoinBonusReelTests
{
    private const int MostFrames = 400;

    private static readonly BoardShape Shape = new(5, 4, 100, 100);
    private readonly List<string> heard = [];
    private int stops;

    public CoinBonusReelTests() => Stage.Begin(new ManualClock());

    [Theory]
    // a column for each coin that lands
    [InlineData(EReelStopType.Normal, new[] { 1, 3 }, "-0-1-")]
    [InlineData(EReelStopType.Normal, new int[0], "-----")]
    [InlineData(EReelStopType.ClickStop, new[] { 1, 3 }, "-0-")]
    public void Columns_with_coins_sound_higher_and_higher(EReelStopType type, int[] coins, string sounds)
    {
        var reels = Build<NormalReelMgr>();
        Spin(reels, type, coins);
        Assert.Equal(sounds, string.Concat(heard));
        Assert.Equal(1, stops);
    }

    [Theory]
    // coins that lie there already, and those that land
    [InlineData(EReelStopType.Normal, new[] { 0, 1 }, new[] { 7 }, "--0--")]
    [InlineData(EReelStopType.Normal, new[] { 0, 5, 10, 15 }, new[] { 1, 2, 6 }, "01--")] // nothing stops in the first column
    [InlineData(EReelStopType.ClickStop, new[] { 0 }, new[] { 1, 4 }, "-0-1")]
    [InlineData(EReelStopType.ClickStop, new[] { 0 }, new[] { 1 }, "-0--")]
    public void Coins_stay_and_the_other_cells_spin(EReelStopType type, int[] lying, int[] landing, string sounds)
    {
        var reels = Build<BonusReelMgr>();
        reels.SetIcon(BoardOf(lying), Texts(lying));
        Spin(reels, type, [.. lying, .. landing]);
        Assert.Equal(sounds, string.Concat(heard));
        Assert.Equal(1, stops);

        // all that have landed lie still in the next spin; a full board is at rest at once
        Spin(reels, type, [.. Enumerable.Range(0, 20)]);
        Spin(reels, type, [.. Enumerable.Range(0, 20)]);
        Assert.Equal(3, stops);
    }

    private static int[] BoardOf(int[] coins) =>
        [.. Enumerable.Range(0, 20).Select(cell => coins.Contains(cell) ? GameData.Coin : 0)];

    private static Dictionary<int, string> Texts(int[] coins) => coins.ToDictionary(cell => cell, _ => "1K");

    private TReels Build<TReels>()
        where TReels : CoinReelMgr, new()
    {
        var reels = Scenes.Current.AddNode("Reels").Add<TReels>(mgr => mgr.m_goReel = new(BuildReel));
        reels.Init(new(() => stops++, Shape, 3, () => heard.Add("-"), coin => heard.Add($"{coin}"), _ => true));
        return reels;
    }

    private static Node BuildReel()
    {
        var node = new Node("Reel");
        node.Add<global::Games.CoinBonus.Reel>(reel =>
        {
            reel.m_iSlotIconTypeCount = 13;
            reel.SlotTemplate = new(() =>
            {
                var cell = new Node("Cell");
                cell.Add<Sprite>();
                return cell;
            });
        });
        return node;
    }

    private void Spin(IReelMgr reels, EReelStopType type, int[] coins)
    {
        var before = stops;
        reels.SetSlotTarget(BoardOf(coins), Texts(coins));
        for (var column = 0; column < Shape.Columns; column++)
            reels.PlayReel(column);
        Frames(30);
        reels.SetStopType(type);
        for (var column = 0; column < Shape.Columns; column++)
        {
            reels.StopReel(column);
            Frames(8);
        }
        for (var i = 0; i < MostFrames && stops == before; i++)
            Frames(1);
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            Stage.Step();
            Stage.EndFrame();
        }
    }
}
