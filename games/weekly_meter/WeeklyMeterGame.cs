using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Games.WeeklyMeter;

/// <summary>
/// A coin-meter game whose meter is emptied every seven days, whose free-game icons carry numbers, and whose bonus is a
/// row that runs by and stops on the multiplier.
/// </summary>
public abstract class WeeklyMeterGame : CoinMeterGame
{
    public override GameTraits Traits => new() { Bot = new("BonusButton") };

    /// <summary>What the help calls the things of this game.</summary>
    protected abstract Wording Words { get; }

    public override MeterRules CreateRules() => new GameData(Number);

    public override MeterMessages CreateMessages() => new Messages();

    protected override IEnumerable<Action<Node>> DescribeFeatures(HelpPages help) =>
        [
            help.Feature(
                "免費遊戲",
                [GameData.FREE_GAME_INDEX, GameData.GOLD_FREE_GAME_INDEX],
                $"任意位置出現 {MeterRules.FreeGameIcons} 個以上{Words.Icon}即可進入免費遊戲，每個都帶有自己的次數，並各得 1 倍總押注。免費遊戲中也能再次獲得。"
            ),
            help.Feature(
                Words.WildTitle,
                [GameData.GOLD_FREE_GAME_INDEX, GameData.WILD_INDEX],
                $"帶來免費遊戲的金色{Words.Icon}會化為百搭，停在原位直到免費遊戲結束。百搭可以代替{Words.Icon}與金幣以外的所有圖案。"
                    + HelpPages.LeadingWilds
            ),
            help.Feature(
                Words.BonusTitle,
                [GameData.COIN_INDEX],
                $"每枚金幣將總押注的 1% 存入獎金。集滿後{Words.Runners}出發，停在中央的數字會加到 1 倍之上，獎金依此倍數派發。七天內未集滿，金幣將會清空。"
            ),
        ];

    protected sealed record Wording(string Icon, string WildTitle, string BonusTitle, string Runners);
}
