/*
 * Puts together the scene of a cascade game from the view and speed table that a subclass names.
 * BuildScene registers the speeds, lays out the board, adds the panel with its help pages, then
 * the view and the history, and at last hands these to a GameRoot, which runs the rounds. The help
 * takes its pays and lines from the rules' own tables, so it follows when they change.
 */
using Engine;
using Games.Kit;
using Jux;
using static Cascades.NormalGameData;

namespace Cascades;

/// <summary>
/// A slot of 15 lines whose winners explode and let new icons drop, with a bonus game by ways. A game of this kind gives
/// its view, its speed table, its theme and its odds.
/// </summary>
public abstract class CascadeGame<TView, TSpeed> : IGame
    where TView : CascadeView, new()
    where TSpeed : GameSpeed_G17, new()
{
    public abstract int Number { get; }

    public GameTraits Traits => new() { ResumedDeal = null };

    protected virtual EGameSpeedMode SpeedMode => EGameSpeedMode.X2;

    /// <summary>Where the history's button stands beside who works there.</summary>
    protected virtual (float X, float Y) HistoryPlace => (-592, 44);

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<TSpeed>(Number);
        // The rows follow from the cells: 15 cells in 5 columns would make 3. Cells are numbered
        // along the rows, as the bonus rules also assume when they take the cells with cell %
        // Columns == 0 for the first reel.
        var kit = new SlotScene(
            scene,
            Number,
            new(Step.Columns, Step.CellCount / Step.Columns, 144, 140) { ByRows = true }
        );
        kit.BuildPanel([.. BuildHelp(kit, new(kit))]);
        var view = kit.Root.Add<TView>();
        view.Build(kit, Number);
        var history = kit.AddHistory(HistoryPlace.X, HistoryPlace.Y);
        // The root needs its view and history before the first message, as gameInitialData uses
        // both.
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
                (root.Panel, root.View, root.m_HistoricalInfo, root.m_juxGameSpeedMode) = (
                    kit.Panel,
                    view,
                    history,
                    SpeedMode
                )
            )
        );
    }

    /// <summary>
    /// Adding two page actions joins them into one that runs both, so the markers and their text
    /// share a page. Pays are kept in hundredths: the bonus entries 20, 30 and 40 read as 0.2, 0.3
    /// and 0.4.
    /// </summary>
    private static IEnumerable<Action<Node>> BuildHelp(SlotScene kit, HelpPages pages) =>
        [
            .. pages.Pays([0, 1, 2, 3, 6, 4, 7, 5, 8], Step.Columns, (icon, length) => PayOf(icon, length) / 100),
            pages.Feature(
                "連環爆破",
                [WildIconIndex],
                "中獎後，該條線上的五格全部爆開，上方的圖案落下並補入新圖案，再次計獎，直到不再中獎。"
                    + "百搭可以代替獎金圖案以外的所有圖案，本身不計獎。"
            ),
            pages.Feature(
                "獎金遊戲",
                [BonusIndex, BonusIndex, BonusIndex],
                "任意位置出現 3 個以上獎金圖案即進入獎金遊戲，落下補入的也算。每一局只要中獎就再轉一局，直到某一局沒有中獎為止。"
            ),
            Multipliers(kit.Bundle)
                + pages.Feature(
                    "倍數格",
                    [],
                    "獎金遊戲不看連線，也沒有百搭：相同圖案從最左輪起出現在相鄰的 3、4、5 輪，"
                        + $"每一路可得總押注的 {string.Join('、', BonusGameData.BonusIconBase[3..].Select(pay => pay / 100f))} 倍，中獎圖案爆開後繼續落下。\n\n"
                        + "標有 ×2、×3 的格子當作 2 個、3 個圖案。各輪的個數相乘就是路數：第一輪 2 個、第二輪一個 ×3、第三輪 1 個，共 6 路。"
                ),
            pages.Lines(LineMapData),
        ];

    /// <summary>On both sides of the page's title.</summary>
    private static Action<Node> Multipliers(string art) =>
        page =>
        {
            page.AddSprite(Bar.MarkerOf(2), -210, 172, 100, 82, art);
            page.AddSprite(Bar.MarkerOf(3), 210, 172, 100, 82, art);
        };
}
