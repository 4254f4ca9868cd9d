/*
 * Checks how the multiple of the bet decides the way a win is shown: a small one is written at
 * once, a great one counts up while an animator moves through its stages. The constructor wires
 * number, effect and animator under one node; the tests start a show through Show and drive it
 * with Steps. ended counts the callbacks, and stages collects the animator states.
 */
using Engine;
using Public;

namespace Tests.Client.Slots;

public class NewWinShowTests : TestStage
{
    private readonly NewWinShowNumber number;
    private readonly Digits great;
    private readonly Digits small;
    private readonly List<string> stages = [];
    private int ended;

    public NewWinShowTests()
    {
        var node = new Node("WinShow");
        (great, small) = (AddDigits(node), AddDigits(node));
        var animator = new Node("Effect", node).Add<Animator>();
        var effect = node.Add<NewWinShowAnimEffect>(e =>
        {
            e.m_WinShowAnim = animator;
            var stages = new AnimatorController().State("big").State("super", trigger: "SuperWin");
            stages.State("mega", trigger: "MegaWin").State("gone", trigger: "Exit");
            e.m_Controllers = [stages, stages, stages, stages];
        });
        number = node.Add<NewWinShowNumber>(n =>
        {
            (n.m_NumberNewWinShow, n.m_NumberYouWin, n.m_WinShowAnimEffect) = (great, small, effect);
            n.m_YouWin = node.Add<Sprite>();
        });
        node.Parent = Root;
        effect.ActiveAnim(true);
        // Listening begins only after the effect is active, and the expected lists accordingly
        // never name big.
        animator.StateEntered.Add(stages.Add);
    }

    [Fact]
    public void A_small_win_stands_at_once()
    {
        Show(49, 100);
        Assert.Equal(("4,900", 1, 1f), (small.Text, ended, number.m_YouWin.Alpha));
    }

    /// <summary>
    /// The win is times × bet, so the last row passes an amount beyond int. A frames value of 0
    /// leaves the exact length open, within the range checked at the end.
    /// </summary>
    [Theory]
    [InlineData(80, 100, 88, 1, "")]
    [InlineData(110, 100, 0, 2, "super")]
    [InlineData(900, 100, 0, 2, "super")]
    [InlineData(1005, 100, 0, 3, "super mega")]
    [InlineData(5000, 2_000_000_000, 0, 3, "super mega")]
    public void A_great_win_runs_through_its_stages(int times, int bet, int frames, int stage, string entered)
    {
        Show(times, bet);
        var count = 0;
        // The cap of 400 ends the loop when no callback comes, and the range check up to 360 then
        // fails.
        while (ended == 0 && count < 400)
        {
            Steps(1);
            count++;
        }
        Steps(2);
        Assert.Equal($"{(long)times * bet:N0}", great.Text);
        Assert.Equal((stage, entered), (number.WinShowState, string.Join(' ', stages)));
        if (frames > 0)
            Assert.Equal(frames, count);
        Assert.InRange(count, 60, 360);
    }

    [Fact]
    public void A_tap_jumps_to_the_last_stage()
    {
        Show(1500, 100);
        Steps(10);
        number.GotoScoreRunEnd();
        Steps(100);
        Assert.Equal((3, 1, "150,000"), (number.WinShowState, ended, great.Text));
        // super is missing because the tap goes straight to mega.
        Assert.Equal(["mega"], stages);
    }

    private static Digits AddDigits(Node parent)
    {
        var node = new Node("Digits", parent);
        node.Add<Sprite>();
        return node.Add<Digits>();
    }

    private void Show(int times, int bet)
    {
        number.ScoreMulti = times;
        number.ShowScoreAnim(false, (long)times * bet, bet, () => ended++);
    }
}
