using Engine;

namespace Public;

/// <summary>
/// Help pages that come with the game's download. The picture of each page is fetched when the page is first turned to.
/// </summary>
public sealed class GameHelp : HelpBook
{
    private readonly GameHelpTextureLoader gameHelpTextureLoader = new();
    private readonly Dictionary<int, Texture?> pictures = [];

    /// <summary>Whose arrival the arrows wait for.</summary>
    private int? m_iDownloadingPage;

    // set by the template

    public int m_iGameNumber { get; set; }

    /// <summary>The pictures are files of their own, and not part of the pages.</summary>
    public bool bNeedCreateChild { get; set; } = true;

    /// <summary>Fetches all pictures at once.</summary>
    public bool m_bPreloadTexture { get; set; }

    protected override bool CanTurn => base.CanTurn && m_iDownloadingPage == null;

    /// <summary>Loads the help of a game and opens it.</summary>
    public static void Load(int gameNumber, Node parent, Action<GameHelp> onLoaded)
    {
        var name = $"Game{gameNumber:00}HelpJux";
        // a download of something that nobody can build would end the program
        if (Template.Find(name) is not { } template)
            Log.Warn($"There is no '{name}'");
        else if (XMain.instance != null)
            AssetMgr.Instance.LoadFile(name, help => onLoaded(help.Need<GameHelp>()), parent: parent);
        else
            onLoaded(template.Create<GameHelp>(parent));
    }

    public override void Close() => Node.Destroy();

    protected override void OnCreated()
    {
        base.OnCreated();
        gameHelpTextureLoader.setSendTextureCallBack(onGameHelpTexture);
        if (m_bPreloadTexture && bNeedCreateChild)
            for (var page = 0; page < PageCount; page++)
                loadHelpTexture(page);
    }

    protected override void OnDestroyed()
    {
        gameHelpTextureLoader.setSendTextureCallBack(null);
        foreach (var picture in pictures.Values)
            picture?.Dispose();
    }

    protected override void OnPage(int index)
    {
        if (!bNeedCreateChild || m_bPreloadTexture)
            return;
        for (var page = 0; page < PageCount; page++)
            pageItems[page].Need<GameHelpItem>().Show(page == index);
        if (m_iDownloadingPage != null || pictures.GetValueOrDefault(index) != null)
            return;
        m_iDownloadingPage = index;
        loadHelpTexture(index);
    }

    private void loadHelpTexture(int page) =>
        gameHelpTextureLoader.downloadGameHelpTexture($"Game{m_iGameNumber:00}Help__18{page:00}.png", page);

    /// <param name="picture">None when it did not arrive: turning to the page again asks for it again.</param>
    private void onGameHelpTexture(Texture? picture, int page)
    {
        pictures[page] = picture;
        if (picture != null)
            pageItems[page].Need<GameHelpItem>().setGameHelpTexture(picture);
        if (m_iDownloadingPage != page)
            return;
        m_iDownloadingPage = null;
        // the player may have turned on meanwhile
        if (currentIndex != page)
            OnPage(currentIndex);
    }
}
