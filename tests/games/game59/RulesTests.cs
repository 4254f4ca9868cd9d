/*
 * Pins the rules of Game59: the pay of lines, the fireball of the free games, the baseball game
 * and the bytes of a result. Boards are flat arrays of 15 cells, reel by reel, with the middle row
 * at 1, 4, 7, 10 and 13. A Baseball object keeps bases, strikes, outs and inning between pitches,
 * so its tests depend on the order of their calls. One test plays drawn rounds through writer and
 * reader to show that house and client agree on the win.
 */
using Game59;
using Games.Kit;

namespace Tests.Games.Game59Tests;

public sealed class RulesTests
{
    /// <summary>
    /// Wilds (11) at the start take on the first other icon: 11, 11, 11, 3, 4 counts as four
    /// threes. The order matters with 9 and 10: 3, 11, 11, 11, 9 pays for four cells, but 11, 11,
    /// 11, 3, 9 pays nothing.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 3, 3, 4, 3 }, 3, 1.2f)]
    [InlineData(new[] { 3, 3, 3, 11, 4 }, 4, 2.4f)]
    [InlineData(new[] { 3, 3, 3, 11, 11 }, 5, 4.8f)]
    [InlineData(new[] { 3, 11, 3, 4, 4 }, 3, 1.2f)]
    [InlineData(new[] { 11, 11, 3, 4, 4 }, 3, 1.2f)]
    [InlineData(new[] { 11, 11, 11, 3, 11 }, 5, 4.8f)]
    [InlineData(new[] { 11, 11, 11, 3, 4 }, 4, 2.4f)]
    [InlineData(new[] { 11, 11, 11, 11, 3 }, 5, 4.8f)]
    [InlineData(new[] { 3, 11, 11, 11, 9 }, 4, 2.4f)]
    [InlineData(new[] { 11, 11, 3, 3, 10 }, 4, 2.4f)]
    [InlineData(new[] { 11, 11, 11, 3, 9 }, 0, 0)]
    [InlineData(new[] { 11, 11, 11, 3, 10 }, 0, 0)]
    [InlineData(new[] { 11, 11, 11, 11, 10 }, 0, 0)]
    [InlineData(new[] { 11, 11, 11, 11, 11 }, 0, 0)]
    [InlineData(new[] { 11, 11, 10, 3, 3 }, 0, 0)]
    [InlineData(new[] { 9, 9, 9, 9, 9 }, 0, 0)]
    public void A_wild_stands_for_what_follows_it(int[] icons, int length, float pay)
    {
        // the middle row is the only line without any other row
        int[] board = [.. Enumerable.Range(0, 15).Select(cell => cell % 3 == 1 ? icons[cell / 3] : 10)];
        var lines = Game59JudgeLines.JudgeCommonLine(board, 100).m_listSingleMissionLineData;
        var middle = lines.SingleOrDefault(line => line.g_iLineIndex == 0);
        Assert.Equal((length, pay), (middle?.g_iListLinePosition.Length ?? 0, middle?.g_fLineScore ?? 0));
    }

    /// <summary>Three eights pay 0.05 times the bet; on this board three lines have them.</summary>
    [Theory]
    [InlineData(100, 15)]
    [InlineData(10, 1)]
    public void Only_the_sum_of_all_lines_loses_its_fraction(long bet, long win)
    {
        // The middle row starts with three eights, and the second eight on the third reel serves
        // another line. At a bet of 10 the three lines make 3 × 0.5 = 1.5, cut to 1; cutting each
        // line first would leave 0.
        int[] board = [0, 8, 1, 2, 8, 3, 4, 8, 8, 0, 5, 1, 2, 6, 3];
        var judged = Game59JudgeLines.JudgeCommonLine(board, bet);
        Assert.Equal([0, 8 + 2, 16], judged.m_listSingleMissionLineData.Select(line => line.g_iLineIndex));
        Assert.Equal(win, judged.m_lSingleMissionWinScore);
    }

    [Fact]
    public void A_full_board_wins_on_all_lines_and_those_with_wilds_are_shown_last()
    {
        // The new array is a board full of icon 0, not an empty one, and wins 720 times the bet.
        Assert.Equal(72_000, Game59JudgeLines.JudgeCommonLine(new int[15], 100).m_lSingleMissionWinScore);
        var board = new int[15];
        board[1] = Ballpark.Wild;
        var lines = Game59JudgeLines.JudgeCommonLine(board, 100).m_listSingleMissionLineData;
        // Cell 1 is the middle of the first reel. The lines through it form the end of the list
        // and keep their rising order among themselves.
        Assert.Equal([0, 7, 8, 9, 10, 15, 16], lines[^7..].Select(line => line.g_iLineIndex));
    }

