/*
 * Drives an EventChainMgr by hand and checks which registered steps run and when the final
 * callback comes. StartEvent runs the step with the lowest key, and OnEventEnd moves on to the
 * next higher key that is still registered; after the last step it calls the callback given to
 * StartEvent. The tests read the outcome from ran and finals, which start empty because xUnit
 * builds a new object per case.
 */
using Lobby;

namespace Tests.Client;

public class StepChainTests
{
    private readonly EventChainMgr chain = new();
    private readonly List<int> ran = [];
    private int finals;

    [Theory]
    // what is removed while this step runs -> what runs after it
    [InlineData(0, 6, new[] { 12 })]
    [InlineData(3, 6, new[] { 12 })]
    [InlineData(6, 6, new[] { 12 })]
    [InlineData(12, 6, new int[0])]
    [InlineData(3, 3, new[] { 6, 12 })]
    public void Steps_run_by_their_keys_and_may_go_on_the_way(int removed, int during, int[] after)
    {
        // Registered out of order, so that the order 3, 6, 12 can come from the keys alone.
        foreach (var key in (int[])[12, 3, 6])
            chain.RegisterEvent(key, () => ran.Add(key));
        chain.StartEvent(() => finals++);
        while (ran[^1] != during)
            chain.OnEventEnd();
        ran.Clear();
        chain.UnRegisterEvent(removed);
        // Four ends are more than the steps left, which shows that surplus calls neither run a
        // step nor repeat the final callback.
        for (var i = 0; i < 4; i++)
            chain.OnEventEnd();
        Assert.Equal(after, ran);
        Assert.Equal(1, finals);
    }

    [Fact]
    public void A_step_that_joins_on_the_way_has_its_turn_if_it_lies_ahead()
    {
        chain.RegisterEvent(3, () => ran.Add(3));
        chain.RegisterEvent(6, () => ran.Add(6));
        chain.StartEvent(() => finals++);
        chain.OnEventEnd();
        // Step 6 is running now, so key 1 lies behind it and is passed over, while 12 still gets
        // its turn.
        chain.RegisterEvent(1, () => ran.Add(1));
        chain.RegisterEvent(12, () => ran.Add(12));
        chain.OnEventEnd();
        chain.OnEventEnd();
        Assert.Equal([3, 6, 12], ran);
        Assert.Equal(1, finals);
    }

    [Fact]
    public void A_run_is_not_disturbed_by_a_second_one_and_ends_when_it_is_called_off()
    {
        chain.RegisterEvent(1, () => ran.Add(1));
        // The key is taken already: the first action stays, and -1 does not get into ran.
        chain.RegisterEvent(1, () => ran.Add(-1));
        chain.StartEvent(() => finals++);
        chain.StartEvent(() => finals += 100);
        Assert.Equal([1], ran);
        chain.CancelFinalEvent();
        chain.OnEventEnd();
        Assert.Equal(0, finals);
        // the end of one run may begin the next
        chain.StartEvent(() => chain.StartEvent(() => finals++));
        chain.OnEventEnd();
        chain.OnEventEnd();
        Assert.Equal((3, 1), (ran.Count, finals));
    }

    [Theory]
    [InlineData("at once")]
    [InlineData("later")]
    [InlineData("after its end")]
    public void A_step_that_fails_is_over_and_ends_no_other(string when)
    {
        chain.RegisterEvent(1, when == "later" ? () => { } : Fail);
        chain.RegisterEvent(3, () => ran.Add(3));
        var errors = Heard.ErrorsOf(() =>
        {
            chain.StartEvent(() => finals++);
            if (when == "later")
                chain.Contain(Fail);
        });
        Assert.Equal((1, 1, 0), (errors.Count, ran.Count, finals));
        chain.OnEventEnd();
        Assert.Equal(1, finals);

        void Fail()
        {
            // Step 1 ends itself, which starts step 3, and then throws; the failure must not count
            // as the end of step 3.
            if (when == "after its end")
                chain.OnEventEnd();
            throw new InvalidOperationException("expected by this test");
        }
    }

    [Fact]
    public void Without_steps_the_end_waits_for_one_word()
    {
        chain.StartEvent(() => finals++);
        Assert.Equal(0, finals);
        chain.OnEventEnd();
        chain.OnEventEnd();
        Assert.Equal(1, finals);
    }
}
