/*
 * Checks the two kinds of boards in Game22, the turning of their rings, the hidden game and the
 * messages. Cells are numbered along the rings, the outer one from 0, the inner one from 16 and
 * the centre 24, so Read maps rows to cells through Rings.m_iCubeContrast. Judge examines a single
 * board, while Play takes cubes from a Supply, first for the whole board and then for each gap,
 * until the round ends. Finally, thousands of dealt rounds are written, read and counted again.
 */
using Game22;
using Games.Kit;
using Croupier = Game22.Croupier;

namespace Tests.Games;

public sealed class Game22RulesTests
{
    /// <summary>Sun, moon, wind, fire, drop, earth, wild, bonus.</summary>
    private const string Letters = "SMWFDEXB";

    /// <summary>Rows from the top; the win in hundredths of the bet, and how many cubes burst.</summary>
    [Theory]
    [InlineData("SMWFD XXXWE FEMSM DSFMW WESDF", 360, 4)] // wilds become the next icon
    [InlineData("SMWFD XXXXX FEMSM DSFMW WESDF", 0, 0)] // alone they pay nothing
    [InlineData("SMWFD SSSSS FEMSM DSFMW WESDF", 12000, 5)] // once from either end
    [InlineData("SMWFD BSSSS FEMSM DSFMW WESDF", 600, 4)]
    [InlineData("SMWFB XMFWE FBMSM DSFMW BESDF", 0, 3)] // bonus cubes burst anywhere
    [InlineData("SMWFB XMFWE FBMSM DSFMW WESDF", 0, 0)]
    [InlineData("SSSSS MWFDE SMWFS MDFWE SSSSS", 0, 0)] // the edges are no lines
    public void Lines_pay_from_either_end(string rows, long win, int burst)
    {
        // At a bet of 1 the win comes out in hundredths. Five suns are counted from the left and
        // from the right, 6000 each time, but burst just once.
        var board = NormalBoard.Judge(Read(rows), betMoney: 1);
        Assert.Equal((win, burst), (board.Win, board.Burst.Count(bursts => bursts)));
    }

    [Theory]
    [InlineData("SSXMM MWFDE SMWFS MDFWE SWFDS", 460, 5)] // a wild belongs to both groups
    [InlineData("SSWMM MWFDE SMWFS MDFWE SWFDS", 0, 0)]
    [InlineData("XXXXX XXXXX XXXXX XXXXX XXXXX", 0, 25)] // wilds alone burst for nothing
    [InlineData("SSSSS SSSSS SSSSS SSSSS SSSSS", 132000, 25)]
    public void Touching_cubes_pay_on_the_second_board(string rows, long win, int burst)
    {
        // In SSXMM the wild completes three suns and three moons, yet it is one of five cubes that
        // burst.
        var board = BonusBoard.Judge(Read(rows), hidden: null, betMoney: 1);
        Assert.Equal((win, burst), (board.Win, board.Burst.Count(bursts => bursts)));
    }

    /// <summary>Icons from 100 on are all different, and never win.</summary>
    [Fact]
    public void What_is_left_of_a_side_moves_away_from_its_corner()
    {
        var board = Enumerable.Range(100, Rings.Count).ToArray();
        foreach (var cell in (int[])[4, 6, Rings.Centre])
            board[cell] = Rings.Bonus;
        var next = 200;
        // The first 25 calls give the prepared board while next runs on to 225, so a cube from 225
        // on is a refill, numbered in the order of its drawing.
        var supply = new Supply<int>(cell => next < 200 + Rings.Count ? Begin(cell) : next++);
        var boards = NormalBoard.Play(supply, betMoney: 1, isOver: () => false);
        // 105 and 107 close up into cells 4 and 5, and the gaps move to 6 and 7. The centre is
        // filled first, with 225.
        Assert.Equal([105, 107, 226, 227, 225], ((int[])[4, 5, 6, 7, 24]).Select(cell => boards[0].Next[cell]));
        Assert.Equal([4, 6, 24], boards[0].BonusCubes);
        // nothing bursts any more, so the inner ring turns, once
        Assert.Equal(2, boards.Count);
        // The inner ring turns by two of its eight cells: cell 16 gets the cube of 18, and past
        // the end 22 gets that of 16.
        Assert.Equal([118, 116, 117], ((int[])[16, 22, 23]).Select(cell => boards[1].Next[cell]));

        int Begin(int cell)
        {
            next++;
            return board[cell];
        }
    }

