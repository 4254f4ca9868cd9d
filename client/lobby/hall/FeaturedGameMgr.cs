namespace Lobby;

/// <summary>The game that is put before all others for a while. No server names one yet.</summary>
public sealed class FeaturedGameMgr
{
    /// <summary>Told whether there is such a game.</summary>
    public event Action<bool>? m_onSetFeaturedGameActive;

    public GameLogoData? m_featuredGameLogoData { get; set; }

    public DateTime m_dateTime { get; set; }

    public int GetFeaturedGameNumber() => m_featuredGameLogoData?.gameID ?? 0;

    public void showFeaturedGame() => m_onSetFeaturedGameActive?.Invoke(m_featuredGameLogoData != null);
}
