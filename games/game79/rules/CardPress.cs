/*
 * Draws a card's whole win from the prize table, scatters it over the card's small games, and
 * writes each as the bytes that CardResult.ReadSmallGame takes apart. The win may be halved once
 * between small games and again between cells; cells that lose show other prizes of the same
 * table. Croupier counts the money by reading these blocks back, so a change of layout here needs
 * the same change in the reader.
 */
using Communication;
using Games.Kit;

namespace Game79;

/// <summary>Prints cards. What one wins in all is drawn first, then split over its small games, and losing cells fill up.</summary>
internal sealed class CardPress
{
    private static readonly int[] Rates = [1, 2, 3, 5, 10];

    /// <summary>
    /// Row for row in step with the deck, whose draw is used as an index here. Amounts are in
    /// hundredths of the card's price.
    /// </summary>
    private readonly int[] prizes;
    private readonly Deck deck;

    public CardPress()
    {
        var table = Tables.Load<int>(Croupier.Game, "prizes.txt");
        prizes = [.. table.Select(row => row[0])];
        deck = Deck.Of([.. table.Select(row => row[1])]);
    }

    /// <returns>A block for each small game, as the message has them.</returns>
    public byte[][] Print(Random random, IReadOnlyList<int> smallGames)
    {
        var wins = new int[smallGames.Count];
        var (first, second) = Split(random, prizes[deck.Draw(random)]);
        // Both halves may fall on the same small game, where they simply add up again.
        wins[random.Next(wins.Length)] += first;
        wins[random.Next(wins.Length)] += second;
        return [.. smallGames.Zip(wins, (type, win) => Print(random, (SmallGameType)type, win))];
    }

    /// <summary>Now and then a win comes in two halves.</summary>
    private static (int, int) Split(Random random, int win) =>
        win % 100 == 0 && random.Next(4) == 0 ? (win / 2, win / 2) : (win, 0);

    private byte[] Print(Random random, SmallGameType type, int win)
    {
        return
        [
            (byte)type,
            .. type switch
            {
                SmallGameType.ThreeAmounts => [6, .. ThreeAmounts().SelectMany(封包解析.數值轉byte_4)],
                SmallGameType.MatchTarget => [5, .. Items(5, win)],
                SmallGameType.MatchTargetTimes => Multiplied(),
                SmallGameType.SmallerFirst or SmallGameType.ThreeAlike => [4, .. Items(4, win)],
                SmallGameType.MatchPicture => Item(win),
                SmallGameType.PlainPrize => 封包解析.數值轉byte_4(win),
                _ => throw new ArgumentOutOfRangeException(nameof(type)),
            },
        ];

        List<int> ThreeAmounts()
        {
            List<int> amounts = win > 0 ? [win, win, win] : [];
            // A lure is taken at most twice, because exactly three alike win. A winning amount
            // already stands there three times, so it is never added a fourth time. A losing card
            // therefore needs at least three different lures to fill its six places.
            while (amounts.Count < 6)
                if (Lure() is var amount && amounts.Count(it => it == amount) < 2)
                    amounts.Add(amount);
            return amounts;
        }

        byte[] Multiplied()
        {
            // Only rates that divide the win without a rest, since the reader multiplies again: 50
            // allows 1, 2, 5 and 10, and at 5 the cells hold 10. Rate 1 always fits, so the list
            // is never empty.
            var fitting = Array.FindAll(Rates, rate => win % rate == 0);
            var rate = fitting[random.Next(fitting.Length)];
            return [5, (byte)rate, .. Items(5, win / rate)];
        }

        IEnumerable<byte> Items(int count, int sum)
        {
            var (first, second) = Split(random, sum);
            return [.. Item(first), .. Item(second), .. Enumerable.Range(2, count - 2).SelectMany(_ => Item(0))];
        }

        byte[] Item(int prize) => [prize > 0 ? (byte)1 : (byte)0, .. 封包解析.數值轉byte_4(prize > 0 ? prize : Lure())];

        // what a cell promises that does not win
        int Lure() => prizes[random.Next(1, prizes.Length)];
    }
}
