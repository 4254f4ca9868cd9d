/*
 * Holds what a Game59 round shows to its data: which reels wait, which course a pitch takes and
 * where a baseball game stops. The waits are checked on hand-made boards and the courses by
 * repeated draws, while the rest plays the rounds of TestResult. PitchScript.Scripted is static,
 * so it is compared only with the round to which it belongs.
 */
using Game59;

namespace Tests.Games.Game59Tests;

public sealed class Game59ViewTests
{
    /// <summary>Ballparks on the first and the middle reel, and the first reel that they let wait.</summary>
    [Theory]
    [InlineData(2, 0, 2)]
    [InlineData(2, 1, 2)]
    [InlineData(1, 1, 4)]
    [InlineData(0, 2, 4)]
    [InlineData(1, 0, null)]
    [InlineData(1, 2, null)]
    [InlineData(3, 0, null)]
    [InlineData(0, 3, null)]
    public void Two_ballparks_let_the_reels_wait_that_may_bring_the_third(int first, int middle, int? expected)
    {
        var board = new int[15];
        Array.Fill(board, Ballpark.Bonus, 0, first);
        // Cells run reel by reel, three to each, so the middle reel begins at 6: a pair of 2 and 1
        // fills cells 0, 1 and 6.
        Array.Fill(board, Ballpark.Bonus, 6, middle);
        Assert.Equal(expected, SlotMachine.CheckIsExpect(board));
    }

    [Fact]
    public void A_pitch_is_shown_as_what_it_is()
    {
        Course[] outs = [Course.Fielded, Course.Caught, Course.CaughtAtFence];
        Course[] hits = [Course.Through, Course.Drops];
        foreach (var mode in Enum.GetValues<RoundMode>().Where(mode => mode != RoundMode.Non))
        {
            // 200 draws must bring each course of the mode at least once; they are sorted, so the
            // expected lists keep the order of the enum.
            var courses = Enumerable.Range(0, 200).Select(_ => PitchScript.Choose(mode, isFirst: false).Course);
            Assert.Equal(
                mode switch
                {
                    RoundMode.HomeRun => [Course.OverFence],
                    RoundMode.Strike => [Course.Strike],
                    RoundMode.Out => outs,
                    _ => hits,
                },
                courses.Distinct().Order()
            );
        }
        // the script of all views belongs to the last test result
        var pitches = TestResult.All[^1].Play(100).Bonus;
        // Zip stops at the shorter list, so unequal lengths have to fail here.
        Assert.Equal(pitches.Length, PitchScript.Scripted.Length);
        foreach (var (pitch, script) in pitches.Zip(PitchScript.Scripted))
        {
            Assert.Equal(pitch.m_currentBonusMode == RoundMode.Strike, script.Course == Course.Strike);
            Assert.Equal(pitch.m_currentBonusMode == RoundMode.Out, outs.Contains(script.Course));
        }
    }

    [Fact]
    public void Baseball_games_of_the_test_results_end_with_their_last_pitch()
    {
        Assert.Equal(72_000, TestResult.All[2].Play(100).Main.m_lSingleMissionWinScore);
        // FindIndex gives the first pitch that ends the game, so no earlier one may; a round
        // without pitches passes, as both sides are -1.
        foreach (var round in TestResult.All.Select(result => result.Play(100)))
            Assert.Equal(round.Bonus.Length - 1, Array.FindIndex(round.Bonus, pitch => pitch.EndsGame));
    }
}
