using Engine;

namespace Public;

/// <summary>Builds the spin button: the one thing on the panel that is pressed all the time.</summary>
internal static class SpinButtonScene
{
    private const string Art = SlotPanelScene.Art;
    private const float X = 508;
    private const float Y = 26;

    public static T Build<T>(Node bar, SlotPanelSetting setting, SpinTrigger? swipe)
        where T : PlayController, new()
    {
        var place = bar.AddNode("Spin", X, Y);
        var light = Shine(place.AddSprite("glow", 0, 0, 330, 330), "#ff8a3a88", 0.35f, 1);
        var face = place.AddSprite("btn_spin1", atlas: Art);
        var button = face.Node.Add<Button>(b => (b.PressedScale, b.HoverScale) = (0.9f, 1.04f));
        // lies over the button, but comes and goes with the light behind it
        Shine(light.Node.AddSprite("glow_ring", 0, 0, 206, 206), "#ffe9a0", 0.3f, 1).Depth = 1;
        light.Node.AddLabel("長按自動", 0, -58, 17, TextStyle.Outlined).Depth = 1;
        var left = face.Node.AddLabel("", 0, -54, 30, TextStyle.Amount, 110);
        var counts = BuildCounts(place, setting.AutoPlayCounts);
        var badge = BuildExtraSpin(place);
        var controller = bar.Add<T>(play =>
        {
            (play.m_btnPlay, play.m_goBtnPlayShinning, play.m_playTrigger) = (button, light.Node, swipe);
            (play.m_goSpinCountButtonGroup, play.m_lblAutoSpinCount, play.m_extraSpin) = (counts, left, badge);
            play.m_acBtnPlay = setting.FindSound("click");
            (play.m_PlaySpriteName, play.m_StopSpriteName) = (Faces("btn_spin"), Faces("btn_stop"));
            play.m_StopAutoSpriteName = Faces("btn_auto");
        });
        Bind(counts, controller);
        return controller;
    }

    private static UIButtonSpriteName Faces(string name) => new(name + 1, name + 1, name + 2, name + 3);

    /// <summary>Light that breathes while a spin can be started.</summary>
    private static Sprite Shine(Sprite light, string color, float from, float to)
    {
        light.Color = Color.FromHex(color);
        light.Material = new Material { Blend = Blend.Add };
        light.Node.Add<TweenAlpha>(tween =>
        {
            (tween.From, tween.To, tween.Duration) = (from, to, 1.1f);
            (tween.Style, tween.Curve) = (TweenStyle.PingPong, Curve.Of(Ease.InOutSine));
        });
        return light;
    }

    /// <summary>A fan of counts above the button.</summary>
    private static Node BuildCounts(Node place, IReadOnlyList<int> counts)
    {
        const float radius = 184;
        const float first = 61;
        const float last = 171;
        var group = place.AddNode("Counts");
        for (var i = 0; i < counts.Count; i++)
        {
            var turn = (first + (last - first) * i / Math.Max(1, counts.Count - 1)) * MathF.PI / 180;
            var button = group.AddButton("round_gold", "", radius * MathF.Cos(turn), radius * MathF.Sin(turn));
            button.Node.AddLabel(counts[i].ToString(), 0, 3, 26, TextStyle.Amount, 54);
            button.Node.Add<PlayCountButton>(count => count.m_iCount = counts[i]);
        }
        group.Add<FanOut>();
        return group;
    }

    private static void Bind(Node group, PlayController controller)
    {
        var buttons = group.GetBelow<PlayCountButton>().ToList();
        foreach (var count in buttons)
            count.Node.Need<Button>().Click.Add(() => controller.OnClickCountButton(count.m_iCount));
        group
            .Add<CheckIsClickOutside>(check => check.InSideObjects = buttons.ConvertAll(count => count.Node))
            .OnClickOutsideObject.Add(controller.OnClickOutsideCountButton);
    }

    private static ExtraSpin BuildExtraSpin(Node place)
    {
        var badge = place.AddSprite("badge_red", 72, 70, 56, 56);
        badge.Node.Active = false;
        var number = badge.Node.AddLabel("", 0, 1, 24, TextStyle.Amount, 44);
        return badge.Node.Add<ExtraSpin>(extra =>
            (extra.m_lbExtraSpinNum, extra.m_v3Down, extra.m_v3Up) = (number, new(72, 70, 0), new(88, -4, 0))
        );
    }
}
