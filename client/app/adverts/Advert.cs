namespace ADConnect;

/// <summary>
/// Stands in for the advertising service, which has nothing to show here: every advert is there at once, is over at
/// once, and has been watched to its end.
/// </summary>
public sealed class Advert
{
    public event Action? OnAdOpening;
    public event Action? OnAdClosed;
    public event Action? OnAdLoaded;
    public event Action? OnUserEarnedReward;

    public bool IsLoaded { get; private set; }

    public static void Initialize(Action onInitialized) => onInitialized();

    public void LoadAd()
    {
        IsLoaded = true;
        OnAdLoaded?.Invoke();
    }

    public void Show()
    {
        IsLoaded = false;
        OnAdOpening?.Invoke();
        OnUserEarnedReward?.Invoke();
        OnAdClosed?.Invoke();
    }
}
