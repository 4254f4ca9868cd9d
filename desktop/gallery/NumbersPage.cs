/*
 * Shows one running amount in five ways of drawing numbers, a row for each. Build creates the five
 * displays, and a single tween drives them through Show, so they are at the same value in the same
 * frame. The button starts the run again from zero.
 */
using Engine;
using UITools;

namespace Desktop;

/// <summary>The same amount in every kind of number, all running up together.</summary>
internal static class NumbersPage
{
    private const int Most = 8_888_888;

    public static void Build(Node page)
    {
        var ui = Atlas.Find("ui");
        var even = AddRow(page, 0, "等距數字")
            .AddNode("Even")
            .Add<Sprite>()
            .Node.Add<CSpriteNumber>(n => (n.m_Atlas, n.m_sPreName, n.m_iWidth) = (ui, "digit_", 42));
        var tuned = AddRow(page, 1, "逗號靠攏").AddNumber("");
        var close = AddRow(page, 2, "各佔其寬")
            .AddNode("Close")
            .Add<Sprite>()
            .Node.Add<SpriteNumber>(n => (n.m_Atlas, n.m_sPreName, n.m_iWidth) = (ui, "digit_", 44));
        var words = AddRow(page, 3, "圖片文字")
            .AddNode("Words")
            .Add<UIModifiedCharGenerator>(w =>
            {
                (w.m_Atlas, w._fInterval) = (ui, -9);
                w._ArrSpriteWords = [.. Enumerable.Range(0, 10).Select(i => $"digit_{i}")];
                w.SetSpriteWords(',', "digit_comma");
            });
        var label = AddRow(page, 4, "字型").AddLabel("", 0, 0, 54, TextStyle.Amount);
        page.AddButton("btn_orange", "再跑一次", 0, -226, 220, 64).Click.Add(Run);
        // The first run comes after the five displays exist, because Show writes to them.
        Run();

        void Run() => Tween.Value(0, Most, 2.5f, Show).Ease(Ease.OutCubic).Bind(tuned);

        void Show(float value)
        {
            // The tween works in float, which is exact for whole numbers up to 16,777,216, so
            // 8,888,888 arrives without rounding. The cast drops the fraction on the way there.
            var text = $"{(long)value:N0}";
            // This display is given the bare number, the other four the text with its separators.
            even.SetNumber((long)value);
            tuned.SetNumber(text);
            close.SetNumberWithComma(text);
            words.ShowWords(text);
            label.Text = text;
        }
    }

    private static Node AddRow(Node page, int row, string title)
    {
        var y = 186 - row * 82;
        page.AddSprite("panel_inset", 0, y, 900, 76);
        page.AddLabel(title, -420, y, 23, TextStyle.Outlined, 200, Align.Left);
        return page.AddNode(title, 90, y);
    }
}
