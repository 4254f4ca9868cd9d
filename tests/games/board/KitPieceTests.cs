/*
 * Checks the stop times of reels, and runs free games, a running light and a pointer without a
 * stage: FramesOf drives each routine to its end while callbacks note what it reports.
 */
using System.Collections;
using Games.Kit;

namespace Tests.Games;

/// <summary>Pieces that views are made of, stepped by hand.</summary>
public sealed class KitPieceTests
{
    /// <summary>
    /// Reels stop 8 ticks apart, and one that is held back takes 30 more: with 3 and 4 held, 16 +
    /// 38 = 54 and 54 + 38 = 92.
    /// </summary>
    [Theory]
    [InlineData(new int[0], new[] { 0, 8, 16, 24, 32 })]
    [InlineData(new[] { 3, 4 }, new[] { 0, 8, 16, 54, 92 })]
    [InlineData(new[] { 2 }, new[] { 0, 8, 46, 54, 62 })]
    public void Reels_behind_one_that_is_held_back_wait_as_well(int[] held, int[] ticks) =>
        Assert.Equal(ticks, new Rhythm().Stops(5, held));

    [Fact]
    public void Free_games_go_from_board_to_board()
    {
        var log = new List<string>();
        var course = new FreeGames
        {
            Announce = (board, left) => Note($"{board} brings {left}"),
            ShowLeft = left => log.Add($"left {left}"),
            Between = board => Note($"after {board}"),
            PlayBoard = board => Note($"play {board}"),
        };
        // Board 0 brings 2 games; one is used up, then board 1 adds 1, so 1 + 1 = 2 are left. The
        // total is 2 + 1 = 3.
        FramesOf(course.Play([2, 1, 0, 0]));
        Assert.Equal(
            "0 brings 2, left 1, after 0, play 1, 1 brings 2, left 1, after 1, play 2, left 0, after 2, play 3",
            string.Join(", ", log)
        );
        Assert.Equal(3, course.Total);

        IEnumerator Note(string text)
        {
            log.Add(text);
            yield break;
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 29)]
    [InlineData(29, 3)]
    public void A_light_visits_every_place_on_its_way_and_stops_on_its_goal(int from, int goal)
    {
        // Holds the start itself, so the first place reported must already be the next one.
        var places = new List<int> { from };
        var frames = FramesOf(new RingRun(30).Run(from, goal, places.Add));
        Assert.Equal(goal, places[^1]);
        Assert.All(places.Zip(places.Skip(1)), step => Assert.Equal((step.First + 1) % 30, step.Second));
        // the last 26 steps take 11 x 2, 8 x 4, 3 x 6, 2 x 12 and 2 x 22 frames
        Assert.InRange(frames, 23 + 75 + 140, 23 + 75 + 29 + 140);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(350, 10, true)]
    [InlineData(-725, 359, true)]
    [InlineData(90, 216, false)]
    public void A_pointer_settles_on_its_goal(float from, float goal, bool brakes)
    {
        var angles = new List<float>();
        FramesOf(new PointerSpin { Brakes = brakes }.Run(from, goal, angles.Add));
        // The remainder of a negative number is negative in C#, so 360 is added: -1 would become
        // 359.
        Assert.Equal(goal, (angles[^1] % 360 + 360) % 360, 0.01f);
        Assert.All(angles.Zip(angles.Skip(1)), step => Assert.InRange(step.Second - step.First, -90, 90));
    }

    /// <summary>
    /// A yielded routine is run through in place and counts only its own frames; any other yield is
    /// one frame.
    /// </summary>
    private static int FramesOf(IEnumerator routine)
    {
        var frames = 0;
        while (routine.MoveNext())
            frames += routine.Current is IEnumerator inner ? FramesOf(inner) : 1;
        return frames;
    }
}
