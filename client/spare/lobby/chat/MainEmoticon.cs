using Engine;

namespace Lobby;

/// <summary>Where emoticons hang; it tells when it is put away.</summary>
public sealed class MainEmoticon : Component
{
    public Node m_EmotcionRootTrans { get; set; } = null!;

    public Signal<Node> onDisable { get; } = new();

    protected override void OnDisabled() => onDisable.Call(Node);
}
