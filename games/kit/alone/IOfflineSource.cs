namespace Games.Kit;

/// <summary>
/// Answers a game whose scene runs by itself. It stands beside the game's root; where there is none, the
/// <see cref="LoneHouse"/> does it.
/// </summary>
public interface IOfflineSource
{
    /// <summary>What the game sends. A tester's panel answers when its buttons are pressed, and listens to nothing.</summary>
    void Hear(byte[] request) { }
}
