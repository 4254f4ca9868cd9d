/*
 * Runs the start as a chain of callbacks and coroutines, in which a step begins when what it needs
 * has arrived. OnCreated publishes the root and prepares the shared objects, then Init makes the
 * first request; from there control passes through InitAssetMgr, SceneVerDownloadCallback,
 * CheckIsFirstInstall and InitAD to GotoLoginScene. DownloadInitDataMgr carries the middle of the
 * chain through its AllDataDownloadFinish callback and is let go near the end. A failed file leads
 * to OnDownloadErrot, whose box leads to QuitFromLoadSceneError.
 */
using System.Collections;
using ADConnect;
using Communication;
using Engine;
using Public;
using Utility;
using static Public.LoadingMgr;

/// <summary>
/// The way from the first frame to the login scene: the list of bundles, the list of published files, texts and tables,
/// on a first installation the lobby's bundles, and the outside services. Each step starts the next one.
/// </summary>
public sealed partial class XMain
{
    private const string DownloadFolder = "usa";
    /// <summary>
    /// Held in the program itself, because a download can fail before the server's texts have
    /// arrived.
    /// </summary>
    private const string DownloadFailed =
        "Insufficient memory. Please check your internet connection or your device's memory.";

    /// <summary>The player was sent to the store for a newer version.</summary>
    private bool m_bIsUpdateAppNeedQuitApp;

    /// <summary>None until the first downloads are there.</summary>
    public AdMediationMgr? rewardedAdMgr { get; private set; }

    /// <summary>A download failed: nothing goes on from here, so the only way left is out.</summary>
    public void OnDownloadErrot() => UIMsgBox.Show(EMessageType.ERROR, DownloadFailed, _ => QuitFromLoadSceneError());

