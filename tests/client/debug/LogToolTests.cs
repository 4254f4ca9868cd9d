/*
 * Clicks around the screen's corners and looks for a LogView below the persistent stage: eight
 * corners in order open it, eight more close it, and a pause drops the count.
 */
using System.Numerics;
using Engine;

namespace Tests.Client;

public sealed class LogToolTests : TestStage
{
    private static readonly Vector2[] Corners = [new(-600, -300), new(600, -300), new(600, 300), new(-600, 300)];

    public LogToolTests() => ShellScene.Start();

    private static bool IsOpen => Stage.Persistent.GetBelow<LogView>().Any();

    [Fact]
    public void Twice_around_the_corners_opens_the_console_and_again_closes_it()
    {
        Touch([.. Corners, .. Corners[..3]]);
        // Centre and first corner come out of turn after seven hits; they neither count nor undo
        // the seven, so the fourth corner completes the eight.
        Touch(Vector2.Zero, Corners[0]);
        Assert.False(IsOpen);
        Touch(Corners[3]);
        Assert.True(IsOpen);
        Touch([.. Corners, .. Corners]);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Who_hesitates_begins_again()
    {
        Touch(Corners);
        Steps(60 * 3);
        Touch(Corners);
        Assert.False(IsOpen);
        Touch(Corners);
        Assert.True(IsOpen);
    }

    private static void Touch(params Vector2[] places)
    {
        foreach (var place in places)
        {
            Input.InjectClick(place);
            Steps(30);
        }
    }
}
