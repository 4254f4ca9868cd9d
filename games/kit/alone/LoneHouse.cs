using Engine;

namespace Games.Kit;

/// <summary>Lets the game's own croupier deal in a scene that runs by itself: one named deal after the other, for nothing.</summary>
public sealed class LoneHouse : Component, IOfflineSource, ISeat
{
    private readonly Dictionary<string, object?> kept = [];
    private Croupier? croupier;
    private int bets;
    private bool isInUse;

    // set by the scene

    public GameInstance Game { get; set; } = null!;

    public int Number { get; set; }

    /// <summary>What is dealt in turn; none stands for all that the croupier has.</summary>
    public IReadOnlyCollection<string> Deals { get; set; } = [];

    public long Money => 0;

    public long Promised { get; set; }

    public int HighestBet { get; set; }

    public IClock Clock => Stage.Clock;

    public Random Random => Maths.Dice;

    private Croupier Croupier => croupier ??= CreateCroupier();

    public void Hear(byte[] request)
    {
        // a game that neither logs in nor bets here makes its own results, and expects no answers
        isInUse |= request is [11, 1] || request[0] == Croupier.Protocol.Bet;
        if (isInUse)
            Croupier.Received(request);
    }

    public bool MayBet(int totalBet) => true;

    public bool TryCharge(long amount) => true;

    public void Pay(long amount) { }

    public void Played(long bet, long win, IReadOnlyList<string> feats) { }

    public string TakeDeal() => Deals.ElementAt(bets++ % Deals.Count);

    public T? Recall<T>(string name) => kept.TryGetValue(name, out var value) ? (T?)value : default;

    public void Keep<T>(string name, T value) => kept[name] = value;

    public void Drop(string name) => kept.Remove(name);

    public T Shared<T>()
        where T : class, new() => (T)(kept[typeof(T).Name] = kept.GetValueOrDefault(typeof(T).Name) ?? new T());

    /// <summary>An answer is never there before the request has been sent, as on a line.</summary>
    public void Send(params byte[] payload) =>
        Later(
            0,
            () =>
            {
                if (payload is [11 or 111, ..])
                    Game.gameInitialData(payload);
                else
                    Game.Deliver(payload);
            }
        );

    protected override void OnUpdate() => croupier?.Tick();

    private Croupier CreateCroupier()
    {
        var created = Croupier.Create(Number);
        created.Seat = this;
        if (Deals.Count == 0)
            Deals = created.Deals;
        return created;
    }
}
