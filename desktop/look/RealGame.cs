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

    private RealGame(string? game, string? deal)
    {
        Device.DataFolder = data;
        string[] options = game == null ? [] : ["--game", game];
        var parsed = PlayOptions.Parse(deal == null ? options : [.. options, "--deal", deal]);
        Assets.Bake(new Silence());
        Play.Load();
        Play.Begin(parsed, house);
    }

    public static IEnumerable<string> Names => [Name, $"{Name}/N"];

    /// <summary>None if the scene is an ordinary one.</summary>
    public static RealGame? Open(LookOptions options) =>
        options.Scene.Split('/') switch
        {
            [Name] => new(null, options.Deal),
            [Name, var game] => new(game, options.Deal),
            _ => null,
        };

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
