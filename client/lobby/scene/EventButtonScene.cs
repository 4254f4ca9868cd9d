/*
 * Builds one node for the running event and fills an ActivityMgr with its parts: the time board,
 * the button, the tip and a holder for lights. Two tables keyed by EActivity give the manager the
 * tip's offset and a template of lights for each event. A template holds only a recipe, so
 * BuildLight runs when a copy is asked for and not while the bar is built. Button, hit area and
 * lights all use ButtonX and ButtonY, measured from the same node.
 */
using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>The button of the running event at the right end of the lower bar, with its tip and the lights of a new event.</summary>
internal static class EventButtonScene
{
    /// <summary>Lights that run round the board, one behind the other.</summary>
    private const int Lights = 6;
    private const int StepsAround = 34;

    private const int ButtonX = 52;
    private const int ButtonY = 18;

    /// <summary>
    /// Both tables below are made from this list, so they hold no entry for the two values left
    /// out.
    /// </summary>
    private static readonly EActivity[] Events =
    [
        .. Enum.GetValues<EActivity>().Except([EActivity.ComingSoon, EActivity.ChristmasCompetition]),
    ];

    public static ActivityMgr Build(Node edge)
    {
        var place = edge.AddNode("Event", -130, 44);
        return place.Add<ActivityMgr>(events =>
        {
            BuildTime(events, place);
            events.button = place.AddSprite("btn_comingsoon", ButtonX, ButtonY, atlas: LobbyScene.Art);
            events.button.Node.Add<Button>();
            // This holder stays at the origin of its parent, and the offset to the button is in
            // the hit area and in the lights themselves. Moving the holder would shift them off
            // the button.
            events.m_goFXButtonLight = place.AddNode("Lit");
            events.m_goFXButtonLight.Add<HitArea>(area =>
                (area.Center, area.Size) = (new(ButtonX, ButtonY), new(120, 110))
            );
            var tip = place.AddNode("Tip", ButtonX - 136, ButtonY + 14);
            // The reduced scale is on the parent, because Beating drives the scale of its own node
            // between 1 and 1.12 and would overwrite it there.
            tip.LocalScale = new(0.86f, 0.86f, 1);
            events.m_spTips = tip.AddSprite("snakeladder_tip", 0, 0, atlas: LobbyScene.Art);
            events.m_spTips.Node.Beating();
            events.m_activityTipPosition = new(
                // beside the button: above it lies a card's name
                Events.ToDictionary(known => known, _ => Vector3.Zero)
            );
            events.m_activityButtonLightObject = new(
                Events.ToDictionary(known => known, known => new Template(() => BuildLight(known)))
            );
        });
    }

    private static void BuildTime(ActivityMgr events, Node place)
    {
        // under the tip, and up to the button
        var board = events.m_goTimeBoard = place.AddSprite("panel_inset", -72, -24, 130, 34).Node;
        board.AddSprite("icon_clock", -50, 1, 28, 28);
        events.m_lbTime = board.AddLabel("", 10, 1, 19, TextStyle.Outlined, 86);
    }

    private static Node BuildLight(EActivity activity)
    {
        var lit = new Node("Light");
        var glow = lit.AddSprite("glow", ButtonX, ButtonY, 190, 170);
        (glow.Material, glow.Color) = (Material.Additive, Color.FromHex("#ffb84a"));
        glow.Node.Beating();
        // The picture's name comes from the enum member, as ComingSoon would give btn_comingsoon.
        // A new event needs a picture named in this way in the hall's atlas.
        lit.AddSprite("btn_" + activity.ToString().ToLowerInvariant(), ButtonX, ButtonY, atlas: LobbyScene.Art)
            .Node.Beating();
        for (var i = 0; i < Lights; i++)
        {
            var light = lit.AddSprite("flare", 0, 34, 34, 34);
            light.Material = Material.Additive;
            // Multiplying before dividing spreads the rounding: the starts are 0, 5, 11, 17, 22
            // and 28. With 34 / 6 taken first they would end at 25 and leave a wide gap before the
            // round closes.
            light.Node.Add<SingleLight>(runner => runner.index = i * StepsAround / Lights);
        }
        return lit;
    }
}
