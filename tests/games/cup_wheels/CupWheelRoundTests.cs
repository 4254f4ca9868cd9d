using Engine;
using Games.CupWheels;
using Games.Kit;

namespace Tests.Games;

public sealed class CupWheelRoundTests
{
    private static NormalView View => Scenes.Current.GetBelow<NormalView>().Single();

    private static (int Level, int Cups, string Standing) Progress =>
        (
            View.m_cupCollector.CurrentLevel,
            View.m_cupCollector.iCurrentCupCount,
            string.Join(',', View.Tiles.StandingOf([.. Enumerable.Repeat(true, 24)]))
        );

    [Fact]
    public void The_house_keeps_the_cups_and_a_wheel_game_begins_the_next_level()
    {
        using var guest = new Guest(GameBook.Find(234)!);
        guest.SignIn();
        guest.Enter();
        guest.Spin("good win");
        guest.UntilRoundEnds();
        var before = Progress;
        Assert.InRange(before.Cups, 3, 23);
        Assert.Equal(24 - before.Cups, before.Standing.Split(',').Length);
        StartAgain();
        Assert.Equal(before, Progress);

        // left while the reels run: the wheel is played after the new start
        guest.Spin("bonus game");
        guest.Until(() => guest.Deal == null, "the bet at the house");
        guest.Frames(30);
        StartAgain();
        Assert.True(guest.IsPlaying);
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
    public void A_whole_board_of_cups_leaves_voices_for_the_other_sounds()
    {
        using var guest = new Guest(GameBook.Find(237)!);
        guest.SignIn();
        guest.Enter();
        guest.Spin("bonus game");
        guest.Until(() => View.m_cupCollector.iCurrentCupCount == CupCollector.TOTAL_CUP, "all cups");
        var sources = AudioPlayer._instance!.Node.GetBelow<SoundSource>();
        Assert.Single(sources, source => source is { IsPlaying: true, Clip.Name: var name } && name.Contains("pearl"));
    }

    [Theory]
    // wheel records that end without a prize, and what they win in bets
    [InlineData(new byte[] { 1, 0, 0 }, 0)]
    [InlineData(new byte[] { 2, 2, 0 }, 2)]
    [InlineData(new byte[] { 3, 0 }, 0)]
    public void A_wheel_game_without_a_prize_ends(byte[] records, int times)
    {
        Stage.Begin(new ManualClock());
        var game = GameBook.Find(237)!;
        game.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var root = Scenes.Current.GetBelow<GameRoot>().Single();
        var round = Messages.WriteUnfinished(1000, 0, 0, [.. records, .. new byte[24]]);
        root.gameInitialData(Messages.WriteMachine(new byte[24], 2, new bool[24], round));
        Machine.Until(() =>
        {
            game.Traits.Bot.Choose(Random.Shared);
            return root.Panel.IsGameIdle();
        });
        Assert.Equal(times * 1000, root.Panel.ScoreValue);
    }
}
