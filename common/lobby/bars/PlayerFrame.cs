namespace Lobby;

/// <summary>The frame that a leader of the ranking wins for the picture.</summary>
public enum PlayerFrame : byte
{
    一般,
    金,
    銀,
    銅,
}
