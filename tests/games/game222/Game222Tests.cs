/*
 * Feeds game 222 hand-made boards and byte blocks, then plays it in a scene. The earlier tests
 * pass them to the game's data code and compare pay, framing and bonus. Their boards build on
 * Plain, where each reel repeats one icon of its own from 6 to 10, so only replaced cells can win.
 * The last two tests play rounds: one through a guest whose line is cut in the bonus, the other by
 * giving a machine message straight to the scene's root.
 */
using Engine;
using Game222;
using Games.Kit;

namespace Tests.Games;

public sealed class Game222Tests
{
    /// <summary>
    /// Over 25 lines this is 100 a line, so a line score of 4000 is 40 line stakes.
    /// </summary>
    private const int Bet = 2500;

    /// <summary>No line pays here.</summary>
    private static readonly int[] Plain = [.. Enumerable.Range(0, 15).Select(cell => 6 + cell % 5)];

    /// <summary>
    /// Icon 13 is the wild. Before two 4s, two wilds make a run of four 4s, but 13, 13, 13, 11 ends
    /// at the 11 and pays as three wilds; a 12 ends a run likewise.
    /// </summary>
    [Theory]
    // the top row; the icon that pays on it, the length of its run, and its pay
    [InlineData(new[] { 13, 13, 4, 4, 7 }, 4, 4, 30)]
    [InlineData(new[] { 13, 13, 13, 13, 13 }, 13, 5, 900)]
    [InlineData(new[] { 13, 13, 13, 11, 0 }, 13, 3, 50)]
    [InlineData(new[] { 13, 13, 13, 13, 12 }, 13, 4, 200)]
    public void Wilds_take_any_icon_but_the_two_that_bring_features(int[] row, int icon, int length, int pay)
    {
        var line = GameData
            .CreateBoardData([.. row, .. Plain[5..]], Bet)
            .g_listLineData.Single(line => line.g_iLineIndex == 1);
        Assert.Equal((icon, length, pay), (line.g_iRepeatIcon, line.g_iListLinePosition.Length, line.g_fLineScore));
    }

    [Theory]
    // one line begins with these three cells; the rest of a bet that the 25 lines don't divide is lost
    [InlineData(new[] { 0, 0, 0, 9, 10 }, 2500, 4000, 0)]
    [InlineData(new[] { 0, 0, 0, 9, 10 }, 2524, 4000, 0)]
    [InlineData(new[] { 11, 11, 11, 9, 10 }, 2500, 0, 12_500)]
    public void Boards_pay_by_the_table(int[] row, int bet, long lines, long trigger)
    {
        var board = GameData.CreateBoardData([.. row, .. Plain[5..]], bet);
        Assert.Equal((lines, trigger), (board.g_lScore, board.g_lFGGetScore));
    }

    /// <summary>
    /// A cell's reel is its number modulo 5. Cells 0 and 5 both lie on reel 0, so waiting starts at
    /// reel 1; with 0 and 4 the second icon is on the last reel, and -1 means that none is left.
    /// </summary>
    [Theory]
    // the cells of free-game icons, and the first reel that is waited for
    [InlineData(new[] { 0, 5 }, 1)]
    [InlineData(new[] { 0, 6, 13 }, 2)]
    [InlineData(new[] { 0, 4 }, -1)]
    public void Reels_are_framed_behind_the_second_free_game_icon(int[] cells, int reel) =>
        Assert.Equal(
            reel,
            Read([
                1,
                .. Messages.WriteRound([
                    [.. Plain.Select((icon, cell) => cells.Contains(cell) ? 11 : icon)],
                ]),
                0,
            ]).startShowReadyBoxIndex
        );

    /// <summary>
    /// The first byte counts the pairs. In 2, 0, 3, 9, 1 rewards 0 and 9 bring 3 + 1 coins, and
    /// steps 0 to 9 make ten. A reward named twice adds up its coins: 3 + 2 = 5.
    /// </summary>
    [Theory]
    // pairs of reward and coins; the coins on the table, the steps, and the win in bets
    [InlineData(new byte[] { 2, 0, 3, 9, 1 }, 4, 10, 891)]
    [InlineData(new byte[] { 2, 1, 3, 1, 2 }, 5, 2, 4)]
    [InlineData(new byte[] { 0 }, 0, 0, 0)]
    public void The_bonus_plays_every_reward_up_to_the_highest(byte[] pairs, int coins, int steps, int times)
    {
        var result = Read([1, .. Messages.WriteRound([Plain]), .. pairs]);
        Assert.Equal(
            (coins, steps, times * Bet, coins > 0),
            (result.g_iBounsIconCount, result.g_listBonusData.Length, result.g_lBonusTotalScore, result.HasBonus)
        );
    }

