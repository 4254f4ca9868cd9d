/*
 * Plays whole rounds of the games registered as 236 and 232 on a manual clock and checks when
 * reels, wheels and waits end and what the panel finally shows. Spin builds the scene, plants the
 * board as the next round, starts it and waits until the root holds a result; Worth and PlayToEnd
 * then compare that result with the panel. The fields root and bot are set by Spin, so a test must
 * call it before it uses either of them.
 */
using Engine;
using Game.Tool;
using Games.CampRoulette;
using Games.Kit;
using Public;
using static Games.CampRoulette.FakeServerData;

namespace Tests.Games;

/// <summary>Rounds of the offline source, frame by frame.</summary>
public sealed class CampRoundTests
{
    /// <summary>
    /// The fixed seed gives each test case the same sequence of choices, as xUnit creates a new
    /// instance for every case.
    /// </summary>
    private readonly Random whim = new(1);
    private GameRoot root = null!;
    private Bot bot = null!;

    [Theory]
    [InlineData(236, 3)]
    [InlineData(232, 0)]
    public void Reels_stop_in_pairs_from_the_outside_in(int game, int framesForLastCell)
    {
        Spin(game, CreateSpecialBoardData(ESpecialBoard.NG));
        var reels = Machine.All<global::Games.CampRoulette.Reel>().ToArray();
        // Zero means "not landed yet", which the waits below rely on.
        var landed = new long[6];
        Machine.All<ReelMgr>().Single().ColumnLanded.Add(column => landed[column] = Time.Frame);
        Machine.Until(() =>
            reels[2].GetIconType(0) == 0
            && reels[2].GetIconType(1) == 1
            && reels[2].GetIconType(2) == 5
            && landed[1] > 0
        );
        var lastTargetIn = Time.Frame;
        Machine.Until(() => !landed.Contains(0));
        // Columns 0 and 5, 1 and 4, 2 and 3 must share a landing frame, so the left half equals
        // the right half read backwards.
        Assert.Equal(landed[..3], landed[3..].Reverse());
        Assert.All((long[])[landed[1] - landed[0], landed[2] - landed[1]], gap => Assert.InRange(gap, 6, 10));
        // An expected 3 allows 2 or 3 frames, while an expected 0 allows only 0, since the lower
        // bound is kept from going negative.
        Assert.InRange(landed[2] - lastTargetIn, Math.Max(0, framesForLastCell - 1), framesForLastCell);
    }

    [Fact]
    public void A_reel_that_has_hardly_started_brings_its_symbols_in_slowly()
    {
        Spin(236, CreateSpecialBoardData(ESpecialBoard.NG));
        Machine.Steps(2);
        root.Panel.TestClickPlayOrStopButton();
        var (stopped, landed) = (Time.Frame, 0L);
        // Later columns also raise the event; the condition keeps the frame of the first.
        Machine.All<ReelMgr>().Single().ColumnLanded.Add(_ => landed = landed > 0 ? landed : Time.Frame);
        Machine.Until(() => landed > 0);
        Assert.InRange(landed - stopped, 20, 60);
        Machine.Until(() => Machine.All<global::Games.CampRoulette.Reel>().All(reel => reel.IsStop));
        Assert.Equal(1, Machine.All<global::Games.CampRoulette.Reel>().First().GetIconType(1));
    }

    [Fact]
    public void Only_the_first_wait_of_a_display_is_a_frame_longer()
    {
        var tick = new FlowTick();
        // All four counts share one tick and run from left to right, so only the first gets the
        // extra frame: 60 + 1 = 61. The third is cut short after a single frame.
        Assert.Equal([61, 60, 1, 60], [Count(), Count(), Count(() => true), Count()]);

        int Count(Func<bool>? isCutShort = null)
        {
            var (frames, wait) = (0, tick.Until(60, isCutShort));
            while (wait.MoveNext())
                frames++;
            return frames;
        }
    }

