namespace Games.Kit;

/// <summary>
/// The rhythm of a round, in frames. A game says only what differs: <c>new() { Spin = 30, Hold = 45 }</c>. A game with a
/// speed table of its own keeps that.
/// </summary>
public record Rhythm
{
    /// <summary>From the start of the reels until the first one is told to stop, if the result is there by then.</summary>
    public int Spin { get; init; } = 20;

    /// <summary>From one reel's stop to the next.</summary>
    public int StopStep { get; init; } = 8;

    /// <summary>So much longer turns a reel that is held back in a near win.</summary>
    public int Hold { get; init; } = 30;

    /// <summary>From the rest of the reels until the winning icons celebrate.</summary>
    public int BeforeIcons { get; init; } = 2;

    /// <summary>How long they do so before the win is counted.</summary>
    public int Icons { get; init; } = 60;

    public int BeforeCount { get; init; } = 5;

    /// <summary>From the first figure of the win until it flies to the panel.</summary>
    public int Count { get; init; } = 55;

    /// <summary>From there to the end of the round.</summary>
    public int End { get; init; } = 5;

    /// <summary>When each reel is told to stop.</summary>
    /// <param name="held">The reels that keep the player waiting; those behind them wait as well.</param>
    public int[] Stops(int reels, IEnumerable<int>? held = null)
    {
        int[] waiting = [.. held ?? []];
        return [.. Enumerable.Range(0, reels).Select(reel => reel * StopStep + waiting.Count(it => it <= reel) * Hold)];
    }
}
