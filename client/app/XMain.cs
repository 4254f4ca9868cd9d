using Engine;
using Utility;

/// <summary>
/// The root of the client: one object that outlives every scene, runs the connection, changes scenes, and through which
/// everything reaches what is shared. This part holds the shared things.
/// </summary>
public sealed partial class XMain : Component
{
    public const int Bills = 1;
    public const int Coins = 2;

    private readonly FPSChanger m_FPSChanger = new();

    /// <summary>The root, or none before the first scene and after the end.</summary>
    public static XMain? instance { get; private set; }

    /// <summary>The root is being torn down: leave it and the lobby alone.</summary>
    public static bool isDestroy { get; private set; }

    /// <summary>The currency of the current table: <see cref="Bills"/> or <see cref="Coins"/>.</summary>
    public static int coinType { get; set; } = Coins;

    /// <summary>None in the login scene, and before the hall has been entered.</summary>
    public Lobby.Lobby? lobby { get; set; }

    public Settings localSetting { get; } = new();

    // set by the scene that builds the root

    public Public.LoadingMgr loadingMgr { get; set; } = null!;

    public ConnectionInterrupter ConnectionInterrupter { get; set; } = null!;

    public IPRegionChecker IPRegionChecker { get; set; } = null!;

    public Downloader m_Downloader { get; set; } = null!;

    public UIMsgBox m_UIMsgBox { get; set; } = null!;

    public LogTool m_LogTool { get; set; } = null!;

    /// <summary>With which every button answers.</summary>
    public Sound? GetClipButtonSound() => Public.AssetMgr.Instance.Bundles.FindSound("ui", "click");

    /// <summary>Frees what no scene uses any more.</summary>
    public void ReleaseMemory()
    {
        Public.AssetMgr.Instance.Bundles.FreeUnused();
        Device.FreeMemory();
    }
}
