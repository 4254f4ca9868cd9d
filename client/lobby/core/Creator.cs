using System.Text;
using Engine;
using Public;

namespace Lobby;

/// <summary>
/// Makes what is not part of the lobby itself: the side frame, and the windows that are fetched when they are first opened.
/// </summary>
public sealed partial class Creator : Component
{
    /// <summary>A wider window shows what lies beside the hall.</summary>
    private const float WidestWithoutFrame = 16f / 9;

    private bool m_bIsNeedInit = true;

    /// <summary>The window and its one waiting caller, where a later one takes the place of an earlier one.</summary>
    private readonly Dictionary<string, Action<Node>> waiting = [];

    public Lobby m_Lobby { get; set; } = null!;

    /// <summary>Everything that is made here hangs there.</summary>
    public Node m_tfParent { get; set; } = null!;

    /// <summary>Comes with the login data, and counts the first time only.</summary>
    public void Init()
    {
        if (!m_bIsNeedInit)
            return;
        m_bIsNeedInit = false;
        DownloadLobbySideFrame();
        DownloadChartsScreen(m_Lobby.Feature<Rank.RankPacketParse>().RegisterRank, m_Lobby.functionPanel);
        AchievementMgr.initAchievement(ReadTable("Achievements.dat"));
        Countries.LoadCountryData(Encoding.UTF8.GetString(ReadTable("countries.txt") ?? []));
        if (ReadTable("LvAward.txt") is { } awards)
            m_Lobby.basicInfo?.SetExpDetailData(Encoding.UTF8.GetString(awards));
    }

    public ITutorial CreateTutorial(ETutorialType type)
    {
        Log.Info("CreateTutorial() called with : " + type);
        return ITutorial.CreateTutorial(type, m_tfParent);
    }

    public void DownloadPanelAbout() => Download("PanelAbout", panel => m_Lobby.m_goPanelAbout = panel);

    public void DownloadPanelSetting() => Download("PanelSetting", panel => m_Lobby.panelSetting = panel);

    public void DownloadBankruptPanel() => Download("PanelBankrupt", panel => m_Lobby.m_goPanelBankrupt = panel);

    public void downloadDailyBonus(Action<Node> callback) => Download("DailyBonus", callback);

    public void DownloadJuxPlayerInfo(Action<Node> callback) => DownloadOnce("JuxPlayerInfo", callback);

    public void downloadRatePanel(Action<Node> callback) => DownloadOnce("RatePanel", callback);

    public void DownloadShopPanel(Node parent, Action<Node>? callback) => Download("ShopPanel", callback, parent);

    public void DownloadChartsScreen(Action<Node>? callback, Node parent) =>
        Download("JuxRank", callback, parent, showLoading: false);

    public void DownLoadLuckyIrishScratchPanel(Action<Node> callback) => Download("LuckyIrishScratchPanel", callback);

    public void DownLoadNationalDayScratchPanel(Action<Node> callback) => Download("NationalDayScratchPanel", callback);

    public void DownloadMothersDayEventEndPanel(Action<Node> callback) => Download("MothersDayEventEndPanel", callback);

    private static void DownloadLobbySideFrame()
    {
        if (Screen.CanvasWidth / Screen.CanvasHeight <= WidestWithoutFrame)
        {
            LobbyReadyCheck._Instance.Set(EReadyStep.LobbySideFrame);
            return;
        }
        AssetMgr.Instance.LoadFile(
            "LobbySideFrame",
            _ => LobbyReadyCheck._Instance.Set(EReadyStep.LobbySideFrame),
            showProgress: true,
            parent: XMain.instance!.lobby!.backgroundPanel
        );
    }

    /// <summary>A table that came with the lobby's own bundle.</summary>
    private static byte[]? ReadTable(string name)
    {
        var bundle = AssetMgr.Instance.Bundles.Find("lobbypanel")?.Content;
        return bundle?.Has(name) == true ? bundle.ReadBytes(name) : null;
    }

    private void DownloadOnce(string template, Action<Node> callback)
    {
        waiting[template] = callback;
        Download(
            template,
            panel =>
            {
                if (waiting.Remove(template, out var caller))
                    caller(panel);
            }
        );
    }

    private void Download(string template, Action<Node>? arrived, Node? parent = null, bool showLoading = true) =>
        AssetMgr.Instance.LoadFile(template, arrived, showLoading, showProgress: true, parent: parent ?? m_tfParent);
}
