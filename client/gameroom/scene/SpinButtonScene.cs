/*
 * Builds the spin button with its lights, the fan of counts for auto play and the badge for extra
 * spins, and wires them to a controller of type T on the bar. The visible pieces hang below one
 * node, "Spin", so they move together. Build makes the pieces first, hands them to the controller,
 * and calls Bind last, because the count buttons need the finished controller for their handlers.
 */
using Engine;

namespace Public;

/// <summary>Builds the spin button: the one thing on the panel that is pressed all the time.</summary>
internal static class SpinButtonScene
{
    private const float X = 526;
    private const float Y = 38;

    public static T Build<T>(Node bar, SlotPanelSetting setting, SpinTrigger? swipe)
        where T : PlayController, new()
    {
        var place = bar.AddNode("Spin", X, Y);
        // Idle is added before the face, so its glow lies behind the button. The ring and the
        // words need a depth of 1 to come out in front. The controller gets this node as one
        // piece, the words included.
        var idle = place.AddNode("Idle");
        idle.AddLight("glow", 0, 0, 290, "#ff9a4a").Breathing(0.35f, 1.1f);
        var face = SlotPanelScene.AddJewel(place, "btn_spin1", 0, 0);
        var button = face.Node.Add<Button>(b => (b.PressedScale, b.HoverScale) = (0.9f, 1.04f));
        face.Node.Add<PressedBySpace>();
        // these lie over the button; the words keep still while the lights breathe
        idle.AddLight("glow_ring", 0, 0, 190, "#ffe9a080").Breathing(0.2f, 1.1f).Depth = 1;
        idle.AddLabel("長按自動", 0, -42, 16, TextStyle.Outlined).Depth = 1;
        var left = face.Node.AddLabel("", 0, -44, 27, TextStyle.Amount, 110);
        var counts = BuildCounts(place, setting.AutoPlayCounts);
        var badge = BuildExtraSpin(place);
        var controller = bar.Add<T>(play =>
        {
            (play.m_btnPlay, play.m_goBtnPlayShinning, play.m_playTrigger) = (button, idle, swipe);
            (play.m_goSpinCountButtonGroup, play.m_lblAutoSpinCount, play.m_extraSpin) = (counts, left, badge);
            play.m_acBtnPlay = setting.FindSound("click");
            (play.m_PlaySpriteName, play.m_StopSpriteName) = (Faces("btn_spin"), Faces("btn_stop"));
            play.m_StopAutoSpriteName = Faces("btn_auto");
        });
        Bind(counts, controller);
        return controller;
    }

    private static UIButtonSpriteName Faces(string name) => new(name + 1, name + 1, name + 2, name + 3);

    /// <summary>A fan of counts above the button.</summary>
    private static Node BuildCounts(Node place, IReadOnlyList<int> counts)
    {
        const float radius = 170;
        const float first = 68;
        const float last = 171;
        var group = place.AddNode("Counts");
        for (var i = 0; i < counts.Count; i++)
        {
            // The counts spread evenly from 68 to 171 degrees, anticlockwise: five of them stand
            // 25.75 degrees apart, the first at about (64, 158), the last at about (-168, 27). The
            // lower bound of 1 avoids a division by zero for a single count, which then stands at
            // 68 degrees.
            var turn = (first + (last - first) * i / Math.Max(1, counts.Count - 1)) * MathF.PI / 180;
            var button = group.AddButton("round_gold", "", radius * MathF.Cos(turn), radius * MathF.Sin(turn));
            button.Node.AddLabel(counts[i].ToString(), 0, 3, 26, TextStyle.Amount, 54);
            button.Node.Add<PlayCountButton>(count => count.m_iCount = counts[i]);
        }
        // This has to follow the loop: FanOut notes the children and their places when it is
        // created. A button added later would not fly, and one moved later would be pulled back to
        // its noted place.
        group.Add<FanOut>();
        return group;
    }

    private static void Bind(Node group, PlayController controller)
    {
        var buttons = group.GetBelow<PlayCountButton>().ToList();
        // The count is read from the component at the click, so a later change of m_iCount takes
        // effect.
        foreach (var count in buttons)
            count.Node.Need<Button>().Click.Add(() => controller.OnClickCountButton(count.m_iCount));
        // Only the count buttons are listed as inside. A click outside and the overlay's Back end
        // in the same handler.
        group
            .Add<CheckIsClickOutside>(check => check.InSideObjects = buttons.ConvertAll(count => count.Node))
            .OnClickOutsideObject.Add(controller.OnClickOutsideCountButton);
        group.Add<Overlay>(overlay => (overlay.Back, overlay.IsMenu) = (controller.OnClickOutsideCountButton, true));
    }

    private static ExtraSpin BuildExtraSpin(Node place)
    {
        var badge = place.AddSprite("badge_red", 62, 62, 56, 56);
        badge.Node.Active = false;
        var number = badge.Node.AddLabel("", 0, 1, 24, TextStyle.Amount, 44);
        // The first position repeats the place where the badge is created, so the two must be
        // changed together.
        return badge.Node.Add<ExtraSpin>(extra =>
            (extra.m_lbExtraSpinNum, extra.m_v3Down, extra.m_v3Up) = (number, new(62, 62, 0), new(80, -4, 0))
        );
    }
}
