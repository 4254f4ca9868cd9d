/*
 * Shows the engine's buttons, toggles and sliders on one page, wired to visible results. Build
 * places two rows of wide buttons and a row of round ones, then leaves the two inset panels below
 * to BuildSwitches and BuildSliders. The click count and the bars live in locals that the handlers
 * capture, so they start afresh whenever the page is built.
 */
using Engine;

namespace Desktop;

internal static class ButtonsPage
{
    /// <summary>
    /// Seven entries fill columns 0 to 3 of the upper row and 0 to 2 of the lower one. The disabled
    /// button has the eighth place, so another entry here would cover it.
    /// </summary>
    private static readonly (string Sprite, string Caption)[] Wide =
    [
        ("btn_green", "領取"),
        ("btn_orange", "商城"),
        ("btn_red", "旋轉"),
        ("btn_blue", "加入"),
        ("btn_purple", "任務"),
        ("btn_gold", "升級"),
        ("btn_dark", "取消"),
    ];

    private static readonly (string Color, string Sign)[] Round =
    [
        ("blue", "back"),
        ("green", "minus"),
        ("green", "plus"),
        ("purple", "info"),
        ("red", "play"),
        ("orange", "heart"),
    ];

    public static void Build(Node page)
    {
        var clicks = 0;
        var told = page.AddSprite("bar_money", 290, 18, 330, 46)
            .Node.AddLabel("請按一個按鈕", 0, 1, 22, TextStyle.Outlined, 290);
        for (var i = 0; i < Wide.Length; i++)
        {
            var (sprite, caption) = Wide[i];
            // The whole-number division picks the row: button 5 gets x = -120 and y = 180 - 80 =
            // 100.
            var button = page.AddButton(sprite, caption, Column(i), 180 - i / 4 * 80, 222, 74);
            // The buttons share one count, but each handler keeps the caption of its own pass
            // through the loop.
            button.Click.Add(() => told.Text = $"{caption} × {++clicks}");
        }
        page.AddButton("btn_green", "休息中", Column(7), 100, 222, 74).Interactable = false;
        for (var i = 0; i < Round.Length; i++)
            page.AddButton($"round_{Round[i].Color}", "", -420 + i * 90, 18)
                .Node.AddSprite($"sign_{Round[i].Sign}", 0, 2);
        BuildSwitches(page.AddSprite("panel_inset", -240, -145, 466, 214).Node);
        BuildSliders(page.AddSprite("panel_inset", 240, -145, 466, 214).Node);
    }

    private static float Column(int button) => -360 + button % 4 * 240;

    private static void BuildSwitches(Node parent)
    {
        parent.AddToggle("switch", "音樂", -160, 55).Value = true;
        parent.AddToggle("switch", "音效", -160, 0);
        parent.AddToggle("check", "記住我", -160, -58).Value = true;
        string[] speeds = ["慢慢轉", "普通", "飛快"];
        // The shared group number ties the three speeds together as one choice, and only the
        // middle one starts switched on.
        for (var i = 0; i < speeds.Length; i++)
            parent.AddToggle("radio", speeds[i], 70, 55 - i * 57, group: 1).Value = i == 1;
    }

    private static void BuildSliders(Node parent)
    {
        string[] colors = ["green", "gold", "blue", "red"];
        var bars = new List<Slider>();
        for (var i = 0; i < colors.Length; i++)
        {
            var back = parent.AddSprite("progress_back", 0, 22 - i * 32, 410, 24);
            var front = back.Node.AddSprite($"progress_{colors[i]}", 0, 0, 404, 18);
            bars.Add(back.Node.Add<Slider>(bar => bar.Foreground = front));
        }
        var percent = parent.AddLabel("", 204, 66, 22, TextStyle.Gold, 0, Align.Right);
        var slider = parent.AddSlider(-34, 66, 342);
        // Added before the slider gets its first value below, so that this value also reaches the
        // label and the bars.
        slider.Changed.Add(value =>
        {
            percent.Text = $"{value:0%}";
            // Each further bar has a higher exponent and so lags more in the middle, yet all meet
            // at 0 and 1. At 0.72 they show about 0.72, 0.59, 0.49 and 0.40.
            for (var i = 0; i < bars.Count; i++)
                bars[i].Value = MathF.Pow(value, 1 + i * 0.6f);
        });
        slider.Value = 0.72f;
    }
}
