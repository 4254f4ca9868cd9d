using Engine;

/// <summary>In winter it snows over everything but the games and the loading page.</summary>
public sealed partial class XMain
{
    private Node? m_goSnowPanel;
    private bool m_bIsNeedSnow;

    private void CloseSnow()
    {
        if (m_bIsNeedSnow)
            SetSnow(false);
    }

    private void CheckSnow() => SetSnow(m_bIsNeedSnow && !IsInGame);

    private void SetSnow(bool enabled)
    {
        if (enabled)
            m_goSnowPanel ??= ShellScene.CreateSnow(Node);
        if (m_goSnowPanel != null)
            m_goSnowPanel.Active = enabled;
    }
}
