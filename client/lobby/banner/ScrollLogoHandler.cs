namespace Lobby.ScrollLogo;

/// <summary>
/// Counts the logos that are shown. Two alone can't run in a circle: then copies of both join them.
/// </summary>
public sealed class ScrollLogoHandler(
    ScrollLogoHandler.DOpenExtra m_onOpenExtra,
    ScrollLogoHandler.DCloseExtra m_onCloseExtra
)
{
    private bool[] m_bArrEnabled = [];
    private bool m_onExtra;

    /// <summary>False until the first change, so that two logos at the start stay alone.</summary>
    private bool hasChanged;

    public delegate void DOpenExtra(int first, int second);

    public delegate void DCloseExtra();

    private int ShownCount => m_bArrEnabled.Count(shown => shown);

    public void registerHandler(int count) =>
        (m_bArrEnabled, hasChanged) = (Enumerable.Repeat(true, count).ToArray(), false);

    public void setDataOnChangeLogoEnabled(int index, bool enabled)
    {
        hasChanged |= m_bArrEnabled[index] != enabled;
        m_bArrEnabled[index] = enabled;
    }

    public void checkExtraStatus()
    {
        var needsExtra = ShownCount == 2;
        if (needsExtra == m_onExtra || (needsExtra && !hasChanged))
            return;
        m_onExtra = needsExtra;
        if (!needsExtra)
        {
            m_onCloseExtra();
            return;
        }
        var first = Array.IndexOf(m_bArrEnabled, true);
        m_onOpenExtra(first, Array.IndexOf(m_bArrEnabled, true, first + 1));
    }
}
