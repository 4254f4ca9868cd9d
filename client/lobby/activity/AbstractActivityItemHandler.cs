using Engine;

namespace Lobby;

/// <summary>Shows the items of an event that came with a purchase.</summary>
public abstract class AbstractActivityItemHandler : Component
{
    /// <summary>Lets the purchase go on; the list calls it when it closes.</summary>
    protected Action? m_dOnClose { get; set; }

    public abstract void ProcessItemsData(byte[] payload);

    public abstract void Show(Action onClose);
}
