/*
 * Checks that an Ellipse with half-axes 330 and 110 is walked evenly, that its top and bottom are
 * the farthest and nearest places, and that shares outside 0 to 1 wrap round.
 */
using System.Numerics;
using Games.Kit;

namespace Tests.Games;

public sealed class EllipseTests
{
    [Fact]
    public void Places_lie_on_the_ellipse_in_even_steps_clockwise_from_the_top()
    {
        const int count = 24;
        var track = new Ellipse(330, 110);
        // The 25th place is the first again, which closes the round.
        var places = Enumerable.Range(0, count + 1).Select(i => track.At((float)i / count)).ToArray();

        Assert.All(places, place => Assert.Equal(1, (place / new Vector2(330, 110)).Length(), 0.001f));
        var steps = places.Zip(places.Skip(1), Vector2.Distance).ToArray();
        Assert.InRange(steps.Max() / steps.Min(), 1, 1.08f);
        Assert.Equal((0, 110), (places[0].X, places[0].Y));
        Assert.True(places[6].X > 329 && places[12].Y < -109);
        Assert.Equal((0, 1), (track.NearnessOf(places[0]), track.NearnessOf(places[12])));
        Assert.Equal(track.At(0.8f), track.At(-0.2f));
    }
}
