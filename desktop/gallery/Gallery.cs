using Engine;

namespace Desktop;

/// <summary>Every widget and effect, live on pages.</summary>
internal static class Gallery
{
    public static void Build(Node root)
    {
        Assets.Load("fonts", "ui");
        var y = 250;
        foreach (
            var style in new[]
            {
                TextStyle.Plain,
                TextStyle.Outlined,
                TextStyle.Gold,
                TextStyle.Title,
                TextStyle.Amount,
            }
        )
        {
            var label = new Node("Label", root) { LocalPosition = new(-300, y, 0) }.Add<Label>();
            label.Style = style;
            label.FontSize = 64;
            label.SetSize(600, 70);
            label.Text = "超級大獎 12,500,800 A";
            label = new Node("Label", root) { LocalPosition = new(300, y, 0) }.Add<Label>();
            label.Style = style;
            label.FontSize = 22;
            label.SetSize(400, 70);
            label.Text = "恭喜您獲得[ffcc00]1,200[-]枚金幣，請至信箱領取獎勵。(Lv.28) x[sup]2[/sup] \U0001F600";
            y -= 110;
        }
        var s = new Node("Panel", root) { LocalPosition = new(0, -290, 0) }.Add<Sprite>();
        (s.Atlas, s.SpriteName, s.Kind) = (Atlas.Find("ui"), "btn_green", SpriteKind.Sliced);
        s.SetSize(300, 70);
    }
}
