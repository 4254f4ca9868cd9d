public static class ListShuffler
{
    /// <summary>The same items in random order, in a new list.</summary>
    public static List<T> Shuffle<T>(IEnumerable<T> _list)
    {
        List<T> shuffled = [.. _list];
        ListTool.Shuffle(shuffled);
        return shuffled;
    }
}
