/// <summary>A new level, and what it opens.</summary>
public sealed class LevelUpPacketParse
{
    /// <summary>Shows in the running game that its highest bet has risen.</summary>
    public Action? MaxBetAnimation { get; private set; }

    public Action? MaxBetChanged { get; private set; }

    public void setMaxBetAnimationCallBack(Action callback) => MaxBetAnimation = callback;

    public void setMaxBetChangedCallBack(Action callback) => MaxBetChanged = callback;

    public void UnregisterMaxBetCallback() => (MaxBetAnimation, MaxBetChanged) = (null, null);
}
