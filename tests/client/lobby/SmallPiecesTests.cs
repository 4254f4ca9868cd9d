/*
 * Checks small parts that need no lobby: picture animation, a running light, puzzle pieces,
 * channel names and the keyword of the week. The animation tests share Animate, which builds and
 * starts an animator, and Watch, which writes each change of picture into the list shown.
 */
using Engine;
using Lobby;
using Utility;

namespace Tests.Client;

public class SmallPiecesTests : TestStage
{
    private readonly List<string> shown = [];

    [Fact]
    public void Pictures_run_for_the_cycles_that_were_asked_for_and_end_on_the_first()
    {
        // Two cycles over four pictures give eight changes from light_1 back to it. The animator
        // then switches itself off.
        var animator = Animate(ani => (ani.nEndIndex, ani.nPlayTimes) = (4, 2));
        Watch(animator, 40);
        Assert.Equal(["light_2", "light_3", "light_4", "light_1", "light_2", "light_3", "light_4", "light_1"], shown);
        Assert.Equal((true, false), (animator.bIsPlayEnd, animator.Enabled));

        shown.Clear();
        (animator.bReversOnce, animator.nPlayTimes) = (true, 1);
        // Setting this starts a finished animator again, so direction and number of cycles are set
        // before it. Backwards the run begins with light_4 and ends there.
        animator.bPlayOnce = true;
        Watch(animator, 20);
        Assert.Equal(["light_3", "light_2", "light_1", "light_4"], shown);
    }

    [Fact]
    public void Pictures_stop_where_they_are_told_to_and_may_give_way_to_others()
    {
        var animator = Animate(ani => (ani.bStopAtOnce, ani.nStopAt) = (true, 5));
        Watch(animator, 40);
        Assert.Equal("light_5", shown[^1]);

        (animator.bNeedChange, animator.NextAtlas, animator.NextSprite) = (true, Sprites(("star_7", 9)), "star_7");
        animator.bPlayOnce = true;
        Watch(animator, 60);
        // The number in NextSprite does not decide the end: the new pictures come to rest on
        // star_1.
        Assert.Equal("star_1", shown[^1]);
    }

    [Fact]
    public void A_light_runs_round_in_three_seconds_and_a_half()
    {
        var light = new Node("Light", Root).Add<SingleLight>();
        Steps(8);
        Assert.Equal((0, 34), (light.Node.LocalPosition.X, light.Node.LocalPosition.Y));
        Steps(6);
        Assert.Equal((16, 34), (light.Node.LocalPosition.X, light.Node.LocalPosition.Y));
        // The light moves every six steps. The 6 steps before and these 198 make 204, which is 34
        // moves and one full round.
        Steps(33 * 6);
        Assert.Equal((0, 34), (light.Node.LocalPosition.X, light.Node.LocalPosition.Y));
    }

    /// <summary>
    /// Piece 0 is bit 8 and piece 8 is bit 0: 0x101 has both of these set, and 0b110 has bits 2 and
    /// 1, which are pieces 6 and 7.
    /// </summary>
    [Theory]
    [InlineData(0x101, new[] { 0, 8 })]
    [InlineData(0b000000110, new[] { 6, 7 })]
    [InlineData(0, new int[0])]
    public void A_puzzle_reads_its_pieces_from_the_highest_bit_down(int status, int[] pieces)
    {
        var puzzle = new PuzzleData();
        puzzle.SetStatus(status);
        Assert.Equal(pieces, Enumerable.Range(0, 9).Where(piece => puzzle.collected[piece]));
        Assert.Equal(pieces.Length, puzzle.GetCollectNumber());
    }

    /// <summary>
    /// The default word followed by a number is taken for 7 but free for 100. Unwanted words are
    /// separated by commas and count anywhere within the name.
    /// </summary>
    [Theory]
    [InlineData("Channel7", " ", false)]
    [InlineData("Channel100", " ", true)]
    [InlineData("a dull day", "dull,grey", false)]
    [InlineData("a fine day", "dull,grey", true)]
    public void Some_names_of_channels_are_taken_or_unwanted(string name, string unwanted, bool isFree)
    {
        ZibUtility.initJuxSystem($"21103\tlevel\n21104\tno\n21105\tChannel\n25907\t{unwanted}\n");
        var form = new Node("Form", Root).Add<CreateChannelMgr>(f => f.m_CreateChannelPage = new Node("Page", Root));
        Assert.Equal(isFree, form.CheckChannelNameVaild(name));
    }

    [Fact]
    public void A_week_has_its_keyword()
    {
        // The dates are counted from the clock, so today lies three days into the middle row,
        // whatever the day is.
        var today = Stage.Clock.UtcNow.ToLocalTime();
        string Row(int text, int days, string word) => $"{text}\t{today.AddDays(days):yyyy/MM/dd},{word}\n";
        ZibUtility.initJuxSystem(
            Row(25327, -9, "Old") + Row(25328, -3, "Lucky") + Row(25329, 5, "Next") + "25330\t \n"
        );
        var words = new XUKeyWord();
        words.Init();
        Assert.Equal(("Lucky", "lucky"), (words.getKeyWord(), words.arrCompare[1]));
    }

    private static GSpriteAniCtrl Animate(Action<GSpriteAniCtrl> set)
    {
        var node = new Node("Light", Root);
        node.Add<Sprite>(sprite => sprite.SpriteName = "light_1");
        var animator = node.Add<GSpriteAniCtrl>(set);
        // One frame lets the animator start before the run is asked for.
        Steps(1);
        animator.bPlayOnce = true;
        return animator;
    }

    /// <summary>
    /// Compares the name before and after each frame, so a picture that stays for several frames is
    /// listed once. A change made before the first frame is not seen.
    /// </summary>
    private void Watch(GSpriteAniCtrl animator, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            var before = animator.mSprite!.SpriteName;
            Steps(1);
            if (animator.mSprite.SpriteName != before)
                shown.Add(animator.mSprite.SpriteName);
        }
    }
}
