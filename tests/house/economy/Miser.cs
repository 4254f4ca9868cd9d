using Communication;
using House;
using Lobby;
using EGiftIndex = Lobby.Inbox.EGiftIndex;

namespace Tests.House;

/// <summary>
/// Lives whole days with the house, round the clock: claims all that it gives, buys nothing, and bets a hundredth of his
/// purse. He calls its services without a line between them, a few thousand spins a second.
/// </summary>
internal sealed class Miser
{
    private const int Game = 10;
    private const int MostFriends = 49;
    private const int SpinsBetweenClaims = 100;
    private const int TurnsOnPage = 100;

    private static readonly TimeSpan Evening = TimeSpan.FromHours(3);
    private static readonly TimeSpan SpinTime = TimeSpan.FromSeconds(4);

    /// <summary>The best game that there may be, without luck: one round in sixty is a feature. As multiples of the bet.</summary>
    private static readonly double[] Wins =
    [
        .. Enumerable
            .Range(1, 60)
            .Select(round =>
                round == 60 ? 20
                : round % 3 == 0 ? (60 * (1 - Economy.HouseEdge) - 20) / 19
                : 0
            ),
    ];

    private static readonly byte[][] HourlyClaims =
    [
        [0, 33, 1, 1], // free coins
        [0, 254, 100, 2], // the inbox's advert
        [2, 30, 1], // the shop's bonus
    ];

    /// <summary>By the day, or once.</summary>
    private static readonly byte[][] OtherClaims =
    [
        [0, 36, 1], // the daily wheel
        [0, 36, 3, 1],
        [0, 31], // a post
        [0, 6, 255, 0], // the friends' gifts, and their help
        [0, 254, 36, .. Text(string.Join(';', People.All.Select(person => person.UserId)))],
        [0, 12, 1, 1], // the survey
        [0, 38, 18], // the tutorial
        [0, 20, 2], // the seven envelopes
        [0, 78, 6], // the album's first cards, its books, and all of it
        .. Enumerable.Range(1, CardCollection.Books).Select(book => (byte[])[0, 78, 4, 0, 0, 0, (byte)book]),
        [0, 78, 3],
    ];

    /// <summary>What the events' pages can ask for, over and over.</summary>
    private static readonly (EActivity[] Events, byte[][] Moves)[] Pages =
    [
        (
            [EActivity.SnakeLadder],
            [
                [2],
                [3, 1],
                [3, 2],
            ]
        ),
        (
            [EActivity.CandyLand, EActivity.CandyLandHalloween, EActivity.CandyLandLaborDay],
            [
                [2, 1],
                [3, 1],
                [3, 2],
                [3, 3],
            ]
        ),
        (
            [EActivity.Bingo],
            [
                [2],
            ]
        ),
        (
            [EActivity.LuckyIrish, EActivity.NationalDay],
            [
                [4],
                [2],
                [3],
            ]
        ),
        (
            [EActivity.DragonGatePoker],
            [
                [1],
                [2],
            ]
        ),
        (
            [EActivity.Christmas, EActivity.LuckyEaster],
            [.. Enumerable.Range(1, 8).Select(gift => (byte[])[1, (byte)gift]), [2]]
        ),
        (
            [EActivity.MothersDay],
            [
                .. Lobby.MothersDay.CuisineRecipe.All.Select(dish =>
                    (byte[])[1, 2, .. 封包解析.數值轉byte_2(dish.index)]
                ),
                [1, 3],
            ]
        ),
    ];

    private readonly Gambler gambler;
    private readonly Session session;
    private readonly HouseService lobby;
    private readonly HouseService events;
    private int spins;

    public Miser(Gambler gambler)
    {
        this.gambler = gambler;
        var world = gambler.World;
        Tutorial.Enrol(Account);
        Account.SocialId = "7";
        Account.Friends.AddRange(People.All.Take(MostFriends).Select(person => person.UserId));
        world.House.Calendar.RunAll();
        var page = world.Client.Join(ServiceId.Activity);
        world.Until(() => page.Received.Count > 0, "the events");
        session = gambler.Listener.Seat.Session;
        (lobby, events) = (session.Find<MissionService>()!, session.Find<global::House.ActivityService>()!);
        session.Connection!.End();
    }

