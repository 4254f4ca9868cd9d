/*
 * Works the log console, the debug panels and the log files the way a user would, through injected
 * pointer and key input. Press finds a label by its text and clicks the cell around it, Drag moves
 * the pointer with the button held, and Shown fails the test when a label is missing. Input takes
 * effect only as frames pass, so the helpers step the stage before or after it. Screen size and
 * data folder are shared state and are put back after use.
 */
using System.Numerics;
using Engine;

namespace Tests.Client;

/// <summary>The console and the debug panels, worked with pointer and keys.</summary>
public sealed class ConsoleTests : TestStage, IDisposable
{
    /// <summary>
    /// The tree is searched anew at each use, so rows that were rebuilt in the meantime are found.
    /// </summary>
    private static IEnumerable<Label> Labels => Root.GetBelow<Label>();

    public void Dispose() => Screen.Resize(1280, 720);

    [Fact]
    public void Filters_hide_rows_but_go_on_counting_and_a_detail_shows_all_of_a_message()
    {
        Root.Add<LogView>();
        Log.Info("plain");
        Log.Warn("[FF0000]first[-]\nsecond");
        Press("Display");
        // The row shows only the first line, and its brackets must appear as typed instead of
        // being read as colour codes.
        Assert.False(Shown("[FF0000]first[-]").Encoded);
        // The label holds the number of plain messages and works as their filter. The message
        // logged next stays hidden but still raises the count to 2.
        Press("L 1");
        Log.Info("unseen");
        Steps(2);
        Assert.DoesNotContain(Labels, label => label.Text is "plain" or "unseen");
        Shown("L 2");

        // With the plain messages filtered out, the warning is the only row left, so this button
        // belongs to it.
        Press("Detail");
        Assert.Contains(
            Labels,
            label => label.Text.Contains("second\n\n") && label.Text.Contains(nameof(ConsoleTests))
        );
        Press("Close");
        Press("Clear");
        Shown("W 0");
        Assert.DoesNotContain(Labels, label => label.Text == "Detail");
    }

    [Fact]
    public void A_long_log_has_only_the_rows_in_view_and_scrolls_to_its_end()
    {
        Root.Add<LogView>();
        // Writes from several threads at once; together with "last" exactly 1000 must be counted,
        // so none may be lost.
        Parallel.For(0, 999, _ => Log.Info("line"));
        Log.Info("last");
        Press("Display");
        Shown("L 1000");
        // Each row carries one Detail button, so counting these shows that only the rows in view
        // exist.
        Assert.InRange(Labels.Count(label => label.Text == "Detail"), 13, 15);
        // Pulls the scroll bar at the right edge down to the bottom, where the last message must
        // come into view.
        Drag(new(610, 200), new(610, -359));
        Shown("last");
    }

