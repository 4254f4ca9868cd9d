/*
 * Checks the show for big wins: which level a win reaches, how long it lasts and when the game
 * gets its callback back. The constructor builds overlay, animator and control, and sends animator
 * states and the shown event to log. Run moves the time on and counts frames, from which Note
 * gives each entry its second. The order matters most, since auto play waits for the end of the
 * show while play by hand goes on at once.
 */
using Engine;
using Public;
using static Public.ASuperWinControl;

namespace Tests.Client.Slots;

public class SuperWinTests : TestStage
{
    private readonly SuperWinControl control;
    private readonly List<string> log = [];
    /// <summary>
    /// Raised only by Run. Tests that call Steps directly leave it unchanged, so their entries keep
    /// second 0.
    /// </summary>
    private int frame;

    public SuperWinTests()
    {
        var overlay = new Node("Overlay");
        var number = new Node("Number", overlay).Add<Label>();
        var back = new Node("Back", overlay) { Active = false };
        var animator = overlay.Add<Animator>(a =>
            a.Controller = new AnimatorController()
                .State("hidden", trigger: "none")
                .State("big", trigger: "bigwin")
                .State("super", trigger: "superwin")
                .State("mega", trigger: "megawin")
        );
        animator.StateEntered.Add(state => Note(state));
        control = new Node("SuperWin", Root).Add<SuperWinControl>(c =>
        {
            (c.m_uiPanel, c.label, c.m_aniSpecialWin, c.m_goBlackBg) = (overlay.Add<Panel>(), number, animator, back);
        });
        overlay.Parent = Root;
        // Switched off once everything is attached, so that a show starts from an inactive
        // overlay.
        control.m_aniSpecialWin.Node.Active = false;
        control.m_dOnShowSuperWin = () => Note("shown");
    }

    /// <summary>
    /// The levels begin at 15, 25 and 50 times the bet, and each adds 3 seconds: 2499 / 100 is
    /// 24.99 and still BigWin. A bet of 0 gives Idle. The row with 6,000,000,000,000 needs a win
    /// beyond int.
    /// </summary>
    [Theory]
    [InlineData(1499, 100, EWinType.Idle, 0)]
    [InlineData(1500, 100, EWinType.BigWin, 3)]
    [InlineData(2499, 100, EWinType.BigWin, 3)]
    [InlineData(2500, 100, EWinType.SuperWin, 6)]
    [InlineData(4990, 100, EWinType.SuperWin, 6)]
    [InlineData(5000, 100, EWinType.MegaWin, 9)]
    [InlineData(6_000_000_000_000, 100_000_000, EWinType.MegaWin, 9)]
    [InlineData(5000, 0, EWinType.Idle, 0)]
    public void A_win_is_classed_by_its_multiple_of_the_bet(long win, int bet, EWinType tier, int seconds)
    {
        Assert.Equal(tier != EWinType.Idle, control.IsNeedShowSuperWin(win, bet));
        Assert.Equal(seconds, control.GetSuperWinPlayTotalSeconds(win, bet));
        control.Show(win, bet, false, () => Note("run"));
        Assert.Equal(tier, control.nowWinType);
    }

    [Fact]
    public void In_auto_play_the_round_goes_on_after_the_last_level()
    {
        control.Show(5_000_000_000_123, 100_000_000, true, () => Note("flash"));
        Run(7.5f);
        // Shortly before the end the count is close to the target but not there; the upper limit
        // is one below the win.
        Assert.InRange(control.fromScore, 4_900_000_000_000, 5_000_000_000_122);
        Run(0.6f);
        Assert.Equal("5,000,000,000,123", control.label.Text);
        Assert.True(control.m_goBlackBg!.Active);
        Run(3);
        // 50,000 times the bet passes through all three levels, 3 seconds each, and the callback
        // waits until second 9. The extra time run shows that nothing follows.
        Assert.Equal(["0:hidden", "0:shown", "0:big", "3:super", "6:mega", "9:flash"], log);
        Assert.Equal((EWinType.Idle, false), (control.nowWinType, control.m_aniSpecialWin.Node.Active));
    }

    [Theory]
    [InlineData(true, "2:hidden", "2:shown", "2:big", "5:flash")]
    [InlineData(false, "2:hidden", "2:shown", "2:flash", "2:big")] // or a quick click would spin the show away unseen
    public void A_change_of_scene_is_over_before_the_show_begins(bool auto, params string[] story)
    {
        // Two covered seconds push the whole show back: auto play gets its callback at 2 + 3 = 5,
        // play by hand at 2, ahead of the first level.
        control.SecondsCovered = () => 2;
        control.Show(1500, 100, auto, () => Note("flash"));
        Run(1.9f);
        // The control already counts as showing while it waits, though the score has not moved.
        Assert.Equal((true, 0), (control.IsShowing, control.fromScore));
        Run(2.2f);
        Assert.Equal("1,500", control.label.Text);
        Run(2);
        Assert.Equal(story, log);
    }

    [Fact]
    public void By_hand_the_round_goes_on_at_once_and_the_next_spin_ends_the_show()
    {
        control.Show(3000, 100, false, () => Note("run"));
        Run(1);
        Assert.Equal(["0:hidden", "0:shown", "0:run", "0:big"], log);
        control.Show(4000, 100, false, () => Note("flash"));
        Assert.DoesNotContain("1:flash", log);
        // Stop ends the show early but leaves the full amount of the latest win on the label.
        control.Stop();
        Assert.Equal(("4,000", false), (control.label.Text, control.m_aniSpecialWin.Node.Active));
        Run(10);
        // Still the four entries from before the second Show, so its callback was not called.
        Assert.Equal(4, log.Count);
    }

    /// <summary>
    /// By hand the callback comes within Show itself, in auto play one frame later. The five
    /// seconds at the end prove that it comes only once.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_small_win_only_hands_back(bool auto, int framesUntilThen)
    {
        control.Show(100, 100, auto, () => Note("run"));
        Steps(framesUntilThen);
        Assert.Equal(["0:hidden", "0:run"], log);
        Run(5);
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void The_game_that_shows_no_tiers_says_so()
    {
        // Set to another value first, so that the 5 can only come from the call below.
        control.m_uiPanel.Depth = 1;
        control.SetSuperWinOfGame(24);
        Assert.False(control.IsNeedShowSuperWin(5000, 100));
        Assert.Equal(5, control.m_uiPanel.Depth);
    }

    [Fact]
    public void Leaving_the_game_in_auto_play_calls_no_panel_that_is_gone()
    {
        var panel = new Node("Panel", Root).Add<Caller>();
        control.Show(5000, 100, true, panel.Call);
        Run(1);
        // The callback would be due at second 9. Its owner is destroyed before that, and Stop must
        // drop the call rather than make it up.
        panel.Node.DestroyNow();
        control.Stop();
        Assert.Equal(0, panel.Calls);
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * Time.Rate); i++)
        {
            // Counted before the step, so that entries logged during the step belong to this
            // frame.
            frame++;
            Steps(1);
        }
    }

    /// <summary>With the seconds since the show began.</summary>
    private void Note(string what) => log.Add($"{Math.Max(0, frame - 1) / Time.Rate}:{what}");

    private sealed class Caller : Component
    {
        public int Calls { get; private set; }

        public void Call() => Calls++;
    }
}
