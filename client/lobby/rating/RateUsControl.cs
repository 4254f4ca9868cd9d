namespace Rate;

/// <summary>Asks a happy player for a rating.</summary>
public sealed class RateUsControl
{
    /// <summary>A great win was shown: ask after this round.</summary>
    public void RegisteredNeedOpen(bool autoClose) { }

    /// <summary>The player leaves: drop the question.</summary>
    public void DisConnectClosePanel() { }
}
