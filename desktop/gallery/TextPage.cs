/*
 * Lays out samples of text: labels in several styles, one with inline markup, a long paragraph in
 * a panel, and two input fields. The name field alone drives something else, a greeting at the
 * foot of the page.
 */
using Engine;

namespace Desktop;

internal static class TextPage
{
    public static void Build(Node page)
    {
        page.AddLabel("恭喜發財", -240, 165, 84, TextStyle.Title, 460);
        page.AddLabel("12,450,800", -240, 70, 56, TextStyle.Amount, 460);
        page.AddLabel("諸神雷霆 · 竹林熊貓 · 深海秘寶", -240, 10, 28, TextStyle.Gold, 460);
        page.AddLabel(
            "[ffd54a]黃金[-]、[7be06a]翡翠[-]與[ff7ab8]薔薇[-]，[b]粗體[/b]，1[sup]st[/sup]",
            -240,
            -35,
            24,
            null,
            460
        );

        page.AddSprite("panel_inset", 240, 85, 460, 260);
        var story = page.AddLabel(
            "夜市的燈一盞盞亮起，小虎推開門，聽見滿屋子的硬幣聲。「今晚手氣如何？」老闆笑著問。他把最後一枚金幣放進機器，輕輕一拉，世界忽然安靜了下來……",
            240,
            85,
            23,
            null,
            410,
            Align.Left
        );
        (story.Pivot, story.Overflow, story.SpacingY) = (Pivot.Center, Overflow.Shrink, 8);
        // Leaves a margin of 25 at the sides and 15 above and below within the 460 by 260 panel;
        // the text shrinks to stay inside.
        story.SetSize(410, 230);

        var answer = page.AddLabel("", 0, -215, 24, TextStyle.Outlined, 900);
        var name = page.AddInput("請輸入暱稱", -240, -120);
        name.MaxLength = 12;
        // Empty input clears the line, which would otherwise greet nobody.
        name.Changed.Add(text => answer.Text = text == "" ? "" : $"你好，{text}！");
        var password = page.AddInput("密碼", 240, -120);
        password.Password = true;
    }
}
