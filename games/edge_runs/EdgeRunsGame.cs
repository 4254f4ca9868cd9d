using Engine;
using Games.Kit;
using Jux;

namespace EdgeRuns;

/// <summary>What the scenes of this family have in common. A game of its kind dresses the board and adds its view.</summary>
public abstract class EdgeRunsGame<TSpeed> : IGame
    where TSpeed : EdgeRunsSpeed, new()
{
    public abstract int Number { get; }

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<TSpeed>(Number);
        var kit = new SlotScene(scene, Number, new(EdgeBoard.Form, 106, SlotGridMgr.ItemSize), boardY: -32);
        Build(kit, new(kit));
    }

    protected abstract void Build(SlotScene kit, SoundHolder sounds);

    /// <summary>Adds the root and the history, and hands the scene over.</summary>
    protected static void Open<TRoot>(SlotScene kit, EdgeRunsView view)
        where TRoot : EdgeRunsRoot, new()
    {
        // beside the board: the hero stands on the other side
        var history = kit.AddHistory(x: 400);
        kit.Open(
            kit.Root.Add<TRoot>(root => (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history))
        );
    }

    /// <summary>The plate, hidden in the middle between the bars.</summary>
    protected static TPlate AddPlate<TPlate>(SlotScene kit, SoundHolder sounds)
        where TPlate : BonusPlate, new()
    {
        var plate = SlotScene.AddLayer(kit.Root, "Plate", 3).AddNode("Middle", 0, 22).Add<TPlate>();
        plate.Build(kit, sounds);
        return plate;
    }

    /// <param name="runs">How runs win.</param>
    /// <param name="plate">How the plate goes.</param>
    protected static void BuildPanel(SlotScene kit, string runs, string plate)
    {
        var pages = new HelpPages(kit);
        kit.BuildPanel([
            .. pages.Pays(
                [.. Enumerable.Range(0, EdgeBoard.BoxIcon).Reverse()],
                EdgeBoard.Form.Columns,
                (icon, length) => EdgeBoard.PayOf(icon, length) / 100f
            ),
            pages.Feature("兩側連線", [6, 5], runs),
            pages.Feature("獎金遊戲", [EdgeBoard.BoxIcon, EdgeBoard.BoxIcon, EdgeBoard.BoxIcon], plate),
        ]);
    }
}
