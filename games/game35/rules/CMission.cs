namespace Game35;

/// <summary>One deal after the other: what has won stays, and all else is dealt anew as long as something joins it.</summary>
/// <param name="Subs">The deals. The last one has added nothing to the groups.</param>
public sealed record CMission(List<CSingleField> Subs)
{
    public int[] FirstCards => Subs[0].Cards;

    public bool HasFree => Subs[0].Bouquets.Length > 0;

    public long Win => Subs.Sum(sub => sub.Bounty);

    /// <param name="next">The next deal of a whole board. Of that, the cards that are held don't count.</param>
    /// <param name="isFreeGame">Bouquets count for nothing.</param>
    public static CMission Play(Func<int[]> next, long bet, bool isFreeGame = false)
    {
        var first = next();
        int[] bouquets = isFreeGame ? [] : CellsWith(first, Card.IsBouquet);
        List<CSingleField> subs =
        [
            new(first, CResult.Find(first), bouquets.Length < Card.BouquetsNeeded ? [] : bouquets, [], bet),
        ];
        while (subs[^1].HasGrown)
        {
            var (last, dealt) = (subs[^1], next());
            int[] cards = [.. dealt.Select((card, cell) => last.Hold[cell] ? last.Cards[cell] : card)];
            subs.Add(new(cards, CResult.Find(cards), last.Bouquets, last.Results, bet));
        }
        return new(subs);
    }

    public static int[] CellsWith(int[] cards, Func<int, bool> isWanted) =>
        [.. Enumerable.Range(0, cards.Length).Where(cell => isWanted(cards[cell]))];
}
