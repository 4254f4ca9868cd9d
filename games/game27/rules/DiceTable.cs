/*
 * Runs the rounds of one dice table and tells its players about them. PlayRound is an iterator
 * that yields the seconds to wait: it draws throw and adds, takes bets, reveals the adds, then
 * settles and sends the results. The fields dice, adds and phase belong to the current round;
 * WinOf, Arrange and Seated read them at whatever point the round has reached. Seated, Left and
 * BetPlaced keep the clients in step between those messages.
 */
using System.Text;
using Communication;
using Games.Kit;
using static Game27.EDiceCommand;

namespace Game27;

/// <summary>A dice table in the house.</summary>
public sealed class DiceTable : HouseTable
{
    private const int BettingSeconds = 30;
    private const double SecondsToShowAdds = 3;

    /// <summary>A client shows throw and result for a little over 15 seconds.</summary>
    private const double SecondsToShowResult = 17;

    /// <summary>
    /// 16,777,215; In3Bytes cuts larger values down to this.
    /// </summary>
    private const int MostIn3Bytes = 0xFFFFFF;

    public static readonly int[] ChipValues = [10_000, 50_000, 100_000, 500_000, 1_000_000, 5_000_000];

    /// <summary>
    /// Starts full of throws whose dice are 0, which count as not known. So it has its full length
    /// from the first round, and Dequeue always finds an entry.
    /// </summary>
    private readonly Queue<Throw> history = new(new Throw[Messages.HistoryLength]);
    private readonly int[] adds = new int[Area.Count];
    private Throw dice;
    private Phase phase;
    private int roundsWithoutTriple;

    /// <summary>As a client that sits down is told.</summary>
    private enum Phase : byte
    {
        /// <summary>
        /// These numbers go out in LoginTableSuccess, so changing one changes what clients read.
        /// </summary>
        Betting = 0,
        Closed = 1,
        Over = 4,
    }

    /// <summary>Each tells whether a throw and its win are that deal.</summary>
    public static IReadOnlyDictionary<string, Func<Throw, long, bool>> Deals { get; } =
        new Dictionary<string, Func<Throw, long, bool>>
        {
            ["no win"] = (_, win) => win == 0,
            ["win"] = (_, win) => win > 0,
            ["triple"] = (dice, _) => dice.IsTriple,
        };

    public override int Areas => Area.Count;

    public override long Unit => ChipValues[0];

    public override IReadOnlyList<int> EvenAreas { get; } = [Area.Small, Area.Big];

    /// <summary>Fifty areas take a crowd to look busy.</summary>
    protected override int UsualCrowd => Index == 0 ? 26 : 15;

    /// <summary>Small and rare enough that no area returns more than 99 percent.</summary>
    public static int DrawAdd(Area area, Random random) =>
        area.Kind switch
        {
            AreaKind.Triple when random.Next(8) == 0 => 5 * random.Next(1, 7),
            AreaKind.AnyTriple when random.Next(6) == 0 => random.Next(1, 6),
            AreaKind.Combination when random.Next(14) == 0 => random.Next(1, 3),
            _ => 0,
        };

    public override long Limit(int area, int level) => Area.All[area].Limit(level);

    protected override IEnumerable<double> PlayRound()
    {
        (phase, dice) = (Phase.Betting, Throw.Roll(Random));
        // Writes every entry, with 0 for an area that is not raised, so nothing is left over from
        // the last round.
        foreach (var (i, area) in Area.All.Index())
            adds[i] = DrawAdd(area, Random);
        foreach (
            var seconds in TakeBets(BettingSeconds, left => TellAll(Messages.Of(EDiceCommand.CountDown, (byte)left)))
        )
            yield return seconds;

        phase = Phase.Closed;
        var raised = adds.Index().Where(add => add.Item > 0);
        // Pairs of index and add, for raised areas only. An add of 10 on the triple of 3 goes out
        // as 2, 10. The largest add is 30, so a byte holds it.
        TellAll(Messages.Of(ReadyOpen, [.. raised.SelectMany(add => (byte[])[(byte)add.Index, (byte)add.Item])]));
        yield return SecondsToShowAdds;

        phase = Phase.Over;
        // One out, one in: the length stays at HistoryLength, which fixes the size of this part of
        // the login message.
        history.Dequeue();
        history.Enqueue(dice);
        roundsWithoutTriple = dice.IsTriple ? 0 : roundsWithoutTriple + 1;
        // Comes before the results, because ResultFor reads each player's win and money.
        Settle();
        // Players without a seat get no result, and ResultFor relies on that when it reads Seat.
        foreach (var player in Players.Where(player => player.Seat != null))
            player.Send(ResultFor(player));
        yield return SecondsToShowResult;
    }

    protected override long WinOf(long[] bets) => Area.WinOf(bets, dice, adds);

    /// <summary>Some bets can't bring some deals: who covers every number always wins something.</summary>
    protected override void Arrange(string deal, long[] bets)
    {
        const int tries = 5000;
        // An unknown deal yields null, which is not false, so the throw stays. Otherwise it throws
        // again until the deal fits or the tries run out, and then the last throw stands. A triple
        // comes once in 36 throws on average.
        for (var i = 0; i < tries && Deals.GetValueOrDefault(deal)?.Invoke(dice, WinOf(bets)) == false; i++)
            dice = Throw.Roll(Random);
    }

    protected override void Seated(TablePlayer player)
    {
        TellAll(Messages.Of(PlayerIn, EntriesOf(player)), except: player);
        // The fields before the names have fixed lengths and no separators, so their order and
        // sizes are part of the protocol; the names fill the rest. Once the round is over, the
        // totals are told as 0.
        player.Send(
            Messages.Of(
                LoginTableSuccess,
                [
                    (byte)phase,
                    .. In3Bytes(roundsWithoutTriple),
                    .. Totals.SelectMany(total => In3Bytes(phase == Phase.Over ? 0 : total)),
                    .. history.SelectMany(past => past.Bytes),
                    .. EntriesOf([.. Players]),
                ]
            )
        );
    }

    protected override void Left(TablePlayer player) => TellAll(Messages.Of(PlayerOut, EntriesOf(player)));

    protected override void BetPlaced(TablePlayer player)
    {
        // Both messages carry all of the player's bets, not just the latest; the others are not
        // told whose they are.
        var bets = Messages.CountedRecords(player.Bets);
        player.Send(Messages.Of(BetSuccess, bets));
        TellAll(Messages.Of(OtherPlayerBet, bets), except: player);
    }

    private static byte[] In3Bytes(long value) => 封包解析.數值轉byte_3((int)Math.Min(value, MostIn3Bytes));

    /// <summary>
    /// Text such as 1:A,2:B in UTF-16, two bytes for each of these characters.
    /// </summary>
    private static byte[] EntriesOf(params TablePlayer[] players) =>
        Encoding.Unicode.GetBytes(string.Join(',', players.Select(player => $"{player.Id}:{player.Name}")));

    /// <summary>Who has not bet gets the short form, without money.</summary>
    private byte[] ResultFor(TablePlayer player)
    {
        // The length tells the two forms apart: 6 bytes of body without money, 18 with win and
        // balance.
        byte[] money =
            player.TotalBet == 0
                ? []
                : [.. 封包解析.數值轉byte_6(player.Win), .. 封包解析.數值轉byte_6(player.Seat!.Money)];
        return Messages.Of(Result, [.. dice.Bytes, .. In3Bytes(roundsWithoutTriple), .. money]);
    }
}
