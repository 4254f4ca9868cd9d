/*
 * Drives small game helpers frame by frame on the test stage: an event chain, a flip book, the
 * frames around reels and a stepped score. The chain tests register steps through Register, move
 * time on with Run and compare the log that Note fills with "frame:what". Run raises the shared
 * frame counter before it steps the stage and updates the chain, so an entry bears the number of
 * the frame in which its step was called. The score tests get their objects from StepText, while
 * Boxes records which frames its base class turns on.
 */
using Engine;
using Game.Tool;

namespace Tests.Client.Slots;

public class ToolTests : TestStage
{
    private readonly GameEventChainMgr chain = new();
    private readonly List<string> log = [];
    private int frame;

    [Fact]
    public void Steps_come_in_order_and_count_from_a_common_moment()
    {
        // The numbers decide the order, not the sequence of registration. With reset false on 7
        // and 8 the clock runs on, so 8 and 9 are timed from the common start and come at 26 and
        // 47. After 9 the clock begins again, and 10 follows 11 frames later.
        Register(9, 0.72f);
        Register(7, 0.06f, reset: false);
        Register(8, 0.39f, reset: false);
        Register(10, 0.16f);
        chain.StartEvent();
        Run(30);
        // A start while the chain is still running changes nothing: the log holds a single pass,
        // timed from the first start.
        chain.StartEvent();
        Run(60);
        // the clock moves while a step waits, and each step takes the frame in which it is called
        Assert.Equal(["5:7", "26:8", "47:9", "58:10"], log);
        log.Clear();
        frame = 0;
        // A finished chain keeps its steps, so another start plays all four again.
        chain.StartEvent();
        Run(90);
        Assert.Equal(4, log.Count);
    }

    [Fact]
    public void A_parked_chain_and_a_condition_wait()
    {
        var ready = false;
        Register(1, 0, next: false);
        // The condition holds the chain after the action, not before it: step 2 is called at 28,
        // once its wait is over, though ready is still false. Only step 3 is kept back, until 42.
        chain.RegisterEvent(2, () => Note("2"), 0.1f, anotherCheck: () => ready);
        Register(3, 0);
        chain.StartEvent();
        Run(20);
        Assert.Equal(["1:1"], log);
        chain.ChangeNextEvent();
        Run(20);
        ready = true;
        Run(2);
        Assert.Equal(["1:1", "28:2", "42:3"], log);
    }

    [Fact]
    public void Leaving_a_step_skips_only_that_one()
    {
        // Cancelling goes by the delegate, so the same one must be kept for the second call. The
        // empty lambda of the first call matches no step and leaves the wait running.
        Action slow = () => Note("slow");
        chain.RegisterEvent(1, slow, 5);
        Register(2, 0);
        chain.StartEvent();
        Run(3);
        chain.CancellAction(() => { });
        Run(3);
        Assert.Empty(log);
        chain.CancellAction(slow);
        Run(3);
        Assert.Equal(["8:2"], log);
    }

    [Fact]
    public void A_step_may_clear_the_chain_and_numbers_are_taken_once()
    {
        // Step 1 empties the chain while the chain is calling it, so step 2 is never reached. The
        // chain can then be filled and started anew.
        chain.RegisterEvent(1, chain.UnRegisterAll, 0);
        Register(2, 0);
        Assert.Equal(["2_已被註冊"], Heard.ErrorsOf(() => Register(2, 0)));
        chain.StartEvent();
        Run(5);
        Assert.Empty(log);
        Register(3, 0);
        chain.StartEvent();
        Run(5);
        Assert.Equal(["6:3"], log);
    }

    [Fact]
    public void A_flip_book_ends_on_its_last_picture_and_starts_over_when_shown()
    {
        var node = new Node("Book");
        var sprite = node.Add<Sprite>();
        var book = node.Add<SpriteAnimation>(b =>
            (b.m_sArrSpriteNames, b.m_bDisableWhenOver) = (["a", "b", "c", "d"], true)
        );
        node.Parent = Root;
        book.AniFinished.Add(() => Note("over"));
        var shown = new List<string>();
        // The loop counts in the field rather than in a local, so that Note stamps the end with
        // the right frame.
        for (frame = 1; frame <= 7; frame++)
        {
            Steps(1);
            shown.Add(sprite.SpriteName);
        }
        // The sprite has no name until the first change, and "a" appears only at the end, in the
        // same frame that reports the finish and turns the node off.
        Assert.Equal(["", "b", "b", "c", "c", "d", "a"], shown);
        Assert.Equal(["7:over"], log);
        Assert.False(node.Active);
    }

