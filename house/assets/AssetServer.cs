using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace House;

/// <summary>Serves what the client downloads: bundles, texts, tables, pictures and music.</summary>
public sealed partial class AssetServer : IDisposable
{
    /// <summary>What the services that tell where a caller lives say about a player of the house.</summary>
    private const string Region = """
        {"ip":"127.0.0.1","country_name":"Taiwan","country_code":"TW","region_name":"Taipei","query":"127.0.0.1",
        "country":"Taiwan","region":"Taipei","status":"success"}
        """;

    private readonly LoopbackHttp http;
    private readonly Func<AssetShelf> look;
    private readonly Lock gate = new();
    private AssetShelf shelf;

    /// <param name="baked">The folder of baked bundles.</param>
    /// <param name="content">The folder that holds texts/ and tables/.</param>
    /// <param name="version">The program version that the files belong to; other versions are asked to update.</param>
    /// <param name="port">0 takes any that is free.</param>
    public AssetServer(string baked, string content, string? version = null, int port = 0)
    {
        look = () => new AssetShelf(baked, content, version ?? Device.AppVersion);
        shelf = look();
        http = new(port, Answer);
    }

    /// <summary>Scheme, host and port, as the client's settings take it.</summary>
    public string Address => $"http://127.0.0.1:{http.Port}";

    /// <summary>Lets a test see, hold, cut or damage each answer.</summary>
    public Action<Delivery>? BeforeSending
    {
        get => http.BeforeSending;
        set => http.BeforeSending = value;
    }

    public void Dispose() => http.Dispose();

    private Delivery Answer(string path)
    {
        if (path == "/json/")
            return new(path, Encoding.UTF8.GetBytes(Region));
        var name = VersionFolder.Replace(path, "");
        return Shelf(name).Find(name) is { } file ? new(path, file.Read()) : new(path, [], 404);
    }

    /// <summary>A client that starts sees what is there now; it keeps seeing that while it runs.</summary>
    private AssetShelf Shelf(string name)
    {
        lock (gate)
            return name == AssetShelf.First ? shelf = look() : shelf;
    }

    [GeneratedRegex("^/oversea/Mirthvale/[^/]+/usa/[^/]+")]
    private static partial Regex VersionFolder { get; }
}
