using Communication;
using Games.Kit;

namespace Game35;

/// <summary>
/// The game's messages, for both of its sides. Cells count row by row. A card's code is its number and one more; 0 is the
/// ring. Three codes of 5 bits lie in two bytes, the lowest of which is unused.
/// <code>
/// result   [21][money, 6][win, 6][couples, 1][the cards found, a byte each][the cards that waited, a byte each]
///          [deals of 10 bytes: the first and what follows it, then those of each free game]
/// machine  [111][machine, 2][unused, 2][a byte for each cell: the card's number itself]
/// gaps     [22][rounds between weddings, 2 each]      [183][the oldest of them, 2]
/// </code>
/// </summary>
public static class Messages
{
    public const byte WeddingOver = Heads.SpecialGame;
    public const byte Gaps = 22;

    private const int CouplesAt = 13;
    private const int BoardAt = 5;
    private const int DealLength = 10;

    /// <summary>The number that each cell has in the messages' order.</summary>
    private static readonly int[] Order = Array.ConvertAll(Card.Form.PlacesByRows, Card.Form.NumberOf);

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20);

    public static byte[] WriteCouples(params CSingleBonus[] couples) =>
        [
            (byte)couples.Length,
            .. couples.Select(couple => (byte)CodeOf(couple.Marry)),
            .. couples.Select(couple => (byte)CodeOf(couple.Rate)),
        ];

    public static byte[] WriteDeal(int[] cards) =>
        [
            .. Order
                .Select(cell => CodeOf(cards[cell]))
                .Chunk(3)
                .SelectMany(codes => 封包解析.數值轉byte_2(codes[0] << 11 | codes[1] << 6 | codes[2] << 1)),
        ];

    /// <exception cref="FormatException">There are fewer deals than the round needs.</exception>
    public static GameData ReadResult(byte[] payload, long totalBet)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var (count, at) = (payload[CouplesAt], CouplesAt + 1);
        CSingleBonus[] couples =
        [
            .. payload[at..(at + count)]
                .Zip(
                    payload[(at + count)..(at + 2 * count)],
                    (marry, rate) => new CSingleBonus(CardOf(marry), CardOf(rate))
                ),
        ];
        var deals = new Supply<int[]>(payload.Skip(at + 2 * count).Chunk(DealLength).Select(ReadDeal));
        var mission = CMission.Play(() => deals.Next(), totalBet);
        var hasBonus = mission.FirstCards.Count(card => card == Card.Ring) >= Card.RingsNeeded;
        CMission[] freeGames =
        [
            .. Enumerable
                .Range(0, mission.HasFree ? GameData.FreeGameCount : 0)
                .Select(_ => CMission.Play(() => deals.Next(), totalBet, isFreeGame: true)),
        ];
        return new(money, win, mission, hasBonus ? couples : [], freeGames)
        {
            HasBonus = hasBonus,
            HasFreeGames = mission.HasFree,
        };
    }

    public static byte[] WriteMachine(int number, int[] cards) =>
        [Heads.Machine, .. 封包解析.數值轉byte_2(number), 0, 0, .. Order.Select(cell => (byte)cards[cell])];

    public static (int Number, int[] Cards) ReadMachine(byte[] payload) =>
        (new 封包解析(payload, 1).Get_UShort_2(), Place([.. payload.Skip(BoardAt).Select(card => (int)card)]));

    private static int[] ReadDeal(byte[] words)
    {
        var data = new 封包解析(words);
        return Place([
            .. from _ in Enumerable.Range(0, DealLength / 2)
            let word = data.Get_UShort_2()
            from shift in (int[])[11, 6, 1]
            select CardOf(word >> shift & 31),
        ]);
    }

    private static int[] Place(int[] sent)
    {
        var cards = new int[Card.Form.Count];
        foreach (var (i, cell) in Order.Index())
            cards[cell] = sent.ElementAtOrDefault(i);
        return cards;
    }

    private static int CodeOf(int card) => card == Card.Ring ? 0 : card + 1;

    private static int CardOf(int code) => code is 0 or > Card.Ring ? Card.Ring : code - 1;
}
