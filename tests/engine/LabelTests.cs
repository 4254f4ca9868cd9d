/*
 * Checks how a text is parsed into letters, broken into lines, fitted to its label and painted.
 * The tests for parsing and breaking call TextCodes and TextLines directly, while the others set
 * the shared label and read back its size or what Easel painted. Words taught in the constructor
 * have to be known before any text is broken, since lines should not split them.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

/// <summary>Without a font a Chinese letter is as wide as the font size and any other half of it.</summary>
public class LabelTests
{
    private readonly Label label;

    public LabelTests()
    {
        Stage.Begin(new ManualClock());
        ChineseWords.Learn("恭喜 發財 大吉 金幣 錦標賽\n正確 檢查 綁定");
        label = new Node("label", Scenes.Current).Add<Label>(l =>
            (l.FontSize, l.Overflow) = (10, Overflow.ResizeHeight)
        );
    }

    /// <summary>
    /// At width 40 four Chinese letters fit. In the second case the comma would be the fifth and
    /// may not begin a line, so it takes the learned word before it along, and the first line keeps
    /// only two letters.
    /// </summary>
    [Theory]
    [InlineData(40, "恭喜發財大吉大利", "恭喜發財|大吉大利")]
    [InlineData(40, "恭喜發財，大吉大利", "恭喜|發財，|大吉大利")]
    [InlineData(40, "恭喜發「大吉」", "恭喜發|「大吉」")]
    [InlineData(40, "one two three", "one two|three")]
    [InlineData(40, "abcdefghijkl", "abcdefgh|ijkl")]
    [InlineData(40, "金幣12,500枚", "金幣|12,500枚")]
    [InlineData(40, "一\n\n二", "一||二")]
    [InlineData(5, "金幣", "金|幣")]
    [InlineData(20, "錦標賽", "錦標|賽")]
    [InlineData(70, "獲得 1,200 金幣", "獲得 1,200|金幣")]
    [InlineData(40, "格式不正確，請再檢查", "格式不|正確，|請再檢查")]
    [InlineData(50, "連線已經斷了，請稍候", "連線已經|斷了，|請稍候")]
    [InlineData(50, "帳號已綁定過了", "帳號已|綁定過了")]
    [InlineData(70, "最高獎金是 15 倍的押注", "最高獎金是|15 倍的押注")]
    [InlineData(45, "依序是第 3 輪", "依序是|第 3 輪")]
    [InlineData(50, "想贏就再來吧！", "想贏就再|來吧！")]
    [InlineData(30, "天很藍啊！\n你看", "天很|藍啊！|你看")]
    public void Lines_break_where_readers_expect_it(int width, string text, string expected)
    {
        var letters = new List<Letter>();
        TextCodes.Parse(text, true, letters);
        // Stands in for a font of size 10: characters from 0x2e80 on are 10 wide and those below
        // 5. "12,500枚" is thus 6 x 5 + 10 = 40 and just fills its line.
        var advances = letters.Select(letter => letter.Rune.Value < 0x2e80 ? 5f : 10f).ToList();
        var lines = new List<TextLines.Line>();
        TextLines.Break(letters, advances, width, lines);
        // End is exclusive, and a space at the break belongs to neither line, as "one two|three"
        // shows.
        var broken = lines.Select(line =>
            string.Concat(letters[line.Start..line.End].Select(letter => letter.Rune.ToString()))
        );
        Assert.Equal(expected, string.Join('|', broken));
    }

    /// <summary>
    /// Colours nest: the first [-] goes back from green to red, the second to no colour at all.
    /// </summary>
    [Theory]
    [InlineData("[ff0000]紅[00ff00]綠[-]紅[-]白", "紅ff0000 綠00ff00 紅ff0000 白")]
    [InlineData("[b]粗[/b]1[sup]st[/sup]", "粗b 1 s^ t^")]
    [InlineData("[活動] [12]", "[ 活 動 ]   [ 1 2 ]")]
    [InlineData("[ff0000", "[ f f 0 0 0 0")]
    public void Codes_are_read_and_everything_else_in_brackets_is_text(string text, string expected)
    {
        var letters = new List<Letter>();
        TextCodes.Parse(text, true, letters);
        Assert.Equal(expected, string.Join(' ', letters.Select(Describe)));
    }

    [Fact]
    public void What_players_typed_shows_its_brackets_and_survives_half_a_letter()
    {
        var letters = new List<Letter>();
        // With false the codes stay as text, and the lone surrogate becomes the replacement
        // character instead of an error.
        TextCodes.Parse("[b]\ud83d", false, letters);
        Assert.Equal("[b]\ufffd", string.Concat(letters.Select(letter => letter.Rune.ToString())));
    }

    [Fact]
    public void The_printed_size_is_right_as_soon_as_the_text_is_set()
    {
        label.SetSize(40, 10);
        label.Text = "恭喜發財大吉大利";
        // The first line takes 10 and the second 12.5 more. The label's own height is a whole
        // number, hence 23.
        Assert.Equal(new Vector2(40, 22.5f), label.PrintedSize);
        Assert.Equal((40, 23), (label.Width, label.Height));

        (label.Overflow, label.Text) = (Overflow.ResizeFreely, "恭喜發財，恭喜");
        Assert.Equal((70, 10), (label.Width, label.Height));
    }

    [Fact]
    public void A_text_shrinks_until_it_fits_or_loses_the_lines_that_dont()
    {
        label.Overflow = Overflow.Shrink;
        label.MaxLines = 1;
        label.SetSize(35, 20);
        label.Text = "恭喜發財1";
        // The text is 4.5 times as wide as its font size: 8 would need 36 of the 35 units, 7 needs
        // 31.5.
        Assert.Equal(7, label.PrintedFontSize);

        label.MaxLines = 0;
        label.Text = "10,000,000";
        // Ten narrow characters are 5 times the font size, so 7 fills the 35 exactly; the number
        // shrinks rather than being split.
        Assert.Equal(new Vector2(35, 7), label.PrintedSize);

        label.Overflow = Overflow.Clamp;
        label.SetSize(40, 10);
        label.Text = "恭喜發財大吉大利";
        Assert.Equal(new Vector2(40, 10), label.PrintedSize);
    }

    [Fact]
    public void Digits_made_of_sprites_keep_their_form_at_any_size()
    {
        var page = new Texture(1, 1, [255, 255, 255, 255]);
        var atlas = new Atlas([
            new SpriteInfo("digit_0", page, 20, 40, Rect.One),
            new SpriteInfo("digit_comma", page, 10, 40, Rect.One),
        ]);
        (label.Font, label.FontSize, label.Overflow) = (BitmapFont.Digits(atlas), 20, Overflow.ResizeFreely);
        label.Text = "0,0";
        // The sprites are 40 high and the font size is 20, so all is halved: 10 + 5 + 10 = 25.
        Assert.Equal(new Vector2(25, 20), label.PrintedSize);
        Assert.Equal([10, 5, 10], Easel.Paint().Areas().Select(area => area.Width));
    }

    [Fact]
    public void More_letters_than_the_pages_hold_begin_anew_and_texts_go_on_showing()
    {
        label.Text = "恭";
        var first = PaintedPage();
        // Each new pair of size and outline asks for letters not drawn before, until the first
        // page is thrown away. The bounds end the loop after 2280 paintings at most, and the check
        // below then reports it.
        for (var size = 320; size > 200 && !first.Disposed; size--)
        for (var outline = 1; outline < 20 && !first.Disposed; outline++)
        {
            (label.FontSize, label.Outline) = (size, outline);
            label.OutlineColor = Color.Black;
            Easel.Paint();
        }
        Assert.True(first.Disposed, "the pages never filled");
        Assert.False(PaintedPage().Disposed);
    }

    private static Texture PaintedPage() => Easel.Paint().Batches[0].Textures[0];

    private static string Describe(Letter letter)
    {
        // A letter without a colour adds nothing, so plain text reads as bare letters in the
        // expected strings.
        var color = letter.Color is { } c ? $"{(int)(c.R * 255):x2}{(int)(c.G * 255):x2}{(int)(c.B * 255):x2}" : "";
        return $"{letter.Rune}{color}{(letter.Bold ? "b" : "")}{(letter.Raised ? "^" : "")}";
    }
}
