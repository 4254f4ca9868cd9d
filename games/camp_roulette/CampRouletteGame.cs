using Engine;
using Games.Kit;
using Utility;

namespace Games.CampRoulette;

/// <summary>
/// A slot of two camps with five jackpots each, whose bonus is a card and two wheels. A game of this kind derives from
/// this class and from <see cref="NormalView"/>, and brings a theme, reels and the weights of its wheel.
/// </summary>
public abstract class CampRouletteGame : IGame
{
    /// <summary>Over the board, under the slot panel.</summary>
    public const int BonusDepth = 4;

    private const float BoardY = -12;

    public abstract int Number { get; }

    public GameTraits Traits => new() { Bot = new(CampSlate.CardName, RoulettePage.ButtonName) };

    public abstract RouletteSlots Slots { get; }

    public abstract IReadOnlyDictionary<ESound, string> Sounds { get; }

    public virtual bool LandsWithLastTarget => false;

    /// <summary>Otherwise a symbol stays on its reel under the one that celebrates.</summary>
    public virtual bool HidesAnimatedCells => false;

    public abstract PoolLadder Ladder { get; }

    /// <summary>In the order of <see cref="EBonusCamp"/>.</summary>
    protected abstract IReadOnlyList<Camp> Camps { get; }

    /// <summary>Stands before pools and wins.</summary>
    protected abstract string MoneySign { get; }

    public Camp this[EBonusCamp camp] => Camps[(int)camp];

    public string MoneyText(long amount) => MoneySign + ZibUtility.GetNumberWithComma(amount);

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, GameData.Shape, BoardY);
        Dress(kit);
        kit.BuildPanel([.. BuildHelp(new(kit), GameData.Usual)]);
        var bonus = SlotScene.AddLayer(kit.Root, "Bonus", BonusDepth);
        var pools = new JackpotAwardPool(kit, this, SlotScene.AddLayer(kit.Root, "Pools", BonusDepth));
        var view = AddView(kit.Root);
        (view.Kit, view.Game, view.m_JackpotAwardPool, view.BonusLayer) = (kit, this, pools, bonus);
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
                (root.Panel, root.View, root.Slots, root.m_JackpotAwardPool) = (kit.Panel, view, Slots, pools)
            )
        );
    }

    /// <summary>Adds the worlds of the camps, and brings all worlds to life.</summary>
    protected abstract void Dress(SlotScene kit);

    protected abstract NormalView AddView(Node root);

    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData rules)
    {
        var (first, second) = (Camps[0].Title, Camps[1].Title);
        var starts = string.Join(
            '、',
            Enumerable.Range(0, Pools.MOON_JP_START_INDEX).Select(pool => Pools.InitAward(pool, 1))
        );
        var factors = RouletteSlots.SMALL_ROULETTE_AWARD_INDEX;
        int[] leadingWild = ReelStrips.SymbolsOf(Number)[0].Contains(Icon.WILD_INDEX) ? [Icon.WILD_INDEX] : [];
        return
        [
            .. pages.Pays(
                [.. leadingWild, 1, 2, 3, Icon.ANY_SEVEN, 0, 4, 5, 6, 7, Icon.BONUS_INDEX],
                GameData.Shape.Columns,
                (icon, count) =>
                    Icon.IsException(icon)
                        ? rules.SpecialPay(icon, count)
                        : rules.LinePay(icon, count) / rules.Lines.Count
            ),
            pages.Feature(
                "彩金大獎",
                [Icon.SUN_JP, Icon.SUN_JP_WILD, Icon.DAY_AND_NIGHT_JP_WILD, Icon.MOON_JP_WILD, Icon.MOON_JP],
                $"{first}或{second}出現在任何位置都算，帶著它們的百搭也算。3 個得總押注的 {rules.SpecialPay(Icon.SUN_JP, 3)} 倍，"
                    + $"4 個得 {rules.SpecialPay(Icon.SUN_JP, 4)} 倍；5 到 9 個贏得該陣營的彩金：總押注的 {starts} 倍，再加上所有玩家累積的金額。"
            ),
            pages.Feature(
                "百搭",
                [Icon.SUN_JP_WILD, Icon.WILD_INDEX, Icon.DAY_AND_NIGHT_JP_WILD, Icon.MOON_JP_WILD],
                $"百搭可代替{first}、{second}與輪盤以外的所有圖案。" + (leadingWild is [] ? "" : HelpPages.LeadingWilds)
            ),
            pages.Feature(
                "幸運輪盤",
                [Icon.BONUS_INDEX],
                $"{RoundData.BONUS_NEED_COUNT} 個以上即可翻牌，揭曉陣營後轉動輪盤。停在陣營圖案得到該數量的獎金並再轉一次，"
                    + $"「加倍」由小輪盤乘上 {factors.Min()} 到 {factors.Max()} 倍；"
                    + $"停在次數則開始 {FreeSpinsOf(0)} 到 {FreeSpinsOf(BonusData.JP_START_INDEX_ON_BONUS - 1)} 次免費遊戲，"
                    + $"其中再出現 3 個加 {RoundData.EXTRA_FREE_SPIN_COUNT[3]} 次、4 個加 {RoundData.EXTRA_FREE_SPIN_COUNT[4]} 次。"
            ),
            pages.Lines(rules.Lines),
        ];

        static int FreeSpinsOf(int award) => new BonusData(award).g_iFreeSpinCount;
    }
}
