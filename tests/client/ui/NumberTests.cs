/*
 * Checks the components that build numbers out of sprites, the box that shows such a number, and
 * the progress bar. The number tests use Add to hang a component with the shared Digits atlas
 * under Root, set a number and read the result back through Shown. Shown yields the active child
 * sprites in order, so places, names and depths can be compared character by character. The box
 * and the bar change over time and are driven with Steps.
 */
using Engine;
using Public;
using UITools;

namespace Tests.Client;

public class NumberTests : TestStage
{
    /// <summary>
    /// The names come from BitmapFont.NameOf, which turns the minus into gold_minus and the comma
    /// into gold_comma, as the tests below expect.
    /// </summary>
    private static readonly Atlas Digits = Sprites([
        .. "0123456789-,x".Select(c => (BitmapFont.NameOf("gold_", c), c == ',' ? 10 : 30)),
    ]);

    /// <summary>
    /// Half a distance is cut to a whole number, 25 / 2 = 12. Aligned right, the last digit stands
    /// at -12 and the others 25 apart to its left; centred, two digits stand at -12 and -12 + 25 =
    /// 13; aligned left, the first stands at 30 / 2 = 15.
    /// </summary>
    [Theory]
    [InlineData(Align.Center, 25, "12", new float[] { -12, 13 })]
    [InlineData(Align.Right, 25, "123", new float[] { -62, -37, -12 })]
    [InlineData(Align.Left, 30, "12", new float[] { 15, 45 })]
    public void Digits_stand_at_even_distances(Align align, int distance, string text, float[] places)
    {
        var number = Add<CSpriteNumber>(n => (n.m_textAlign, n.m_iWidth) = (align, distance));
        number.SetNumber(text);
        Assert.Equal(places, Shown(number).Select(digit => digit.Node.LocalPosition.X));
    }

    [Fact]
    public void A_shorter_number_hides_the_rest_and_a_longer_one_brings_it_back()
    {
        var number = Add<CSpriteNumber>(n => n.m_iWidth = 30);
        // An int gets a thousands comma, so 1234 takes five sprites and the comma is the second.
        number.SetNumber(1234);
        Assert.Equal(BitmapFont.NameOf("gold_", ','), Shown(number).ElementAt(1).SpriteName);
        number.SetNumber(-5);
        Assert.Equal(["gold_minus", "gold_5"], Shown(number).Select(digit => digit.SpriteName));
        number.hideAllNumber();
        // Hiding sets alpha to 0 but leaves the nodes active, so Shown still finds them. The next
        // number has to bring alpha back to 1.
        Assert.All(Shown(number), digit => Assert.Equal(0, digit.Alpha));
        number.SetNumber(1234);
        // Still five children, so the sprites that the shorter number had hidden are used again
        // and no new ones are made.
        Assert.Equal(5, number.Node.Children.Count);
        Assert.All(Shown(number), digit => Assert.Equal(1, digit.Alpha));
    }

    [Fact]
    public void New_digits_take_the_depth_of_the_objects_own_widget()
    {
        var number = Add<CSpriteNumber>(n => n.m_iWidth = 30);
        number.SetNumber("1");
        // Reaches only the digit that exists by now. The second digit is made later and takes 3,
        // the depth of the widget that Add puts on the node.
        number.SetDepth(10);
        number.SetNumber("12");
        number.Node.Need<Widget>().Depth = 7;
        // After this the third digit takes the widget's new depth of 7, while the first two keep
        // 10 and 3.
        number.initDepth();
        number.SetNumber("123");
        Assert.Equal([10, 3, 7], Shown(number).Select(digit => digit.Depth));
    }

    /// <summary>
    /// The comma stands 20 after the character before it, and the next one 30 after the comma: -25,
    /// -5, 25. In the second case the plain digits are 80 apart, as m_iWidth is not set here, which
    /// gives -25, 55 and 75.
    /// </summary>
    [Theory]
    [InlineData("1,2", new float[] { -25, -5, 25 })]
    [InlineData("12,", new float[] { -25, 55, 75 })]
    public void Special_characters_keep_their_own_distances(string text, float[] places)
    {
        var number = Add<CSpriteNumberWithSpecialChar>(n =>
            n.m_arrspecialCharSetting.Add(
                new()
                {
                    g_cTargetChar = ',',
                    g_fLeftOffset = 20,
                    g_fRightOffset = 30,
                    g_fYPos = -8,
                }
            )
        );
        number.SetNumber(text);
        Assert.Equal(places, Shown(number).Select(digit => digit.Node.LocalPosition.X));
        Assert.Equal(-8, Shown(number).Single(digit => digit.SpriteName == "gold_comma").Node.LocalPosition.Y);
    }

