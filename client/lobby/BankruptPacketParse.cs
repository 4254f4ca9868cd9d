namespace Lobby;

/// <summary>Help for players who have run out of money.</summary>
public sealed class BankruptPacketParse
{
    /// <summary>Asks the running game for its total bet.</summary>
    public Func<int>? GetBetValue { get; set; }
}
