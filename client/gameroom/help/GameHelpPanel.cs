using Engine;
using Public;

/// <summary>The help pages of a canvas panel, which only switches them on.</summary>
public sealed class GameHelpPanel : HelpBook
{
    /// <summary>For whoever makes a game: a closed book with a page and a tab for each picture.</summary>
    public static GameHelpPanel? AutoSetImage(Node parent, IReadOnlyList<Texture> pictures)
    {
        if (pictures.Count > 0)
            return HelpScene.Build<GameHelpPanel>(parent, [.. pictures.Select(PageOf)]);
        Log.Error("Info頁圖不得為空");
        return null;

        static Action<Node> PageOf(Texture texture) =>
            page =>
                page.AddNode("Picture")
                    .Add<Picture>(it => it.Texture = texture)
                    .SetSize(HelpScene.PageWidth, HelpScene.PageHeight);
    }

    public override void Close() => Node.Active = false;
}
