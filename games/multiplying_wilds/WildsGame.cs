/*
 * Assembles a game from its view, speed table and names. BuildScene registers the speeds, creates
 * the kit and its panel, builds the view on them and opens the scene with a GameRoot that joins
 * panel, view and speed mode. BuildHelp writes the help from the constants in RoundData, so its
 * figures follow the rules.
 */
using Engine;
using Games.Kit;
using Jux;
using static MultiplyingWilds.RoundData;

namespace MultiplyingWilds;

/// <summary>
/// A slot of 20 lines with wilds that multiply, scattered jackpot icons and free spins. A game of this kind gives its
/// view, its speed table, its theme and its reels.
/// </summary>
public abstract class WildsGame<TView, TSpeed> : IGame
    where TView : SpinView, new()
    where TSpeed : GameSpeed_G10, new()
{
    public abstract int Number { get; }

    public GameTraits Traits => new() { ResumedDeal = null };

    protected virtual EGameSpeedMode SpeedMode => EGameSpeedMode.X2;

    /// <summary>What the help calls the icons.</summary>
    protected abstract (string Wild, string Bonus, string Jackpot) Names { get; }

    public void BuildScene(Node scene)
    {
        // Registered under the same Number that the view is built with, by which SpinView.Prepare
        // looks the table up.
        GameSpeedFactory.Register<TSpeed>(Number);
        // 15 cells over 5 columns give 3 rows. ByRows must match RoundData, where cell % Columns
        // is the reel.
        var kit = new SlotScene(scene, Number, new(Columns, CellCount / Columns, 144, 140) { ByRows = true });
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit))]);
        var view = kit.Root.Add<TView>();
        view.Build(kit, Number);
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
                (root.Panel, root.View, root.m_juxGameSpeedMode) = (kit.Panel, view, SpeedMode)
            )
        );
    }

    /// <summary>
    /// Pays are held in hundredths of the total bet and shown as multiples: the jackpots 10, 150,
    /// 450 and 1000 appear as 0.1, 1.5, 4.5 and 10.
    /// </summary>
    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages) =>
        [
            .. pages.Pays([8, 7, 6, 5, 4, 3, 2, 1, 0], Columns, (icon, length) => PayOf(icon, length) / 100),
            pages.Feature(
                "倍數百搭",
                [Wildx2Index, Wildx3Index, Wildx5Index],
                $"{Names.Wild}可以代替{Names.Bonus}與{Names.Jackpot}以外的圖案，並使該線獎金乘以 2、3 或 5 倍。"
                    + "同一條線上的倍數相加：×2 與 ×5 合為 ×7。×5 只在免費遊戲中出現。"
            ),
            pages.Feature(
                "免費遊戲",
                [BonusIndex],
                HelpPages.FreeGames(Names.Bonus, BonusGameCount) + "。免費遊戲中百搭更多，也能再次獲得免費遊戲。"
            ),
            pages.Feature(
                "寶物",
                [JPIndex],
                $"任意位置出現 2、3、4、5 個{Names.Jackpot}，"
                    + $"可得總押注的 {string.Join('、', JPBase[2..].Select(pay => pay / 100f))} 倍，另加連線獎金。"
            ),
            pages.Lines(LineMapData),
        ];
}
