/*
 * Checks that the order of opening, not of creation, decides which popup lies on top and which one
 * ScreenMgr.DoScreenEvent closes first.
 */
using Engine;

namespace Tests.Client;

public sealed class PopupTests : TestStage
{
    [Fact]
    public void The_last_opened_window_covers_the_lists_of_the_others_and_closes_first()
    {
        // The upper window is created first but opened last, so a depth given out by creation
        // would fail the range check below.
        var (upper, lower) = (Root.AddPopup("", 600, 400), Root.AddPopup("", 600, 400));
        var list = new ScrollList(lower.Body, 0, 0, 400, 200);
        var closed = 0;
        upper.Closed.Add(() => closed++);
        lower.Open();
        upper.Open();

        Assert.InRange(list.View.Panel.Depth, Depth(lower) + 1, Depth(upper) - 1);
        ScreenMgr.DoScreenEvent();
        Assert.Equal((false, true, 1), (upper.IsOpen, lower.IsOpen, closed));
        lower.Close();
        Assert.False(ScreenMgr.HasScreenEvent);
    }

    [Fact]
    public void A_window_that_may_not_be_closed_keeps_the_back_key_from_those_below()
    {
        var (lower, upper) = (Root.AddPopup("", 600, 400), Root.AddPopup("", 600, 400));
        upper.Closable = false;
        lower.Open();
        upper.Open();
        // Repeated, because an event that closes nothing must not drop the upper window from the
        // order either.
        for (var i = 0; i < 3; i++)
        {
            ScreenMgr.DoScreenEvent();
            Steps(1);
        }
        Assert.True(upper.IsOpen && lower.IsOpen);

        // Destroying the node without closing the popup must also free the way to the one below.
        upper.Node.DestroyNow();
        ScreenMgr.DoScreenEvent();
        Assert.False(lower.IsOpen);
    }

    private static int Depth(Popup popup) => popup.Node.Need<Panel>().Depth;
}
