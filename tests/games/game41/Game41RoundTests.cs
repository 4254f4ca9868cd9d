/*
 * Checks the parts of a `Round` that chance fills in: the number a row asks for and what its balls
 * hold. `Draw` makes 400 rounds from the same levels and results, and the tests compare the set of
 * values that turned up, so a value that is missing fails as surely as one that is not allowed.
 * Level 0 leaves a row closed.
 */
using Game41;

namespace Tests.Games;

/// <summary>The balls of a bonus round, over many draws of what is left to chance.</summary>
public sealed class Game41RoundTests
{
    /// <summary>Level and result of a single open row; what it may ask for, and what the chosen ball may hold.</summary>
    [Theory]
    [InlineData(3, 4, new[] { 7 }, new[] { 7 })]
    [InlineData(3, 3, new[] { 7 }, new[] { 5, 9 })]
    [InlineData(8, 7, new[] { 35 }, new[] { 20, 25, 30 })]
    [InlineData(8, 8, new[] { 35 }, new[] { 35 })]
    [InlineData(1, 12, new[] { 1, 3, 5 }, new[] { Round.UnLock })]
    [InlineData(6, 16, new[] { 11, 13, 15 }, new[] { Round.LevelUp })]
    [InlineData(2, 17, new[] { 3, 5, 7 }, new[] { Round.LevelMax })]
    [InlineData(8, 18, new[] { 20, 25, 30, 35 }, new[] { Round.GameOver })]
    public void The_chosen_ball_holds_the_result(int level, int result, int[] targets, int[] chosen)
    {
        var rounds = Draw([level, 0, 0, 0, 0], [result, 0, 0, 0, 0]);
        Assert.Equal(targets, rounds.Select(round => round.TargetNumber[0]).Distinct().Order());
        // Ball 0 is the chosen one, and the slices from 1 on are the others.
        Assert.Equal(chosen, rounds.Select(round => round.BallResult[0][0]).Distinct().Order());
        // Up to `NotGet4` an even result means the number was found: at level 3, result 4 gives
        // the 7 asked for, while result 3 gives 5 or 9.
        if (result <= BonusGameRoundData.NotGet4)
            Assert.All(rounds, round => Assert.Equal(result % 2 == 0, round.BallResult[0][0] == round.TargetNumber[0]));
    }

    [Fact]
    public void Missed_balls_promise_nothing_that_could_not_come()
    {
        var five = Draw([7, 1, 2, 3, 4], [2, 1, 1, 1, 16]);
        Assert.DoesNotContain(five, round => round.BallResult.Any(balls => balls.Contains(Round.UnLock)));
        Assert.DoesNotContain(five, round => round.BallResult[0].Contains(Round.LevelUp));
        Assert.DoesNotContain(five, round => round.BallResult[4][1..].Contains(Round.LevelUp));
        // Row 1 does show a level up, so the absences above are not for want of draws.
        Assert.Contains(five, round => round.BallResult[1].Contains(Round.LevelUp));
        // the number that won could have been found elsewhere too
        Assert.All(five, round => Assert.Contains(round.TargetNumber[0], round.BallResult[0][1..]));
        var top = Draw([8, 8, 0, 0, 0], [1, 1, 0, 0, 0]);
        Assert.DoesNotContain(
            top,
            round => round.BallResult.Any(balls => balls.Any(code => code is Round.UnLock or Round.LevelMax))
        );
        Assert.Contains(top, round => round.BallResult[0].Contains(Round.GameOver));
    }

    private static Round[] Draw(int[] level, int[] result)
    {
        // One generator serves all 400 rounds; a new one with the same seed per round would repeat
        // a single draw.
        var random = new Random(41);
        return [.. Enumerable.Range(0, 400).Select(_ => new Round(new(level, result, 100), random))];
    }
}
