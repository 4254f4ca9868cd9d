using Engine;
using Games.Kit;
using House;

namespace Desktop;

/// <summary>The game's servers inside this program, on free ports of this machine.</summary>
internal sealed class LocalHouse : IDisposable
{
    private HouseServer? games;
    private AssetServer? assets;

    /// <summary>The players of the house in this program; none when another server is used.</summary>
    public AccountBook? Accounts => games?.Accounts;

    /// <summary>Opens what the player did not name a server for, and tells the client where everything is.</summary>
    /// <exception cref="IOException">The player's files can't be written, or another house has them open.</exception>
    public void Open(PlayOptions options)
    {
        if (options.Server == null)
        {
            games = OpenHouse(options.Deal);
            GameHall.Open(games, GameBook.All, Path.Combine(Assets.Checkout, "content", "tables", "games.txt"));
            games.Start();
        }
        if (options.Assets == null)
            assets = new AssetServer(Assets.Kitchen);
        MyMainController.Hosts = [options.Server ?? $"127.0.0.1:{games!.Port}"];
        PathMgr.ServerAddress = options.Assets ?? assets!.Address;
        Utility.IPRegionChecker.freegeoipURL = PathMgr.ServerAddress;
        Utility.IPRegionChecker.extremeIpLookupURL = PathMgr.ServerAddress;
    }

    /// <inheritdoc cref="AssetServer.WaitForBaking"/>
    public bool WaitForBaking() => assets?.WaitForBaking() ?? false;

    public void Dispose()
    {
        games?.Dispose();
        assets?.Dispose();
    }

    private static HouseServer OpenHouse(string? deal)
    {
        try
        {
            return new HouseServer(Stage.Clock, Path.Combine(Device.DataFolder, "house")) { Deal = deal };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException(
                $"""
                The player's files in {Device.DataFolder} can't be opened: {error.Message}
                Is the game running already? --data DIR plays with files of its own.
                """,
                error
            );
        }
    }
}
