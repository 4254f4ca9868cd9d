using Engine;
using Games.Kit;
using Public;

namespace Games.CoinMeter;

/// <summary>
/// A game of six reels whose coins fill a meter that a bonus multiplies, and whose free-game icons leave wilds that stay.
/// </summary>
public abstract class CoinMeterGame : IGame
{
    public abstract int Number { get; }

    public abstract GameTraits Traits { get; }

    public abstract MeterRules CreateRules();

    public abstract MeterMessages CreateMessages();

    public void BuildScene(Node scene)
    {
        var kit = CreateKit(scene);
        var rules = CreateRules();
        var help = new HelpPages(kit);
        var linePays = help.LinePays(rules.LineRules);
        kit.BuildPanel([
            .. help.Pays(
                [.. Enumerable.Range(0, MeterRules.FREE_GAME_INDEX)],
                MeterRules.Width,
                (icon, run) => linePays(icon, run) / MeterRules.BetUnit
            ),
            .. DescribeFeatures(help),
            help.Lines(rules.Lines),
        ]);
        var view = BuildView(kit);
        view.Build(kit, rules);
        var root = AddRoot(kit.Root);
        (root.Panel, root.View, root.m_gameData, root.Messages) = (kit.Panel, view, rules, CreateMessages());
        if (GameControlPanel.OfflineMode)
            AddFakeServer(root);
        kit.Open(root);
    }

    protected abstract SlotScene CreateKit(Node scene);

    protected abstract IEnumerable<Action<Node>> DescribeFeatures(HelpPages help);

    /// <summary>Dresses the worlds, and adds the view with what is the game's own.</summary>
    protected abstract MeterView BuildView(SlotScene kit);

    protected virtual GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    /// <summary>Stands in for the house when the scene runs by itself.</summary>
    protected abstract void AddFakeServer(GameRoot root);
}
