/*
 * Checks the scoring of Game03's boards, the text that carries boards and bounties, and the meters
 * that lead to a bounty. Read turns three rows of hex digits into a board at the fixed bet. The
 * message tests parse a handwritten text or read back what the croupier wrote, and the last test
 * plays the croupier through a Seat, which records rounds, money and sent messages.
 */
using Game03;

namespace Tests.Games;

public sealed class Game03RulesTests
{
    private const int Bet = 800;

    /// <summary>Rows from the top: 0 blank, 1 cherries, 2 to 4 fruits, 5 bell, 6 to 8 BARs, 9 and A sevens, B flag.</summary>
    [Theory]
    [InlineData("456 143 284", "1 6", 2000, 0, 0)] // one cherry, and three melons
    [InlineData("678 020 340", "0", 1000, 0, 0)] // any BARs
    [InlineData("666 020 340", "0", 3000, 0, 0)]
    [InlineData("661 020 340", "5", 200, 0, 0)]
    [InlineData("112 020 340", "0 3 4 6", 1100, 0, 0)] // two cherries, and one on each further line that begins with them
    [InlineData("9A9 020 340", "0", 5000, 2 * Bet, 0)]
    [InlineData("923 020 349", "", 0, 2 * Bet, 0)]
    [InlineData("923 020 34A", "", 0, Bet, 0)]
    [InlineData("AAA AAA AA0", "0 1 3 4 7", 5 * 30_000, 200 * Bet, 0)]
    [InlineData("999 999 999", "", 0, 0, 500 * Bet)]
    [InlineData("99A 999 999", "", 0, 0, 200 * Bet)]
    [InlineData("678 876 666", "", 0, 0, 40 * Bet)]
    [InlineData("234 342 423", "7", 1800, 0, 15 * Bet)]
    [InlineData("555 555 555", "", 0, 0, 80 * Bet)]
    [InlineData("000 000 000", "", 0, 0, 0)]
    [InlineData("BBB BBB BBB", "", 0, 0, 0)]
    public void Boards_pay_lines_sevens_and_full_houses(string rows, string lines, long line, long sevens, long all)
    {
        var board = Read(rows);
        Assert.Equal(lines, string.Join(' ', board.m_LineDatas.Select(it => it.g_iLineIndex)));
        // The three wins are kept apart. In 112 020 340 the pair of cherries pays 500 and three
        // further lines pay 200 each, together 1,100. Boards full of sevens, BARs or bells pay no
        // lines, whereas mixed fruits keep their line of melons beside the 15 bets.
        Assert.Equal((line, sevens, all), (board.m_nLineScore, board.m_nScatter7Score, board.m_nAllSameScore));
    }

    /// <summary>A bounty's letter belongs to the board before it, and tells how those after it run.</summary>
    [Fact]
    public void A_result_tells_its_boards_and_bounties()
    {
        // Each board text is a digit and nine cells, followed by its lines and a score. The second
        // board is sent with a score of 0 but wins 3,000, because the win is reckoned from the
        // cells.
        Mission[] missions = [.. Messages.ReadMissions("1555234628-1-250-W800-1600600600-4-0-1000000000--0-7", Bet)];
        Assert.Equal([RunType.Common, RunType.Bars, RunType.Bars], missions.Select(mission => mission.Run));
        Assert.Equal([(Bounty.Bell, 800L), null, null], missions.Select(mission => mission.Won));
        Assert.Equal([2000 + 800, 3000, 0], missions.Select(mission => mission.Win));
        // Lines are numbered from 1 in the text and from 0 in the program, so the 4 arrives as 3.
        Assert.Equal([3], missions[1].ServerLines);
        // An amount that is not a number does not throw; the mission is still read, with a win of
        // 0. An empty text gives no missions, but a cell beyond B is refused.
        Assert.Equal([0L], Messages.ReadMissions("1456143284--220-Lmany", Bet).Select(mission => mission.Win));
        Assert.Empty(Messages.ReadMissions("", Bet));
        Assert.Throws<FormatException>(() => Messages.ReadMissions("1C56143284-7-220", Bet).ToArray());
    }

    [Fact]
    public void Every_bounty_comes_back_from_its_message()
    {
        // The first amount is larger than a signed 32-bit number can hold, so a field that is too
        // narrow would show here.
        var after = new Bounties(3_000_000_000, 16_000_000, 70_000, 7, 59);
        var croupier = new Game03.Croupier();
        for (var bounty = Bounty.Logo; bounty <= Bounty.Cherry; bounty++)
        {
            // Deals are numbered from 1, the enum as the loop runs from Logo, hence the cast and
            // the added 1 when Logo is 0.
            var spin = croupier.Draw(new Random(3), 8000, $"jackpot {(int)bounty + 1}");
            var round = Messages.ReadResult(Game03.Croupier.Write(spin, after, money: 5), 8000);
            Assert.Equal((spin.Win, 5, after), (round.Win, round.Money, round.After));
            Assert.Equal(bounty, round.Missions[0].Won?.Kind);
            Assert.InRange(round.Missions.Length, bounty == Bounty.Logo ? 1 : 4, bounty == Bounty.Logo ? 1 : 6);
        }
    }

    [Fact]
    public void A_full_meter_brings_its_bounty()
    {
        var meters = new BountyMeters(0, 0);
        for (var line = 1; line < BountyMeters.BellsNeeded; line++)
            meters = meters.Count(Read("555 020 340"));
        Assert.Null(meters.FindFull());
        // This board adds the last missing bell line and a pair of cherries at once. The bells are
        // due, and emptying their meter must leave the cherry count of 1 alone.
        meters = meters.Count(Read("555 020 114"));
        Assert.Equal((Bounty.Bell, 1), (meters.FindFull(), meters.Cherries));
        Assert.Equal(new(0, 1), meters.Empty(Bounty.Bell));
    }

    /// <summary>Small bets fill no meter for a great one.</summary>
    [Fact]
    public void Each_bet_has_meters_of_its_own()
    {
        var seat = new Seat { Deal = "three bells" };
        var croupier = new Game03.Croupier { Seat = seat };
        croupier.Received([11, 1]);
        for (var line = 1; line < BountyMeters.BellsNeeded; line++)
            Assert.Equal((line, null), Play(8000));
        // The meter for 8,000 lacks one line by now, yet a first spin at 16,000 starts from 1 and
        // wins no bounty. The next spin at 8,000 fills its own meter, which is reported as 0
        // because it has already been emptied.
        Assert.Equal((1, null), Play(16_000));
        Assert.Equal((0, Bounty.Bell), Play(8000));
        Assert.Equal((2, null), Play(16_000));
        // Every stake and win must have reached the seat's money, including the bounty.
        Assert.Equal(Seat.Purse + seat.Rounds.Sum(round => round.Win - round.Bet), seat.Money);

        (int, Bounty?) Play(int bet)
        {
            // The bet follows the byte 20 as four bytes, and the answer is the last message the
            // seat has been sent.
            croupier.Received([20, .. Communication.封包解析.數值轉byte_4(bet)]);
            var round = Messages.ReadResult(seat.Sent[^1], bet);
            return (round.After.BellCount, round.Missions[0].Won?.Kind);
        }
    }

    private static MissionObj Read(string rows) =>
        new([.. rows.Where(code => code != ' ').Select(code => Convert.ToInt32($"{code}", 16))], Bet);
}
