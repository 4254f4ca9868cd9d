/*
 * Measures how many frames lie between two moments of a spin. Hear opens a game alone, puts an Ear
 * in place of its sounds, plays one outcome to the end and returns the moments with their times.
 * AssertGap then looks up two of them and compares their distance, so a test can check many gaps
 * from a single run.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;
using static Games.CoinMeter.Moment;
using static Tests.Games.MeterMachine;

namespace Tests.Games;

/// <summary>The frames between the moments of a spin, at 60 a second.</summary>
public sealed class CoinMeterTimesTests
{
    /// <summary>A wait may end in the frame before or after that of its time.</summary>
    private const int Slack = 1;

    [Theory]
    // 2 seconds on the cell, and 832 units at 30 a frame
    [InlineData(225, 120 + 28)]
    // 44 pictures of 4 frames, and half a second of flight
    [InlineData(228, 176 + 30)]
    public void A_coin_takes_its_time_on_its_cell_and_then_flies(int game, int frames)
    {
        var heard = Hear(game, new(0, new(1, 10, 10), [], [BoardWith(13, 1)]));
        AssertGap(heard, CoinsFly, CoinArrived, frames);
    }

    [Fact]
    public void Free_games_are_announced_step_by_step()
    {
        // Each of the three 41s carries one game, hence three more boards.
        var heard = Hear(225, new(0, new(0, 10, 0), [], [BoardWith(41, 3), .. PlainBoards(3)]));
        AssertGap(heard, ReelsStart, LastReelTold, 20 + 50 + 50);
        AssertGap(heard, FreeGamesWon, Entering, 4);
        AssertGap(heard, FreeGamesWon, EnteringFades, 190);
        AssertGap(heard, FreeGamesWon, IconRevealed, 221);
        // Each of the three icons takes 100 frames to be counted.
        AssertGap(heard, IconRevealed, TotalCount, 3 * 100 + 4);
        AssertGap(heard, TotalCount, StartNotice, 180);
        AssertGap(heard, FreeGamesStarted, ToWild, 40);
        AssertGap(heard, ToWild, ReelsStart, 120);
        AssertGap(heard, FreeGamesLeft, ResultClosed, 40);
    }

    [Fact]
    public void The_herd_adds_its_multiplier_step_by_step()
    {
        var heard = Hear(225, new(0, new(0, 10, 1500), [2], [.. PlainBoards(1)]));
        AssertGap(heard, BonusWon, BonusNotice, 4);
        AssertGap(heard, MultiplierShown, ResultBar, 80);
        AssertGap(heard, ResultBar, BonusResult, 113);
        AssertGap(heard, BonusLeft, BonusClosed, 40);
    }

    private static IEnumerable<byte[]> PlainBoards(int count) => Enumerable.Repeat(BoardWith(0, 0), count);

    private static List<(Moment Moment, double Time)> Hear(int game, Outcome outcome)
    {
        var root = OpenAlone(game);
        var (view, ear) = ((MeterView)root.View, new Ear(game));
        // The ear has to be in place before Play, or the first moments are lost. View and
        // collector hold their sounds separately, and so does the bonus of a NormalView.
        view.Sounds = view.m_coinCollector.Sounds = ear;
        (view as NormalView)?.m_bonusGameMgr.Sounds = ear;
        Play(root, outcome);
        return ear.Heard;
    }

    private static void AssertGap(List<(Moment Moment, double Time)> heard, Moment from, Moment to, int frames)
    {
        // Takes the first from and the first to after it, so ToWild to ReelsStart finds the start
        // of a free game and not that of the paid spin. A moment that was not heard makes First
        // throw.
        var after = heard.SkipWhile(it => it.Moment != from).ToList();
        var gap = (int)Math.Round((after.First(it => it.Moment == to).Time - after[0].Time) * Time.Rate);
        Assert.True(Math.Abs(gap - frames) <= Slack, $"{gap} frames from {from} to {to}, not {frames}");
    }

    /// <summary>
    /// The scene serves only the base constructor. At notes the moment and does not call the base.
    /// </summary>
    private sealed class Ear(int game) : MeterSounds(new SlotScene(new("Unseen"), game, new(6, 4, 100, 100)), [])
    {
        public List<(Moment Moment, double Time)> Heard { get; } = [];

        public override void At(Moment moment) => Heard.Add((moment, Time.Now));
    }
}
