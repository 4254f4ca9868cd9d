namespace Lobby;

/// <summary>The third byte of a request about the pig and of its reply, the pig's states, and the order of the pigs.</summary>
public static class PigMessages
{
    public const byte PigInLobbyState = 0;
    public const byte OpenPigState = 1;
    public const byte AskChangePig = 2;
    public const byte BuyPigState = 3;

    private const int NewPigProductInServerID = 930047;

    public enum InLobbyState : byte
    {
        Normall,
        Full,

        /// <summary>Full, and to be shown after the login.</summary>
        Open,
        OpenAndChange,
    }

    /// <summary>The pigs on sale in the order by which client and server number them.</summary>
    public static List<ProductData> InOrder(IEnumerable<ProductData> pigs) =>
        [
            .. pigs.Where(pig => int.TryParse(pig.idForServer, out var id) && id >= NewPigProductInServerID)
                .OrderBy(pig => pig.price),
        ];
}
