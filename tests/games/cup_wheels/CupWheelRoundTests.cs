/*
 * Plays rounds of games 234 and 237 in their scenes and watches cups, tiles, signs and sounds.
 * Most tests act through a Guest, who plays against a house that keeps his account; the others
 * call Resume, which builds the scene without a house and hands it an unfinished round as its
 * initial data. View, Progress and IsTold search the current scene at the moment they are read, so
 * after a restart they show the new scene and must be read again. A value kept from before, such
 * as the tuple of Progress, stays comparable because it holds plain numbers and text.
 */
using Engine;
using Games.CupWheels;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class CupWheelRoundTests
{
    private static NormalView View => Scenes.Current.GetBelow<NormalView>().Single();

    /// <summary>
    /// Asks StandingOf about all 24 cells and joins the indices it returns, so two states compare
    /// as one value. With 3 cups 21 indices remain; on a full board the text is empty.
    /// </summary>
    private static (int Level, int Cups, string Standing) Progress =>
        (
            View.m_cupCollector.CurrentLevel,
            View.m_cupCollector.iCurrentCupCount,
            string.Join(',', View.Tiles.StandingOf([.. Enumerable.Repeat(true, 24)]))
        );

    /// <summary>
    /// Judges by the beginning of the label's text alone; whether the bubble is visible plays no
    /// part.
    /// </summary>
    private static bool IsTold => View.m_cupCollector.m_Hint.m_lb.Text.StartsWith("提高押注後");

    [Fact]
    public void The_house_keeps_the_cups_and_a_wheel_game_begins_the_next_level()
    {
        using var guest = new Guest(GameBook.Find(234)!);
        guest.SignIn();
        guest.Enter();
        guest.Spin("good win");
        guest.UntilRoundEnds();
        var before = Progress;
        Assert.False(IsTold);
        // The upper bound also protects the count below: without a standing tile the text is
        // empty, and Split would still return one part instead of none.
        Assert.InRange(before.Cups, 3, 23);
        Assert.Equal(24 - before.Cups, before.Standing.Split(',').Length);
        StartAgain();
        Assert.Equal(before, Progress);

        // left while the reels run: the wheel is played after the new start
        guest.Spin("bonus game");
        // The line may be cut once the house has used up the deal, for from then on the round
        // exists there and can be resumed. The 30 frames let the reels run first.
        guest.Until(() => guest.Deal == null, "the bet at the house");
        guest.Frames(30);
        StartAgain();
        Assert.True(guest.IsPlaying);
        // The level is already 2 while the 24 cups of the finished board still lie there, since
        // the wheel has not been played. After it the cups are 0 and tiles 0 to 23 stand again.
        Assert.Equal((2, 24, ""), Progress);
        guest.UntilRoundEnds();
        Assert.Equal((2, 0, string.Join(',', Enumerable.Range(0, 24))), Progress);
        guest.AssertMoney("the wheel");
        Assert.Empty(guest.Errors);

        void StartAgain()
        {
            guest.CutLine();
            guest.StartProgram();
            guest.Enter();
        }
    }

    [Fact]
    public void Who_has_raised_his_bet_is_told_why_the_last_tile_stays()
    {
        // Cell 0 is the one that has not won; the other 23 were won at a bet of 1,000. The player
        // then bets 5,000, so those wins are too small for his wheel.
        bool[] allButOne = [.. Enumerable.Range(0, 24).Select(cell => cell > 0)];
        using var guest = new Guest(GameBook.Find(234)!)
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                    account.Keep("game234.tiles", Collection.Empty(1).With(allButOne, 1000)),
        };
        guest.Enter();
        guest.Panel.TotalBetValue = 5000;
        // Which cells a good win hits is left to the deal, so the number of spins is open; the
        // limit of 50 turns a missing hint into a failure instead of an endless loop.
        for (var spins = 0; !IsTold; spins++)
        {
            Assert.True(spins < 50);
            guest.Spin("good win");
            guest.Until(() => IsTold || !guest.IsPlaying, "the bubble, or the end of the round");
        }
        Assert.Equal("0", Progress.Standing);
    }

    [Fact]
    public void A_whole_board_of_cups_leaves_voices_for_the_other_sounds()
    {
        using var guest = new Guest(GameBook.Find(237)!);
        guest.SignIn();
        guest.Enter();
        guest.Spin("bonus game");
        guest.Until(() => View.m_cupCollector.iCurrentCupCount == CupCollector.TOTAL_CUP, "all cups");
        var sources = AudioPlayer._instance!.Node.GetBelow<SoundSource>();
        // Exactly one playing source may carry a pearl clip although 24 cups have arrived. A
        // source without a clip does not match the pattern.
        Assert.Single(sources, source => source is { IsPlaying: true, Clip.Name: var name } && name.Contains("pearl"));
    }

    [Theory]
    // wheel records that end without a prize, and what they win in bets
    [InlineData(new byte[] { 1, 0, 0 }, 0)]
    [InlineData(new byte[] { 2, 2, 0 }, 2)]
    [InlineData(new byte[] { 3, 0 }, 0)]
    public void A_wheel_game_without_a_prize_ends(byte[] records, int times) =>
        Assert.Equal(times * 1000, Resume([.. records, .. new byte[24]], _ => { }).ScoreValue);

    [Fact]
    public void More_games_won_by_the_last_free_game_keep_the_sign_from_calling_them_over()
    {
        byte[] plain = [.. Enumerable.Range(0, 24).Select(cell => (byte)(4 + cell % 6))];
        byte[] five = [.. Enumerable.Repeat((byte)Rules.Normal_FreeIcon, 5), .. plain[5..]];
        // The first board wins five free games: four plain ones and a fifth that wins five more.
        // Were the sign to call the games over after that fifth one, the list of changes would
        // grow beyond true, false, true.
        byte[][] boards = [five, .. Enumerable.Repeat(plain, 4), five, .. Enumerable.Repeat(plain, 5)];
        var calls = new List<bool> { true }; // nobody sees the sign yet
        Resume(
            [0, .. boards.SelectMany(board => board)],
            panel =>
            {
                var isOver = panel.m_freeSpinSign.m_goCompletedText.Active;
                if (isOver != calls[^1])
                    calls.Add(isOver);
            }
        );
        Assert.Equal([true, false, true], calls);
    }

    /// <summary>Plays the rest of a round, by itself and without a house.</summary>
    /// <param name="play">The wheel records and the boards.</param>
    private static GameControlPanelWidget Resume(byte[] play, Action<GameControlPanelWidget> watch)
    {
        Stage.Begin(new ManualClock());
        var game = GameBook.Find(237)!;
        game.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var root = Scenes.Current.GetBelow<GameRoot>().Single();
        // The machine stands at level 2 with no cell won, and the unfinished round has a bet of
        // 1,000. That is why the record 2, 2 is worth 2,000 to the caller.
        root.gameInitialData(
            Messages.WriteMachine(new byte[24], 2, new bool[24], Messages.WriteUnfinished(1000, 0, 0, play))
        );
        Machine.Until(() =>
        {
            game.Traits.Bot.Choose(Random.Shared);
            // Runs before the idle test, so the watcher also sees the state in which the round
            // ends.
            watch(root.Panel);
            return root.Panel.IsGameIdle();
        });
        return root.Panel;
    }
}
