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

    /// <summary>Could not be loaded or shown; told why.</summary>
    public event Action<string>? OnAdFailed;

    /// <summary>Lets adverts fail with this message, as they do without a connection.</summary>
    public static string? Fault { get; set; }

    public bool IsLoaded { get; private set; }

    public static void Initialize(Action onInitialized) => onInitialized();

    public void LoadAd()
    {
        IsLoaded = Fault == null;
        if (Fault == null)
            OnAdLoaded?.Invoke();
        else
            OnAdFailed?.Invoke(Fault);
    }

    public void Show()
    {
        IsLoaded = false;
        OnAdOpening?.Invoke();
        OnUserEarnedReward?.Invoke();
        OnAdClosed?.Invoke();
    }
}