    [Theory]
    [InlineData(123_456_789, 32)]
    [InlineData(1_234_567_890, 29)]
    [InlineData(12_345_678_901_234_567, 10)]
    public void Long_amounts_are_set_smaller(long score, int size) =>
        Assert.Equal(size, Game222.MessageMgr.GetSize(score));

    [Fact]
    public void What_can_not_be_shown_is_refused()
    {
        // The last block fails on reward 10, one above the highest that the bonus test accepts.
        byte[][] blocks =
        [
            [0, 0],
            [1, 0, 0],
            [1, .. Messages.WriteRound([Plain]), 1, 10, 1],
        ];
        Assert.All(blocks, block => Assert.Throws<FormatException>(() => Read(block)));
    }

    [Fact]
    public void Coins_open_boards_and_turn_reels_wild_from_the_next_round_on()
    {
        // two coins a board: 4, 8, 14, 22 and 30 after the first five rounds
        var rounds = GameData.DealFreeGames(() => [12, 12, .. Plain[2..]]);
        Assert.Equal(15, rounds.Count);
        Assert.Equal([2, 2, 3, 4, 4, 4], rounds.Take(6).Select(boards => boards.Length));
        // A wild reel is three cells. The 8 coins held before round three give one such reel, 14
        // give two and 30 give three.
        Assert.Equal([0, 0, 3, 6, 6, 9], rounds.Take(6).Select(boards => boards[0].Count(icon => icon == 13)));
        Assert.Equal([12, 12, 13, 13, 10], rounds[3][3][..5]);
    }

    [Fact]
    public void A_round_that_was_left_in_its_bonus_does_not_play_its_free_games_again()
    {
        using var guest = new Guest(GameBook.Find(222)!);
        guest.SignIn();
        guest.Enter();
        guest.Spin("free games and bonus");
        guest.Until(() => Scenes.Current.GetBelow<CoinFilp>().Any(), "the coins");
        var score = guest.Panel.ScoreValue;
        guest.Frames(30);
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
        Assert.Equal(score, guest.Panel.ScoreValue);
        guest.UntilRoundEnds();
        guest.AssertMoney("the bonus");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Two_gates_open_together_and_a_step_without_coins_ends()
    {
        Stage.Begin(new ManualClock());
        var game = GameBook.Find(222)!;
        game.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var root = Scenes.Current.GetBelow<GameRoot>().Single();
        // Going from two boards to four opens two gates at once. In the bonus part, reward 2 comes
        // with no coins.
        byte[][] parts =
        [
            .. ((int[])[1, 2, 4]).Select(boards => Messages.WriteRound([.. Enumerable.Repeat(Plain, boards)])),
            [2, 0, 1, 2, 0],
        ];
        Lobby.BasicInfo.Money = 700;
        root.gameInitialData(
            Messages.WriteMachine(
                new byte[15],
                InitialStartGameType.Both,
                Bet,
                100,
                100 + Bet,
                Messages.WriteBlock(parts)
            )
        );
        var mostReels = 0;
        // The condition also drives the game: the bot chooses at each check, and the reel count is
        // sampled for its peak, 4 boards of 5 reels.
        Machine.Until(() =>
        {
            game.Traits.Bot.Choose(Random.Shared);
            mostReels = Math.Max(mostReels, Scenes.Current.GetBelow<Game222.Reel>().Count());
            return root.Panel.IsGameIdle();
        });
        // nobody has told the money, so the win is added to it
        Assert.Equal((20, 100 + Bet, 800 + Bet), (mostReels, root.Panel.ScoreValue, Lobby.BasicInfo.Money));
    }

    private static Gamedata Read(byte[] block) => Messages.ParseNewGameData([20, .. new byte[12], .. block], Bet);
}
