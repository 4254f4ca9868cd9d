/*
 * Compares the sounds of games 10, 248 and 249 with the frames at which they are due, and follows
 * single parts of the show step by step. Deal makes a CueSheet for a game and gives the house the
 * boards to answer with; Play also runs the spin. A test that has to look at the scene in mid-spin
 * calls Deal and passes its checks to Spin. The last two tests need no game: they put one
 * component on a fresh stage and count the steps of a manual clock.
 */
using System.Numerics;
using Engine;
using Game248;
using Games.Kit;
using MultiplyingWilds;

namespace Tests.Games;

/// <summary>What the three games play, and at which frames. Game 10 runs in the slow mode, its copies in the fast one.</summary>
public sealed class WildsShowTests
{
    /// <summary>
    /// Neighbouring reels share no icon, so no line can have a run of two. In FreeSpins the three C
    /// stand on reels 0, 2 and 4.
    /// </summary>
    private const string Plain = "01234 01234 01234";
    private const string FreeSpins = "C1C3C 01234 01234";

    /// <summary>Three lines of a bear and a wild, and two jackpot icons.</summary>
    private const string Winner = "0123D 79234 0123D";

    [Theory]
    [InlineData(10, "anticipation", "anticipation@0 wild@1")]
    [InlineData(10, "pane", "pane@0 line_2@30 number@30 coin@31 win_small@31 coins@46")]
    [InlineData(248, "bear", "bear@0 dreamcatcher@0 pane@0 line@10 number@10")]
    [InlineData(249, "reel", "reel@0 anticipation@72 anticipation@73 pearl@73")] // no sound at the start or at a stop
    [InlineData(249, "potion", "potion@0 pearl@0 pane@0 line_2@10 number@10 coin@20 win_small@20")]
    public void A_win_sounds(int game, string first, string cues) =>
        Assert.Equal(cues, Play(game, Winner).From(first, cues.Split(' ').Length));

    /// <summary>
    /// The first board brings the free spins, and Plain is the one board played in them.
    /// </summary>
    [Theory]
    [InlineData(10, "swirl", "swirl@0 free_intro@25 free@105 spin@105 reel@105")]
    [InlineData(10, "free_end", "free_end@0 music@29")]
    [InlineData(248, "horn", "horn@0 stampede@29 free_intro@29 logo@29 free@109 spin@109")]
    [InlineData(248, "free_end", "free_end@0 music@6")]
    [InlineData(249, "free", "free@0 shell@0 reel@0")]
    public void Free_spins_sound(int game, string first, string cues) =>
        Assert.Equal(cues, Play(game, FreeSpins, Plain).From(first, cues.Split(' ').Length));

    [Fact]
    public void The_logo_slides_in_over_still_horns_while_the_ground_shakes_and_all_is_put_back()
    {
        var sheet = Deal(248, FreeSpins, Plain);
        var logo = Machine.All<Sprite>().First(it => it.Node.Parent!.Name == "FreeGameLogo").Node.Parent!;
        var scene = logo.Parent!.Parent!;
        sheet.Spin(() =>
        {
            // The logo waits at 1300, so a smaller X means that the slide has begun. When it
            // reaches 0, 64 steps later, the scene must be off its place in that very frame: the
            // lower bound float.Epsilon rules out a scene at rest.
            Machine.Until(() => logo.LocalPosition.X < 1300);
            var horns = Machine.All<SymbolAnimation>().Select(horn => (horn.Icon, horn.Player.IsPlaying));
            Assert.Equal(Enumerable.Repeat((RoundData.BonusIndex, false), 3), horns);
            Assert.Equal(64, Machine.Until(() => logo.LocalPosition.X == 0));
            Assert.InRange(scene.LocalPosition.Length(), float.Epsilon, 7);
        });
        // Spin has returned by now. A logo left at 0 or a shifted scene would carry over into the
        // next feature.
        Assert.Equal((1300, Vector3.Zero), (logo.LocalPosition.X, scene.LocalPosition));
    }

    [Theory]
    [InlineData(false, 25)]
    [InlineData(true, 10)]
    public void The_intro_timer_calls_and_rests_six_frames_later(bool again, int frames)
    {
        Stage.Begin(new ManualClock());
        var (timer, calls) = (Scenes.Current.Add<GameBonusAnim>(), 0);
        timer.onAnimEnd.Add(() => calls++);
        timer.StartRunShow(again);
        // The tuple is worked out from left to right: first the steps until the call, then the six
        // until rest. The count is read last, so it also catches a second call during those six.
        Assert.Equal((frames, 6, 1), (Machine.Until(() => calls > 0), Machine.Until(() => timer.IsIdle), calls));
    }

    [Fact]
    public void The_sliding_number_gains_speed_stops_at_its_place_and_hides_when_it_is_back()
    {
        Stage.Begin(new ManualClock());
        var node = Scenes.Current.AddNode("Unit");
        // Label and place are set before the first step, after which the node must be hidden.
        var unit = node.Add<BonusUnit>(it => (it.label, it.finalPosition) = (node.Add<Label>(), -100));
        Machine.Steps(1);
        Assert.False(node.Active);
        unit.setNumber(9);
        unit.addOne();
        // Eight growing steps reach 48, and three of 20 would make 108, so the eleventh is cut
        // short at 100. The way back takes eleven again, which shows that the speed starts afresh.
        unit.tackOut();
        // 1.4, 1.96 ... 14.8 make 48; from then on 20 a frame
        Assert.Equal((11, "10"), (Machine.Until(() => node.LocalPosition.Y == -100), unit.label.Text));
        unit.tackIn();
        Assert.Equal((11, 0), (Machine.Until(() => !node.Active), node.LocalPosition.Y));
    }

    private static CueSheet Play(int game, params string[] boards)
    {
        var sheet = Deal(game, boards);
        sheet.Spin();
        return sheet;
    }

    /// <param name="boards">A hexadecimal digit for each cell.</param>
    private static CueSheet Deal(int game, params string[] boards)
    {
        var sheet = new CueSheet(game);
        // A zero before each digit makes one byte per cell: "C1" becomes "0C01", that is 12 and 1.
        var cells = boards.Select(board =>
            Convert.FromHexString(string.Concat(board.Replace(" ", "").Select(it => $"0{it}")))
        );
        // Money and win are both stated as 0, even for Winner, so the sounds of a win have to come
        // from the client's own reading of the board.
        Machine.TakeHouse(BoardMessages.WriteResult(0, 0, cells));
        return sheet;
    }
}
