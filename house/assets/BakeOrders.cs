using System.Diagnostics;
using Baker;

namespace House;

/// <summary>The bundles that clients have asked for. Each is baked once, however often it is asked for meanwhile.</summary>
internal sealed class BakeOrders(Kitchen kitchen)
{
    /// <summary>How long a request waits for its bundle before the client is told to ask again.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(100);

    /// <summary>Cooks can't tell how far they are, so progress is shown by the clock: half of it after this long.</summary>
    private static readonly TimeSpan HalfTime = TimeSpan.FromSeconds(3);

    private readonly Dictionary<string, (Task<string> File, long Started)> open = [];
    private Task lastFailure = Task.CompletedTask;

    /// <summary>The bundle's file; none while it is being baked.</summary>
    /// <exception cref="BakeException">It can't be baked. The next request tries again.</exception>
    public string? TryTake(Dish dish, out float progress)
    {
        var (file, started) = Place(dish);
        var isReady = Task.WaitAny([file], Patience) == 0;
        var waited = Stopwatch.GetElapsedTime(started);
        progress = (float)(waited / (waited + HalfTime));
        if (!isReady)
            return null;
        lock (open)
        {
            open.Remove(dish.Label);
            if (file.IsFaulted)
                lastFailure = file;
        }
        return file.GetAwaiter().GetResult();
    }

    /// <summary>Waits until nothing is being baked, and tells whether anything was.</summary>
    /// <exception cref="BakeException">Something could not be baked.</exception>
    public bool Wait()
    {
        Task[] baking;
        lock (open)
            baking = [.. open.Values.Select(order => order.File).Where(file => !file.IsCompleted)];
        Task.WhenAll([.. baking, lastFailure]).GetAwaiter().GetResult();
        return baking.Length > 0;
    }

    private (Task<string> File, long Started) Place(Dish dish)
    {
        lock (open)
        {
            if (!open.TryGetValue(dish.Label, out var order))
                open[dish.Label] = order = (Task.Run(() => kitchen.Bake([dish])[0]), Stopwatch.GetTimestamp());
            return order;
        }
    }
}
