/*
 * Checks that a wheel turns to a chosen slice, tells of the edges it passes and can rest a little
 * off the middle. Wheel builds one with both callbacks hooked to the counters passed and ended.
 * The tests then call startRotation and let frames go by, or ask a direction handler directly.
 */
using Engine;
using Game.Tool;
using static Game.Tool.RouletteAni;

namespace Tests.Client.Slots;

public class RouletteTests : TestStage
{
    private int passed;
    private int ended;

    /// <summary>
    /// A slice of 16 is 22.5 degrees, so slice 3 lies at 67.5 and two turns make 787.5; clockwise
    /// has the sign reversed. From 90 without extra turns the wheel goes on to 360 + 67.5 = 427.5.
    /// With nothing to turn, the end is still told once.
    /// </summary>
    [Theory]
    [InlineData(EDirection.ANTI_CLOCK_WISE, 0, 3, 2, 787.5f)]
    [InlineData(EDirection.CLOCK_WISE, 0, 3, 2, -787.5f)]
    [InlineData(EDirection.ANTI_CLOCK_WISE, 90, 3, 0, 427.5f)]
    [InlineData(EDirection.CLOCK_WISE, 90, 3, 0, -427.5f)]
    [InlineData(EDirection.ANTI_CLOCK_WISE, 0, 0, 0, 0)]
    public void The_wheel_rests_on_the_chosen_slice(EDirection way, float from, int slice, int turns, float rest)
    {
        var wheel = Wheel(way, from, 16, turns);
        wheel.startRotation(slice);
        Steps(70);
        Assert.Equal(rest, wheel.m_tfTable.LocalAngle, 0.01f);
        Assert.Equal(1, ended);
        Assert.InRange(MathF.Abs(wheel.getCurrentDeg()), 0, 360);
        wheel.resetRouletteAngle();
        Assert.Equal(wheel.getCurrentDeg(), wheel.m_tfTable.LocalAngle);
    }

    /// <summary>
    /// The values fit rounding up to a multiple of 30, then adding 15 anticlockwise or taking it
    /// off clockwise: 10 gives 30 + 15, -40 gives -30 - 15.
    /// </summary>
    [Theory]
    [InlineData(EDirection.ANTI_CLOCK_WISE, 10, 45)]
    [InlineData(EDirection.ANTI_CLOCK_WISE, 20, 45)]
    [InlineData(EDirection.CLOCK_WISE, -20, -15)]
    [InlineData(EDirection.CLOCK_WISE, -40, -45)]
    public void The_first_edge_lies_half_a_slice_beside_a_multiple(EDirection way, float from, float edge)
    {
        var handler = way == EDirection.CLOCK_WISE ? RouletteHandler.ClockWise : RouletteHandler.AntiClockWise;
        Assert.Equal(edge, handler.initNextBlockDeg(from, 30));
    }

    [Fact]
    public void Each_edge_is_told_and_several_in_a_frame_only_once()
    {
        var wheel = Wheel(EDirection.ANTI_CLOCK_WISE, 0, 12, 1);
        wheel.startRotation(0);
        Steps(70);
        Assert.Equal(11, passed);
        // The counter runs on across rotations, so it must be cleared before the fast turn.
        passed = 0;
        wheel.initRouletteParam(12, 1, 0.1f);
        wheel.startRotation(0);
        Steps(10);
        Assert.Equal(6, passed);
    }

    [Fact]
    public void A_random_place_keeps_away_from_the_edges()
    {
        var wheel = Wheel(EDirection.CLOCK_WISE, 0, 16, 0);
        wheel.m_bNeedOffset = true;
        for (var i = 0; i < 50; i++)
        {
            wheel.startRotation(2);
            // Half a slice is 11.25, so the offset stays at least 2 degrees from an edge. Fifty
            // draws are made because the place is random.
            Assert.InRange(wheel.getOffsetDeg(), -9.25f, 9.25f);
        }
        // A margin of 12 is more than half a slice and leaves no room: one error is reported and
        // the offset falls to 0.
        wheel.m_fOffset = 12;
        Assert.Single(Heard.ErrorsOf(() => wheel.startRotation(2)));
        Assert.Equal(0, wheel.getOffsetDeg());
    }

    private RouletteAni Wheel(EDirection way, float from, int slices, int turns)
    {
        var node = new Node("Wheel", Root) { LocalAngle = from };
        var wheel = node.Add<RouletteAni>(w => (w.m_tfTable, w.m_eDirection) = (node, way));
        wheel.initRouletteParam(slices, turns, 1);
        wheel.registerBlockCallBack(() => passed++);
        wheel.registerEndCallBack(() => ended++);
        return wheel;
    }
}
