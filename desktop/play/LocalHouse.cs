using Engine;
using House;

namespace Desktop;

/// <summary>The game's servers inside this program, on free ports of this machine unless it was told which.</summary>
internal sealed class LocalHouse : IDisposable
{
    private HouseServer? games;
    private AssetServer? assets;

    /// <summary>The players of the house in this program; none when another server is used.</summary>
    public AccountBook? Accounts => games?.Accounts;

    /// <inheritdoc cref="HouseServer.IsStuck"/>
    public bool IsStuck => games?.IsStuck ?? false;

    public ShiftedClock Date => (ShiftedClock)games!.Clock;

    /// <summary>Has the last word on the house before it starts.</summary>
    public Action<HouseServer>? Furnish { get; set; }

    /// <summary>Opens what the player did not name a server for, and tells the client where everything is.</summary>
    /// <exception cref="IOException">The player's files can't be read or written, or another house has them open.</exception>
    public void Open(PlayOptions options)
    {
        OpenGames(options);
        OpenAssets(options);
    }

    /// <summary>The game server. It may open on one thread while another opens the rest.</summary>
    public void OpenGames(PlayOptions options)
    {
        try
        {
            // what logs the player in lies here for other servers, too
            SecretStore.RequireReadable();
            if (options.Server == null)
                games = CreateHouse(options);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"{error.Message.TrimEnd('.')}. --data DIR plays with other files.", error);
        }
        if (games != null)
        {
            GameHall.Open(games, Path.Combine(Assets.Checkout, "content", "tables", "games.txt"));
            if (options.Event is { } only)
                games.Calendar.Run(only);
            else
                games.Calendar.RunAll();
            if (options.Game == null)
                games.Accounts.Prepare = Tutorial.Enrol;
            Furnish?.Invoke(games);
            games.Start();
        }
        Utility.Settings.OtherServer = options.Server ?? "";
        MyMainController.Hosts = [options.Server ?? $"127.0.0.1:{games!.Port}"];
    }

    /// <summary>The server of pictures, texts and music; what a start needs of them should be baked.</summary>
    public void OpenAssets(PlayOptions options)
    {
        if (options.Assets == null)
        {
            assets = new AssetServer(Assets.Kitchen, port: options.House + 1 ?? 0);
            assets.Website.FormsFile = Path.Combine(Device.DataFolder, "house", "forms.txt");
            // this program's own client starts at once; others come when they like
            if (options.House == null)
                assets.LookAhead();
        }
        PathMgr.ServerAddress = options.Assets ?? assets!.Address;
        Utility.IPRegionChecker.freegeoipURL = PathMgr.ServerAddress;
        Utility.IPRegionChecker.extremeIpLookupURL = PathMgr.ServerAddress;
    }

    /// <inheritdoc cref="AssetServer.WaitForBaking"/>
    public bool WaitForBaking() => assets?.WaitForBaking() ?? false;

    /// <inheritdoc cref="HouseServer.AwaitStep"/>
    public void AwaitStep() => games?.AwaitStep();

    /// <summary>Lets the player into every game, whatever his level, and without a word.</summary>
    public void LiftLevelLimit()
    {
        Lobby.GameSelectHandler.AnnouncesLimit = false;
        games?.IsLevelLimitLifted = true;
    }

    /// <summary>May be called again.</summary>
    public void Dispose()
    {
        games?.Dispose();
        assets?.Dispose();
        (games, assets) = (null, null);
    }

    private static HouseServer CreateHouse(PlayOptions options)
    {
        var clock = new ShiftedClock(Stage.Clock);
        if (options.Now is { } now)
            clock.UtcNow = now;
        return new HouseServer(clock, Path.Combine(Device.DataFolder, "house"), options.House ?? 0)
        {
            Deal = options.Deal,
        };
    }
}
