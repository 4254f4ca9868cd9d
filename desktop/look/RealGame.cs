using Engine;

namespace Desktop;

/// <summary>
/// The whole game as a picture's scene: "play" begins at the login, "play/N" goes on into game N. Client and servers
/// talk over real sockets, but their time is the picture's own and runs as fast as they answer.
/// </summary>
internal sealed class RealGame : IDisposable
{
    private const string Name = "play";

    private readonly LocalHouse house = new();
    private readonly string data = Directory.CreateTempSubdirectory("casino-look").FullName;

    public RealGame(LookOptions options)
    {
        Device.DataFolder = data;
        List<string> words = [];
        if (options.Scene != Name)
            words.AddRange(["--game", options.Scene[(Name.Length + 1)..]]);
        if (options.Deal != null)
            words.AddRange(["--deal", options.Deal]);
        var parsed = PlayOptions.Parse([.. words]);
        Assets.Bake(new Silence());
        Play.Load();
        Play.Begin(parsed, house);
    }

    public static IEnumerable<string> Names => [Name, $"{Name}/N"];

    public static bool Plays(LookOptions options) => options.Scene == Name || options.Scene.StartsWith(Name + "/");

    /// <summary>Gives the other side a moment to answer before the next step.</summary>
    public void Listen() => Thread.Sleep(1);

    public void Dispose()
    {
        Stage.Begin();
        house.Dispose();
        Directory.Delete(data, recursive: true);
    }

    private sealed class Silence : IProgress<Baker.BakeProgress>
    {
        public void Report(Baker.BakeProgress value) { }
    }
}
