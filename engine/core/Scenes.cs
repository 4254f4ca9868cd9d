namespace Engine;

/// <summary>A scene on its way in. <see cref="Finished"/> is called after the scene's objects had their first frame.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;

    public float Progress { get; internal set; }

    public bool Done { get; internal set; }

    /// <summary>Why the scene could not be built; none on success.</summary>
    public string? Error { get; internal set; }

    public Signal Finished { get; } = new();
}

/// <summary>The scenes by name, and the one that runs. The top-level objects of a scene are the children of <see cref="Current"/>.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, Action<Node>> Builders = [];
    private static SceneLoad? pending;
    private static SceneLoad? settling;

    public static Node Current { get; private set; } = new();

    public static IReadOnlyCollection<string> Names => Builders.Keys;

    /// <summary>Called when a scene has taken the place of another, before its first frame.</summary>
    public static Signal<string> Changed { get; } = new();

    /// <summary><paramref name="build"/> hangs the scene's top-level objects under the node it is given.</summary>
    public static void Register(string name, Action<Node> build) => Builders[name] = build;

    public static bool Has(string name) => Builders.ContainsKey(name);

    /// <summary>Replaces the running scene at the start of the next frame.</summary>
    public static SceneLoad Load(string name)
    {
        var load = new SceneLoad(name);
        if (pending is { } overtaken)
            End(overtaken, $"Scene '{overtaken.Name}' was overtaken by '{name}'");
        pending = load;
        return load;
    }

    internal static void Begin()
    {
        (pending, settling) = (null, null);
        Current = Stage.NewRoot("");
    }

    internal static void Enter()
    {
        if (pending is not { } load)
            return;
        pending = null;
        if (!Builders.TryGetValue(load.Name, out var build))
        {
            End(load, $"There is no scene '{load.Name}'");
            return;
        }
        var next = new Node(load.Name);
        try
        {
            build(next);
        }
        catch (Exception error)
        {
            Log.Error(error, $"Scene '{load.Name}'");
            End(load, error.Message);
            return;
        }
        Stage.DropRoot(Current);
        Current = next;
        Stage.AddRoot(next);
        load.Progress = 0.9f;
        settling = load;
        PointerRouter.ChangeScene();
        Changed.Call(load.Name);
    }

    internal static void Settle()
    {
        if (settling is not { } load)
            return;
        settling = null;
        End(load, null);
    }

    private static void End(SceneLoad load, string? error)
    {
        load.Error = error;
        load.Progress = 1;
        load.Done = true;
        load.Finished.Call();
    }
}
