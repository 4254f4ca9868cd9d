/*
 * Shows a lottery draw that plays once on opening and again with each press of the button.
 * BuildBoard makes the named nodes for the lights, the award text and the ten digits, and a
 * LotteryAwardMgr on their root runs the draw. The local Play locks the button and passes on a
 * fresh number; the manager's Finish callback unlocks it.
 */
using Engine;

namespace Desktop;

/// <summary>A lottery: the board drops in, its ten digits stop one after the other.</summary>
internal static class DrawPage
{
    private const int DigitWidth = 78;

    public static void Build(Node page)
    {
        page.AddLabel("黃金大樂透", 0, 180, 54, TextStyle.Title);
        page.AddLabel("十個號碼，一個一個揭曉", 0, 126, 24, TextStyle.Outlined);
        var window = page.AddNode("Window", 0, -40);
        window.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, 1);
            panel.BaseClip = Rect.Around(default, new(960, 280));
        });
        var root = window.AddNode("Draw", 0, -190);
        BuildBoard(root);
        var draw = root.Add<LotteryAwardMgr>();
        var start = page.AddButton("btn_gold", "開 獎", 0, -222, 260, 80);
        // Set before the first Play, which locks the button; without this callback it would stay
        // locked.
        draw.Finish = () => start.Interactable = true;
        start.Click.Add(Play);
        Play();

        void Play()
        {
            // Keeps a second draw from being started while one is running.
            start.Interactable = false;
            // Joined as text, so that a leading 0 keeps its place; the same digit may come up
            // several times.
            var number = string.Concat(Enumerable.Range(0, 10).Select(_ => Maths.RandomInt(0, 10)));
            draw.Play(number, "　特獎 88,000,000");
        }
    }

    private static void BuildBoard(Node root)
    {
        var board = root.AddNode("BG");
        board.AddSprite("panel_gold", 0, 0, 900, 210);
        var lights = board.AddNode("Lights");
        // Six lights 156 apart span -390 to 390, evenly around the middle.
        for (var i = 0; i < 6; i++)
        {
            var light = lights.AddSprite("flare", -390 + i * 156, 0, 190, 190);
            (light.Node.Name, light.Material, light.Color) = ($"Light{i}", Material.Additive, Color.FromHex("#ffc85a"));
        }
        board.AddLabel("", 0, 58, 27, TextStyle.Gold, 760).Node.Name = "Award";
        var boxes = board.AddNode("Boxes");
        var numbers = board.AddNode("Number");
        for (var i = 0; i < 10; i++)
        {
            // Subtracting 4.5 centres ten places: the first digit stands at -4.5 × 78 = -351, the
            // last at 351. Box and label share this x.
            var x = (i - 4.5f) * DigitWidth;
            boxes.AddSprite("panel_inset", x, -20, DigitWidth - 6, 96);
            // Starts out empty and is named after its place, "Num0" on the left to "Num9" on the
            // right.
            numbers.AddLabel("", x, -18, 62, TextStyle.Amount, DigitWidth).Node.Name = $"Num{i}";
        }
        var shine = board.AddSprite("button_shine_01", 0, -4, 860, 180);
        (shine.Node.Name, shine.Material) = ("Shine", Material.Additive);
    }
}
