namespace ADConnect;

/// <summary>Starts the advertising service and keeps a player for each kind of advert.</summary>
public sealed class AdMediationConnector
{
    private readonly ADPlayer m_adRewarded;
    private readonly ADPlayer m_adIniterstitial;
    private volatile bool initEnd;

    /// <summary>The player has watched long enough for the reward.</summary>
    private volatile bool m_bPlaySuccess;
    private ADPlayer? playing;

    /// <param name="complete">The advert was watched to its end.</param>
    /// <param name="cancel">It was closed before.</param>
    public AdMediationConnector(Action opened, Action<string, string> failed, Action complete, Action cancel)
    {
        m_adRewarded = new ADPlayer
        {
            m_dOnAdOpen = opened,
            m_dOnLoadAdFail = message => failed("RewardedAd", message),
            m_dOnGetReward = () => m_bPlaySuccess = true,
            m_dOnAdClose = () => (m_bPlaySuccess ? complete : cancel)(),
        };
        m_adIniterstitial = new ADPlayer
        {
            m_dOnAdOpen = opened,
            m_dOnLoadAdFail = message => failed("InterstitialAd", message),
            m_dOnAdClose = complete,
        };
        Advert.Initialize(() => initEnd = true);
    }

    public bool IsInitEnd => initEnd;

    public void LoadAD() => m_adRewarded.LoadAD();

    public void tryShowAdVideo()
    {
        m_bPlaySuccess = false;
        Play(m_adRewarded);
    }

    public void ShowInterstitialAd() => Play(m_adIniterstitial);

    public void CheckAdEnd() => playing?.CheckAdEnd();

    private void Play(ADPlayer player)
    {
        playing = player;
        player.PlayAD();
    }
}