    [Fact]
    public void Pictured_words_are_centred_and_leave_out_what_has_no_picture()
    {
        var words = new Node("amount", Root).Add<UIModifiedCharGenerator>(w =>
        {
            w.m_Atlas = Sprites(("big_1", 20), ("big_2", 20), ("big_44", 10));
            w._ArrSpriteWords = ["big_1", "big_2", "big_44"];
        });
        words.ShowWords("1?,2");
        // The comma finds big_44 by its character code, and the question mark leaves no gap. The
        // widths 20, 10 and 20 make 50, so the row runs from -25 to 25 with its middles at -15, 0
        // and 15.
        Assert.Equal([-15, 0, 15], words.Node.Children.Select(image => image.LocalPosition.X));
        words.ShowWords("2");
        // The first image is used again for the 2, and the two that are left over are switched
        // off.
        Assert.Equal([true, false, false], words.Node.Children.Select(image => image.Active));
    }

    [Fact]
    public void A_win_box_pops_out_only_when_it_is_fully_shown_and_shows_again_at_full_size()
    {
        var number = Add<CSpriteNumber>(n => n.m_iWidth = 30);
        var box = new Node("box", Root).Add<CWinShowMgr>(b =>
        {
            b.m_container = b.Node.Add<Sprite>();
            (b.m_Number, b.m_bNeedComma) = (number, true);
        });
        var ended = 0;
        box.FadeIn(5, 1234);
        Assert.Equal((0, 5), (box.m_container.Alpha, Shown(number).Count()));
        Steps(2);
        // Comes while the fade-in is still running, so it is ignored: the box goes on to alpha 1
        // and this callback never runs.
        box.FadeOut(5, _ => ended++);
        Steps(8);
        Assert.Equal((1, 0), (box.m_container.Alpha, ended));
        box.FadeOut(_ => ended++);
        Steps(5);
        Assert.Equal((0, 1), (box.m_container.Alpha, ended));

        // The fade-out also changes the scale, so showing the box again has to restore both alpha
        // and scale.
        box.SetVisible(true);
        Assert.Equal((1, 1), (box.m_container.Alpha, box.Node.LocalScale.X));
    }

    [Fact]
    public void A_bar_that_waits_full_goes_on_with_the_rest()
    {
        var bar = AddBar();
        var full = 0;
        bar.onFull.Add(() => full++);
        bar.StartProgressAnimationWithPauseOnFull(0.5f);
        Steps(61);
        // The target lies beyond the full mark, so the bar stops at 1 and reports once. The
        // remaining 0.3 waits for ContinueAnimation, which must not report the same mark again.
        bar.StartProgressAnimationWithPauseOnFull(1.3f);
        Steps(80);
        Assert.Equal((1, 1), (bar.bar.FillAmount, full));
        bar.ContinueAnimation();
        Steps(80);
        Assert.Equal(0.3f, bar.bar.FillAmount, 0.001f);
        Assert.Equal(1, full);
    }

    [Fact]
    public void A_bar_that_wraps_starts_over_at_each_full_mark()
    {
        var bar = AddBar();
        var full = 0;
        bar.onFull.Add(() => full++);
        bar.SetProgressWithoutAnimation(0.5f);
        // From 0.5 to 2.2 the bar passes 1 and 2, hence two reports, and ends at 2.2 - 2 = 0.2.
        bar.StartProgressAniamtionWithResetOnFull(2.2f);
        Steps(62);
        Assert.Equal(0.2f, bar.bar.FillAmount, 0.001f);
        Assert.Equal(2, full);
        // a lower target lies beyond a full mark, so the bar comes from 0
        bar.StartProgressAniamtionWithResetOnFull(0.1f);
        Steps(1);
        Assert.True(bar.bar.FillAmount < 0.01f);
    }

    /// <summary>
    /// Puts a Sprite of depth 3 on the node before the number, as the depth that new digits take.
    /// The test's own settings run after atlas and prefix are filled in, so they may replace them.
    /// </summary>
    private static T Add<T>(Action<T> set)
        where T : AbstractSpriteNumber, new()
    {
        var node = new Node("number", Root);
        node.Add<Sprite>(widget => widget.Depth = 3);
        return node.Add<T>(number =>
        {
            (number.m_Atlas, number.m_sPreName) = (Digits, "gold_");
            set(number);
        });
    }

    private static ProgressAnimation AddBar() =>
        new Node("bar", Root).Add<ProgressAnimation>(bar =>
            bar.bar = bar.Node.Add<Sprite>(sprite => sprite.Kind = SpriteKind.Filled)
        );

    /// <summary>
    /// Filters by Active and not by alpha, and reads the nodes anew whenever it is enumerated.
    /// </summary>
    private static IEnumerable<Sprite> Shown(AbstractSpriteNumber number) =>
        number.Node.Children.Where(digit => digit.Active).Select(digit => digit.Need<Sprite>());
}
