using Engine;

namespace Public;

/// <summary>Times how long a great win offers to be shared.</summary>
public sealed class CBigWinFBShare : Component
{
    private Tween? m_twShareTimer;

    /// <param name="seconds">Real ones, whatever the game's speed.</param>
    public void showShareBtn(float seconds, Action over)
    {
        m_twShareTimer?.Kill();
        m_twShareTimer = Tween.Sequence().Wait(seconds).Call(over).IgnoreTimeScale().Bind(this);
    }
}
