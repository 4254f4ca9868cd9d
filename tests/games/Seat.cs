/*
 * Keeps a croupier's money, stored values, messages and rounds in memory, with a hand-driven clock
 * and a fixed random seed, so that a test can read them after play.
 */
using Engine;
using Games.Kit;

namespace Tests.Games;

/// <summary>A player at a croupier's machine, without a house: what he gets is noted.</summary>
internal sealed class Seat : ISeat
{
    public const long Purse = 100_000;

    private readonly Dictionary<string, object?> kept = [];

    public List<byte[]> Sent { get; } = [];

    public string? Deal { get; set; }

    public long Money { get; private set; } = Purse;

    public long Promised { get; set; }

    public List<(long Bet, long Win, IReadOnlyList<string> Feats)> Rounds { get; } = [];

    public IClock Clock { get; } = new ManualClock();

    public Random Random { get; } = new(7);

    public int HighestBet => int.MaxValue;

    /// <summary>
    /// Whole thousands pass, 0 among them; 1,500 does not.
    /// </summary>
    public bool MayBet(int totalBet) => totalBet % 1000 == 0;

    public bool TryCharge(long amount)
    {
        if (amount > Money)
            return false;
        Money -= amount;
        return true;
    }

    public void Pay(long amount) => Money += amount;

    /// <summary>
    /// The deal is not used up: it holds for each round until a test sets another.
    /// </summary>
    public string? TakeDeal() => Deal;

    /// <summary>
    /// A missing name, a null and a value of another type give the default.
    /// </summary>
    public T? Recall<T>(string name) => kept.GetValueOrDefault(name) is T value ? value : default;

    public void Keep<T>(string name, T value) => kept[name] = value;

    public void Drop(string name) => kept.Remove(name);

    public void Played(long bet, long win, IReadOnlyList<string> feats) => Rounds.Add((bet, win, feats));

    /// <summary>
    /// Uses the same dictionary as Keep, under the type's short name, so dropping that name makes
    /// the next call create a new object.
    /// </summary>
    public T Shared<T>()
        where T : class, new() => (T)(kept[typeof(T).Name] = kept.GetValueOrDefault(typeof(T).Name) ?? new T());

    public void Send(params byte[] payload) => Sent.Add(payload);
}
