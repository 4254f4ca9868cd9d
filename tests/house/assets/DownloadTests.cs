/*
 * Checks which files the client fetches at a start, and how it recovers from bad downloads, a full
 * disk and damaged files. Start runs a whole start and returns the names fetched, so most tests
 * compare that list with Lists, which alone is due when all is current. Begin is for starts that
 * end in a message box instead. Through Spoil a test alters a delivery on its way, and the stored
 * files stay in place between the starts of one test.
 */
using Engine;
using House;
using Public;

namespace Tests.House;

[Collection(nameof(Stage))]
public sealed class DownloadTests : IDisposable
{
    private const string FatalBox = "Insufficient memory";

    /// <summary>Fetched at every start: they tell what else is due.</summary>
    private static readonly string[] Lists = ["Android", "Android.manifest", "SceneUsa.ver"];

    private readonly Installation client = new();

    /// <summary>
    /// The limit is static and one of the faults shortens it, so it is put back even if a test
    /// fails.
    /// </summary>
    private readonly TimeSpan usualSilence = Http.LongestSilence;

    public void Dispose()
    {
        Http.LongestSilence = usualSilence;
        client.Dispose();
    }

    [Fact]
    public void Each_file_is_fetched_once_and_again_only_when_it_has_changed()
    {
        var first = client.Start();
        Assert.Contains("lobbypanel", first);
        Assert.Equal(first.Length, first.Distinct().Count());
        Assert.Equal(Lists, client.Start());

        client.Write("content/texts/start.txt", "90\t7\n12183\t1\n12285\tLoading\n");

        // The list of sizes may or may not be fetched along with the text, so it is left out of
        // the comparison.
        Assert.Equal(["System.ver"], client.Start().Except(Lists).Except(["AssetBundleDataList.ver"]));
        // Text 90 holds the list of tutorial games, which shows that the new text is in use and
        // not just stored.
        Assert.Equal([7], Utility.ZibUtility.TutorialGamesList);
    }

    public static TheoryData<string, Action<Delivery>> Faults =>
        new()
        {
            { "cut", delivery => delivery.CutAfter = delivery.Content.Length / 3 },
            { "damaged", delivery => delivery.Content = [.. delivery.Content[..^1], (byte)~delivery.Content[^1]] },
            { "an error page", delivery => delivery.Status = 500 },
            {
                "silent in the middle",
                delivery =>
                {
                    // This task never completes, so only the limit on silence, cut to 0.2 seconds,
                    // can end the download.
                    delivery.Hold = new TaskCompletionSource().Task;
                    Http.LongestSilence = TimeSpan.FromSeconds(0.2);
                }
            },
        };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_download_that_went_wrong_never_counts_as_current(string fault, Action<Delivery> spoil)
    {
        client.Spoil = delivery =>
        {
            if (delivery.Path.EndsWith("/lobbypanel"))
                spoil(delivery);
        };
        client.Begin();
        Installation.Until(
            () => Installation.Box.Contains(FatalBox),
            $"the box that tells of a download that was {fault}"
        );
        // A bad file must not be left under its final name, where the next start would take it for
        // current.
        Assert.False(File.Exists(client.Stored("lobbypanel")));

        client.Spoil = null;
        Http.LongestSilence = usualSilence;
        var fetched = client.Start();

        Assert.Contains("lobbypanel", fetched);
        // What arrived intact before the fault is kept, so only the rest is fetched.
        Assert.DoesNotContain("lobby", fetched);
        Assert.Equal(Lists, client.Start());
    }

    [Fact]
    public void Without_a_server_the_player_is_told_and_nothing_is_lost()
    {
        client.Start();
        client.IsServerThere = false;
        client.Begin();
        Installation.Until(() => Installation.Box.Contains(FatalBox), "the box");

        client.IsServerThere = true;
        // The failed start must not have thrown away any stored file or its label.
        Assert.Equal(Lists, client.Start());
    }

