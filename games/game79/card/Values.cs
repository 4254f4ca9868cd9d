using Engine;

namespace Game79;

/// <summary>What the cells of a small game show: pictures or numbers.</summary>
public enum eGameType
{
    Num,
    Sign,
}

/// <summary>Draws pictures (0 to 5) or numbers (1 to 99) for a small game.</summary>
public sealed class Values(eGameType kind)
{
    public const int SignCount = 6;

    private readonly HashSet<int> used = [];

    /// <summary>Any, also one that is taken.</summary>
    public int Any() => kind == eGameType.Sign ? Maths.RandomInt(0, SignCount) : Maths.RandomInt(1, 100);

    /// <summary>One that nobody has taken; any if all are.</summary>
    public int Free()
    {
        var value = Any();
        while (used.Contains(value) && (kind == eGameType.Num || used.Count < SignCount))
            value = Any();
        return value;
    }

    /// <summary>One that nobody has taken, and takes it.</summary>
    public int Take()
    {
        var value = Free();
        used.Add(value);
        return value;
    }

    public int Unlike(int other)
    {
        var value = other;
        while (value == other)
            value = Any();
        return value;
    }
}
