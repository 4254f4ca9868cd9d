/*
 * Runs baccarat rounds as a sequence of waits in seconds: shuffle if needed, draw bonuses, take
 * bets, settle, deal and tell the result. The coming hand can be read through Next before it is
 * dealt, and both the payout and the result packet depend on that. Shoe, road and earnings per
 * area belong together and start anew in Shuffle. The current step is remembered so that somebody
 * who sits down in mid-round can be told where the game stands.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Games.Kit;
using static Communication.封包解析;
using static Game43.EBaccaratCommand;

namespace Game43;

/// <summary>A baccarat table in the house: its shoe, the course of a round, and what its players are told.</summary>
public sealed class BaccaratTable : HouseTable
{
    private const int BettingSeconds = 20;
    private const int ShuffleSeconds = 6;

    /// <summary>The result packet has 30 bits for what a player has earned.</summary>
    private const long MostEarned = (1 << 29) - 1;

    /// <summary>With these bonuses the side bets return about 93 percent.</summary>
    private static readonly int[] Bonuses = [0, 0, 0, 0, 0, 0, 0, 1, 2, 3];

    private readonly List<byte> road = [];

    /// <summary>What each player has earned on each area in this shoe.</summary>
    private readonly ConditionalWeakTable<TablePlayer, long[]> earns = [];

    /// <summary>
    /// Null until the first round shuffles; the members that use it with an exclamation mark rely
    /// on that having happened.
    /// </summary>
    private Shoe? shoe;
    private Bonus bonus;
    private byte step;

    public static IReadOnlyDictionary<string, Func<Coup, bool>> Deals { get; } =
        new Dictionary<string, Func<Coup, bool>>
        {
            ["player"] = coup => coup.Winner == eResultType.ePlayer && Pace.BankerStandsAfterThird(coup),
            ["tie"] = coup => coup.Winner == eResultType.eTie && coup.CardCount == 6,
            ["pairs"] = coup => coup.Banker.IsPair && coup.Player.IsPair,
            ["banker"] = coup => coup.Winner == eResultType.eBanker && coup.CardCount == 4,
        };

    /// <summary>
    /// Used both for the payout and for the earnings per area, which must agree.
    /// </summary>
    public bool TakesCommission => Index == 0;

    public override int Areas => Area.Count;

    public override long Unit => Area.BetUnit;

    public override IReadOnlyList<int> EvenAreas { get; } = [Area.Banker, Area.Player];

    protected override int PastRounds => 46 - 16 * Index;

    private Coup Next => shoe!.Next with { Bonus = bonus };

    public override long Limit(int area, int level) => Area.LimitOf(area, level) * Unit;

    protected override IEnumerable<double> PlayRound()
    {
        // True for a missing shoe as well as for a spent one.
        if (shoe is not { IsSpent: false })
        {
            Shuffle();
            yield return ShuffleSeconds;
        }
        // Three independent draws, with repeats allowed: each bonus is 0 in seven cases of ten,
        // and 1, 2 or 3 in one case each.
        var drawn = Random.GetItems(Bonuses, 3);
        bonus = new(drawn[0], drawn[1], drawn[2]);
        Begin(Step.NewRound);
        yield return 1;

        Begin(Step.Betting, 數值轉byte_2(shoe!.Remaining));
        foreach (var wait in TakeBets(BettingSeconds, left => TellAll([CountDown, (byte)left])))
            yield return wait;

        // Kept before Deal moves the shoe on. Settle has to come before Deal too, since WinOf
        // reads Next.
        var coup = Next;
        Settle();
        shoe.Deal();
        TellResult(coup);
        yield return Pace.InUse.FramesOf(coup) / 30.0;
    }

    protected override long WinOf(long[] bets) => Next.ReturnOf([.. UnitsOf(bets)], Unit, TakesCommission);

    protected override void Arrange(string deal, long[] bets)
    {
        // An unknown name leaves the shoe as it is.
        if (Deals.TryGetValue(deal, out var isWanted))
            shoe!.Stack(Random, isWanted);
    }

    protected override void Seated(TablePlayer player)
    {
        TellAll([PlayerIn, player.Code, .. 數值轉byte_3(player.Level), .. NameOf(player)], except: player);
        // Somebody without a seat is announced to the others but is sent nothing here himself.
        if (player.Seat == null)
            return;
        byte[] head = [LoginTableSuccess, 0, (byte)(Index + 1), step, .. 數值轉byte_2(shoe!.Remaining)];
        player.Send([.. head, .. Players.SelectMany(RecordOf)]);
        player.Send([RoadsEnterGame, .. road]);
        // Bets already placed matter only to those who join during betting; later bets arrive
        // through BetPlaced.
        if (step == Step.Betting)
            player.Send([InitBet, .. Players.Where(other => other.TotalBet > 0).SelectMany(BetsOf)]);
    }

    protected override void Left(TablePlayer player) => TellAll([PlayerOut, player.Code]);

    protected override void BetPlaced(TablePlayer player)
    {
        player.Send([BetStatusSelf, .. BetsOf(player)]);
        TellAll([BetStatus, .. BetsOf(player)], except: player);
    }

    private static byte[] NameOf(TablePlayer player) => Encoding.Unicode.GetBytes(player.Name);

    private static int Fit(long earned) => (int)Math.Clamp(earned, -MostEarned, MostEarned);

    /// <summary>
    /// The name varies in length, so a byte count goes before it: three UTF-16 characters give 6.
    /// Without it the next record could not be found.
    /// </summary>
    private static byte[] RecordOf(TablePlayer player) =>
        [
            player.Code,
            .. 數值轉byte_3(player.Level),
            .. 數值轉byte_2(player.Wins),
            .. 數值轉byte_2(player.Rounds),
            .. 數值轉byte_4(Fit(player.Earned)),
            (byte)NameOf(player).Length,
            .. NameOf(player),
        ];

    private static byte[] OutcomeOf(TablePlayer player)
    {
        // Getting back just the stake is not a win: a bet of 100 that returns 100 gives 2, one
        // that returns 195 gives 3, and no bet gives 0.
        var outcome =
            player.TotalBet == 0 ? 0
            : player.Win > player.TotalBet ? 3
            : 2;
        // The two lowest bits hold the outcome and the other 30 the earnings: 1000 with outcome 3
        // becomes 4003. Fit keeps the shift from overflowing.
        return [player.Code, .. 數值轉byte_4(Fit(player.Earned) << 2 | outcome)];
    }

    private IEnumerable<int> UnitsOf(long[] bets) => bets.Select(bet => (int)(bet / Unit));

    /// <summary>
    /// One byte for each area, so a bet has to stay within 255 units.
    /// </summary>
    private byte[] BetsOf(TablePlayer player) => [player.Code, .. UnitsOf(player.Bets).Select(units => (byte)units)];

    /// <summary>
    /// Sets the step while building the packet, so what is remembered and what is told cannot
    /// differ.
    /// </summary>
    private void Begin(byte newStep, params byte[] fields) => TellAll([NormalStep, step = newStep, .. fields]);

    private void Shuffle()
    {
        shoe = new(Random);
        road.Clear();
        earns.Clear();
        foreach (var player in Players)
            player.Earned = 0;
        Begin(Step.Shuffle);
        // Without any marks, this tells the players that the road is empty again.
        TellAll([RoadsInGame]);
    }

    /// <summary>
    /// Needs the bets, winnings and money as Settle leaves them, so bets may not be cleared before
    /// this.
    /// </summary>
    private void TellResult(Coup coup)
    {
        step = Step.Result;
        byte[] head = [NormalStep, step, .. coup.Codes, coup.Bonus.Bits, .. new byte[8]];
        foreach (var player in Players.Where(player => player.Seat != null))
        {
            var earned = earns.GetValue(player, _ => new long[Areas]);
            // The percentage includes the stake: 1000 at 195 percent adds 950, and at 0 percent
            // takes off 1000. Multiplying first keeps the integer division from losing the
            // fraction.
            foreach (var (area, bet) in player.Bets.Index())
                earned[area] += bet * coup.PercentOn(area, TakesCommission) / 100 - bet;
            byte[] own = [.. earned.SelectMany(earn => 數值轉byte_4(Fit(earn))), .. 數值轉byte_6(player.Seat!.Money)];
            player.Send([.. head, .. own, .. Players.SelectMany(OutcomeOf)]);
        }
        road.Add(coup.Mark.Code);
        TellAll([RoadsInGame, .. road]);
    }
}
