/*
 * Checks that HallWindow keeps the scrolled logos at the left edge when the window changes its
 * width.
 */
using Engine;
using Lobby;

namespace Tests.Client;

public sealed class HallWindowTests : GameRoomStage
{
    [Fact]
    public void The_logos_at_the_left_edge_stay_there_whatever_size_the_window_takes()
    {
        Screen.Resize(1280, 720);
        var hall = new Node("Games");
        hall.Add<Panel>(panel => panel.Clipping = Clipping.Soft);
        hall.Add<HallWindow>();
        var scroll = hall.Add<ScrollView>(view => view.Movement = Movement.Horizontal);
        hall.AddSprite("white", 2360, 0, 6000, 100);
        hall.Parent = Scenes.Current;
        scroll.MoveRelative(new(-300, 0));
        // Widening moves the edge by half the difference: (1680 - 1280) / 2 = 200, so -300 becomes
        // -500. At 960 the position is that of 1280.
        foreach (var (width, left) in new[] { (1680, -500f), (2880, -1100f), (960, -300f), (1280, -300f) })
        {
            Screen.Resize(width, 720);
            Assert.Equal(left, hall.LocalPosition.X, 1f);
        }
    }
}
