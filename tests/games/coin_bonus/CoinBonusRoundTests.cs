/*
 * Plays whole rounds on a running coin-bonus scene and checks the score, the frame counts and what
 * the view shows. A test builds a CoinMachine, which opens the scene on a manual clock. It then
 * usually hands boards to Spin, which presses the play button and returns once the view has left
 * No_Action. From there Until, Steps or Finish move the scene on. Boards have 20 cells, written
 * row by row in five columns, and observers must be added before Spin or they miss the first
 * values.
 */
using Games.CoinBonus;
using Games.Kit;
using Public;
using static Tests.Games.CoinMachine;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>The course of a round, also of those that a house would hardly ever deal.</summary>
public sealed class CoinBonusRoundTests
{
    private static readonly byte[] ThreeJackpots = With(9, 1, 7, 13);

    /// <summary>Boards, and what they win in total bets without their jackpot symbols.</summary>
    public static TheoryData<int, string, byte[][], int> Rounds
    {
        get
        {
            var rounds = new TheoryData<int, string, byte[][], int>();
            foreach (var game in GameBook.All.OfType<CoinBonusGame>().Select(game => game.Number))
            {
                rounds.Add(game, "full from the start", [WithCoins(20), WithCoins(20)], 20);
                // A cell value less 20 is the coin's worth in bets, so 21 pays one bet and 20 pays
                // nothing.
                rounds.Add(game, "coins without worth", [With(20, 0, 1, 2, 3, 4, 5), With(20, 0, 1, 2, 3, 4, 5, 6)], 0);
                // The coins come in the second free game. The last board alone pays, so 8 coins
                // give 8 bets and not 6 + 8.
                rounds.Add(game, "bonus in free games", [ThreeJackpots, Plain, WithCoins(6), WithCoins(8)], 8);
                rounds.Add(
                    game,
                    "bonus and free games",
                    [
                        [.. WithCoins(6)[..17], 9, 9, 9],
                        WithCoins(7),
                    ],
                    7
                );
                rounds.Add(game, "boards without a feature", [Plain, Plain], 0);
            }
            return rounds;
        }
    }

    [Theory]
    [MemberData(nameof(Rounds))]
    public void Ends_with_every_coin_paid(int number, string _, byte[][] boards, int coins)
    {
        var machine = new CoinMachine(number).Spin(boards);
        machine.Finish();
        // The expected coins leave out the jackpot, so its pay is added here from the 9s on the
        // first board, as a multiple of the total bet.
        var jackpots = machine.Root.m_gameData.JpPayOf(boards[0].Count(icon => icon == 9));
        Assert.Equal((coins + jackpots) * Bet, machine.Panel.ScoreValue);
    }

    /// <summary>
    /// Pressed after 4 frames, the stop button cuts the wait from 20 frames to 6 and closes the
    /// gaps before the last two reels. The first two gaps stay at 8.
    /// </summary>
    [Theory]
    [InlineData(false, 20, new[] { 8, 8, 8, 8 })]
    [InlineData(true, 6, new[] { 8, 8, 0, 0 })]
    public void Reels_are_told_to_stop_in_their_rhythm(bool isStopPressed, int first, int[] gaps)
    {
        var view = new CoinMachine(244).Spin(Plain).View;
        Until(() => view.currentState == EViewState.Wait_For_Data);
        Steps(4);
        if (isStopPressed)
            All<GameControlPanelWidget>().Single().TestClickPlayOrStopButton();
        // the first order goes out one frame after the wait has ended
        var waited = 4 + Until(() => view.currentState != EViewState.Wait_For_Data);
        Assert.Equal(first, waited + 1);
        // a reel takes a few frames more or less to bring its icons in
        var landings = All<global::Games.CoinBonus.Reel>()
            .ToArray()
            .Select(reel => Until(() => reel.IsReBound))
            .ToArray();
        // Each landing was counted from the one before it, because Until runs the scene on while
        // the reels are taken in turn. The first landing has no predecessor and is skipped, which
        // leaves four gaps for five reels.
        Assert.All(landings.Skip(1).Zip(gaps), gap => Assert.InRange(gap.First, gap.Second - 3, gap.Second + 3));
    }