    [Theory]
    [InlineData(236)]
    [InlineData(232)]
    public void Jackpots_of_base_and_free_boards_end_in_the_panel(int game)
    {
        foreach (
            var situation in (ESpecialBoard[])
                [ESpecialBoard.SUN_JP_X5_AND_MONN_JP_X5, ESpecialBoard.SUN_JP_X5_WITH_SUN_JP_X5]
        )
        {
            Spin(game, CreateSpecialBoardData(situation));
            Assert.Equal(Worth(), PlayToEnd());
        }
    }

    [Fact]
    public void Bonus_symbols_on_the_last_free_board_end_the_free_games()
    {
        var block = CreateSpecialBoardData(ESpecialBoard.MOON_BG_AND_MORE_FG_X8);
        // The base board and one free board remain, so that free board is the last one while the
        // awards stay as they were.
        Spin(236, block with { Boards = block.Boards[..2] });
        var notices = new HashSet<string>();
        Assert.Equal(
            Worth(),
            PlayToEnd(() => notices.UnionWith(Machine.All<AnimationEvnetObject>().Select(it => it.Node.Name)))
        );
        Assert.Equal(["免費遊戲", "免費遊戲結束"], notices);
    }

    [Fact]
    public void The_wheels_stop_on_what_is_won_and_a_click_ends_the_countdown_of_auto_play()
    {
        Spin(232, CreateSpecialBoardData(ESpecialBoard.MOON_BG_AND_SMALL_ROULETTE_X5_FG_X10), autoSpins: 10);
        Machine.Until(() => Machine.All<Button>().Any(button => button.Node.Name == RoulettePage.ButtonName));
        bot.Choose(whim);
        var wheels = Machine.All<RouletteAni>().ToArray();
        // Frames are counted from the bot's choice: the first wheel is read after 485 of them, the
        // second 420 later.
        Machine.Steps(8 * 60 + 5);
        Assert.Equal("roulette_award_21_dog", UnderPointer(wheels[0], "roulette_award"));
        Machine.Steps(60 + 6 * 60);
        Assert.Equal("multiple_5", UnderPointer(wheels[1], "multiple"));
        root.Panel.StopAutoPlay();

        // The sprite highest on the table is the one under the pointer. The prefix leaves out
        // sprites of other kinds.
        static string UnderPointer(RouletteAni wheel, string kind) =>
            wheel
                .m_tfTable.GetBelow<Sprite>()
                .Where(it => it.SpriteName.StartsWith(kind))
                .MaxBy(it => it.Node.Position.Y)!
                .SpriteName;
    }

    /// <summary>
    /// The test round must be set before the bet, or the spin would not use the block. Returning
    /// only once a result exists lets Worth read it at once.
    /// </summary>
    private void Spin(int number, GameBlock block, int autoSpins = 0)
    {
        var game = GameBook.Find(number)!;
        Stage.Begin(new ManualClock());
        game.BuildScene(Scenes.Current);
        Machine.Steps(5);
        (root, bot) = (Machine.All<GameRoot>().Single(), game.Traits.Bot);
        root.NextTestRound = () => block;
        if (autoSpins > 0)
            Machine.All<PlayController>().Single().OnClickCountButton(autoSpins);
        else
            bot.Bet();
        Machine.Until(() => root.Result != null);
    }

    private long Worth() => root.Result!.Rounds.Sum(round => round.Score) + root.Result.BonusScore;

    /// <returns>The highest score that the panel has held.</returns>
    private long PlayToEnd(Action? eachFrame = null)
    {
        var score = 0L;
        Machine.Until(() =>
        {
            eachFrame?.Invoke();
            bot.Choose(whim);
            // The peak is kept because the panel may show less again by the time the bot stops
            // playing.
            score = Math.Max(score, root.Panel.ScoreValue);
            return !bot.IsPlaying;
        });
        return score;
    }
}
