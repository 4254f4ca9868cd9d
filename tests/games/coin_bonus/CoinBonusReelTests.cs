using Engine;
using Games.CoinBonus;
using Games.Kit;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>Which stops of the reels are heard, and as what: "-" for a plain one, a number for one with coins.</summary>
public sealed class CoinBonusReelTests
{
    private const int MostFrames = 400;

    private static readonly BoardShape Shape = new(5, 4, 100, 100);
    private readonly List<string> heard = [];

    public CoinBonusReelTests() => Stage.Begin(new ManualClock());

    [Theory]
    // a column for each coin that lands
    [InlineData(false, new[] { 1, 3 }, "-0-1-")]
    [InlineData(false, new int[0], "-----")]
    [InlineData(true, new[] { 1, 3 }, "-0-")]
    public void Columns_with_coins_sound_higher_and_higher(bool isHurried, int[] coins, string sounds)
    {
        var reels = Build<NormalReelMgr>();
        Spin(reels, isHurried, coins);
        Assert.Equal(sounds, string.Concat(heard));
    }

    [Theory]
    // coins that lie there already, and those that land
    [InlineData(false, new[] { 0, 1 }, new[] { 7 }, "--0--")]
    [InlineData(false, new[] { 0, 5, 10, 15 }, new[] { 1, 2, 6 }, "01--")] // nothing stops in the first column
    [InlineData(true, new[] { 0 }, new[] { 1, 4 }, "-0-1")]
    [InlineData(true, new[] { 0 }, new[] { 1 }, "-0--")]
    public void Coins_stay_and_the_other_cells_spin(bool isHurried, int[] lying, int[] landing, string sounds)
    {
        var reels = Build<BonusReelMgr>();
        reels.SetIcon(BoardOf(lying), Texts(lying));
        Spin(reels, isHurried, [.. lying, .. landing]);
        Assert.Equal(sounds, string.Concat(heard));

        // all that have landed lie still in the next spin; a full board is at rest at once
        Spin(reels, isHurried, [.. Enumerable.Range(0, 20)]);
        heard.Clear();
        Spin(reels, isHurried, [.. Enumerable.Range(0, 20)]);
        Assert.Empty(heard);
    }

    private static int[] BoardOf(int[] coins) =>
        [.. Enumerable.Range(0, 20).Select(cell => coins.Contains(cell) ? GameData.Coin : 0)];

    private static Dictionary<int, string> Texts(int[] coins) => coins.ToDictionary(cell => cell, _ => "1K");

    private TReels Build<TReels>()
        where TReels : CoinReelMgr, new()
    {
        var reels = Scenes.Current.AddNode("Reels").Add<TReels>(mgr => (mgr.Shape, mgr.BuildReel) = (Shape, BuildReel));
        reels.Sound = coin => heard.Add(coin < 0 ? "-" : $"{coin}");
        reels.Init();
        return reels;
    }

    private static global::Games.CoinBonus.Reel BuildReel() =>
        new Node("Reel").Add<global::Games.CoinBonus.Reel>(reel =>
        {
            reel.m_iSlotIconTypeCount = 13;
            reel.SlotTemplate = new(() =>
            {
                var cell = new Node("Cell");
                cell.Add<Sprite>();
                return cell;
            });
        });

    private static void Spin(CoinReelMgr reels, bool isHurried, int[] coins)
    {
        reels.SetSlotTarget(BoardOf(coins), Texts(coins));
        reels.StartAllReel();
        Steps(30);
        var stop = reels.Run(reels.StopInTurn([0, 8, 16, 24, 32], isHurried));
        for (var i = 0; i < MostFrames && !stop.Done; i++)
            Steps(1);
        Assert.True(stop.Done && reels.IsAtRest);
    }
}
