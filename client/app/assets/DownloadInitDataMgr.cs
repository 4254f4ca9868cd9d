using Public;
using Utility;

/// <summary>
/// Fetches what the program needs before the player can log in: texts, tables, the catalogues, and on a first start the
/// bundles of the lobby. Each step ends with <see cref="AllDataDownloadFinish"/>, which is set before it.
/// </summary>
public sealed partial class DownloadInitDataMgr
{
    private static DownloadInitDataMgr? m_downloadInitData;

    private readonly HashSet<string> missingItems = [];
    private Func<bool> m_dCheckDontUpdateApp = () => true;

    /// <summary>The one at work; setting none lets the next use begin afresh.</summary>
    public static DownloadInitDataMgr? Instance
    {
        get => m_downloadInitData ??= new();
        set => m_downloadInitData = value;
    }

    /// <summary>What comes after the present step.</summary>
    public Action? AllDataDownloadFinish { get; set; }

    /// <summary>Fetches texts, tables and catalogues.</summary>
    /// <param name="checkDontUpdateApp">False if this version of the program is too old to go on.</param>
    public void InitSystemData(ReportSender.ErrorCallBack errorCallback, Func<bool> checkDontUpdateApp)
    {
        m_dCheckDontUpdateApp = checkDontUpdateApp;
        Text("System.ver", SystemDownloadCallback);
        Text("System__0.ver", ZibUtility.initSystemMsgs);
        Text("Carousel.ver", ZibUtility.initCarouel);
        Text("stop.ver", ZibUtility.initStop);
        Text("BannerData.ver", ZibUtility.InitBannerData);
        Text("ScrollLogo.ver", ZibUtility.InitScrollLogoData);
        Text("scratch.ver", ZibUtility.InitScratchCardData);
        Text("Mission_System.ver", ZibUtility.InitMissionText);
        Text("AssetBundleDataList.ver", AssetMgr.Instance.InitAssetBundleDataList);
        Asset<GameStreet>("GameStreet", street => ZibUtility.GameStreet = street);
        Asset<AllProductList>("ProductList", AllProductListCallback);

        void Text(string fileName, Action<string> read)
        {
            missingItems.Add(fileName);
            AssetMgr.Instance.LoadFile(
                new StringParameter((text, _) => Arrived(fileName, () => read(text)), fileName, PathMgr.EUseType.SYSTEM)
                {
                    ErrorCallBack = errorCallback,
                }
            );
        }

        void Asset<T>(string name, Action<T> take)
            where T : class
        {
            missingItems.Add(name);
            AssetMgr.Instance.GetAssetBundle<T>(name, asset => Arrived(name, () => take(asset)));
        }
    }

    private static void SystemDownloadCallback(string text)
    {
        ZibUtility.initJuxSystem(text);
        BackgroundMusicPlayer._instance?.Initial();
        ZibUtility.InitTutorialGamesList();
    }

    private static void AllProductListCallback(AllProductList products)
    {
        ZibUtility.m_ProductDataManager.SetAllProductListData(products);
        ZibUtility.m_ProductDataManager.InitializeIAP();
    }

    private void Arrived(string item, Action read)
    {
        read();
        missingItems.Remove(item);
        if (missingItems.Count == 0 && m_dCheckDontUpdateApp())
            AllDataDownloadFinish?.Invoke();
    }
}
