using System.Collections;
using Engine;
using Utility;
using static Public.LoadingMgr;

namespace ADConnect;

/// <summary>
/// Pays rewards for watched adverts: a feature asks for one and is called back on the main thread. The advertising
/// service itself only raises flags here.
/// </summary>
public sealed class AdMediationMgr
{
    private readonly string LOAD_AD_FAILED_MSG = ZibUtility.GetSystemMsg(25172);
    private readonly AdMediationConnector m_adConnector;
    private EAdType m_eAdType;
    private Action? m_onAdCompleteCallBack;
    private Action? m_onAdCancelCallBack;
    private bool m_bAdPlaying;

    /// <summary>A feature waits: an advert that fails is a cancelled one for it.</summary>
    private bool isAsked;
    private volatile bool hasLoadFailEvent;
    private volatile bool hasLoadSucessEvent;
    private volatile bool hasADPlayCompleteEvent;
    private volatile bool hasADCancellEvent;

    public AdMediationMgr() =>
        m_adConnector = new AdMediationConnector(
            () => hasLoadSucessEvent = true,
            LoadVideoFail,
            () => hasADPlayCompleteEvent = true,
            () => hasADCancellEvent = true
        );

    /// <summary>What an advert is shown for.</summary>
    public enum EAdType
    {
        NONE,
        DAILY_BONUS,
        LOBBY_FREECOIN,
        LOBBY_BACK,
        SHOP_FREECOIN,
        CANDY_LAND,
        GAME_QUEST,
        IN_BOX,
        BANKRUPT,
    }

    public IEnumerator InitAD()
    {
        yield return Wait.For(() => m_adConnector.IsInitEnd);
        m_adConnector.LoadAD();
    }

    public void showAd(EAdType type, Action? complete, Action? cancel)
    {
        setAdParameter(type, complete, cancel);
        DecideShowAdVideo();
    }

    /// <summary>Asks the player first.</summary>
    public void showAd(string message, EAdType type, Action? complete, Action? cancel)
    {
        setAdParameter(type, complete, cancel);
        XMain.instance!.showAdBox(message, DecideShowAdVideo, () => hasADCancellEvent = true);
    }

    public void setAdParameter(EAdType type, Action? complete, Action? cancel) =>
        (m_eAdType, m_onAdCompleteCallBack, m_onAdCancelCallBack) = (type, complete, cancel);

    /// <summary>Nobody waits for an advert any more.</summary>
    public void reset()
    {
        XMain.instance!.closeAdBox();
        setAdParameter(EAdType.NONE, null, null);
    }

    /// <summary>Each frame: does what the flags ask for.</summary>
    public void CheckState()
    {
        if (hasLoadSucessEvent)
        {
            hasLoadSucessEvent = false;
            StopWaiting();
            m_bAdPlaying = true;
        }
        if (hasLoadFailEvent)
        {
            hasLoadFailEvent = false;
            UIMsgBox.Show(EMessageType.NORMAL, LOAD_AD_FAILED_MSG);
            StopWaiting();
            m_bAdPlaying = false;
            hasADCancellEvent |= isAsked;
        }
        if (hasADPlayCompleteEvent)
        {
            hasADPlayCompleteEvent = false;
            End(m_onAdCompleteCallBack);
        }
        if (hasADCancellEvent)
        {
            hasADCancellEvent = false;
            End(m_onAdCancelCallBack);
        }
        if (m_bAdPlaying)
            m_adConnector.CheckAdEnd();
    }

    private void DecideShowAdVideo()
    {
        XMain.instance!.closeAdBox();
        // a second click while the first advert is on its way
        if (isAsked)
            return;
        isAsked = true;
        AudioPlayer._instance?.PauseAllAudio();
        // the connection's watchdog forgives the time away
        XMain.instance.setPassCorrectTime();
        XMain.instance.loadingMgr.SetLoadingMsg(ZibUtility.GetSystemMsg(520054));
        XMain.instance.loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_SDK, showProgress: false);
        if (m_eAdType == EAdType.LOBBY_BACK)
            m_adConnector.ShowInterstitialAd();
        else
            m_adConnector.tryShowAdVideo();
    }

    private void End(Action? callback)
    {
        m_bAdPlaying = isAsked = false;
        AudioPlayer._instance?.UnPauseAllAudio();
        XMain.instance?.setNotPassCorrectTime();
        callback?.Invoke();
        m_adConnector.LoadAD();
    }

    private void LoadVideoFail(string name, string message)
    {
        hasLoadFailEvent = true;
        Log.Error($"影片載入失敗  失敗的影片為 : {name}  錯誤訊息為 : {message}");
    }

    private static void StopWaiting() => XMain.instance!.loadingMgr.EndWait(ELoadingType.WAIT_FOR_SDK);
}
