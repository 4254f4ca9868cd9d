using System.Text;

namespace Games.Kit;

/// <summary>Reads a message byte after byte, for clients to whom what a server leaves out at the end is 0.</summary>
public class PayloadReader(byte[] payload, int at = 0)
{
    private int at = at;

    public bool HasMore => at < payload.Length;

    public byte Next() => payload.ElementAtOrDefault(at++);

    public byte[] Take(int count) => [.. Enumerable.Range(0, count).Select(_ => Next())];

    /// <summary>The highest byte comes first.</summary>
    public long Number(int bytes) => Take(bytes).Aggregate(0L, (number, next) => number << 8 | next);

    /// <summary>All that is left.</summary>
    public string Text() => Encoding.Unicode.GetString([.. payload.Skip(at)]);

    /// <summary>Reads so many items as the next byte says.</summary>
    public IEnumerable<T> Repeat<T>(Func<T> read) => Enumerable.Range(0, Next()).Select(_ => read());
}
