using Games.Kit;
using Public;

namespace House;

/// <summary>Seats a player at a game: the game's croupier deals, and this keeps his money and his seat.</summary>
public sealed partial class GameService : HouseService, ISeat
{
    private const string LatestGame = "latest game";

    private readonly int game;
    private readonly BetAdjustmentSetting ladder;
    private readonly Func<string?> takeDeal;
    private readonly Croupier croupier;

    /// <summary>The bet itself may bring a level that allows more.</summary>
    private int levelAtBet;

    /// <param name="ladder">The bets that the game takes.</param>
    /// <param name="takeDeal">Names the deal for the next spin; none leaves it to chance.</param>
    public GameService(int game, BetAdjustmentSetting ladder, Func<string?> takeDeal)
    {
        (this.game, this.ladder, this.takeDeal) = (game, ladder, takeDeal);
        croupier = Croupier.Create(game);
        croupier.Seat = this;
    }

    /// <summary>Makes the service of the game with this number; none if the house has no such game.</summary>
    internal Func<int, GameService?> ServiceOf { get; init; } = _ => null;

    public long Money => Account.WalletOf(PaysWithBills).Balance;

    /// <summary>It takes no more bets: the tournament that it is played in is over.</summary>
    internal bool IsClosed { get; set; }

    public int HighestBet => ladder.GetMaxBetValueByLevel(Account.Level);

    public long Promised
    {
        get => Account.Coins.Promised;
        set => Account.Coins.Promised = value;
    }

    public override void Joined()
    {
        levelAtBet = Account.Level;
        DropRoundOfOtherGame();
        croupier.Joined();
    }

    public override void Received(byte[] payload)
    {
        var before = Money;
        croupier.Received(payload);
        // at the machine's login a round that can't be resumed is paid, and no result tells of it
        if (payload is [11, 1] && Money != before)
            Find<PlayerNews>()?.TellCoinsAtOnce();
    }

    public override void Leaving()
    {
        croupier.RoundShown();
        Find<RoundEnds>()?.Forget();
    }

    public override void Tick() => croupier.Tick();

    public override void Left()
    {
        croupier.Left();
        Promised = 0;
    }

    /// <summary>The client has shown all that the latest bet brought.</summary>
    public void RoundShown() => croupier.RoundShown();

    /// <summary>Players keep their last bet from game to game, so it need not be a step of this one's ladder.</summary>
    public bool MayBet(int totalBet) => !IsClosed && totalBet % ladder.單注金額 == 0 && totalBet <= HighestBet;

    public bool TryCharge(long amount)
    {
        levelAtBet = Account.Level;
        return TryBet(amount, PaysWithBills);
    }

    public void Pay(long amount) => Account.WalletOf(PaysWithBills).Pay(amount);

    public void Played(long bet, long win, IReadOnlyList<string> feats)
    {
        Account.Coins.CountWin(win);
        Settle(new(game, bet, win) { Feats = feats, IsMaxBet = bet >= ladder.GetMaxBetValueByLevel(levelAtBet) });
    }

    public string? TakeDeal() => takeDeal() ?? Tutorial.DealFor(Account, croupier.Deals);

    public T? Recall<T>(string name) => Account.Recall<T>(KeyOf(name));

    public void Keep<T>(string name, T value) => Account.Keep(KeyOf(name), value);

    public void Drop(string name) => Account.Drop(KeyOf(name));

    public T Shared<T>()
        where T : class, new() => Seat.Session.House.Shared.Get<T>(KeyOf(typeof(T).Name));

    /// <summary>Who has left a round unfinished and sits down elsewhere may never come back to it: he gets its win now.</summary>
    internal void DropRoundOfOtherGame()
    {
        var latest = Account.Recall<int?>(LatestGame);
        Account.Keep(LatestGame, game);
        if (latest == null || latest == game || ServiceOf(latest.Value) is not { } other)
            return;
        var before = Money;
        other.Sit(Seat);
        other.levelAtBet = Account.Level;
        Contain(other.RoundShown);
        Seat.Services.Remove(other);
        if (Money != before)
            Find<PlayerNews>()?.TellLateWin(Money - before);
    }

    private string KeyOf(string name) => $"game{game}.{name}";
}