    [Theory]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5, 10, 2, 5 }, 2, new int[0])]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5, 8, 2, 5 }, 21, new[] { 3, 4, 6, 7 })]
    [InlineData(new[] { 0, 10, 2, 3, 4, 5, 8, 2, 5 }, 21, new[] { 3, 6, 7 })]
    public void The_fireball_burns_all_but_scatters(int[] icons, int key, int[] burnt)
    {
        // The nine icons fill the three inner reels, so icon n lies on cell n + 3, between two
        // reels of wilds. Key 21 burns cells 3, 4, 6 and 7; in the last case cell 4 holds a 10 and
        // stays.
        var game = new FreeGameMission(icons, key, 100);
        Assert.Equal([11, 11, 11, .. icons, 11, 11, 11], game.m_aryFreeGameResultBefore);
        Assert.Equal(
            burnt,
            Enumerable
                .Range(0, 15)
                .Where(cell => game.m_aryFreeGameResultAfter[cell] != game.m_aryFreeGameResultBefore[cell])
        );
    }

    [Fact]
    public void Low_symbols_win_nothing_in_free_games()
    {
        // Each row holds one low icon on the inner reels with wilds on both sides, a full line
        // that still pays nothing.
        Assert.Equal(0, new FreeGameMission([6, 7, 8, 6, 7, 8, 6, 7, 8], 4, 100).m_lFreeGameWinMoney);
        // wild, 5, wild, 5 and wild on the middle row: 0.6 of the bet
        var game = new FreeGameMission([8, 5, 8, 7, 7, 7, 6, 5, 6], 4, 1_000);
        // The 7 in the centre, cell 7, is burnt to a wild by key 4, and only this joins the two
        // fives.
        Assert.Equal((0, 0.6f), game.m_listLineData.Select(line => (line.g_iLineIndex, line.g_fLineScore)).First());
    }

    /// <summary>Rates and money of each pitch for a bet of 100.</summary>
    [Fact]
    public void Runners_earn_the_bases_that_they_pass()
    {
        // The rates fit bases worth 0.5, 1, 1.5 and 2, from first base to home. The opening double
        // passes two of them, 0.5 + 1 = 1.5. On the single the runner reaches third and the batter
        // first, 1.5 + 0.5 = 2.
        var game = new Baseball(100);
        // second base first; he comes home from third on a double, with somebody from first: 2 + 2.5 + 1.5
        Assert.Equal(
            [1.5f, 0, 2, 6],
            Play(RoundMode.Double, RoundMode.Out, RoundMode.Single, RoundMode.Double).Select(pitch => pitch.Rate)
        );
        // second and third base are taken: 3.5 and 2, and the batter's 5
        Assert.Equal(1_050, Play(RoundMode.HomeRun).Single().Money);
        // The out among the first four pitches still counts, so two more make three. A run was
        // scored in this inning, so the game goes on to a second one.
        Assert.Equal((3, true), Play(RoundMode.Out, RoundMode.Out).Select(pitch => (pitch.Outs, pitch.HasRun)).Last());
        // twice the bet in the second inning, and nobody is left on the bases
        Assert.Equal((2, 1_000), Play(RoundMode.HomeRun).Select(pitch => (pitch.Inning, pitch.Money)).Single());

        // ConvertAll plays the pitches at once and in order on the shared game; a lazy query would
        // play them only when read, and again on each reading.
        BonusGameMission[] Play(params RoundMode[] modes) => Array.ConvertAll(modes, game.Play);
    }

    [Fact]
    public void Three_strikes_are_an_out_and_only_the_batter_has_them()
    {
        var game = new Baseball(100);
        var pitches = Array.ConvertAll(
            [
                RoundMode.Strike,
                RoundMode.Strike,
                RoundMode.Out,
                RoundMode.Strike,
                RoundMode.Strike,
                RoundMode.Strike,
                RoundMode.Strike,
                RoundMode.Single,
                RoundMode.Out,
            ],
            (RoundMode mode) => game.Play(mode)
        );
        // An out or a hit clears the strikes. The third strike is still shown as 3 while the outs
        // rise from 1 to 2, and the next batter starts again at 1.
        Assert.Equal([1, 2, 0, 1, 2, 3, 1, 0, 0], pitches.Select(pitch => pitch.Strikes));
        Assert.Equal([0, 0, 1, 1, 1, 2, 2, 2, 3], pitches.Select(pitch => pitch.Outs));
        // Nobody came home in this inning, so the third out ends the game instead of opening
        // another inning.
        Assert.True(pitches[^1].EndsGame);
    }

    /// <summary>
    /// The sixth inning is asked for as well, to show that the multiplier stays at 8.
    /// </summary>
    [Fact]
    public void Multipliers_rise_to_the_fifth_inning() =>
        Assert.Equal([1, 2, 4, 6, 8, 8], Enumerable.Range(1, 6).Select(Baseball.MultiplierOf));

    /// <summary>Strikes that the client makes up change neither the outs nor the win.</summary>
    [Fact]
    public void House_and_client_play_the_same_game()
    {
        // Draw and ReadResult take numbers from the same seeded generator, so one more draw in
        // either changes all the rounds after it.
        var (random, croupier, madeUp) = (new Random(59), new Game59.Croupier(), 0);
        for (var i = 0; i < 400; i++)
        {
            var spin = croupier.Draw(random, 12_300, "bonus game");
            var round = Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet, random);
            Assert.Equal(spin.Rounds[2].Win, round.Bonus.Sum(pitch => pitch.Money));
            Assert.Equal(round.Bonus.Length - 1, Array.FindIndex(round.Bonus, pitch => pitch.EndsGame));
            // A remainder means that the strikes of the round did not all come in threes. The sum
            // must end above zero, or the loop never met the case that it is meant to check.
            madeUp += round.Bonus.Count(pitch => pitch.m_currentBonusMode == RoundMode.Strike) % 3;
        }
        Assert.True(madeUp > 0);
    }

    [Fact]
    public void Results_are_read_as_the_servers_write_them()
    {
        // the wild is sent as 9 and the bonus icon as 11; a half byte is left over
        byte[] board = [0x9B, 0x10, 0x32, 0x54, 0x76, 0xA8, 0x10, 0xF2];
        // One free game with nine icons in five bytes, low half first. The 9 in 0x9A arrives as
        // 11, the wild, just as on the main board.
        byte[] free = [1, 0xAA, 0x9A, 0x21, 0x43, 0xF5, 9];
        byte[] bonus = [2, 5, 0x53, 0x45, 0xF5, 3, 0x55, 0x05];
        var round = Read([.. board, .. free, .. bonus]);
        Assert.Equal((1_000_000, 500), (round.m_lFinalPlayerMoney, round.Win));
        Assert.Equal([9, 11, 0, 1, 2, 3, 4, 5, 6, 7, 8, 10, 0, 1, 2], round.m_aryMainResult);
        var game = round.FreeGames.Single();
        Assert.Equal([10, 10, 10, 11, 1, 2, 3, 4, 5], game.m_aryFreeGameResultBefore[3..12]);
        Assert.Equal((11, 5), (game.m_iFireBallAniIndex, game.AddedSpins));
        RoundMode[] batters = [RoundMode.HomeRun, RoundMode.Out, RoundMode.Out, RoundMode.Strike];
        Assert.Equal(batters, round.Bonus.Select(pitch => pitch.m_currentBonusMode).Take(4));

        var plain = Read([.. board, 0]);
        Assert.False(plain.HasBonus || plain.HasFreeGames);

        // Here icons take a whole byte each and keep their numbers: 9 stays 9 and 11 stays 11,
        // unlike in a result. The 3 after the fifteenth icon is not part of the board.
        var (number, shown) = Messages.ReadMachine([111, 0, 7, 99, 99, 9, 11, .. new byte[12], 5, 3]);
        Assert.Equal((7, 9, 11, 5, 15), (number, shown[0], shown[1], shown[^1], shown.Length));
    }

    /// <summary>
    /// Reading a result takes a Random, so the fixed seed keeps the pitches the same from run to
    /// run.
    /// </summary>
    private static GameData Read(byte[] data) =>
        Messages.ReadResult(BoardMessages.WriteResult(1_000_000, 500, [data]), 5_000, new Random(1));
}