    [Fact]
    public void Both_rings_turn_with_a_burst()
    {
        int[] board = [.. Enumerable.Range(100, Rings.Count)];
        foreach (var cell in (int[])[4, 5, 6])
            board[cell] = 0;
        var next = 200;
        // The supply expects the board in the order of the rows, not of the rings, with the three
        // refills behind it.
        var cubes = new Supply<int>([.. Rings.m_iCubeContrast.Select(cell => board[cell]), next, next + 1, next + 2]);
        var boards = BonusBoard.Play(cubes, new([]), betMoney: 1);
        Assert.Equal((250, 2), (boards[0].Win, boards.Count));
        // The refills lie in 4 to 6 before the turn. Then the outer ring moves one cell up, taking
        // them to 5 to 7, the inner ring one cell down, so that 16 gets 117, and the centre stays.
        Assert.Equal(
            [115, 103, 200, 201, 202, 117, 116, 124],
            ((int[])[0, 4, 5, 6, 7, 16, 23, 24]).Select(cell => boards[0].Next[cell])
        );
    }

    /// <summary>
    /// The rollers are digits to base 6, the first one lowest, each plus 1: 78 = 0 + 1 * 6 + 2 * 36
    /// gives 1, 2, 3.
    /// </summary>
    [Theory]
    [InlineData(0, 111)]
    [InlineData(215, 666)]
    [InlineData(78, 123)]
    public void A_byte_holds_three_rollers(byte roller, int numbers)
    {
        var game = HiddenGame.Read(icon: 3, [], new(roller, Mask: 0b10_0001));
        Assert.Equal($"{numbers}", string.Concat(game.Numbers));
        // Bits 0 and 5 of the mask stand for the cells 0 and 15.
        Assert.Equal([0, 15], game.Struck);
        Assert.Equal(new(roller, 0b10_0001), HiddenGame.Write(game.Numbers, game.Struck));
    }

    [Fact]
    public void A_message_holds_as_many_cubes_as_its_round_needs()
    {
        // Two cubes share a byte, low half first, so 0x42 0x46 starts with 2, 4, 6, 4. The 25
        // cubes take 13 bytes, the last of them half used, and 0xFF closes the list.
        byte[] plain = [0x42, 0x46, 0x62, 0x41, 0x52, 0x16, 0x20, 0x35, 0x14, 0x55, 0x52, 0x13, 0x05];
        var result = Messages.ReadResult(Messages.WriteResult(19_900, 0, [.. plain, 0xFF]), totalBet: 100);
        Assert.Equal((19_900, 0, false), (result.PlayerMoney_Server, result.Boards.Single().Win, result.HasBonus));
        Assert.Equal([2, 4, 6, 4, 2], ((int[])[15, 14, 13, 12, 11]).Select(cell => result.Boards[0].Cubes[cell]));
        // Refused are cubes that no board asks for, a board that is cut short, and bytes behind
        // the end mark.
        foreach (
            var codes in (byte[][])
                [
                    [.. plain, 1, 2, 0xFF],
                    plain[..9],
                    [.. plain, 0xFF, 1, 2],
                ]
        )
            Assert.Throws<FormatException>(() => Messages.ReadResult(Messages.WriteResult(0, 0, codes), totalBet: 100));
    }

    [Fact]
    public void The_client_counts_what_the_house_has_dealt()
    {
        // The fixed seed makes a failing round come back on each run.
        var (random, croupier) = (new Random(22), new Croupier());
        for (var round = 0; round < 5000; round++)
        {
            var spin = croupier.Draw(random, totalBet: 1600);
            var result = Messages.ReadResult(Croupier.Write(spin, money: 0), spin.TotalBet);
            var bonus = result.Bonuses.SelectMany(boards => boards).Sum(board => board.Win);
            Assert.Equal(spin.Win, bonus + result.Boards.Sum(board => board.Win));
        }
    }

    /// <summary>
    /// Each letter becomes its index in Letters, placed at the ring cell that belongs to its place
    /// in the rows.
    /// </summary>
    private static int[] Read(string rows)
    {
        var board = new int[Rings.Count];
        foreach (var (place, letter) in rows.Replace(" ", "").Index())
            board[Rings.m_iCubeContrast[place]] = Letters.IndexOf(letter);
        return board;
    }
}
