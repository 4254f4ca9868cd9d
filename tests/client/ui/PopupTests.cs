using Engine;

namespace Tests.Client;

public sealed class PopupTests : TestStage
{
    [Fact]
    public void TheLastOpenedWindowCoversTheListsOfTheOthersAndClosesFirst()
    {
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
    public void AWindowThatMayNotBeClosedKeepsTheBackKeyFromThoseBelow()
    {
        var (lower, upper) = (Root.AddPopup("", 600, 400), Root.AddPopup("", 600, 400));
        upper.Closable = false;
        lower.Open();
        upper.Open();
        for (var i = 0; i < 3; i++)
        {
            ScreenMgr.DoScreenEvent();
            Steps(1);
        }
        Assert.True(upper.IsOpen && lower.IsOpen);

        upper.Node.DestroyNow();
        ScreenMgr.DoScreenEvent();
        Assert.False(lower.IsOpen);
    }

    private static int Depth(Popup popup) => popup.Node.Need<Panel>().Depth;
}
