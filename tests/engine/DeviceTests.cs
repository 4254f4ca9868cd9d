/*
 * Checks what the engine keeps on and fetches from the device: preferences, secrets, shared files,
 * log lines and HTTP calls, above all when something fails. Each test works in a temporary folder
 * that the constructor puts into the static Device.DataFolder and Dispose takes out again. The
 * stores hold their content in memory, so a test that wants to see what reached the disk calls
 * Restart first, and the next access then reads the files. Damage is made by editing or locking
 * those files directly, and Heard collects what is logged meanwhile. The HTTP test runs against a
 * small local server, whose answers come from Answer.
 */
using System.Net;
using System.Text;
using Engine;

namespace Tests.Engine;

public sealed class DeviceTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("device").FullName;
    /// <summary>
    /// Field initializers run before the constructor's body, so this holds the folder from before
    /// the test.
    /// </summary>
    private readonly string before = Device.DataFolder;

    public DeviceTests() => Device.DataFolder = folder;

    /// <summary>
    /// The old folder is put back first, so that Device.DataFolder does not point to a deleted one.
    /// </summary>
    public void Dispose()
    {
        Device.DataFolder = before;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Preferences_outlive_the_program_once_they_are_saved()
    {
        Preferences.SetInt("number", -7);
        Preferences.SetFloat("volume", 0.1f);
        Preferences.SetString("text", "兩行\n\"quoted\"");
        Preferences.SetString("gone", "x");
        Preferences.Delete("gone");
        Assert.True(Preferences.Save());
        // Set after the save and not saved itself, so the restart must bring back -7 and forget
        // the 5.
        Preferences.SetInt("number", 5);

        Restart();
        Assert.Equal(-7, Preferences.GetInt("number"));
        Assert.Equal(0.1f, Preferences.GetFloat("volume", 1));
        Assert.Equal("兩行\n\"quoted\"", Preferences.GetString("text"));
        Assert.False(Preferences.Has("gone"));
        // A text asked for as a number gives the caller's default.
        Assert.Equal(3, Preferences.GetInt("text", 3));
    }

    [Fact]
    public void Changes_reach_the_disk_in_the_background_the_latest_last()
    {
        // 51 writes are requested in quick succession. If an older one landed last, the file would
        // hold a number below 50.
        for (var i = 0; i <= 50; i++)
        {
            Preferences.SetInt("number", i);
            Preferences.SaveChanges();
        }
        Assert.True(Background.Finish(TimeSpan.FromMinutes(1)));
        // Saving again with nothing newly set must leave the 50 in place.
        Preferences.SaveChanges();
        Assert.True(Background.Finish(TimeSpan.FromMinutes(1)));

        Restart();
        Assert.Equal(50, Preferences.GetInt("number"));
    }

    [Fact]
    public void Damage_costs_only_what_it_hit_and_is_reported()
    {
        for (var i = 0; i < 10; i++)
            Preferences.SetInt($"key{i}", i);
        Preferences.Save();
        var file = Path.Combine(folder, "preferences");
        var bytes = File.ReadAllBytes(file);
        // The three cleared bytes hit one entry, or two where they straddle a border, and the cut
        // takes the last one. So 10 - 1 - 1 = 8 or 10 - 2 - 1 = 7 entries survive.
        bytes.AsSpan(bytes.Length / 2, 3).Clear();
        File.WriteAllBytes(file, bytes[..^4]);

        // The restart is inside as well, because the file is read at the first access after it and
        // the warning comes from there.
        var warnings = Heard.LinesOf(() =>
        {
            Restart();
            Assert.InRange(Enumerable.Range(0, 10).Count(i => Preferences.Has($"key{i}")), 7, 8);
        });
        Assert.Contains("damaged", Assert.Single(warnings));
        Assert.Equal(bytes[..^4], File.ReadAllBytes(file + ".damaged"));

        // A second damaged file gets a name of its own, so the copy of the first stays as it was.
        File.WriteAllText(file, "damaged once more");
        Restart();
        Assert.False(Preferences.Has("key0"));
        Assert.Equal(bytes[..^4], File.ReadAllBytes(file + ".damaged"));
        Assert.Equal("damaged once more", File.ReadAllText(file + ".damaged2"));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_never_overwritten()
    {
        Preferences.SetInt("old", 1);
        Preferences.Save();
        var file = Path.Combine(folder, "preferences");
        var old = File.ReadAllText(file);
        Restart();
        // FileShare.None keeps the store from opening the file. It then starts out empty and logs
        // one line.
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Single(Heard.LinesOf(() => Assert.False(Preferences.Has("old"))));
        // The lock is gone by now, yet the store has not seen the old content. Saving must
        // therefore move the old file aside to .unreadable instead of replacing it.
        Preferences.SetInt("new", 2);
        Assert.True(Preferences.Save());

        Assert.Equal(old, File.ReadAllText(file + ".unreadable"));
        Assert.Contains("new", File.ReadAllText(file));
    }

    [Fact]
    public void Only_what_another_program_holds_is_tried_again()
    {
        var file = Path.Combine(folder, "new");
        var holder = new FileStream(file, FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        var tries = 0;
        Insist.On(() =>
        {
            // The holder lets go just before the third read, so two tries fail on the lock and the
            // third succeeds.
            if (++tries == 3)
                holder.Dispose();
            File.ReadAllBytes(file);
        });
        Assert.Equal(3, tries);

        // With the file deleted, the two faults below are a missing file and a folder read as a
        // file. Waiting helps neither, so each costs one try: 3 + 2 = 5.
        File.Delete(file);
        foreach (var fault in (string[])[file, folder]) // gone, and denied
            Assert.ThrowsAny<Exception>(() =>
                Insist.On(() =>
                {
                    tries++;
                    File.ReadAllBytes(fault);
                })
            );
        Assert.Equal(5, tries);
    }

    [Fact]
    public void A_disk_that_refuses_is_reported_and_survived()
    {
        // A file stands where a parent folder would have to be, so the data folder cannot be
        // created.
        Device.DataFolder = Path.Combine(folder, "file", "below");
        File.WriteAllText(Path.Combine(folder, "file"), "in the way");
        Preferences.SetInt("a", 1);
        Assert.NotEmpty(Heard.LinesOf(() => Assert.False(Preferences.Save())));
        // The failed save must not cost the value in memory.
        Assert.Equal(1, Preferences.GetInt("a"));
    }

    [Fact]
    public void Two_programs_can_add_lines_to_the_same_file()
    {
        var file = Path.Combine(folder, "lines");
        // Two loops that may run side by side stand in for the two programs. Every append must
        // report success, and 2 * 50 lines must arrive.
        Parallel.For(
            0,
            2,
            _ => Assert.All(Enumerable.Range(0, 50), i => Assert.True(Files.TryAppendLine(file, $"{i}")))
        );
        Assert.Equal(100, File.ReadAllLines(file).Length);
    }

    [Fact]
    public void A_line_that_the_terminal_no_longer_takes_is_left_out()
    {
        var terminal = Console.Error;
        Console.SetError(new ClosedTerminal());
        try
        {
            // Log.Error has to swallow the IOException of the terminal and still hand the line to
            // its other listeners.
            Assert.Equal(["broken"], Heard.LinesOf(() => Log.Error("broken")));
        }
        finally
        {
            // Console.Error is shared by the whole process, so it is put back even if the
            // assertion fails.
            Console.SetError(terminal);
        }
    }

    [Fact]
    public void Secrets_lie_encrypted_in_files_of_their_owner()
    {
        // No Save follows, so Set itself must have written to the disk by the restart.
        SecretStore.Set("login", "hunter2-秘密");
        Restart();
        Assert.Equal("hunter2-秘密", SecretStore.Get("login"));
        Assert.Null(SecretStore.Get("other"));
        foreach (var file in Directory.GetFiles(folder))
        {
            Assert.DoesNotContain("hunter2", File.ReadAllText(file));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        // one entry put in the place of another
        var path = Path.Combine(folder, "secrets");
        // The names lie readable in the file, so renaming one passes its encrypted value off as
        // another's. The value is bound to its name: reading it under the new one gives null and a
        // log entry.
        File.WriteAllText(path, File.ReadAllText(path).Replace("login", "other"));
        Restart();
        Assert.NotEmpty(Heard.LinesOf(() => Assert.Null(SecretStore.Get("other"))));
    }

    [Fact]
    public void A_folder_of_ones_own_is_closed_to_others_where_the_disk_knows_permissions()
    {
        if (OperatingSystem.IsWindows())
            return;
        // 0b111_101_101 lets group and others read and enter. Only the owner's three bits may be
        // left afterwards.
        File.SetUnixFileMode(folder, (UnixFileMode)0b111_101_101);
        Files.MakeOwnFolder(folder);
        Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(folder));
        Files.MakeOwnFolder("/proc/self"); // knows none that could be changed
    }

    [Theory]
    [InlineData("secrets")]
    [InlineData("secrets.key")]
    public void Secrets_that_cannot_be_read_any_more_are_told_once_and_kept(string damaged)
    {
        SecretStore.Set("guest", "hunter2");
        SecretStore.Set("social", "hunter3");
        var old = Directory.GetFiles(folder).ToDictionary(path => path, File.ReadAllBytes);
        var path = Path.Combine(folder, damaged);
        // The shortened bytes go into the dictionary too, so the checks below compare with the
        // file as damaged, not as first written.
        File.WriteAllBytes(path, old[path] = old[path][..^5]);
        Restart();

        // Three accesses to two entries give one error, because the loss is reported for the store
        // and not for each secret.
        Assert.Single(
            Heard.ErrorsOf(() =>
            {
                Assert.Null(SecretStore.Get("social"));
                SecretStore.Set("social", "new");
                SecretStore.Set("guest", "new");
            })
        );
        Assert.Equal(old[path], File.ReadAllBytes(path + ".damaged"));
        // The secrets are set aside even if just the key was damaged, since without their key they
        // can't be read either.
        Assert.Equal(old[Path.Combine(folder, "secrets")], File.ReadAllBytes(Path.Combine(folder, "secrets.damaged")));
        Restart();
        Assert.Equal("new", SecretStore.Get("guest"));
    }

    [Theory]
    [InlineData("secrets")]
    [InlineData("secrets.key")]
    public void Secrets_that_are_there_but_can_not_be_read_are_not_taken_for_missing(string locked)
    {
        SecretStore.RequireReadable(); // before the first start there are none
        SecretStore.Set("guest", "hunter2");
        SecretStore.RequireReadable();
        // The secrets are still in memory here, so the exception shows that RequireReadable looks
        // at the files themselves. Either one being locked is enough.
        using (new FileStream(Path.Combine(folder, locked), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Throws<IOException>(SecretStore.RequireReadable);
    }

    [Theory]
    [InlineData("secrets")]
    [InlineData("secrets.key")]
    public void Secrets_that_the_disk_has_refused_are_stored_with_the_next_ones(string refused)
    {
        // A folder under the name that the store writes to first makes the write fail for that
        // file.
        var inTheWay = Directory.CreateDirectory(Path.Combine(folder, refused + ".new"));
        Assert.False(SecretStore.Set("guest", "hunter2"));
        inTheWay.Delete();
        // Nothing is set anew, so this save must still know that the refused content is waiting.
        Assert.True(SecretStore.Save());
        Restart();
        Assert.Equal("hunter2", SecretStore.Get("guest"));
    }

    /// <summary>
    /// Only a plain file name passes. Backslash and drive colon are refused on systems where they
    /// would be ordinary characters too, so the answer is the same everywhere.
    /// </summary>
    [Theory]
    [InlineData("banner.png", true)]
    [InlineData("", false)]
    [InlineData("..", false)]
    [InlineData("../secrets", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("a\\b", false)]
    [InlineData("C:x", false)]
    public void Names_from_outside_never_lead_out_of_a_folder(string name, bool inside) =>
        Assert.Equal(inside, Files.Inside(folder, name) != null);

    [Fact]
    public void Requests_answer_with_the_whole_body_or_an_error()
    {
        using var server = StartServer();
        var address = server.Prefixes.Single();
        // The task is not awaited. Closing the server at the end makes GetContext throw, which
        // ends the loop, and the exception stays in the task.
        _ = Task.Run(() =>
        {
            while (server.IsListening)
                Answer(server.GetContext());
        });

        Assert.Equal("hello", Finish(Http.Get(address + "good")).Text);
        Assert.Equal("a=1&b=%E4%B8%AD", Finish(Http.PostForm(address + "echo", [new("a", "1"), new("b", "中")])).Text);
        // The server sends a page with its 404, but the call must give no bytes, so that no caller
        // takes an error page for content.
        var missing = Finish(Http.Get(address + "missing"));
        Assert.Equal((404, true, 0), (missing.StatusCode, missing.Error != null, missing.Bytes.Length));
        // The status is 200 because the header arrived whole. Only the missing half of the body
        // makes it an error.
        var cut = Finish(Http.Get(address + "cut"));
        Assert.Equal((200, true, 0), (cut.StatusCode, cut.Error != null, cut.Bytes.Length));
        var endless = Http.Get(address + "endless");
        endless.Cancel();
        Assert.NotNull(Finish(endless).Error);
        Assert.NotNull(Finish(Http.Get("no address")).Error);

        // The space and the character outside ASCII are escaped in the URI, so the call must
        // decode them to find the file.
        var file = Path.Combine(folder, "中 文.txt");
        File.WriteAllText(file, "from disk");
        Assert.Equal("from disk", Finish(Http.Get(new Uri(file).AbsoluteUri)).Text);
        Assert.NotNull(Finish(Http.Get(new Uri(file + "x").AbsoluteUri)).Error);
    }

    private static void Answer(HttpListenerContext context)
    {
        var (request, response) = (context.Request, context.Response);
        switch (request.Url!.AbsolutePath)
        {
            case "/good":
                response.Close(Encoding.UTF8.GetBytes("hello"), true);
                break;
            case "/echo":
                response.Close(Encoding.UTF8.GetBytes(new StreamReader(request.InputStream).ReadToEnd()), true);
                break;
            case "/cut":
                // The header promises 100 bytes and 50 are sent. The flush pushes them out before
                // the abort, so that the client sees a body that breaks off.
                response.ContentLength64 = 100;
                response.OutputStream.Write(new byte[50]);
                response.OutputStream.Flush();
                response.Abort();
                break;
            // The response is left open, so the client waits until it cancels.
            case "/endless":
                break;
            default:
                response.StatusCode = 404;
                response.Close(Encoding.UTF8.GetBytes("an error page"), true);
                break;
        }
    }

    /// <summary>
    /// Waits until the call is done, whether it succeeded or not, and returns it so that a check
    /// can follow in the same expression.
    /// </summary>
    private static HttpCall Finish(HttpCall call)
    {
        Patience.Await(() => call.Done, $"the end of {call.Url}");
        return call;
    }

    /// <summary>
    /// A free port is not reserved, so starting can fail if another process takes it in between.
    /// The loop then tries a new one.
    /// </summary>
    private static HttpListener StartServer()
    {
        while (true)
        {
            var server = new HttpListener();
            server.Prefixes.Add($"http://127.0.0.1:{FreePort()}/");
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException)
            {
                server.Close(); // somebody else was quicker to take the port
            }
        }
    }

    private static int FreePort()
    {
        // Port 0 lets the system choose. The socket closes on return, which frees the port for the
        // server.
        using var socket = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        socket.Start();
        return ((IPEndPoint)socket.LocalEndpoint).Port;
    }

    /// <summary>Makes the stores read their files anew, as the next start of the program does.</summary>
    private void Restart()
    {
        // Access under another folder makes the stores drop what they hold. Preferences find
        // nothing in the empty folder, so || goes on to ask the secrets as well. Back in the old
        // folder, the next access reads its files.
        Device.DataFolder = Directory.CreateDirectory(Path.Combine(folder, "elsewhere")).FullName;
        _ = Preferences.Has("") || SecretStore.Get("") != null;
        Directory.Delete(Device.DataFolder, recursive: true);
        Device.DataFolder = folder;
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
