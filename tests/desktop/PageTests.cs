using System.Text.RegularExpressions;
using Desktop;
using Engine;

namespace Tests.Desktop;

/// <summary>The pages of <c>./look</c>, but for the games': those are played by their own tests.</summary>
public sealed partial class PageTests : IDisposable
{
    static PageTests()
    {
        Assets.Kitchen = new(SourceTree.Folder) { KeepsMenu = true };
        (Atlas.DecodesAhead, Device.SavesMemory) = (false, false);
        SceneBook.RegisterAll();
    }

    public PageTests()
    {
        ScreenMgr.ClearScreenEvent(); // the panels of the page before
        ScreenMgr.SetUnLockDoEvent(true);
    }

    public static TheoryData<string> Pages => [.. Scenes.Names, .. RealGame.Names.Where(name => !Game().IsMatch(name))];

    public void Dispose() => Rehearsal.EndAll();

    [Theory]
    [MemberData(nameof(Pages))]
    public void Opens_with_a_clean_log(string page) =>
        Assert.Empty(Heard.LinesOf(() => new Rehearsal(page).Frames(120), LogLevel.Missing));

    [GeneratedRegex("^game[0-9]+$|^play/N$")]
    private static partial Regex Game();
}
