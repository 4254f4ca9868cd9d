using System.Diagnostics.CodeAnalysis;

namespace Games.Kit;

/// <summary>
/// The symbols of a round that takes as many as its own rules need. The house's supply draws them, and knows afterwards
/// what to send; the client's hands out what was sent. So one function plays the round for both. A symbol is whatever the
/// rules ask for at a time: a cell, a step's whole board, a number on a die.
/// </summary>
public sealed class Supply<T>
{
    private readonly List<T> taken = [];
    private readonly Func<int, T>? draw;
    private readonly IEnumerator<T>? sent;

    /// <summary>The house's.</summary>
    /// <param name="draw">Gets the cell that is to be filled.</param>
    public Supply(Func<int, T> draw) => this.draw = draw;

    /// <summary>The client's.</summary>
    public Supply(IEnumerable<T> sent) => this.sent = sent.GetEnumerator();

    /// <summary>All that was handed out, in its order.</summary>
    public IReadOnlyList<T> Taken => taken;

    /// <exception cref="FormatException">The message held fewer symbols than the rules need.</exception>
    public T Next(int cell = 0) =>
        TryNext(out var next, cell) ? next : throw new FormatException($"No symbol is left after {taken.Count}.");

    /// <summary>False if all that was sent has been taken. The house's supply never ends.</summary>
    public bool TryNext([MaybeNullWhen(false)] out T next, int cell = 0)
    {
        next = default;
        if (sent?.MoveNext() == false)
            return false;
        next = sent == null ? draw!(cell) : sent.Current;
        taken.Add(next);
        return true;
    }
}
