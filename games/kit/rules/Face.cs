namespace Games.Kit;

/// <summary>What a cell shows: an icon, and the multiplier that it carries.</summary>
public readonly record struct Face(int Icon, int Base = 1)
{
    public static Face[] Of(IEnumerable<int> icons) => [.. icons.Select(icon => new Face(icon))];
}
