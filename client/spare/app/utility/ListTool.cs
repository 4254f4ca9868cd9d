/*
 * Helpers that change a list in place or write it out as text.
 */
using Engine;

public static class ListTool
{
    /// <summary>Shuffles in place.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            // Fills places from the end: with four items, the first pass settles index 3, the next
            // index 2. An item may draw its own place and stay.
            var other = Maths.RandomInt(0, n);
            (list[n - 1], list[other]) = (list[other], list[n - 1]);
        }
    }

    /// <summary>Cuts the list, or fills it up with this element.</summary>
    public static void Resize<T>(this List<T> list, int size, T element)
    {
        if (list.Count > size)
            list.RemoveRange(size, list.Count - size);
        // For a class, the added slots all share the one element.
        while (list.Count < size)
            list.Add(element);
    }

    public static string ToString<T>(IReadOnlyList<T>? list) => list == null ? "null" : $"[{string.Join(", ", list)}]";
}
