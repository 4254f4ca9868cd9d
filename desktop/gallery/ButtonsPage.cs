using Engine;

namespace Desktop;

internal static class ButtonsPage
{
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

    private static readonly string[] Signs = ["back", "plus", "minus", "info", "play", "heart"];
    private static readonly string[] Rounds = ["blue", "green", "green", "purple", "red", "orange"];

    public static void Build(Node page)
    {
        var clicks = 0;
        var told = page.AddLabel("請按一個按鈕", -330, 40, 22, TextStyle.Outlined, 260);
        for (var i = 0; i < Wide.Length; i++)
        {
            var (sprite, caption) = Wide[i];
            var button = page.AddButton(sprite, caption, -375 + i % 4 * 250, 175 - i / 4 * 85, 220, 70);
            button.Click.Add(() => told.Text = $"{caption} × {++clicks}");
        }
        page.AddButton("btn_green", "休息中", 375, 90, 220, 70).Interactable = false;
        for (var i = 0; i < Signs.Length; i++)
            page.AddButton($"round_{Rounds[i]}", "", -80 + i * 96, 0).Node.AddSprite($"sign_{Signs[i]}", 0, 2);
        BuildSwitches(page.AddNode("Switches", -330, -120));
        BuildSliders(page.AddNode("Sliders", 180, -120));
    }

    private static void BuildSwitches(Node parent)
    {
        AddSwitch(parent, "switch", "音樂", -90, 40, 0).Value = true;
        AddSwitch(parent, "switch", "音效", -90, -30, 0);
        string[] speeds = ["慢", "中", "快"];
        for (var i = 0; i < speeds.Length; i++)
            AddSwitch(parent, "radio", speeds[i], 65, 60 - i * 50, 1).Value = i == 1;
        AddSwitch(parent, "check", "記住我", -90, -90, 0).Value = true;
    }

    private static Toggle AddSwitch(Node parent, string sprite, string caption, float x, float y, int group)
    {
        var off = parent.AddSprite($"{sprite}_off", x, y);
        var on = off.Node.AddSprite($"{sprite}_on");
        off.Node.AddLabel(caption, off.Width / 2 + 10, 0, 22, TextStyle.Outlined, 0, Align.Left);
        return off.Node.Add<Toggle>(toggle => (toggle.Group, toggle.ActiveMark) = (group, on));
    }

    private static void BuildSliders(Node parent)
    {
        string[] colors = ["green", "gold", "blue", "red"];
        var bars = new List<Slider>();
        for (var i = 0; i < colors.Length; i++)
        {
            var back = parent.AddSprite("progress_back", 0, -10 - i * 36, 480, 28);
            var front = back.Node.AddSprite($"progress_{colors[i]}", 0, 0, 472, 20);
            bars.Add(back.Node.Add<Slider>(bar => bar.Foreground = front));
        }
        var track = parent.AddSprite("slider_back", 0, 50, 480, 22);
        var fill = track.Node.AddSprite("slider_fill", 0, 0, 472, 14);
        var thumb = track.Node.AddSprite("slider_thumb");
        var percent = track.Node.AddLabel("", 270, 0, 20, TextStyle.Outlined, 0, Align.Left);
        var slider = track.Node.Add<Slider>(s => (s.Background, s.Foreground, s.Thumb) = (track, fill, thumb.Node));
        slider.Changed.Add(value =>
        {
            percent.Text = value.ToString("P0");
            for (var i = 0; i < bars.Count; i++)
                bars[i].Value = MathF.Pow(value, 1 + i * 0.6f);
        });
        slider.Value = 0.72f;
    }
}
