/*
 * Steps a wiggle by hand on a stage of its own and checks where its turn and its move stand after
 * so many frames.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Tests.Games;

public sealed class WiggleAnimTests
{
    private static readonly Vector2 Centre = new(100, 50);

    private readonly WiggleAnim wiggle;

    public WiggleAnimTests()
    {
        Stage.Begin(new ManualClock());
        wiggle = Scenes.Current.AddNode("Cabinet").Add<WiggleAnim>();
        (wiggle.i_Radius, wiggle.m_WigglePlayingTime, wiggle.m_fWiggleSpeed) = (10, 30, 45);
    }

    [Fact]
    public void A_turn_waits_swings_and_ends_straight()
    {
        wiggle.StartWiggleRotateAnim(delayFrames: 5);
        // Five frames of delay pass first, so the sixth step is the first to turn the node.
        Assert.Equal(6, Machine.Until(() => wiggle.Node.LocalAngle != 0));
        Assert.Equal(-4.067f, wiggle.Node.LocalAngle, 0.01f); // 24 degrees along the sine
        Machine.Steps(30);
        Assert.Equal(0, wiggle.Node.LocalAngle);
    }

    [Theory]
    [InlineData(0, 1, 0)] // stopped at 90 degrees, it goes on by 9
    [InlineData(1, 1, 0)]
    [InlineData(1, 0, -9.397f)] // sideways only by 2
    public void A_move_winds_down_and_ends_on_its_centre(int x, int y, float afterTenFrames)
    {
        var along = new Vector2(x, y);
        wiggle.StartWiggleMoveAnim(along, Centre);
        Machine.Steps(1);
        // AssertAt still measures from Centre, so a second start that took the zero vector as its
        // new centre would fail.
        wiggle.StartWiggleMoveAnim(along, Vector2.Zero); // the same wiggle goes on
        AssertAt(-10);
        wiggle.StopWiggleMoveAnim();
        // Ten frames by 2 degrees lead from 90 to 110, and -10 x sin 110 is -9.397; by 9 degrees
        // they lead to 180, where the swing is 0.
        Machine.Steps(10);
        AssertAt(afterTenFrames);
        Machine.Steps(21);
        AssertAt(0);

        void AssertAt(float swing) =>
            Assert.Equal(0, Vector3.Distance(new(Centre + along * swing, 0), wiggle.Node.LocalPosition), 0.01f);
    }
}
