/*
 * Checks the paging of a help book and the loading of its pictures. HelpScene builds a
 * GameHelpWidget with one page for each callback; the second test hands its parts to a GameHelp,
 * which gets its picture from a temporary folder that stands for the server.
 */
using Engine;
using Public;

namespace Tests.Client;

public class HelpTests : GameRoomStage
{
    [Fact]
    public void Arrows_lead_around_and_the_back_key_closes_the_book()
    {
        var help = HelpScene.Build<GameHelpWidget>(Root, [_ => { }, _ => { }, _ => { }]);
        help.Show();
        // Showing twice must register the back event once, for a single DoScreenEvent below has to
        // leave none.
        help.Show();
        Steps(2);
        // Left of the first of three pages is the last, index 2; right of that is 0 again.
        help.OnClickLeft();
        Assert.Equal((2, "tab01", "tab00"), (help.currentIndex, help.tabs[2].SpriteName, help.tabs[0].SpriteName));
        help.OnClickRight();
        Assert.Equal(0, help.currentIndex);
        ScreenMgr.SetUnLockDoEvent(false);
        ScreenMgr.DoScreenEvent();
        ScreenMgr.SetUnLockDoEvent(true);
        Assert.Equal((false, false), (help.Node.Active, ScreenMgr.HasScreenEvent));
    }

    [Fact]
    public void A_picture_that_never_comes_blocks_nothing_and_the_others_still_show()
    {
        var (server, url) = (Directory.CreateTempSubdirectory(), PathMgr.BaseUrl);
        PathMgr.BaseUrl = "file://" + server.FullName;
        Directory.CreateDirectory(Path.Combine(server.FullName, "GameHelp"));
        // The only picture there belongs to the second page; the first page's never arrives.
        File.WriteAllBytes(Path.Combine(server.FullName, "GameHelp", "Game05Help__1801.png"), SampleFiles.Pixel);
        AssetMgr.Instance.InitDownloader(Root.Add<Downloader>());

        var pages = HelpScene.Build<GameHelpWidget>(Root, [AddPicture, AddPicture]);
        var node = new Node("Help", Root);
        var help = node.Add<GameHelp>(h =>
        {
            (h.centerOnChild, h.pageItems, h.tabs) = (pages.centerOnChild, pages.pageItems, pages.tabs);
            (h.btnLeft, h.btnRight, h.btnClose) = (pages.btnLeft, pages.btnRight, pages.btnClose);
            h.m_iGameNumber = 5;
        });
        Steps(1);
        // the first picture is under way: arrows wait, tabs don't
        help.OnClickRight();
        Assert.Equal(0, help.currentIndex);
        help.centerOnChild.CenterOn(help.pageItems[1]);
        var picture = help.pageItems[1].Need<GameHelpItem>().m_Texture;
        Until(() => picture.Texture != null, "the picture");
        Assert.Equal((true, 1f), (picture.Texture != null, picture.Alpha));
        // From index 1 of two pages, with its picture loaded, the arrow wraps to 0; an ignored
        // click would leave 1.
        help.OnClickRight();
        Assert.Equal(0, help.currentIndex);
        // Held here to see that the end of the help disposes the image and doesn't just drop it.
        var image = picture.Texture!;
        node.Destroy();
        Steps(1);
        Assert.True(image.Disposed);
        PathMgr.BaseUrl = url;
        server.Delete(recursive: true);
    }

    private static void AddPicture(Node page)
    {
        var picture = page.AddNode("Picture").Add<Picture>();
        page.Add<GameHelpItem>(item => item.m_Texture = picture);
    }
}
