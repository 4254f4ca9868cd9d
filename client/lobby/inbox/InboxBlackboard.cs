namespace Lobby.Inbox;

/// <summary>The requests that are on their way: none is sent twice, and somebody is told when the last is answered.</summary>
public sealed class InboxBlackboard
{
    private readonly HashSet<PacketType> blackboard = [];
    private Action? finishedHandels;

    public enum PacketType
    {
        AD,
        Item,
    }

    /// <summary>Is not replaced while requests are on their way.</summary>
    public Action FinishedHandels
    {
        set
        {
            if (blackboard.Count == 0)
                finishedHandels = value;
        }
    }

    public void Draw(PacketType kind, Action send)
    {
        if (blackboard.Add(kind))
            send();
    }

    public void Rub(PacketType kind)
    {
        if (!blackboard.Remove(kind) || blackboard.Count > 0)
            return;
        var finished = finishedHandels;
        finishedHandels = null;
        finished?.Invoke();
    }

    public void Clear() => blackboard.Clear();
}
