using System.Text.Json;
using Baker;
using Engine;
using House;
using Utility;

namespace Tests.House;

/// <summary>
/// A client with a data folder of its own, and the server that it downloads from. Both are real; the client's frames are
/// stepped by hand.
/// </summary>
internal sealed class Installation : IDisposable
{
    /// <summary>People name their folders as they like.</summary>
    public const string Data = "data #1 100%";

    private readonly string folder = MemoryFolder.Create();
    private readonly List<string> served = [];

    public Installation()
    {
        Write("content/texts/start.txt", "90\t7,8\n12183\t1\n12236\tThe disk is full\n12285\tLoading\n");
        Write("content/tables/stop.ver", "");
        foreach (
            var table in (string[])["System__0", "Carousel", "BannerData", "ScrollLogo", "scratch", "Mission_System"]
        )
            Write($"content/tables/{table}.ver", "header\n");
        Write("content/tables/products.json", """{ "ProductDatas": [{ "id": "coins" }] }""");
        Write("content/tables/games.txt", "0\t1\t-\tsmall\t100\t1x1\n7\t1\t-\tsmall\t-\t-\n");
        Server = new AssetServer(new Kitchen(folder, Path.Combine(folder, "cache")))
        {
            BeforeSending = delivery =>
            {
                lock (served)
                    served.Add(Path.GetFileName(delivery.Path));
                Spoil?.Invoke(delivery);
            },
        };
    }

    public AssetServer Server { get; }

    /// <summary>What happens to an answer on its way.</summary>
    public Action<Delivery>? Spoil { get; set; }

    /// <summary>Whether anybody listens at the address that the client was given.</summary>
    public bool IsServerThere { get; set; } = true;

    /// <summary>What the message box says; nothing while there is none.</summary>
    public static string Box =>
        UIMsgBox.IsShow
            ? string.Join('\n', XMain.instance!.m_UIMsgBox.Node.GetBelow<Label>().Select(label => label.Text))
            : "";

    /// <summary>Starts the program, as often as wanted, and returns the names of the files that it fetched.</summary>
    public string[] Start()
    {
        Begin();
        Until(() => Scenes.Current.Name == "Login/Login", "the login scene");
        // as a login scene with something in it would do
        XMain.instance!.loadingMgr.Reset();
        return Served();
    }

    /// <summary>Starts the program and leaves it to the test how that ends.</summary>
    public XMain Begin()
    {
        lock (served)
            served.Clear();
        Stage.Begin(new ManualClock());
        // a new process knows no labels yet
        Device.DataFolder = Path.Combine(folder, "nothing");
        ZibUtility.InitSceneVer("");
        ZibUtility.InitSceneCRC();
        Device.DataFolder = Path.Combine(folder, Data);
        PathMgr.ServerAddress = IsServerThere ? Server.Address : "http://127.0.0.1:1";
        Scenes.Register("Login/Login", _ => { });
        return ShellScene.Start();
    }

    public string[] Served()
    {
        lock (served)
            return [.. served];
    }

    public static void Until(Func<bool> done, string what)
    {
        var patience = new Patience();
        while (!done())
        {
            Stage.Step();
            Stage.EndFrame();
            Thread.Sleep(0);
            Assert.False(patience.IsOver, $"Never came: {what}");
        }
    }

    /// <summary>A file of the server's checkout.</summary>
    public void Write(string name, string content)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
    }

    /// <summary>Puts a bundle with an atlas on the server; the atlas is empty but can be found by its name.</summary>
    public void Bake(string name, params string[] needs) =>
        Write($"content/art/{name}.json", JsonSerializer.Serialize(new { atlas = Array.Empty<string>(), needs }));

    /// <summary>Where the client keeps a file.</summary>
    public string Stored(string name) => Path.Combine(folder, Data, "ZibGame", "uData", RequiredAssets.Platform, name);

    public void Dispose()
    {
        Stage.Begin();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
