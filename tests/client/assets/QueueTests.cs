/*
 * Checks the order in which DownloadMgr works through its missions, how it deals with failures,
 * and how EmergencyStopHandler gives out numbers. Missions point at files in a temporary folder,
 * so no network is needed, and the callback given to DownloadMgr notes each name it receives in
 * fetched. A test queues its missions, lets UntilIdle run the stage, and then compares the list.
 */
namespace Tests.Client;

public sealed class QueueTests : TestStage, IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> fetched = [];
    private readonly DownloadMgr downloads;

    public QueueTests() =>
        downloads = new(
            Root.Add<Downloader>(),
            (mission, _) =>
            {
                fetched.Add(mission.FileName);
                return true;
            }
        );

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void First_downloads_go_before_those_that_show_loading_and_these_before_the_rest()
    {
        // Nothing else is waiting yet, so a starts at once and stays ahead of d and c despite
        // their higher rank.
        downloads.DownloadFile(Mission("a"));
        var b = Mission("b");
        downloads.DownloadFile(b);
        // The same mission queued twice is fetched once, so four downloads are expected and not
        // five.
        downloads.DownloadFile(b);
        downloads.DownloadFile(Mission("c", loading: true));
        downloads.DownloadFile(Mission("d", first: true));

        UntilIdle(4);

        Assert.Equal(["a", "d", "c", "b"], fetched);
    }

    [Fact]
    public void A_callback_that_fails_costs_the_others_nothing_and_a_missing_file_is_an_error_with_its_name()
    {
        var errors = new List<ErrorInformation>();
        downloads.DownloadFile(Mission("a", (_, _) => throw new InvalidOperationException("expected by this test")));
        var missing = Mission("missing", onError: errors.Add);
        // Mission has just written this file; deleting it makes the address lead nowhere.
        File.Delete(new Uri(missing.Url).LocalPath);
        downloads.DownloadFile(missing);
        downloads.DownloadFile(Mission("b"));

        // Only a and b can reach fetched, since the missing file ends in the error callback.
        UntilIdle(2);

        Assert.Equal(["a", "b"], fetched);
        Assert.Equal("missing", Assert.Single(errors).sFileName);
    }

    [Fact]
    public void Numbers_of_finished_missions_are_given_out_again_and_those_of_stopped_ones_are_not()
    {
        var numbers = new EmergencyStopHandler();
        IQuestParameter[] missions = [Mission("a"), Mission("b"), Mission("c"), Mission("d")];
        Assert.Equal([1, 2, 3], missions[..3].Select(numbers.registerStopSwitchAndGetKey));
        // A mission that already holds a number is refused with -1.
        Assert.Equal(-1, numbers.registerStopSwitchAndGetKey(missions[0]));

        // Stopping 1 flags its mission but keeps the number taken, while cancelling 2 frees it, so
        // d receives 2.
        numbers.emergencyStopMission(1);
        numbers.cancelRegister(2);

        Assert.True(missions[0].IsEmergencyStop);
        Assert.Equal(2, numbers.registerStopSwitchAndGetKey(missions[3]));
    }

    private NormalParameter Mission(
        string name,
        NormalParameter.DUploadResult? onResult = null,
        bool loading = false,
        bool first = false,
        ReportSender.ErrorCallBack? onError = null
    )
    {
        var path = Path.Combine(folder, name);
        File.WriteAllText(path, name);
        var url = new Uri(path).AbsoluteUri;
        return new(onResult, name, PathMgr.EUseType.OTHER)
        {
            Url = url,
            IfShowLoading = loading,
            FirstDownload = first,
            ErrorCallBack = onError,
        };
    }

    private void UntilIdle(int count)
    {
        Until(() => fetched.Count >= count, "the downloads");
        // The extra steps let the last mission leave the queue and give a surplus download time to
        // show up in fetched.
        Steps(3);
        Assert.False(downloads.CheckHaveMission());
    }
}
