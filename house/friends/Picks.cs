namespace House;

internal static class Picks
{
    public static T[] Shuffled<T>(this IEnumerable<T> all, Random random)
    {
        T[] mixed = [.. all];
        random.Shuffle(mixed);
        return mixed;
    }

    /// <summary>Removes the ids whose time has come, and returns them.</summary>
    /// <param name="longest">A time further ahead was set before the clock was set back.</param>
    public static string[] TakeDue(this Dictionary<string, DateTime> times, DateTime now, TimeSpan? longest = null)
    {
        string[] due =
        [
            .. times.Where(entry => entry.Value <= now || entry.Value - now > longest).Select(entry => entry.Key),
        ];
        foreach (var id in due)
            times.Remove(id);
        return due;
    }
}