    [Fact]
    public void The_game_is_reached_through_the_list_unless_the_mask_is_on()
    {
        var clicks = 0;
        Touch.On(Root.AddSprite("white", 0, 0, 200, 200).Node).Click.Add(_ => clicks++);
        Root.AddNode("Console").Add<LogView>();
        // The three clicks hit the sprite under the console: the first passes through the list,
        // the second is caught by the mask, and the third arrives after closing, which makes two.
        Press("Display");
        Input.InjectClick(default);
        Press("Mask");
        Input.InjectClick(default);
        Press("Close");
        Input.InjectClick(default);
        Steps(1);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_window_is_dragged_and_a_number_field_keeps_its_value_against_letters()
    {
        var number = 16;
        GuiColumn.On(Root, "Title", column => number = column.Number("Number", number));
        Steps(3);
        Drag(new(-530, 350), new(0, 0));
        // End puts the cursor behind the number, so typing 5 turns 16 into 165. The x makes no
        // valid number and leaves 165 as it was.
        foreach (var (typed, expected) in ((string, int)[])[("5", 165), ("x", 165)])
        {
            Press($"{number}");
            Input.InjectKey(Key.End, true);
            Input.InjectText(typed);
            Steps(2);
            Assert.Equal(expected, number);
        }
        Input.InjectClick(new(500, -300));
        Steps(2);
        // The window followed the drag from the top down to the middle, so its field now lies just
        // below the centre.
        Assert.InRange(Shown("165").Node.Position.Y, -40, 0);
    }

    /// <summary>
    /// The button moves equally far in both cases; only the time it is held, 2 or 30 frames,
    /// decides whether the release counts as a click.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(30, 0)]
    public void Only_a_short_drag_of_a_button_is_a_click(int frames, int expected)
    {
        // The button's middle is at 640, 360, the centre of a 1280 by 720 screen, which is where
        // the drag takes hold of it.
        var (button, clicks) = (new IMGUITool.DragButton(new(600, 340, 80, 40), new(0, 0, 700, 700)), 0);
        Gui.On(Root, gui => clicks += button.Draw(gui, "Go") ? 1 : 0);
        Steps(2);
        Drag(default, new(120, 0), frames);
        Assert.Equal((expected, 100), (clicks, Shown("Go").Node.Position.X));
    }

    /// <summary>
    /// The smaller ratio sets the scale: 2400 by 1080 gives 1.5, so 1920 are used and 240 stay free
    /// on either side. At 1440 by 1080 it is 1.125, with 135 above and below. 1366 by 768 is close
    /// enough to the shape to have no margin, and is scaled by its width.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 240, 0, 150)]
    [InlineData(1440, 1080, 0, 135, 112.5f)]
    [InlineData(1366, 768, 0, 0, 106.72f)]
    public void A_panel_for_1280_by_720_stands_in_the_middle(int width, int height, float x, float y, float size)
    {
        Screen.Resize(width, height);
        var rect = IMGUITool.Rect(0, 0, 100, 50);
        // Packing the three numbers into a vector lets one tolerance cover the rounding of them
        // all.
        Assert.InRange(Vector3.Distance(new(x, y, size), new(rect.X, rect.Y, rect.Width)), 0, 0.01f);
    }

    [Fact]
    public void Panels_are_printed_once_each_by_depth_and_then_in_the_order_of_their_coming()
    {
        var window = Root.AddNode("Root").AddNode("Win");
        Panel[] panels = [At(window, "C", 5), At(Root, "A", 0), At(window.Parent!, "B", 0)];
        // Each panel is registered twice and the deepest comes first, so the output shows both the
        // removal of duplicates and the sorting by depth. A and B share depth 0 and keep the order
        // of their arrival.
        Array.ForEach([.. panels, .. panels], Jux.SearchPanel.addPanel);
        Jux.SearchPanel.printData();
        Assert.Equal(
            [
                "深度 : 0",
                "",
                "[ A ] 層級 : None",
                "",
                "[ B ] 層級 : Root",
                new('-', 140),
                "",
                "深度 : 5",
                "",
                "[ C ] 層級 : Root > Win",
                "",
            ],
            File.ReadAllLines(Jux.SearchPanel.st_OutputFullName)
        );

        static Panel At(Node parent, string name, int depth) => parent.AddNode(name).Add<Panel>(it => it.Depth = depth);
    }

    [Fact]
    public void Log_files_stay_in_the_data_folder()
    {
        Jux.JuxOutFunction.DownloadRecord("fetched");
        // This name would lead out of the data folder, so nothing may be written for it.
        Jux.JuxOutFunction.AddMessage("../outside", "escaped");
        Assert.Equal(["fetched"], File.ReadAllLines(Path.Combine(Device.DataFolder, "Download_Record_Log.log")));
        Assert.False(File.Exists(Path.Combine(Device.DataFolder, "..", "outside.log")));
    }

    [Fact]
    public void Faults_are_written_down_once_and_none_is_lost_however_large_the_file_grows()
    {
        var before = Device.DataFolder;
        var folder = Device.DataFolder = Directory.CreateTempSubdirectory("faults").FullName;
        try
        {
            var path = Path.Combine(folder, "errorLog.txt");
            var log = new LogFile();
            log.recvLogMsg(LogLevel.Warning, "all is well");
            log.writeLogFile();
            // A warning is no fault, so not even an empty file may appear.
            Assert.Empty(Directory.GetFileSystemEntries(folder));

            // A directory with the file's name makes writing fail. The call then returns null, and
            // "first" has to be kept until a later attempt succeeds.
            Directory.CreateDirectory(path); // in the way
            log.recvLogMsg(LogLevel.Error, "first");
            Assert.Null(log.writeLogFile());
            Directory.Delete(path);
            log.recvLogMsg(LogLevel.Missing, "second");
            // This repeats a fault that is still waiting to be written, and it must appear in the
            // file only once.
            log.recvLogMsg(LogLevel.Error, "first");
            Assert.Equal(path, log.writeLogFile());
            Assert.Equal(["first", "second"], File.ReadAllLines(path).Where(line => line is "first" or "second"));

            // About three million characters are offered, yet the file stops growing between 1 and
            // 2 MiB.
            for (var i = 0; i < 3000; i++)
                log.recvLogMsg(LogLevel.Error, $"{i}{new string('.', 1000)}");
            var full = File.ReadAllBytes(path);
            Assert.InRange(full.Length, 1 << 20, 2 << 20);
            // A new LogFile moves the full file aside unchanged and starts afresh, and the fault
            // reaches the disk without a call to writeLogFile.
            new LogFile().recvLogMsg(LogLevel.Error, "third");
            Assert.Contains("third", File.ReadAllLines(path));
            var old = Assert.Single(Directory.GetFiles(folder), file => file != path);
            Assert.Equal(full, File.ReadAllBytes(old));
        }
        finally
        {
            Device.DataFolder = before;
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void The_fake_timer_of_the_free_coins_keeps_its_period_when_it_is_reset()
    {
        var server = new MakeUpCoinFakeServer();
        // The values come back as pairs with the high byte first: 7200 is 28 * 256 + 32 and 5000
        // is 19 * 256 + 136. Reset clears the 30 and the 5000 but keeps the 7200.
        server.SetValue(30, 7200, 5000);
        Assert.Equal([0, 10, 33, 0, 30, 28, 32, 0, 19, 136], server.GetNextCollectTime());
        server.Reset();
        Assert.Equal([0, 10, 33, 0, 0, 28, 32, 0, 0, 0], server.GetNextCollectTime());
    }

    private static Label Shown(string text) => Labels.First(label => label.Text == text);

    private static void Press(string text)
    {
        Steps(2);
        // The label is a child of the cell that takes the click, so the position is read from its
        // parent.
        var cell = Shown(text).Node.Parent!.Position;
        Input.InjectClick(new(cell.X, cell.Y));
        Steps(3);
    }

    private static void Drag(Vector2 from, Vector2 to, int frames = 2)
    {
        // The pointer has to be in place before the button goes down, or the press would land
        // where it stood last.
        Input.InjectPointer(from);
        Input.InjectButton(true);
        Steps(1);
        Input.InjectPointer(to);
        Steps(frames);
        Input.InjectButton(false);
        Steps(2);
    }
}
