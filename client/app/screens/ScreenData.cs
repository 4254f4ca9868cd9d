using Engine;

/// <summary>An open panel, and how to close it.</summary>
public sealed class ScreenData(
    bool canDisableScreen,
    bool canDisableClose,
    bool ignoreLock,
    Node? screen,
    Node? close,
    ScreenData.OnClose onClose
)
{
    public delegate void OnClose();

    /// <summary>The panel may be hidden while another one covers it.</summary>
    public bool g_bCanDisableScreen { get; } = canDisableScreen && screen != null;

    /// <summary>The panel's close button may be hidden while another panel covers it.</summary>
    public bool g_bCanDisableClose { get; } = canDisableClose && close != null;

    /// <summary>The back key closes the panel even while the stack is locked.</summary>
    public bool g_bIsIngoreLock { get; } = ignoreLock;

    public Node? g_goScreen { get; } = screen;

    public Node? g_goClose { get; } = close;

    public OnClose g_OnClose { get; } = onClose;
}
