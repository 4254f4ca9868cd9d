/*
 * Shows players' photos from files in a temporary folder, loaded through the real downloader by
 * file address. Show turns a widget to a player, Until waits for the download, and Photo reads
 * what is on display. The address pattern and the own ID are static, so they are reset after use.
 */
using Engine;
using Lobby;
using Public;

namespace Tests.Client;

public sealed class PlayerPhotoTests : TestStage, IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public PlayerPhotoTests()
    {
        AssetMgr.Instance.InitDownloader(Root.Add<Downloader>());
        // The doubled braces survive the interpolation as {0} and {1}, which are filled later with
        // the player and the size; Path builds the matching name with size 100.
        JuxFBPhotoMgr.st_PhotoURL = $"file://{folder}/{{0}}-{{1}}.png";
    }

    public void Dispose()
    {
        JuxFBPhotoMgr.st_PhotoURL = null;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_photo_shows_when_it_arrives_unless_the_widget_has_turned_to_somebody_else()
    {
        var (first, second, turned) = (Create(), Create(), Create());
        Assert.Equal("avatar_21", Show(first, "", 0));
        Assert.Equal("avatar_07", Show(first, "amy", 7));
        Assert.Null(Photo(first));

        // one that fails leaves the built-in picture, and the next look asks again
        Show(first, "amy", 0);
        File.WriteAllBytes(Path("amy"), SampleFiles.Pixel);
        Until(
            () =>
            {
                Show(first, "amy", 0);
                return Photo(first) != null;
            },
            "the photo"
        );
        File.WriteAllBytes(Path("cat"), SampleFiles.Pixel);
        Show(first, "cat", 0);
        Show(second, "cat", 0);
        // This widget asks for the same photo but turns to bob, who has no file, before it
        // arrives. The late photo must not appear on it.
        Show(turned, "cat", 0);
        Show(turned, "bob", 0);
        Until(() => Photo(second) != null, "the photo");
        Assert.Same(Photo(first), Photo(second));
        Assert.Null(Photo(turned));
        Show(second, "", 3);
        Assert.Null(Photo(second));
        Show(second, "cat", 0);
        // The photo is there without a wait and is the same texture, so it was kept and not loaded
        // again.
        Assert.Same(Photo(first), Photo(second));
    }

    [Fact]
    public void Fifty_photos_are_kept_and_the_own_one_always()
    {
        BasicInfo.FBID = "me";
        var widget = Create();
        // With the own photo first, 52 are loaded. The own one is the oldest and stays, so player0
        // has to make room.
        foreach (var player in Enumerable.Range(0, 51).Select(i => $"player{i}").Prepend("me"))
        {
            File.WriteAllBytes(Path(player), SampleFiles.Pixel);
            Show(widget, player, 0);
            Until(() => Photo(widget) != null, "the photo");
        }
        foreach (
            var (player, isKept) in new[] { ("me", true), ("player1", true), ("player50", true), ("player0", false) }
        )
        {
            // A kept photo shows at once, so there is no wait here. The lost one comes last,
            // because asking for it starts a new download that could push out another.
            Show(widget, player, 0);
            Assert.Equal(isKept, Photo(widget) != null);
        }
        BasicInfo.FBID = "";
    }

    private static UITextureWithPlayerPhoto Create()
    {
        var picture = Root.AddSprite("");
        return picture.Node.Add<UITextureWithPlayerPhoto>(photo => photo.m_ttPhoto = picture);
    }

    private static string Show(UITextureWithPlayerPhoto widget, string socialID, byte image)
    {
        widget.SetPhotoForPlayer(socialID, image);
        return widget.m_ttPhoto.SpriteName;
    }

    /// <summary>
    /// Null means that the built-in picture is on display; more than one photo below the widget
    /// would throw.
    /// </summary>
    private static Texture? Photo(UITextureWithPlayerPhoto widget) =>
        widget.Node.GetBelow<Picture>().SingleOrDefault()?.Texture;

    private string Path(string player) => System.IO.Path.Combine(folder, player + "-100.png");
}
