using System.Text;
using System.Text.RegularExpressions;
using Baker;
using Engine;

namespace House;

/// <summary>Serves what the client downloads: bundles, texts, tables, pictures and music; and plays the web.</summary>
public sealed partial class AssetServer : IDisposable
{
    /// <summary>What the services that tell where a caller lives say about a player of the house.</summary>
    private const string Region = """
        {"ip":"127.0.0.1","country_name":"Taiwan","country_code":"TW","region_name":"Taipei","query":"127.0.0.1",
        "country":"Taiwan","region":"Taipei","status":"success"}
        """;

    private readonly LoopbackHttp http;
    private readonly BakeOrders orders;
    private readonly Func<AssetShelf> look;
    private readonly Lock gate = new();
    private AssetShelf? shelf;
    private Task<AssetShelf>? ahead;

    /// <param name="kitchen">Bakes the bundles; texts and tables come from its checkout.</param>
    /// <param name="version">The program version that the files belong to; other versions are asked to update.</param>
    /// <param name="port">0 takes any that is free.</param>
    public AssetServer(Kitchen kitchen, string? version = null, int port = 0)
    {
        orders = new(kitchen);
        look = () => new AssetShelf(kitchen, orders, version ?? Device.AppVersion, Address);
        Website = new(Path.Combine(kitchen.Checkout, "content", "pages"));
        http = new(port, Answer);
    }

    /// <summary>Scheme, host and port, as the client's settings take it.</summary>
    public string Address => $"http://127.0.0.1:{http.Port}";

    public Website Website { get; }

    /// <summary>Lets a test see, hold, cut or damage each answer.</summary>
    public Action<Delivery>? BeforeSending
    {
        get => http.BeforeSending;
        set => http.BeforeSending = value;
    }

    /// <summary>
    /// For those who step a client by hand: waits while a bundle that it asked for is baked, and tells whether one was.
    /// </summary>
    /// <exception cref="BakeException">A bundle could not be baked.</exception>
    public bool WaitForBaking() => orders.Wait();

    /// <summary>Looks at what is there before the next client asks for it, which would have to wait.</summary>
    public void LookAhead() => ahead = Task.Run(look);

    public void Dispose() => http.Dispose();

    private Delivery Answer(string path, string? posted)
    {
        if (posted != null)
            return Website.TakeForm(path, posted);
        if (Website.FindPage(path) is { } page)
            return page;
        if (path == "/json/")
            return new(path, Encoding.UTF8.GetBytes(Region));
        var name = VersionFolder.Replace(path, "");
        try
        {
            return Shelf(name).Find(name)?.Deliver(path) ?? new(path, [], 404);
        }
        catch (BakeException error)
        {
            Log.Error(error.Message);
            return new(path, [], 500);
        }
    }

    /// <summary>A client that starts sees what is there now; it keeps seeing that while it runs.</summary>
    private AssetShelf Shelf(string name)
    {
        lock (gate)
        {
            if (name != AssetShelf.First && shelf != null)
                return shelf;
            // what went wrong ahead is told once, and tried again for the next client
            (var looked, ahead) = (ahead, null);
            return shelf = looked?.GetAwaiter().GetResult() ?? look();
        }
    }

    [GeneratedRegex("^/oversea/Mirthvale/[^/]+/usa/[^/]+")]
    private static partial Regex VersionFolder { get; }
}
