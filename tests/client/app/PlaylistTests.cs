/*
 * Plays the hall's music from a temporary folder that holds tracks 3, 5 and 7, and from a local
 * server for a late download. The constructor writes the files, points BaseUrl at them and loads
 * the play order before it calls Initial. Dispose puts the static settings back, as they outlive
 * the test.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Public;
using Utility;

namespace Tests.Client;

public sealed class PlaylistTests : TestStage, IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly string before = PathMgr.BaseUrl;
    private readonly BackgroundMusicPlayer playlist;

    public PlaylistTests()
    {
        PathMgr.BaseUrl = new Uri(folder).AbsoluteUri;
        Directory.CreateDirectory(Path.Combine(folder, "BackgroundMusic"));
        foreach (var track in (int[])[3, 5, 7])
            File.WriteAllBytes(Path.Combine(folder, "BackgroundMusic", $"music0{track}.ogg"), SampleFiles.Tone);
        AssetMgr.Instance.InitDownloader(Root.Add<Downloader>());
        playlist = new Node("playlist", Stage.Persistent).Add<BackgroundMusicPlayer>();
        // The "x" is no number and must be skipped, which leaves 3, 5 and 7, so that index 1 is
        // music05.
        ZibUtility.initJuxSystem("12183\t3,5,x,7\n");
        playlist.Initial();
    }

    private SoundSource Track => playlist.Node.GetBelow<SoundSource>().Single();

    public void Dispose()
    {
        ZibUtility.initJuxSystem("");
        PathMgr.BaseUrl = before;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void One_track_follows_the_other_and_after_the_last_comes_the_first()
    {
        playlist.PrepareNextMusic();
        foreach (var track in (int[])[3, 5, 7, 3])
        {
            Until(
                () => Track is { IsPlaying: true } playing && playing.Clip!.Name.Contains($"music0{track}"),
                "the track"
            );
            // Stopping stands for the end of a track, after which the player has to go on by
            // itself.
            Track.Stop();
        }
        playlist.ChangeMusic(1);
        Until(() => Track is { IsPlaying: true } playing && playing.Clip!.Name.Contains("music05"), "the track");
        Track.Stop();
        Steps(1);
        Assert.True(Track.IsPlaying);
    }

    [Fact]
    public void A_track_that_arrives_when_a_game_has_begun_is_not_heard_in_it()
    {
        playlist.PrepareNextMusic();
        // The pause comes while the track is still loading, so its arrival must not start it.
        playlist.Pause();
        Until(() => Track.Clip != null, "the track");
        Steps(3);
        Assert.False(Track.IsPlaying);
        playlist.PrepareNextMusic();
        Until(() => Track.IsPlaying, "the hall's music after the game");
    }

    [Fact]
    public void A_track_that_arrives_after_the_next_one_is_not_heard()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var (files, server) = (PathMgr.BaseUrl, $"http://{listener.LocalEndpoint}");
        PathMgr.BaseUrl = server;
        playlist.ChangeMusic(0);
        // Only when the request has reached the listener may BaseUrl change back; the first track
        // then hangs unanswered while the second loads from its file.
        Until(listener.Pending, "the request");
        PathMgr.BaseUrl = files;
        playlist.ChangeMusic(1);
        Until(() => Track.IsPlaying, "the next track");

        using var line = listener.AcceptSocket();
        var late = SampleFiles.Tone;
        line.Send([.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {late.Length}\r\n\r\n"), .. late]);
        // The stored file shows that the late track has arrived. One step more gives the player
        // the chance to switch to it, which it must not.
        var stored = PathMgr.GetDocumentDirectoryPath("music03.ogg", false, PathMgr.EUseType.BACKGROUND_MUSIC);
        Until(() => File.Exists(stored), "the late track");
        Steps(1);

        Assert.Contains("music05", Track.Clip!.Name);
    }
}
