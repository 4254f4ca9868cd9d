using Game41;

namespace Tests.Games;

public sealed class Game41RulesTests
{
    /// <summary>Colours that never touch their own kind: a ground on which only what is laid on purpose makes a group.</summary>
    private const string Ground = "0 123 45601 2345612 345601234";

    /// <summary>
    /// Boards row by row; the groups as colour, cells in the order found, and edges; the win at a bet of 1000. Seven is a
    /// bonus triangle, eight a wild.
    /// </summary>
    [Theory]
    [InlineData("2 222 45601 3345612 345601234", "2: 0 2 1 3: 0 1 2", 1800)]
    [InlineData("2 122 45601 3345612 345601234", "", 0)] // three are too few
    [InlineData("1 181 44831 2344612 345601234", "1: 0 2 1 3: 0 1 2|4: 4 5 6 12 11: 5 6 10 14", 2200 + 1250)]
    [InlineData("8 888 88888 8888888 888888888", "", 0)]
    [InlineData("7 777 45601 3345612 345601234", "", 0)]
    public void Groups_of_four_pay_for_each_triangle(string board, string expected, long win)
    {
        var groups = MainGameRoundData.FindGroups(Read(board), 1000);
        Assert.Equal(
            (expected, win),
            (
                string.Join(
                    '|',
                    groups.Select(group =>
                        $"{group.Color}: {string.Join(' ', group.Cells)}: {string.Join(' ', group.Lines)}"
                    )
                ),
                groups.Sum(group => group.Money)
            )
        );
    }

    [Fact]
    public void A_wild_between_two_groups_pays_in_both_and_is_refilled_once()
    {
        // the wild is cell 6: 5 and 7 lie beside it, 12 below
        var board = Read("0 122 11844 2344612 345601235");
        var groups = MainGameRoundData.FindGroups(board, 1000);
        Assert.Equal([1, 4], groups.Select(group => group.Color));
        Assert.All(groups, group => Assert.Contains(6, group.Cells));
        Assert.Equal(
            groups.Sum(group => group.Cells.Length) - 1,
            new MainGameRoundData(board, groups).Removed.Count(isRemoved => isRemoved)
        );
    }

    [Theory]
    [InlineData(0, 2, 0)]
    [InlineData(5, 1, 3)]
    [InlineData(14, 8, 11)]
    [InlineData(15, 23, 21)]
    [InlineData(23, 24, 29)]
    [InlineData(0, 1, -1)]
    [InlineData(3, 4, -1)] // the end of one row and the beginning of the next
    public void Edges_are_numbered_from_the_apex(int cell, int other, int line) =>
        Assert.Equal(line, Triangles.GetLineIndex(cell, other));

    [Fact]
    public void Amounts_are_rounded_down() => Assert.Equal(6, new Group(6, [0, 1, 2, 3], 33).Money);

    /// <summary>The triangles that fall in are sent behind the first board; the board that takes the last one is final.</summary>
    [Fact]
    public void A_result_holds_as_many_triangles_as_its_boards_take()
    {
        byte[] first = [.. Read("2 222 45601 3345612 345601234").Select(color => (byte)color)];
        byte[] sent = [.. first, 5, 5, 5, 5];
        var result = ReadResult(sent);
        Assert.Equal([5, 5, 5, 5], result.Rounds[1].Triangles[..4]);
        Assert.Empty(result.Rounds[1].Groups);
        Assert.Equal((2, 1800), (result.Rounds.Length, result.TotalGameMoney));
        Assert.Single(ReadResult(first).Rounds);
        Assert.Throws<FormatException>(() => ReadResult(sent[..^1]));
        Assert.Throws<FormatException>(() => ReadResult([.. Read(Ground).Select(color => (byte)color), 1]));
        Assert.Throws<FormatException>(() => ReadResult([.. first[..^1], 9]));
    }

    /// <summary>Open rows, their levels, and the results round by round; the levels played and the win in bets.</summary>
    [Theory]
    [InlineData("2 3 5 | 4 16 | 18 2", "3 5|3 6", "7|11")]
    [InlineData("1 1 | 17 | 8 | 18", "1|8|1", "0|35|0")]
    [InlineData("1 1 | 11 | 2 2 | 1 18", "1|1 3|1 3", "0|1+5|0")]
    [InlineData("1 1 | 2 | 8 | 18", "1", "1")] // an 8 has no place here
    [InlineData("2 1 1 | 2 2 | 18", "1 1", "1+1")] // a round that is cut off
    [InlineData("1 4 | 0 | 18", "4|4", "7|0")]
    [InlineData("1 7 | 16 | 16 | 18", "7|8", "0|0")] // there is no level above the eighth
    public void The_bonus_plays_rows_at_their_levels(string bytes, string levels, string wins)
    {
        var data = bytes.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Select(byte.Parse);
        var rounds = BonusData.Read([.. data], 100);
        Assert.Equal(
            levels,
            string.Join('|', rounds.Select(round => string.Join(' ', round.Level.Where(level => level > 0))))
        );
        Assert.Equal(
            wins.Split('|').Select(sum => sum.Split('+').Sum(int.Parse) * 100L),
            rounds.Select(round => round.Money)
        );
    }

    /// <summary>What the client's rows rely on, for any server that keeps to the rules.</summary>
    [Fact]
    public void The_house_ends_every_bonus_and_never_asks_for_what_is_not_there()
    {
        var random = new Random(41);
        for (var i = 0; i < 20_000; i++)
        {
            var bytes = BonusDealer.Deal(random);
            var rounds = BonusData.Read(bytes, 100);
            Assert.Equal(bytes.Length, 1 + bytes[0] + rounds.Sum(round => round.OpenRows));
            Assert.True(rounds[^1].Has(BonusGameRoundData.GameOver));
            Assert.True(rounds[0].Money > 0);
            Assert.DoesNotContain(
                rounds,
                round => round.UnlockedLevel > 0 && round.OpenRows == BonusGameRoundData.Rows
            );
        }
    }

    /// <summary>The login has no room for the last cell.</summary>
    [Fact]
    public void A_machine_packs_two_triangles_into_a_byte()
    {
        byte[] login = [11, 0, 26, .. new byte[102], .. Convert.FromHexString("514582713481631760834418"), 0];
        var (number, board) = Messages.ReadMachine(login);
        Assert.Equal(26, number);
        Assert.Equal([5, 1, 4, 5, 8, 2, 7, 1, 3, 4, 8, 1, 6, 3, 1, 7, 6, 0, 8, 3, 4, 4, 1, 8, 0], board);
        Assert.Equal(login[1..^1], Messages.WriteMachine(number, board)[1..]);
    }

    private static MainGameData ReadResult(byte[] triangles) =>
        Messages.ReadResult(Messages.WriteResult(0, 0, triangles, []), 1000);

    private static int[] Read(string board) => [.. board.Where(char.IsDigit).Select(digit => digit - '0')];
}
