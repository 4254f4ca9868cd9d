namespace Engine;

/// <summary>
/// Work that takes real time and that frames wait for: downloads, reading bundles, connecting. Whoever moves the clock by
/// hand lets it finish first, or a slow machine would run into the program's time-outs.
/// </summary>
public static class Background
{
    private static readonly List<Task> Tasks = [];

    public static T Watch<T>(T task)
        where T : Task
    {
        lock (Tasks)
        {
            Tasks.RemoveAll(old => old.IsCompleted);
            Tasks.Add(task);
        }
        return task;
    }

    /// <summary>Waits at most so long, and tells whether all of it is over, well or badly.</summary>
    /// <param name="but">So many that somebody holds up need not be.</param>
    public static bool Finish(TimeSpan within, int but = 0)
    {
        Task[] running;
        lock (Tasks)
            running = [.. Tasks.Where(task => !task.IsCompleted)];
        return running.Length <= but || Task.WaitAny([Task.WhenAll(running)], within) == 0;
    }
}
