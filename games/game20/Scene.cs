/*
 * Builds the scene of game 20 and wires it up. BuildScene makes the kit, then the pieces round the
 * board, then the panel with the pages from Help, and at last the view and the root flow, which
 * are given those pieces as properties.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game20;

/// <summary>A sushi bar: the belt runs round the board, and a hippo eats what lies on plates of one colour.</summary>
public sealed class Scene : IGame
{
    /// <summary>Plates have been emptied once more.</summary>
    public const string InARow = "連吃";

    private const float BoardY = 18;

    public int Number => Board.Game;

    public GameTraits Traits => new() { ResumedDeal = null, FeatureEvery = null };

    public void BuildScene(Node scene)
    {
        // The view looks this table up by the game's number, so both must use Board.Game.
        GameSpeedFactory.Register<GameSpeed_G20>(Board.Game);
        var kit = new SlotScene(scene, Board.Game, new(Board.Form, 100, 110), BoardY)
        {
            OfflineDeals = ["one colour", "good win", "long cascade", "three stars", "plain"],
        };
        kit.TakeCollectorCorner();
        kit.PlaceTitle(-470, 186, 0.86f);
        kit.Home.AddMotes("#fff0c0");
        var conveyor = Conveyor.Create(kit, new(278, 248));
        var tags = new RoundTags(kit, -470, 82);
        var eater = BigEater.Create(kit, -446);
        var history = CHistoryMachina.Create(kit, 470, 16);
        kit.BuildPanel([.. Help(new(kit))]);
        // The pieces are set as the view is added, for its Prepare already reads Kit and
        // m_HistoryMachine.
        var view = kit.Root.Add<CFrameMachina>(view =>
            (view.Kit, view.m_HistoryMachine, view.Conveyor, view.Eater) = (kit, history, conveyor, eater)
        );
        // Kit.Panel is read here, so BuildPanel has to come first.
        kit.Open(
            kit.Root.Add<Game20Main>(root =>
                (root.Panel, root.View, root.Tags, root.m_juxGameSpeedMode) = (kit.Panel, view, tags, EGameSpeedMode.X1)
            )
        );
    }

    /// <summary>
    /// Pays are quoted as multiples of the total bet: a pay of 3 with 20 parts shows as 0.15. The
    /// cast before the division keeps the fraction.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, Board.Icons)],
                5,
                (icon, n) => (float)(icon == Board.Star ? Board.PayOfStars(n) : Board.PayOf(icon, n)) / Board.BetParts
            ),
            pages.Feature(
                "同色清盤",
                [1, 4, 6],
                "一條線上五個盤子顏色相同，不論裝什麼都會被大胃王一口氣吃光，得總押注的 0.1 倍，空出的位置送上新的盤子再次計獎。"
                    + $"連續吃光時，新的一盤獎金依序乘上 2、3、4、{Board.MostRate} 倍。"
            ),
            pages.Feature(
                "星星",
                [Board.Star, Board.Star, Board.Star],
                "星星不必連線，盤面上任意位置有三顆以上即得獎，五顆以上獎金相同。星星不能代替其他菜色。"
            ),
            pages.Lines(Board.Lines),
        ];
}
