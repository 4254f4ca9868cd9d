/*
 * Compares the coin games 223, 235, 241 and 244 where they are meant to differ: opened coins, tall
 * wilds, blinking, drawing order and the icons that land in respins. Most tests spin a CoinMachine
 * on chosen boards, step frames until a state or symbol appears, and then read the cells on the
 * reels. The expected values are given per game number, so a change to one game should touch only
 * its own row. The last test needs no scene and asks the fake server for boards.
 */
using Games.CoinBonus;
using Games.Kit;
using static Tests.Games.CoinMachine;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>What the four games show each in its own way.</summary>
public sealed class CoinBonusDifferenceTests
{
    /// <summary>Icon 0 in the first column, and two wilds on each other in the second.</summary>
    private static readonly byte[] TallWildWins = [0, 10, 0, 7, 8, 0, 10, 0, 7, 8, .. Plain[10..]];

    [Theory]
    [InlineData(223, false)]
    [InlineData(235, true)]
    [InlineData(241, false)]
    [InlineData(244, false)]
    public void Only_shooting_stars_stay_on_the_reels_when_they_are_opened(int number, bool stays)
    {
        var opened = 0;
        var machine = new CoinMachine(number).Spin(WithCoins(6), WithCoins(6));
        machine.View.CoinOpened.Add(_ => opened++);
        Until(() => opened == 1);
        // Measured from the first coin to the second. At that moment the second coin's cell is
        // still visible in every game, so only the first shows the difference.
        var pause = Until(() => opened == 2);
        Assert.Equal((stays ? 1 : 0, 1), (machine.CellOnReels(0).Alpha, machine.CellOnReels(1).Alpha));
        // the gods wait until the panel has counted
        Assert.True(number == 223 ? pause > 35 : pause == 30, $"{pause} frames from coin to coin");
    }

    [Theory]
    [InlineData(223, 1)]
    [InlineData(235, 0.5f)]
    [InlineData(241, 0.5f)]
    [InlineData(244, 0.5f)]
    public void A_tall_wild_takes_a_second_to_appear_unless_lightning_brings_it(int number, float alpha)
    {
        new CoinMachine(number).Spin(TallWildWins);
        Until(() => All<TallWild>().Any());
        // Half of the second has passed, so a wild that fades in evenly stands at 0.5, while the
        // one in game 223 is already opaque.
        Steps(30);
        Assert.Equal(alpha, All<TallWild>().Single().Alpha, tolerance: 0.03f);
    }

    [Theory]
    [InlineData(241, 15)]
    [InlineData(244, null)]
    public void Only_the_toys_blink(int number, int? every)
    {
        var machine = new CoinMachine(number).Spin(TallWildWins);
        var symbol = machine.View.m_iconAnimation.Layer.Symbols[0];
        Until(() => symbol.Shown);
        // Until returns the frames it waited, here the time the symbol stayed lit. The dark time
        // is measured from that point on, so the two waits cannot be swapped.
        var lit = Until(() => !symbol.Shown);
        if (every == null)
            Assert.True(lit > 100);
        else
            Assert.Equal((every, every), (lit, Until(() => symbol.Shown)));
    }

    [Theory]
    [InlineData(223)]
    [InlineData(235)]
    [InlineData(241)]
    [InlineData(244)]
    public void Jackpot_symbols_celebrate_once_and_go_back_to_their_reels(int number)
    {
        var machine = new CoinMachine(number).Spin(With(9, 1, 7, 13), Plain);
        Until(() => All<SymbolAnimation>().Count() == 3);
        // The reel's own cell is hidden while the animated symbol takes its place, or the symbol
        // would be seen twice. It must be back once the animation has gone.
        Assert.Equal(0, machine.CellOnReels(7).Alpha);
        Assert.Equal(32, Until(() => !All<SymbolAnimation>().Any()));
        Assert.Equal((EViewState.CountingJp, 1), (machine.View.currentState, machine.CellOnReels(7).Alpha));
    }

    [Theory]
    // wilds in the top and the bottom row, and the jackpot symbol
    [InlineData(223, 2, 5, 0)]
    [InlineData(235, 1, 1, 2)]
    [InlineData(241, 2, 5, 5)]
    [InlineData(244, 2, 5, 0)]
    public void Special_symbols_land_on_top(int number, params int[] depths)
    {
        // With five columns and four rows, cell 4 ends the top row and cell 19 the bottom row. The
        // depths are listed in the order of cells 4, 19 and 8.
        var board = With(10, 4, 19);
        board[8] = 9;
        var machine = new CoinMachine(number).Spin(board);
        machine.Finish();
        Assert.Equal(depths, ((int[])[4, 19, 8]).Select(cell => machine.CellOnReels(cell).Depth));
    }

    [Theory]
    [InlineData(235, false)]
    [InlineData(241, true)]
    public void No_firecracker_lands_in_the_respins(int number, bool lands)
    {
        // Only the last cell of the second board is changed to icon 9. Game 241 must show it
        // there, game 235 something else.
        var machine = new CoinMachine(number).Spin(WithCoins(6), [.. WithCoins(6)[..19], 9]);
        Until(() => machine.View.currentState == EViewState.WaitBonusAni);
        Assert.Equal(lands, machine.CellOnReels(19).SpriteName == SymbolNames.Of(9));
    }

    [Theory]
    // five jackpot symbols, and five games of nothing else; or three, and 50 wilds of which the second game hides its share
    [InlineData(223, 90, 0, 0)]
    [InlineData(241, 21, 40, 42)]
    public void Test_boards_bring_free_games_that_win_more(int number, int games, int fewestWilds, int mostWilds)
    {
        // The callback fills this during the call below; the assertions read it directly
        // afterwards without waiting.
        byte[][] boards = [];
        var own = ((CoinBonusGame)GameBook.Find(number)!).TestBoards;
        new FakeServer(own, _ => { }, result => boards = BoardMessages.ReadResult(result, 20).Boards).generateGameBoard(
            2
        );
        // The first board is the base game, so it is left out of both the number of games and the
        // count of wilds.
        Assert.Equal(games, boards.Length - 1);
        Assert.InRange(boards.Skip(1).Sum(board => board.Count(icon => icon == 10)), fewestWilds, mostWilds);
    }
}
