/*
 * Checks how a result of fifteen icons is scored by ways, and how the bonus wheel's bytes turn
 * into rounds. The first tests build `GameData` directly through `Spin`; those on the wheel go
 * through `Messages`, one with bytes written by hand and one with rounds drawn by the `Croupier`.
 * Seeded randoms keep the runs repeatable.
 */
using Game40;

namespace Tests.Games;

public sealed class Game40Tests
{
    /// <summary>A symbol that is on no line by itself, as it is never on three reels.</summary>
    private const int X = 10;

    [Fact]
    public void Each_symbol_pays_its_ways_with_the_wilds_that_help_it()
    {
        // four ways of the falcon over three reels
        var game = Spin(1000, [3, 11, 3, 4, 0, 5, 3, 3, 6, 0, 7, 2, 1, 8, 0]);
        var line = Assert.Single(game.Lines, line => line.Score > 0);
        Assert.Equal((3, 3200L), (line.Symbol, line.Score));
        Assert.Equal([0, 1, 2, 6, 7], line.Cells.Order());
        Assert.Equal([1], line.Wilds);
    }

    [Fact]
    public void Wilds_alone_pay_on_five_reels_only()
    {
        // Three wilds on each of five reels make 3^5 = 243 ways. Summing over the lines also shows
        // that no other symbol is paid for the same wilds.
        Assert.Equal(243 * 60 * 100L, Spin(1000, [.. Enumerable.Repeat(11, 15)]).Lines.Sum(line => line.Score));
        Assert.Equal(0, Spin(1000, [11, 11, 11, 11, X, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9]).Lines[^1].Score);
        // two wild reels before one pharaoh: all ways of the run pay, and the reel of three is lit
        var lit = Spin(1000, [11, 11, 0, X, 4, 11, 4, 4, X, 4, 11, 4, 4, 4, 4]);
        Assert.Equal(3 * 14 * 100, lit.Lines[0].Score);
        Assert.Equal([true, false, false, false, false], lit.isChangeAllWild);
        Assert.Equal(0, Spin(9, [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 1]).Lines[0].Score);
    }

    [Fact]
    public void The_wheel_goes_inwards_until_the_end_or_the_jackpot()
    {
        byte[] board = [0xA1, 0xA2, 0xA3, 0x45, 0x67, 0x89, 0x12, 0x30];
        // After the 21 come three amounts of six bytes, highest byte first: 0x0186A0 is 100,000,
        // 0x0100 is 256 and 0x61A8 is 25,000.
        byte[] head = [21, 0, 0, 0, 1, 0x86, 0xA0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0x61, 0xA8];
        var game = Messages.ReadResult([.. head, .. board, 3, 10, 5, 10, 10], 200, new Random(1));
        Assert.Equal(
            (100_000L, 256L, 25_000L, true),
            (game.JP, game.m_lPlayerMoney, game.TotalGameMoney, game.HasBonus)
        );
        // Half a byte per cell: the digit A stands in cells 0, 2 and 4, and the sixteenth digit is
        // left over.
        Assert.Equal([0, 2, 4], game.bonusTri.Order());
        // Starting at cell 3 the next triangle is 4, and the order then wraps round to 0 and 2.
        Assert.Equal([4, 0, 2], (game with { FirstCell = 3 }).bonusTri);
        Assert.Equal([0, 0, 1, 1, 2], game.m_BonusDataList.Select(round => round.m_iLevel));
        // At a bet of 200, the 3 pays 600 and the 5 pays 1000. A 10 pays nothing here and leads
        // one level inwards; the last one, at level 2, is the jackpot.
        Assert.Equal([600L, 0, 1000, 0, 0], game.m_BonusDataList.Select(round => round.m_iScore));
        Assert.True(game.m_BonusDataList[^1].hasJP);
        Assert.Equal(25_000 - 1600 - game.Lines.Sum(line => line.Score), game.jpScore);
        foreach (var round in game.m_BonusDataList.Where(round => round.m_iScore > 0))
        {
            var place = Enumerable.Range(0, 8).Single(number => BonusData.CellOfNumber(number) == round.Cell);
            Assert.Equal(round.m_iResult, round.LevelNum[place]);
        }
        Assert.Equal(5, Messages.ReadResult([.. head, .. board, 11], 200, new Random(1)).m_BonusDataList.Single().Cell);
        // A wheel that stops after a win, without an 11 or the jackpot, is refused.
        Assert.Throws<FormatException>(() => Messages.ReadResult([.. head, .. board, 5], 200, new Random(1)));
        Assert.Throws<FormatException>(() => Messages.ReadResult([.. head, .. board, 0, 11], 200, new Random(1)));
    }

    [Fact]
    public void The_wheel_always_pays_before_it_ends()
    {
        var croupier = new Croupier();
        for (var seed = 0; seed < 20; seed++)
        {
            var spin = croupier.Draw(new(seed), 1000, "bonus game");
            var rounds = Messages.ReadSpin(spin.Rounds[0].Cells, 1000, new(0)).m_BonusDataList;
            Assert.True(rounds[0].m_iScore > 0);
        }
    }

    private static GameData Spin(int totalBet, int[] icons) => new(0, 0, 0, icons, totalBet);
}
