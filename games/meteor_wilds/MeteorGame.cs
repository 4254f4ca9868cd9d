using Engine;
using Game.Tool;
using Games.Kit;
using Public;
using static Games.MeteorWilds.GameData;

namespace Games.MeteorWilds;

/// <summary>
/// A game of 5 x 3 cells on which up to two showers of meteors leave wilds. What a game shows and sounds in its own way is
/// said by its view and its <see cref="MeteorMgr"/>.
/// </summary>
public abstract class MeteorGame<TView> : IGame
    where TView : NormalView, new()
{
    public abstract int Number { get; }

    protected abstract int LineCount { get; }

    /// <summary>What the help calls a meteor.</summary>
    protected abstract string MeteorName { get; }

    public void BuildScene(Node scene)
    {
        var rules = Load(Number, LineCount);
        var kit = new SlotScene(scene, Number, rules.Shape);
        AddScenery(kit);
        kit.BuildPanel([.. BuildHelp(new(kit), rules)]);
        var view = kit.Root.Add<TView>(view => (view.Kit, view.Rules, view.DressNotice) = (kit, rules, DressNotice));
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, rules));
        if (GameControlPanel.OfflineMode)
            kit.Root.Add<FakeServer>(server =>
            {
                (server.m_gameRoot, server.m_iFakeData, server.showTestGUI) = (game, new FakeData(), true);
                (server.iconTypeCount, server.ScoreBytes) = (SUPER_WILD_INDEX + 1, 6);
            });
        kit.Open(game);
    }

    /// <summary>The worlds of the base game and of the free games.</summary>
    protected abstract void AddScenery(SlotScene kit);

    protected abstract Notice DressNotice(Notice notice);

    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData rules)
    {
        var linePays = pages.LinePays(rules.LineRules, WILD_INDEX, SUPER_WILD_INDEX);
        return
        [
            .. pages.Pays(
                [SUPER_WILD_INDEX, WILD_INDEX, FREE_GAME_INDEX, .. Enumerable.Range(0, FREE_GAME_INDEX)],
                Columns,
                (icon, count) => (icon == FREE_GAME_INDEX ? ScatterPayOf(count) : linePays(icon, count)) / LineCount
            ),
            pages.Feature(
                $"{MeteorName}百搭",
                [WILD_INDEX, SUPER_WILD_INDEX],
                $"每次旋轉都可能落下最多兩波{MeteorName}，被擊中的格子變成百搭，可代替免費以外的所有圖案。"
                    + "超級百搭同時也算作一個免費圖案。"
                    + HelpPages.LeadingWilds
            ),
            pages.Feature(
                "免費遊戲",
                [FREE_GAME_INDEX, SUPER_WILD_INDEX],
                HelpPages.FreeGames("免費圖案或超級百搭", FREE_GAME_COUNT)
                    + $"。免費遊戲中{MeteorName}更常落下，也能再次獲得免費遊戲。"
            ),
            pages.Lines(rules.m_listLines),
        ];
    }
}
