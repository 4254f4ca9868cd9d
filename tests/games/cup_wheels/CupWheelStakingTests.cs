/*
 * Guards against a player who gains by betting low while he collects cells and high when a wheel
 * is near. The first test simulates such a player over many spins and measures the return; the
 * second checks the rule on Collection that stands against him, namely that a wheel must be earned
 * with the bet it is played for.
 */
using Games.CupWheels;

namespace Tests.Games;

public sealed class CupWheelStakingTests
{
    private const int Low = 100;
    private const int High = 1_000_000;
    private const int Spins = 150_000;

    [Theory]
    // the game; the player raises his bet from this cup level on, when he has won on so many cells
    [InlineData(234, 1, 22)]
    [InlineData(237, 1, 22)]
    [InlineData(234, 3, 0)]
    [InlineData(237, 3, 0)]
    public void Raising_the_bet_near_a_wheel_makes_no_money(int game, int fromLevel, int fromCells)
    {
        var (croupier, random, rules) = (global::Games.Kit.Croupier.Create(game), new Random(1), Rules.DataOf(game));
        var (level, cells) = (1, new HashSet<int>());
        double staked = 0,
            wheelWins = 0,
            boardTimes = 0;
        for (var i = 0; i < Spins; i++)
        {
            var bet = level >= fromLevel && cells.Count >= fromCells ? High : Low;
            var spin = croupier.Draw(random, bet);
            var wheel = spin.Rounds[^1];
            staked += bet;
            // Wheel wins are summed in money, because they depend on when the bet was raised: one
            // High bet weighs as much as 10,000 Low ones.
            wheelWins += wheel.Win;
            // boards return the same at every bet, so all spins measure that part
            boardTimes += (double)(spin.Win - wheel.Win) / bet;
            level = wheel.Cells[0];
            // A wheel win starts a new collection, and the board of that spin adds nothing to it.
            // Otherwise the first board counts, and the set keeps a cell once however many lines
            // cross it.
            if (wheel.Win > 0)
                cells.Clear();
            else if (spin.Rounds[0].Win > 0)
                cells.UnionWith(
                    rules
                        .ProcessByteToRoundData([spin.Rounds[0].Cells], bet)[0]
                        .g_listLineData.SelectMany(line => line.g_iListLinePosition)
                );
        }
        Assert.InRange(boardTimes / Spins + wheelWins / staked, 0.88, 0.98);
    }

    [Fact]
    public void The_last_tile_stands_until_every_cell_has_won_with_the_raised_bet()
    {
        bool[] From(int first) => [.. Enumerable.Range(0, 24).Select(cell => cell >= first)];
        // Cells 2 to 23 have won at Low, 0 and 1 at High. All 24 have won, yet 23 are broken: the
        // wheel is earned for Low but not for High.
        var raised = Collection.Empty(1).With(From(2), Low).With([true, true, .. new bool[22]], High);
        Assert.Equal(
            (23, true, false),
            (raised.Broken.Count(it => it), raised.EarnsWheel(Low), raised.EarnsWheel(High))
        );
        // From(3) leaves cell 2 without a win at High. From(2) closes that gap, and a later win at
        // Low does not lower what a cell has reached.
        Assert.False(raised.With(From(3), High).EarnsWheel(High));
        Assert.True(raised.With(From(2), High).With(From(0), Low).EarnsWheel(High));
    }
}
