using Game37;

namespace Tests.Games;

public sealed class Game37RulesTests
{
    /// <summary>
    /// The lines from left to right, each from the middle outwards: R(ed), G(reen), P(urple), B(lue), Y(ellow), W(ild). The
    /// wins as line, colour, number of gems and score at the bet.
    /// </summary>
    [Theory]
    [InlineData("RGRR PBYG PBYG PBYG PBYG", 100, "0R3=300")]
    [InlineData("PBYG WWRB PBYG PBYG PBYG", 100, "1B3=50|1R3=300")]
    [InlineData("PBYG PBYG WWWG PBYG RRRR", 1000, "2G4=5000|4R4=15000")]
    // wilds alone never pay
    [InlineData("PBYG PBYG WWWW PBYG PBYG", 100, "")]
    [InlineData("WWWRB PPPPP YRYWY PBYGR WWWWW", 100, "0B4=250|0R4=1500|1P5=800|2Y4=150")]
    [InlineData("RRRG PBYG PBYG PBYG PBYG", 15, "0R3=45")]
    [InlineData("YYYG PBYG PBYG PBYG PBYG", 5, "0Y3=1")]
    public void Lines_pay_for_three_gems_anywhere(string lines, long bet, string expected) =>
        Assert.Equal(
            expected,
            string.Join(
                '|',
                CGameAnalysis
                    .FindWins(Read(lines), bet)
                    .Select(win => $"{win.Line}{"RGPBY"[win.Gem]}{win.Rings.Length}={win.Pay}")
            )
        );

    /// <summary>Three bits a gem, the first one of a number highest.</summary>
    [Fact]
    public void A_board_takes_eight_bytes_or_ten()
    {
        int[] board = [0, 5, .. new int[18], 1, 2, 3, 4, 5];
        Assert.Equal("050000000000000014E5", Convert.ToHexString(Messages.WriteBoard(board)));
        Assert.Equal("0500000000000000", Convert.ToHexString(Messages.WriteBoard(board[..20])));
    }

    /// <summary>
    /// Red bursts on the middle line. The innermost ring has no places between its lines, so there the gems of lines 0 and 1
    /// move on by a whole line; on the next two rings gems come to the lines that stood between them.
    /// </summary>
    [Fact]
    public void Gems_that_stay_move_on_along_their_ring()
    {
        var spin = Messages.WriteBoard(Read("PBYG PBYG WWWW PBYG PBYG"));
        var first = Read("PBYGR BYGRP RRRGP YGPBR GPBRY");
        var next = Read("YPBGR PYGRP BYRGP YGPBR GPBRY");
        var round = ReadBonus(spin, first, next);
        Assert.Equal([300, 0], round.Boards.Select(board => board.totalWin));
        Assert.Equal(next, round.Boards[1].Shown(Dial.Rings));

        // the blue gem that has come to the middle line turns red
        next[2] = 0;
        Assert.Throws<FormatException>(() => ReadBonus(spin, first, next));
    }

    [Fact]
    public void A_result_is_complete()
    {
        var plain = Messages.WriteBoard(Read("PBYG PBYG YGBP PBYG PBYG"));
        var open = Messages.WriteBoard(Read("PBYG PBYG WWWW PBYG PBYG"));
        var last = Messages.WriteBoard(Read("PBYGR PBYGR PBYGR PBYGR PBYGR"));
        var winning = Messages.WriteBoard(Read("RRRGP PBYGR PBYGR PBYGR PBYGR"));
        Assert.True(
            Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [open, last]), 100, new Random(1)).HasBonus
        );
        foreach (
            byte[][] boards in (byte[][][])
                [
                    [plain, last],
                    [open, last[..9]],
                    [open, winning],
                    [
                        [.. plain[..7], 7],
                    ],
                ]
        )
            Assert.Throws<FormatException>(() =>
                Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, boards), 100, new Random(1))
            );
    }

    private static RoundData ReadBonus(byte[] spin, params int[][] boards) =>
        Messages
            .ReadResult(
                Messages.Protocol.WriteResult(0, 0, [spin, .. boards.Select(Messages.WriteBoard)]),
                100,
                new Random(1)
            )
            .Rounds[1];

    private static int[] Read(string lines)
    {
        var columns = lines.Split(' ');
        return [.. columns[0].SelectMany((_, ring) => columns.Select(line => "RGPBYW".IndexOf(line[ring])))];
    }
}