    [Fact]
    public void Frames_stand_on_the_reels_that_still_run()
    {
        var boxes = new Node("Boxes", Root).Add<Boxes>(b => b.clone = new(() => new()));
        var start = -1;
        // The start is asked for again on later calls, so changing the variable is enough. With -1
        // no frame is shown; with 2 none is shown for reel 0, and from reel 1 on the reels after
        // the given one are framed, such as 3 and 4 for reel 2.
        boxes.Init(new System.Numerics.Vector3[5], () => start);
        boxes.SetFrameAniState(0);
        Assert.Equal("", boxes.Shown);
        start = 2;
        string[] expected = ["", "234", "34", "4", ""];
        for (var reel = 0; reel < 5; reel++)
        {
            boxes.SetFrameAniState(reel);
            Assert.Equal(expected[reel], boxes.Shown);
        }
        // No frame is left after the last reel, so two more steps must not tick an animation.
        boxes.Ticks = 0;
        Steps(2);
        Assert.Equal(0, boxes.Ticks);
    }

    /// <summary>
    /// The third value is the number of steps up to the full score; one more step tells the end, so
    /// 7 takes 7 + 1 and 0 takes 0 + 1. A negative value leaves the length unchecked.
    /// </summary>
    [Theory]
    [InlineData(7, false, 7, "7")]
    [InlineData(500, false, 32, "500")]
    [InlineData(0, false, 0, "0")]
    [InlineData(1_234_567_890_123_456, false, -1, "1234567890123456")]
    public void A_stepped_score_comes_to_its_number(long score, bool comma, int frames, string shown)
    {
        var (text, number, ended) = StepText(comma);
        text.setScore(score);
        text.startShow();
        Steps(1);
        Assert.Equal("0", number.Text);
        var counted = 0;
        // The cap of 200 makes a score that never ends fail the test instead of hanging it.
        while (ended.Count == 0 && counted < 200)
        {
            Steps(1);
            counted++;
        }
        Assert.Equal(shown, number.Text);
        if (frames >= 0)
            Assert.Equal(frames + 1, counted);
        Assert.Equal(["counted"], ended);
    }

    [Fact]
    public void A_stepped_score_flies_off_within_fifteen_frames()
    {
        var (text, _, ended) = StepText(true);
        text.setScore(5000);
        text.startShow();
        Steps(200);
        var parent = text.m_uiwParent;
        text.setScoreMove();
        // The score first swells in place and then climbs: after 5 steps it is still at height 0,
        // after 15 it is at the end point's 300, and the 16th hides it and tells the end.
        Steps(5);
        Assert.Equal((1.61f, 0), (MathF.Round(parent.Node.LocalScale.X, 2), parent.Node.LocalPosition.Y));
        Steps(10);
        Assert.Equal(300, parent.Node.LocalPosition.Y);
        Steps(1);
        Assert.Equal((0, "flown"), (parent.Alpha, ended.Last()));
        text.reset();
        Assert.Equal((1, 0), (parent.Node.LocalScale.X, parent.Node.LocalPosition.Y));
    }

    private static (ScoreText, Digits, List<string>) StepText(bool comma)
    {
        var node = new Node("Score");
        var parent = new Node("Parent", node).Add<Sprite>();
        parent.Node.Add<Sprite>();
        var number = parent.Node.Add<Digits>();
        var text = node.Add<ScoreText>(t =>
        {
            (t.m_uiwParent, t.m_spriteNumber, t.m_bNeedComma) = (parent, number, comma);
            t.m_tfEndPoint = new Node("End") { LocalPosition = new(0, 300, 0) };
        });
        node.Parent = Root;
        var ended = new List<string>();
        text.init(() => ended.Add("flown"), () => ended.Add("counted"));
        return (text, number, ended);
    }

    private void Register(int order, float wait, bool reset = true, bool next = true) =>
        chain.RegisterEvent(order, () => Note($"{order}"), wait, reset, next);

    private void Note(string what) => log.Add($"{frame}:{what}");

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            frame++;
            Steps(1);
            chain.Update();
        }
    }

    private sealed class Boxes : AbstractReadyBoxMgr
    {
        private readonly SortedSet<int> shown = [];

        public int Ticks { get; set; }

        public string Shown => string.Concat(shown);

        protected override void InitAniItem(Node box) { }

        protected override void TickAnimation(int index) => Ticks++;

        /// <summary>
        /// The sorted set makes Shown independent of the order and repetition of calls: turning on
        /// 4, 2, 3 and 2 again reads "234".
        /// </summary>
        protected override void SetActive(int index, bool status)
        {
            if (status)
                shown.Add(index);
            else
                shown.Remove(index);
        }
    }
}
