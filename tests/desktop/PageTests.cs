using Desktop;
using Engine;

namespace Tests.Desktop;

/// <summary>The pages of <c>./look</c> that stand by themselves, without lobby and house.</summary>
public sealed class PageTests
{
    static PageTests()
    {
        Environment.CurrentDirectory = SourceTree.Folder;
        Assets.Kitchen = new(SourceTree.Folder) { KeepsMenu = true };
        (Atlas.DecodesAhead, Device.SavesMemory) = (false, false);
        SceneBook.RegisterAll();
    }

    public PageTests()
    {
        ScreenMgr.ClearScreenEvent(); // the panels of the page before
        ScreenMgr.SetUnLockDoEvent(true);
    }

    public static TheoryData<string> Pages => [.. Scenes.Names];

    [Theory]
    [MemberData(nameof(Pages))]
    public void Opens_with_a_clean_log(string page) =>
        Assert.Empty(Heard.LinesOf(() => new Rehearsal(page).Frames(120), LogLevel.Missing));
}
