using Communication;

namespace House;

/// <summary>Bets, payments and gifts.</summary>
public abstract partial class HouseService
{
    private const int LevelsToFestival = 10;

    /// <summary>Every few levels experience counts double for a while.</summary>
    private static readonly TimeSpan Festival = TimeSpan.FromMinutes(5);

    /// <summary>Who stays away for some weeks finds what he has won.</summary>
    private static readonly TimeSpan GiftLasts = TimeSpan.FromDays(30);

    /// <summary>The player's discount as it holds in the game that he is in: what he is told, and what he is charged by.</summary>
    private protected Discount DiscountHere =>
        Account.Discount.Percent < Economy.DiscountAtTables && Find<GameService>() is { IsTableGame: true }
            ? Account.Discount with
            {
                Percent = Economy.DiscountAtTables,
            }
            : Account.Discount;

    private int GameNumber => Seat.Numbers.serviceID - ServiceId.Login;

    /// <summary>
    /// Takes a bet from the player, who gains experience by it. A discount makes it cheaper; else an extra spin makes it
    /// free; in the tournament neither does. False, and nothing taken, when there is not enough.
    /// </summary>
    /// <param name="mostForExperience">What he bets beyond this brings none.</param>
    public bool TryBet(long amount, bool inBills = false, long mostForExperience = long.MaxValue)
    {
        if (!TryCharge(Account.WalletOf(inBills), amount))
            return false;
        var now = Clock.UtcNow;
        var festivals = Account.Level / LevelsToFestival;
        var experience = Math.Min(amount, mostForExperience) / Economy.CoinsForExperience;
        Account.GainExperience(experience * (now < Account.DoubleExperienceUntil ? 2 : 1));
        if (Account.Level / LevelsToFestival > festivals)
            Account.DoubleExperience(Festival, now);
        Find<LevelUps>()?.Award();
        return true;
    }

    /// <summary>A game calls this once for each bet, when its win is known. All services of the player hear of it.</summary>
    public void Settle(SettledRound round)
    {
        round = round with { IsInTournament = GameNumber == Tournament.GameNumber };
        if (round.FeedsEvents)
            Account.NoteBet(round.Bet);
        Seat.Session.TellAll(service => service.RoundSettled(round));
    }

    /// <summary>Tells the balance now, changed or not, ahead of whatever is sent next.</summary>
    public void TellMoney() => Find<PlayerNews>()?.TellCoins();

    /// <summary>In a game the client keeps this back until it has shown its round, so that it gives no result away.</summary>
    public void SendHeld(封包解析 news) =>
        Send(Seat.Session.IsInGame ? [(byte)EPayloadMark.HeldData, .. news.ToByteArray()] : news.ToByteArray());

    /// <summary>Held during a round, and at once between rounds: for an answer, which must not wait for the next spin.</summary>
    public void SendAfterRound(封包解析 news)
    {
        if (Find<RoundEnds>() is { IsRoundUnseen: true })
            SendHeld(news);
        else
            Send(news);
    }

    /// <summary>An answer that can't wait: during a round it is the state before that round, and the true one is held.</summary>
    public void SendAsSeen<TState>(TState beforeRound, TState now, Func<TState, 封包解析[]> write)
    {
        if (Find<RoundEnds>() is { IsRoundUnseen: true })
            foreach (var message in write(beforeRound))
                Send(message);
        Array.ForEach(write(now), SendAfterRound);
    }

    /// <summary>Puts a gift aside for the player, by default for a month, and returns its key.</summary>
    public long Give(Gift gift, TimeSpan? lasts = null) =>
        Account.Gifts.Add(gift with { End = Clock.UtcNow + (lasts ?? GiftLasts) }, Clock.UtcNow);

    /// <summary>Hands a gift over, once. None when there is no such gift, or no longer.</summary>
    public Gift? Collect(long key)
    {
        if (Account.Gifts.Take(key, Clock.UtcNow) is not { } gift)
            return null;
        gift.DeliverTo(Account, Clock.UtcNow);
        Seat.Session.TellAll(service => service.GiftCollected(gift));
        return gift;
    }

    private bool TryCharge(Wallet wallet, long bet)
    {
        if (GameNumber == Tournament.GameNumber)
            return wallet.TryCharge(bet);
        if (Account.Discount.RunsAt(Clock.UtcNow))
            return wallet.TryCharge(DiscountHere.CostOf(bet));
        if (Account.ExtraSpins == 0 || Public.OtherGames.All.Contains(GameNumber))
            return wallet.TryCharge(bet);
        Account.ExtraSpins--;
        return true;
    }
}
