/*
 * Checks the loading page that LoadingMgr shows as long as at least one reason to wait is
 * registered. The constructor builds the page under Root and hands Init a callback that counts
 * closings. The tests add and cancel reasons, set progress or a message, and read the labels that
 * result; Reset drops the reasons between two cases in one test.
 */
using Engine;
using Public;
using static Public.LoadingMgr.ELoadingType;

namespace Tests.Client;

public class LoadingTests : TestStage
{
    private readonly LoadingMgr loading;
    private readonly Node page;
    private int closed;

    public LoadingTests()
    {
        loading = new(Loading.Build(Root));
        loading.Init(() => { }, () => closed++);
        page = Root.Find("Loading")!;
    }

    [Fact]
    public void The_page_stays_until_the_last_reason_is_taken_back()
    {
        // Reasons are counted and not merely noted: two requests need two cancellations, and
        // closed rises only at the second.
        loading.addLoadingEvent(WAIT_FOR_SERVER);
        loading.addLoadingEvent(WAIT_FOR_SERVER);
        loading.cancelLoadingEvent(WAIT_FOR_SERVER);
        Assert.True(loading.IsLoading && page.ActiveInTree && closed == 0);

        loading.cancelLoadingEvent(WAIT_FOR_SERVER);
        Assert.True(!loading.IsLoading && !page.ActiveInTree && closed == 1);
    }

    [Fact]
    public void The_first_reason_decides_between_the_spinner_and_the_full_page()
    {
        loading.addLoadingEvent(WAIT_FOR_SERVER);
        // The spinner came first, so this reason must not bring up the background although it asks
        // for it. After the Reset it comes first itself and does.
        loading.addLoadingEvent(GAME_TO_LOBBY, hideBackground: false);
        Assert.False(page.Find("Background")!.ActiveInTree);
        loading.Reset();

        loading.addLoadingEvent(GAME_TO_LOBBY, hideBackground: false);
        // Progress beyond 1 is held at 100%.
        loading.SetProgress(1.2f, showPercentage: true);
        Assert.True(page.Find("Background")!.ActiveInTree);
        Assert.Contains(page.GetBelow<Label>(), label => label.Text == "100%");
    }

    [Fact]
    public void The_bar_only_rises_and_whatever_else_is_waited_for_fills_what_is_left()
    {
        loading.addLoadingEvent(LOGIN_TO_LOBBY, hideBackground: false);
        Assert.Equal("60%", After(0.6f));
        Assert.Equal("60%", After(0.1f));
        loading.addLoadingEvent(LOBBY_TO_GAME, hideBackground: false);
        Assert.Equal("60%", After(0));
        // The second reason shares out what the first left: 60% plus half of the remaining 40% is
        // 80%.
        Assert.Equal("80%", After(0.5f));
        loading.Reset();
        loading.addLoadingEvent(GAME_TO_LOBBY, hideBackground: false);
        Assert.Equal("10%", After(0.1f));

        string After(float progress)
        {
            loading.SetProgress(progress, showPercentage: true);
            return page.GetBelow<Label>().Single(label => label.Text.EndsWith('%')).Text;
        }
    }

    [Fact]
    public void A_message_shows_at_once_and_gathers_a_dot_each_second()
    {
        loading.addLoadingEvent(GAME_TO_LOBBY, hideBackground: false);
        loading.SetLoadingMsg("Back to the lobby");
        var shown = new List<string>();
        for (var second = 0; second < 5; second++)
        {
            shown.Add(
                page.GetBelow<Label>().First(label => label.Text.StartsWith("Back")).Text["Back to the lobby".Length..]
            );
            // Sixty-one steps go just past the moment of the next dot; after three dots the row
            // starts empty again.
            Steps(61);
        }
        Assert.Equal(["", ".", "..", "...", ""], shown);

        loading.Reset();
        loading.addLoadingEvent(WAIT_FOR_SERVER);
        // Waits long enough for another dot to fall due, which must not bring back the message
        // from before the Reset.
        Steps(90);
        Assert.DoesNotContain(page.GetBelow<Label>(), label => label.Text.StartsWith("Back"));
    }
}