    protected override void OnCreated()
    {
        (instance, isDestroy, isAutoLogin) = (this, false, true);
        m_LogTool.Init();
        // Needs instance, set above, since it may read localSetting through it. It must also come
        // before HandleEvent: counting is off until this call, and the InAPP step would be
        // dropped.
        StatisticsMgr.CheckEvents();
        StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.InAPP);
        loadingMgr.Init(CloseSnow, CheckSnow);
        IsNeedToLockFPS30(false);
        m_UIMsgBox.Initialize();
        Scenes.Changed.Add(OnSceneChanged);
        Init();
    }

    private void Init()
    {
        Log.Info("Initializing");
        loadingMgr.SetLoadingMsg("Initializing");
        loadingMgr.addLoadingEvent(ELoadingType.XMAIN_TO_LOGIN, hideBackground: false);
        InitNetworkServiceCode();
        PathMgr.initBaseUrl(DownloadFolder);
        AssetMgr.Instance.InitDownloader(m_Downloader);
        DownloadAssetBundleManifest();
        CreateThread();
    }

    /// <summary>
    /// The other services are offsets from the login service: 13000 gives 13901 for missions, 13899
    /// for complex games and 13969 for activities, so a new base moves all four.
    /// </summary>
    private static void InitNetworkServiceCode()
    {
        const int login = 13000;
        CConnectManager.SERVICE_MAIN = login;
        CConnectManager.MISSION_SERVICE = login + 901;
        CConnectManager.COMPLEX_GAME_SERVICE = login + 899;
        CConnectManager.ACTIVITY_SERVICE = login + 969;
    }

    /// <summary>Which bundle needs which stands in two files of their own.</summary>
    private void DownloadAssetBundleManifest()
    {
        // The second file is asked for only when the first has arrived, and InitAssetMgr is
        // started only when both have, so the bundle loader is not set up with one of them
        // missing.
        Load(
            RequiredAssets.Platform,
            (_, _) => Load(RequiredAssets.Platform + BundleManifest.Ending, (_, _) => Run(InitAssetMgr()))
        );

        void Load(string name, NormalParameter.DUploadResult onArrival) =>
            AssetMgr.Instance.LoadFile(
                new NormalParameter(onArrival, name, PathMgr.EUseType.OTHER) { ErrorCallBack = TxtLoadErrorCallback }
            );
    }

    private IEnumerator InitAssetMgr()
    {
        // Without a LogEventMgr there is nothing to wait for. The wait stands outside the try
        // because C# allows no yield return in a try block that has a catch.
        yield return Wait.For(() => LogEventMgr.instance?.IsTrackerInitEnd ?? true);
        try
        {
            AssetMgr.Instance.InitBundleLoader();
        }
        catch (Exception error)
        {
            Log.Error(error, "The list of bundles");
            OnDownloadErrot();
            yield break;
        }
        AssetMgr.Instance.LoadFile(
            new StringParameter(SceneVerDownloadCallback, ZibUtility.sceneVer, PathMgr.EUseType.SYSTEM)
            {
                ErrorCallBack = TxtLoadErrorCallback,
            }
        );
    }

    private void SceneVerDownloadCallback(string text, int completeKey)
    {
        ZibUtility.InitSceneVer(text);
        ZibUtility.InitSceneCRC();
        LogEventMgr.instance?.TrackerLogEvent("Init All Data");
        // Set before InitSystemData starts, so that the callback is in place however soon the data
        // is there.
        DownloadInitDataMgr.Instance!.AllDataDownloadFinish = CheckIsFirstInstall;
        DownloadInitDataMgr.Instance.InitSystemData(TxtLoadErrorCallback, IsAppVerSame);
    }

    /// <summary>The server's files fit one version of the program; the player of another is sent to the store.</summary>
    private bool IsAppVerSame()
    {
        Log.Info($"Scene Version : {ZibUtility.GetAppVerInScene()} App Version : {Device.AppVersion}");
        // Only equality passes: a program newer than the server's files is stopped just like an
        // older one.
        if (ZibUtility.GetAppVerInScene() == Device.AppVersion)
            return true;
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(12148),
            OnClickAppUpdateOK,
            OnClickAppUpdateCancel,
            MsgBoxType.MsgBoxType_OK_CANCEL
        );
        return false;
    }

    private void OnClickAppUpdateOK(Node button)
    {
        m_bIsUpdateAppNeedQuitApp = true;
        localSetting.Save();
        Device.OpenUrl(ZibUtility.GetSystemMsg(25169));
    }

    private void OnClickAppUpdateCancel(Node button)
    {
        localSetting.Save();
        Device.Quit();
    }

    private void CheckIsFirstInstall()
    {
        if (localSetting.NoFirstOpen)
        {
            AllDataDownloadCallback();
            return;
        }
        LogEventMgr.instance?.TrackerLogEvent("First DownLoad Init Data Start");
        // Must replace CheckIsFirstInstall before the download starts. NoFirstOpen is still false,
        // so finishing with the old callback would begin the same download again.
        DownloadInitDataMgr.Instance!.AllDataDownloadFinish = AllDataDownloadCallback;
        DownloadInitDataMgr.Instance.DownloadRequiredAssetBundle(false);
    }

    private void AllDataDownloadCallback()
    {
        if (!localSetting.NoFirstOpen)
            LogEventMgr.instance?.TrackerLogEvent("First DownLoad Init Data End");
        // Created no earlier than here, because its construction reads a system message, and the
        // texts come with the data just loaded.
        rewardedAdMgr = new AdMediationMgr();
        Run(InitAD(rewardedAdMgr));
    }

    private IEnumerator InitAD(AdMediationMgr adverts)
    {
        LogEventMgr.instance?.TrackerLogEvent("Init AD Start");
        yield return adverts.InitAD();
        LogEventMgr.instance?.TrackerLogEvent("Init AD End");
        OnInitAllVerCompleteCallBack();
        // Let go only after the last step that uses it: the steps above reach it with no check for
        // null.
        DownloadInitDataMgr.Instance = null;
        loadingMgr.InitGameLoading();
    }

    private void OnInitAllVerCompleteCallBack()
    {
        InitAudioVolume();
        UIMsgBox.SetSystemTexts();
        // System message 1 serves as a switch: snow is wanted only if the text is exactly
        // ENABLE_SNOW.
        m_bIsNeedSnow = ZibUtility.GetSystemMsg(1) == "ENABLE_SNOW";
        AtlasRegisterManager.LoadAchievementAtlas();
        AtlasRegisterManager.LoadGameLogoAtlas();
        StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Loading_Login);
        GotoLoginScene();
    }

    /// <summary>A muted channel knows its level too, for the time when it is heard again.</summary>
    private void InitAudioVolume()
    {
        if (AudioPlayer._instance is not { } player)
            return;
        player.SetVolume(localSetting.MusicVolume, localSetting.SoundVolume, 1);
        if (localSetting.MusicMute)
            player.SetMusicMute(true);
        if (localSetting.SoundMute)
            player.SetSoundMute(true);
    }

    private void TxtLoadErrorCallback(ErrorInformation error)
    {
        Log.Error($"{error.sFileName} This File Download failed , ErrorMessage : {error.sErrorMsg}");
        OnDownloadErrot();
    }

    /// <summary>
    /// Runs when the error box is answered. The settings are saved before Device.Quit, as in the
    /// other ways out.
    /// </summary>
    private void QuitFromLoadSceneError()
    {
        loadingMgr.Reset();
        DestroyController();
        ZibUtility.Dispose();
        isDestroy = true;
        localSetting.Save();
        Device.Quit();
    }
}
