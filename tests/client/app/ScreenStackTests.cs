/*
 * Checks how ScreenMgr stacks the close callbacks of open panels and takes them off again, from
 * the top, by key or down to a key. The callbacks A, B and C write their letter to closed, so that
 * list shows which entries closed and in what order.
 */
using Engine;

namespace Tests.Client;

public sealed class ScreenStackTests : TestStage
{
    private readonly List<string> closed = [];

    private void A() => closed.Add("A");

    private void B() => closed.Add("B");

    private void C() => closed.Add("C");

    [Fact]
    public void The_back_key_closes_the_top_and_shows_what_it_covered()
    {
        var below = new Node("below", Root);
        ScreenMgr.AddScreenEvent(true, false, false, below, null, A);
        ScreenMgr.AddScreenEvent(false, false, false, null, null, B);
        Assert.False(below.Active);
        ScreenMgr.DoScreenEvent();
        Assert.True(below.Active);
        ScreenMgr.DoScreenEvent();
        // Two entries were added, so this third call meets an empty stack and must pass without an
        // exception.
        ScreenMgr.DoScreenEvent();
        Assert.Equal(["B", "A"], closed);
        Assert.Null(ScreenMgr.AddScreenEvent(false, false, false, null, null, null));
    }

    [Fact]
    public void A_lock_holds_all_but_the_panels_that_ignore_it()
    {
        Add(A);
        ScreenMgr.SetUnLockDoEvent(false);
        ScreenMgr.DoScreenEvent();
        ScreenMgr.DoScreenEventByKey(A);
        Assert.Empty(closed);
        // This entry lies above the locked A and ignores the lock, so B closes while A stays.
        Add(B, ignoreLock: true);
        ScreenMgr.DoScreenEvent();
        Assert.Equal(["B"], closed);
    }

    [Fact]
    public void Panels_close_by_key_from_the_middle_and_down_to_a_key()
    {
        Add(A);
        Add(B);
        Add(C);
        Add(B);
        ScreenMgr.DoScreenEventByKey(B);
        Assert.Equal(["B", "B"], closed);
        // The failing callback lies on top of C, and its exception must neither reach the test nor
        // keep C and A from closing.
        Add(() => throw new InvalidOperationException("expected by this test"));
        ScreenMgr.DoScreenEventUntil(A);
        Assert.Equal(["B", "B", "C", "A"], closed);
        Assert.False(ScreenMgr.HasScreenEvent);
    }

    private static void Add(ScreenData.OnClose close, bool ignoreLock = false) =>
        ScreenMgr.AddScreenEvent(false, false, ignoreLock, null, null, close);
}