    public long TopBet => Economy.TopBet(Account.Level);

    /// <summary>What the games have kept of his coins.</summary>
    public long Kept { get; private set; }

    /// <summary>The most that he has ever had, in the highest bets that he could make then.</summary>
    public double Richest { get; private set; }

    private Account Account => gambler.Account;

    public void LiveDay(int rounds)
    {
        var tomorrow = Days.StartOf(Days.Of(gambler.Now).AddDays(1));
        for (; gambler.Now < tomorrow - Evening; Pass(TimeSpan.FromMinutes(30)))
            Array.ForEach(HourlyClaims, lobby.Received);
        for (var round = 0; round < rounds; round++)
        {
            if (round % SpinsBetweenClaims == 0)
                ClaimAll();
            if (!Account.Discount.RunsAt(gambler.Now))
                TakeDiscount();
            Spin();
        }
        ClaimAll();
        Pass(tomorrow - gambler.Now);
    }

    /// <summary>Plays on the event's page, as long as it takes to use up what an evening's spins have earned.</summary>
    public void PlayEvent()
    {
        if (gambler.World.House.Calendar.On(Days.Of(gambler.Now))?.Event is not { } running)
            return;
        var moves = Pages.FirstOrDefault(page => page.Events.Contains(running)).Moves ?? [];
        for (var turn = 0; turn < TurnsOnPage; turn++)
            foreach (var move in moves)
                events.Received([0, 147, (byte)running, .. move]);
    }

    private static byte[] Text(string text) => System.Text.Encoding.Unicode.GetBytes(text);

    private void Pass(TimeSpan time)
    {
        gambler.World.Date.UtcNow += time;
        gambler.World.Clock.Advance(TimeSpan.FromSeconds(1));
        session.Tick();
        Richest = Math.Max(Richest, (double)Account.Coins.Balance / TopBet);
    }

    /// <summary>An extra spin is free at any bet.</summary>
    private void Spin()
    {
        for (var broke = gambler.Now; Account.Coins.Balance < Economy.LowestBet; Pass(TimeSpan.FromSeconds(15)))
        {
            Assert.True(gambler.Now - broke <= TimeSpan.FromSeconds(200));
            lobby.Received([0, 88, 1]);
            lobby.Received([0, 88, 2]);
        }
        var isFree = Account.ExtraSpins > 0 && !Account.Discount.RunsAt(gambler.Now);
        var hundredth = Account.Coins.Balance / 100 / Economy.LowestBet * Economy.LowestBet;
        var bet = isFree ? TopBet : Math.Clamp(hundredth, Economy.LowestBet, TopBet);
        var (win, isMaxBet) = ((long)(bet * Wins[spins++ % Wins.Length]), bet == TopBet);
        Assert.True(gambler.Listener.TryBet(bet));
        Account.Coins.Pay(win);
        string[] feats = win > 10 * bet ? ["free games", "bonus game"] : [];
        gambler.Listener.Settle(new(Game, bet, win) { Feats = feats, IsMaxBet = isMaxBet });
        Kept += bet - win;
        gambler.World.Date.UtcNow += SpinTime;
    }

    private void TakeDiscount()
    {
        var waiting = Account.Gifts.Waiting(gambler.Now);
        if (waiting.FirstOrDefault(gift => gift.Kind == EGiftIndex.BetDiscount) is { } discount)
            gambler.Listener.Collect(discount.Key);
    }

    private void ClaimAll()
    {
        PlayEvent();
        Array.ForEach([.. HourlyClaims, .. OtherClaims], lobby.Received);
        foreach (var id in Account.Career.Waiting.ToArray())
            lobby.Received([0, 15, 22, .. 封包解析.數值轉byte_4(id)]);
        foreach (var gift in Account.Gifts.Waiting(gambler.Now).ToArray())
            if (gift.Kind != EGiftIndex.BetDiscount)
                gambler.Listener.Collect(gift.Key);
        Pass(TimeSpan.Zero);
    }
}
