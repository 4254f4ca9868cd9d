using Engine;
using Games.Kit;

namespace Games.ValuedCells;

/// <summary>
/// A game of 5 x 4 cells with a tall symbol, cash cells that are wild, and a show for every column that is full of them.
/// What a game shows and sounds in its own way is said by its view.
/// </summary>
public abstract class ValuedCellGame<TView> : IGame
    where TView : NormalView, new()
{
    public abstract int Number { get; }

    protected abstract int LineCount { get; }

    /// <summary>What the help calls the cash cells.</summary>
    protected abstract string CashName { get; }

    public void BuildScene(Node scene)
    {
        var rules = GameData.Load(Number, LineCount);
        var kit = new SlotScene(scene, Number, rules.Shape) { SymbolGrowth = 12 };
        AddScenery(kit);
        kit.BuildPanel([.. BuildHelp(new(kit), rules)]);
        var view = kit.Root.Add<TView>(view =>
            (view.Kit, view.Rules, view.MostTimes, view.DressNotice) = (kit, rules, MostTimes, DressNotice)
        );
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, rules)));
    }

    /// <summary>The worlds, and who lives in them.</summary>
    protected abstract void AddScenery(SlotScene kit);

    protected abstract Notice DressNotice(Notice notice);

    /// <summary>The dearest cash cell that the house deals, in total bets.</summary>
    private int MostTimes => Tables.Load<int>(Number, "values.txt").Max(row => row[0]);

    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData rules)
    {
        var linePays = pages.LinePays(rules.LineRules);
        return
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, GameData.FAST_CASH_INDEX), GameData.Wild],
                GameData.Columns,
                (icon, length) => linePays(icon, length) / LineCount
            ),
            pages.Feature(
                CashName,
                [GameData.FAST_CASH_INDEX, GameData.Wild],
                $"每個{CashName}都直接送出上面的獎金，最高可達總押注的 {MostTimes} 倍，並且和百搭一樣可代替免費以外的所有圖案。"
                    + $"整輪都是{CashName}時，整輪皆為百搭。"
                    + HelpPages.LeadingWilds
            ),
            pages.Feature(
                "免費遊戲",
                [GameData.FREE_GAME_INDEX],
                HelpPages.FreeGames("免費圖案", GameData.FREE_GAME_COUNT)
                    + $"。免費遊戲中{CashName}更常出現，也能再次獲得免費遊戲。"
            ),
            pages.Lines(rules.m_listLines),
        ];
    }
}