    [Fact]
    public void A_file_that_the_disk_refuses_is_used_all_the_same_and_fetched_again_next_time()
    {
        client.Start();
        // no file can be written where a folder with something in it stands
        client.Write($"{Installation.Data}/ZibGame/uData/Android/System/System.ver.new/full", "");
        client.Write("content/texts/start.txt", "90\t8\n12183\t1\n12236\tThe disk is full\n12285\tLoading\n");

        Assert.Contains("System.ver", client.Start());
        Assert.Contains("The disk is full", Installation.Box);
        // The new text is used from memory although it could not be stored.
        Assert.Equal([8], Utility.ZibUtility.TutorialGamesList);

        // As nothing was stored, the file is due again at each start while the obstacle stands.
        Assert.Contains("System.ver", client.Start());

        // a bundle is read from its file, and the program cannot go on with the old one
        var full = client.Stored("lobbypanel.new");
        // The folder has to hold something, or the client could clear it away and write its file.
        Directory.CreateDirectory(Path.Combine(full, "full"));
        client.Bake("lobbypanel", "lobby");
        client.Begin();
        Installation.Until(() => Installation.Box.Contains(FatalBox), "the box that ends the program");
        Directory.Delete(full, recursive: true);
        Assert.Contains("lobbypanel", client.Start());
    }

    [Theory]
    [InlineData("removed")]
    [InlineData("emptied")]
    [InlineData("cut")]
    [InlineData("overwritten")]
    [InlineData("locked away")]
    public void A_bundle_that_was_removed_or_damaged_on_the_device_is_fetched_again(string damage)
    {
        client.Start();
        var bundle = client.Stored("gamestreet");
        var content = File.ReadAllBytes(bundle);
        // The file goes in each case: removed needs no more, and a link can only be made where
        // nothing stands.
        File.Delete(bundle);
        if (damage == "emptied")
            File.WriteAllBytes(bundle, []);
        else if (damage == "cut")
            File.WriteAllBytes(bundle, content[..(content.Length / 2)]);
        else if (damage == "locked away")
            File.CreateSymbolicLink(bundle, "/proc/sys/vm/compact_memory"); // which Linux lets nobody read, not even root
        else if (damage == "overwritten")
        {
            // it opens, so that the damage shows only when the content is read
            File.WriteAllBytes(bundle, [.. content[..60], .. new byte[20], .. content[80..]]);
            // This damage comes to light in the middle of a start, which ends in the box; the
            // start after it must then fetch the bundle.
            client.Begin();
            Installation.Until(() => Installation.Box.Contains(FatalBox), "the box");
        }

        Assert.Equal([.. Lists, "gamestreet.manifest", "gamestreet"], client.Start());
    }

    [Fact]
    public void A_text_that_was_damaged_on_the_device_is_fetched_again()
    {
        client.Start();
        var text = client.Stored("System/System.ver");
        var whole = File.ReadAllText(text);
        // Swapping digits keeps the length, so the size alone cannot give the damage away.
        File.WriteAllText(text, whole.Replace('1', '7'));

        Assert.Equal([.. Lists, "System.ver"], client.Start());
        Assert.Equal(whole, File.ReadAllText(text));
    }

    [Fact]
    public void A_download_that_is_called_off_says_no_more_and_makes_room_for_the_next()
    {
        client.Write("content/tables/slow.ver", "held back");
        client.Write("content/tables/next.ver", "next");
        client.Start();
        var gate = new TaskCompletionSource();
        client.Spoil = delivery =>
        {
            if (delivery.Path.EndsWith("slow.ver"))
                delivery.Hold = gate.Task;
        };
        var told = new List<string>();

        var slow = AssetMgr.Instance.LoadFile(Mission("slow.ver"));
        AssetMgr.Instance.LoadFile(Mission("next.ver"));
        // Once the server has the first request, its answer hangs at the gate and the second file
        // has to wait its turn.
        Installation.Until(() => client.Served().Contains("slow.ver"), "the first request");
        Assert.Empty(told);
        AssetMgr.Instance.CancelMission(slow);
        Installation.Until(() => told.Count > 0, "the second file");

        // Success and error both write to the same list, so this also proves that the cancelled
        // download reported neither.
        Assert.Equal(["next.ver"], told);
        // Lets the held answer end, so that the server is not left waiting when the test is over.
        gate.SetResult();

        NormalParameter Mission(string name) =>
            new((file, _) => told.Add(file), name, PathMgr.EUseType.SYSTEM)
            {
                ErrorCallBack = error => told.Add(error.sErrorMsg),
            };
    }

    /// <summary>
    /// The backslash is tried too, since it separates folders on Windows.
    /// </summary>
    [Theory]
    [InlineData("../../settings")]
    [InlineData("/etc/passwd")]
    [InlineData(@"..\settings")]
    public void A_name_that_leads_out_of_the_folder_is_refused(string name)
    {
        client.Start();
        // LoadFile returns -1 in place of a number for the mission, so nothing is queued.
        Assert.Equal(-1, AssetMgr.Instance.LoadFile(new NormalParameter(null, name, PathMgr.EUseType.BANNER)));
    }
}