    [Theory]
    // with the flight of the amount to the panel
    [InlineData(EViewState.Counting, 136)]
    [InlineData(EViewState.CountingJp, 61, 15)] // and until it has been counted up
    [InlineData(EViewState.Delay_To_Check_Game_End, 15)]
    [InlineData(EViewState.OpenBonus, 30)]
    [InlineData(EViewState.WaitBonusAni, 30)]
    [InlineData(EViewState.BonusAniEndDelay, 15)]
    public void Each_stretch_of_a_round_takes_its_frames(EViewState state, int frames, int overtime = 0)
    {
        // One board that leads through all the tested states: three 0s open the first row for a
        // line win, three 9s bring the jackpot and free games, and six 21s start the bonus. The
        // second board puts a seventh coin in cell 0.
        byte[] first = [0, 0, 0, 9, 9, 9, 5, 6, 7, 8, .. WithCoins(6)[..10]];
        var view = new CoinMachine(244).Spin(first, [Coin, .. first[1..]]).View;
        Until(() => view.currentState == state);
        // Without overtime the range is a single number, so the state must last exactly that many
        // frames.
        Assert.InRange(Until(() => view.currentState != state), frames, frames + overtime);
    }

    [Fact]
    public void More_free_games_are_added_to_those_that_are_left()
    {
        List<int> shown = [];
        var machine = new CoinMachine(235);
        machine.View.FreeGamesLeft.Add(shown.Add);
        // Three jackpot symbols give 6 free games. The second set comes when 4 are left, so the
        // count rises to 4 + 6 = 10. The 12 boards after the first match the 6 + 6 games.
        machine.Spin([ThreeJackpots, Plain, ThreeJackpots, .. Enumerable.Repeat(Plain, 10)]).Finish();
        Assert.Equal([6, 5, 4, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1], shown);
    }

    [Fact]
    public void New_coins_bring_three_respins_and_all_are_opened_column_by_column()
    {
        List<int> shown = [];
        List<int> opened = [];
        var machine = new CoinMachine(241);
        machine.View.RespinsLeft.Add(shown.Add);
        machine.View.CoinOpened.Add(opened.Add);
        machine.Spin([WithCoins(6), WithCoins(6), .. Enumerable.Repeat(WithCoins(7), 4)]).Finish();
        // The start shows 3 and an empty re-spin 2. The seventh coin sets the count back to 3, and
        // three boards without a new coin take it to 0.
        Assert.Equal([3, 2, 3, 2, 1, 0], shown);
        // Cells are numbered by row, so the first column holds 0 and 5 and the second 1 and 6.
        Assert.Equal([0, 5, 1, 6, 2, 3, 4], opened);
    }

    [Fact]
    public void The_board_after_a_bonus_shows_nothing_that_pays()
    {
        var machine = new CoinMachine(223);
        for (var bonus = 0; bonus < 8; bonus++)
        {
            machine.Spin(WithCoins(6), WithCoins(6)).Finish();
            // Characters 7 and 8 of the sprite name are the icon number; byte.Parse throws if they
            // are no digits. The board read off the screen then goes through the same rules as a
            // dealt one.
            var board = Enumerable.Range(0, 20).Select(cell => byte.Parse(machine.CellOnReels(cell).SpriteName[7..9]));
            var round = machine.Root.m_gameData.createRoundData([.. board]);
            Assert.Equal((0, 0), (round.g_lLineScore, round.g_lJpScore));
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Auto_play_walks_through_features_by_itself(int mode)
    {
        var machine = new CoinMachine(241);
        (machine.Root.m_bRendomMode, machine.Root.m_iMode) = (false, mode);
        machine.Panel.m_PlayController.OnClickCountButton(2);
        Assert.True(GameControlPanel.IsAutoPlay);
        // nothing is left to come once the second spin has begun
        for (var i = 0; i < 20_000 && GameControlPanel.IsAutoPlay; i++)
            Steps(1);
        // A feature that waits for a click would keep auto play on until the 20,000 frames have
        // run out.
        Assert.False(GameControlPanel.IsAutoPlay, "the first spin waits for somebody");
    }
}
