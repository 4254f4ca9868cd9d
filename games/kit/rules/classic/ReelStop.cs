namespace Games.Kit;

/// <summary>Where a reel of a one-line machine rests: with an icon on the line, or with the line between two icons.</summary>
/// <param name="Icon">On the line, or below it.</param>
/// <param name="Above">Above the line; 0 if <paramref name="Icon"/> is on it.</param>
public readonly record struct ReelStop(int Icon, int Above = 0)
{
    /// <summary>Of a one-line machine.</summary>
    public const int Reels = 3;

    /// <summary>The icon on the line; 0 for none.</summary>
    public int Line => Above == 0 ? Icon : 0;

    /// <summary>From a byte for each reel: the icon in its high half, what is above the line in the low one.</summary>
    public static ReelStop[] Unpack(byte[] packed) => FromPairs(HalfBytes.Unpack(packed));

    public static ReelStop[] OnLine(params int[] icons) => Array.ConvertAll(icons, icon => new ReelStop(icon));

    /// <summary>From two numbers for each reel: what is above the line, and the icon.</summary>
    public static ReelStop[] FromPairs(params int[] pairs) =>
        [.. pairs.Chunk(2).Where(pair => pair.Length == 2).Select(pair => new ReelStop(pair[1], pair[0]))];

    public static byte[] ToPairs(ReelStop[] stops) =>
        [.. stops.SelectMany(stop => (byte[])[(byte)stop.Above, (byte)stop.Icon])];

    public static byte[] Pack(ReelStop[] stops) => Array.ConvertAll(stops, stop => (byte)(stop.Icon << 4 | stop.Above));

    public static int[] LineOf(ReelStop[] stops) => Array.ConvertAll(stops, stop => stop.Line);

    /// <summary>Between two different icons of 1 to <paramref name="kinds"/>.</summary>
    public static ReelStop Between(Random random, int kinds)
    {
        var below = random.Next(kinds);
        return new(below + 1, (below + random.Next(1, kinds)) % kinds + 1);
    }

    /// <summary>Deals three reels from strips on which 0 stands for the gap between two icons.</summary>
    public static ReelStop[] Deal(Random random, ReelStrips strips, int kinds)
    {
        var line = new int[ReelStop.Reels];
        strips.Deal(random, rows: 1, line);
        return Array.ConvertAll(line, icon => icon == 0 ? Between(random, kinds) : new(icon));
    }
}
