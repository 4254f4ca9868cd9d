namespace ADConnect;

/// <summary>
/// Plays one kind of advert. The advertising service may report on its own threads, so what it says only sets flags
/// that the main thread reads.
/// </summary>
public class ADPlayer
{
    private readonly Advert m_Ad = new();
    private volatile bool m_bNeedPlay;
    private volatile bool loadingAD;
    private volatile bool m_bPlaying;

    public ADPlayer()
    {
        m_Ad.OnAdLoaded += OnAdLoaded;
        m_Ad.OnAdOpening += () => m_dOnAdOpen?.Invoke();
        m_Ad.OnAdClosed += () => m_bPlaying = false;
        m_Ad.OnAdFailed += OnAdFailed;
        m_Ad.OnUserEarnedReward += () => m_dOnGetReward?.Invoke();
    }

    public Action? m_dOnAdOpen { get; init; }

    public Action? m_dOnAdClose { get; init; }

    public Action<string>? m_dOnLoadAdFail { get; init; }

    public Action? m_dOnGetReward { get; init; }

    public void LoadAD()
    {
        if (loadingAD)
            return;
        loadingAD = true;
        m_Ad.LoadAd();
    }

    /// <summary>Shows the advert, as soon as there is one.</summary>
    public void PlayAD()
    {
        if (m_Ad.IsLoaded)
        {
            Show();
            return;
        }
        m_bNeedPlay = true;
        LoadAD();
    }

    /// <summary>Each frame while the player watches: tells when the advert is closed.</summary>
    public void CheckAdEnd()
    {
        if (!m_bPlaying)
            m_dOnAdClose?.Invoke();
    }

    private void Show()
    {
        m_bPlaying = true;
        m_Ad.Show();
    }

    private void OnAdLoaded()
    {
        loadingAD = false;
        if (!m_bNeedPlay)
            return;
        m_bNeedPlay = false;
        Show();
    }

    private void OnAdFailed(string message)
    {
        loadingAD = m_bPlaying = false;
        m_dOnLoadAdFail?.Invoke(message);
    }
}
