/*
 * Checks how Settings and ZibUtility read, convert and store values under the data folder.
 * Device.DataFolder and OtherServer are static, so the constructor points the folder at a
 * temporary directory and Dispose puts both back before deleting it. The tests write raw values
 * through Preferences and read them through Settings, or write through Settings and switch
 * OtherServer to see which secret is given out.
 */
using Engine;
using Utility;
using static Utility.Settings;

namespace Tests.Client;

public sealed class SettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("settings").FullName;
    private readonly string before = Device.DataFolder;
    private readonly Settings settings = new();

    public SettingsTests() => Device.DataFolder = folder;

    public void Dispose()
    {
        (Device.DataFolder, OtherServer) = (before, "");
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_fresh_installation_reads_the_defaults_and_only_one_is_true()
    {
        Assert.Equal(
            (1, false, false, true),
            (settings.MusicVolume, settings.SoundMute, settings.NoFirstOpen, settings.FirstOpenBingo)
        );
        Assert.Equal(DateTime.MinValue, settings.LastContactToServiceDate);
        // Only 1 counts as true for a stored flag, so 2 must read as false.
        Preferences.SetInt("NoFirstOpen", 2);
        Assert.False(settings.NoFirstOpen);
    }

    /// <summary>
    /// Enum.TryParse would also accept the numeral "3", so the None expected for it shows that only
    /// a name counts.
    /// </summary>
    [Theory]
    [InlineData("loginByApple", LastLoginMethod.loginByApple)]
    [InlineData("loginByPhone", LastLoginMethod.None)]
    [InlineData("3", LastLoginMethod.None)]
    public void The_login_method_is_stored_by_name(string stored, LastLoginMethod method)
    {
        Preferences.SetString("ZibLoginMethod", stored);
        Assert.Equal(method, settings.LoginMethod);
    }

    [Fact]
    public void Secrets_leave_the_plain_preferences_and_are_decoded_twice()
    {
        Preferences.SetString("Login.InstantSecretKey", "old-secret");
        // The first read moves the secret out of the plain preferences, and the read after the
        // check must find it in its new place.
        Assert.Equal("old-secret", settings.InstantLoginSecretKey);
        Assert.False(Preferences.Has("Login.InstantSecretKey"));
        Assert.Equal("old-secret", settings.InstantLoginSecretKey);

        // The first decoding turns %2B into a plus sign and the second turns the plus into a
        // space, hence "a b".
        settings.InstantLoginSecretKey = "a%2Bb";
        Assert.Equal("a b", settings.InstantLoginSecretKey);
        settings.Save();
        foreach (var file in Directory.GetFiles(folder))
            Assert.DoesNotContain("secret\"", File.ReadAllText(file));
    }

    /// <summary>
    /// Loopback covers 127.x.x.x, localhost and ::1 with or without brackets. A host that merely
    /// begins with such a name, like localhost.example.com, must not pass for this machine.
    /// </summary>
    [Theory]
    [InlineData("127.0.0.1:8580", true)]
    [InlineData("127.9.9.9:8580", true)]
    [InlineData("localhost:8580", true)]
    [InlineData("[::1]:8580", true)]
    [InlineData("::1:8580", true)]
    [InlineData("0.0.0.0:8580", false)]
    [InlineData("192.168.1.2:8580", false)]
    [InlineData("127.0.0.1.example.com:8580", false)]
    [InlineData("localhost.example.com:8580", false)]
    public void Only_a_server_on_this_machine_gets_to_know_the_usual_secrets_and_each_keeps_its_own(
        string server,
        bool isHere
    )
    {
        settings.InstantLoginSecretKey = "own";
        // This secret lies in the plain preferences and is first read with OtherServer already
        // set, so that read must neither hand it to a foreign server nor lose it for later.
        Preferences.SetString("Login.AppleSecretKey", "of an earlier version");
        OtherServer = server;
        Assert.Equal(
            isHere ? ("own", "of an earlier version") : ("", ""),
            (settings.InstantLoginSecretKey, settings.AppleLoginSecretKey)
        );
        settings.InstantLoginSecretKey = "";
        Assert.Equal("", settings.InstantLoginSecretKey);
        settings.InstantLoginSecretKey = "theirs";
        OtherServer = "";
        Assert.Equal(("own", "of an earlier version"), (settings.InstantLoginSecretKey, settings.AppleLoginSecretKey));
        OtherServer = server;
        Assert.Equal("theirs", settings.InstantLoginSecretKey);
    }

    [Fact]
    public void Labels_of_downloads_are_kept_by_whole_names()
    {
        // Empty entries and those without a colon are passed over, and the first game1 wins with
        // 7. As that differs from the version listed for the scene, haveCRC is true while CheckCRC
        // is false.
        settings.AllSceneCRC = "game1:7,,broken,xgame1:7,game1:9,";
        ZibUtility.InitSceneVer("Ver,1.0.3\r\ngame1,8,more\nempty,\ngame1,9\n");
        ZibUtility.InitSceneCRC();
        Assert.Equal("1.0.3", ZibUtility.GetAppVerInScene());
        Assert.Equal(
            (true, false, "7"),
            (ZibUtility.haveCRC("game1"), ZibUtility.CheckCRC("game1"), ZibUtility.getCRC32("game1"))
        );

        ZibUtility.SaveCRC32("game1");
        // The version list has no xgame1, so saving it leaves the stored 7 alone.
        ZibUtility.SaveCRC32("xgame1");
        ZibUtility.InitSceneCRC();
        Assert.True(ZibUtility.CheckCRC("game1"));
        Assert.Equal("7", ZibUtility.getCRC32("xgame1"));

        ZibUtility.DeleteCRC32("game1");
        // Reading the labels anew proves that the deletion was stored, and that it did not take
        // xgame1 along with game1.
        ZibUtility.InitSceneCRC();
        Assert.Equal((false, true), (ZibUtility.haveCRC("game1"), ZibUtility.haveCRC("xgame1")));
    }
}
