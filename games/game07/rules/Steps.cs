namespace Game07;

/// <summary>A part of a round that is shown by itself.</summary>
public abstract record Step(long Win);

/// <summary>A sign lights up and pays. The goddess pays nothing.</summary>
public abstract record SignStep(int Sign, int Factor, long Win) : Step(Win);

/// <summary>The light runs round the ring and stops on the sign.</summary>
public sealed record Chase(int Sign, int Factor, long Win) : SignStep(Sign, Factor, Win);

/// <summary>The goddess points at the sign.</summary>
/// <param name="HasStars">Its stars appear in the middle of the dial.</param>
public sealed record Pointing(int Sign, int Factor, long Win, bool HasStars) : SignStep(Sign, Factor, Win);

/// <summary>The goddess spins her three frames, each of which stops on a sign or on herself.</summary>
public sealed record Pull(int[] Frames) : Step(0);

public sealed record Jackpot(int Pool, long Win) : Step(Win)
{
    /// <summary>For three equal signs in the goddess's frames.</summary>
    public const int Line = 0;

    /// <summary>For seven visits of the goddess in one round.</summary>
    public const int Seven = 1;
}
