using Games.Kit;
using static Game66.GameBasicData;

namespace Game66;

/// <summary>Deals boards, and for three bonus icons the respins with the gems that are struck after them.</summary>
public sealed class Croupier : SlotCroupier
{
    private const double BoostChance = 0.08;
    private const double BonusChance = 0.01;

    /// <summary>That a board without a bonus shows one or two of its icons all the same.</summary>
    private const double TeaseChance = 0.3;

    private static readonly List<int[]> Reels = Tables.Load<int>(66, "reels.txt");

    private static readonly Deck[] Decks =
    [
        .. Enumerable.Range(1, 2 * Form.Columns).Select(column => new Deck(Reels, column)),
    ];

    /// <summary>How many respins a bonus has.</summary>
    private static readonly Deck Respins = Deck.Of(0, 0, 165, 310, 265, 160, 68, 24, 7, 1);

    /// <summary>
    /// Which kind is cracked next: the dear ones rather, and the cheapest never. In the ninth respin all reels show the one
    /// that is left.
    /// </summary>
    private static readonly Deck Cracks = Deck.Of(0, 2, 4, 6, 10, 10, 10, 10, 10);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["long bonus"] = spin => spin.Rounds.Count is > 6 and <= GameData.MostRespins,
            ["all nine rounds"] = spin => spin.Rounds.Count > GameData.MostRespins,
            ["two bonus icons"] = spin =>
                !spin.HasFeature && DataOf(spin).Rounds[0].BonusIcons.Count(isThere => isThere) == 2,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var hasBonus = random.NextDouble() < BonusChance;
        var bonusIcons =
            hasBonus ? BonusNeeded
            : random.NextDouble() < TeaseChance ? random.Next(1, BonusNeeded)
            : 0;
        var paid = Deal(random, firstDeck: 0, []);
        foreach (var cell in DrawCells(random, bonusIcons))
            paid[cell] = Bonus;
        List<DealtRound> rounds = [Round(paid, hasBonus ? (byte)1 : (byte)0)];
        if (hasBonus)
            rounds.AddRange(DealRespins(random).Select(respin => Round(respin.Icons, respin.Hit)));
        return new(totalBet, rounds);

        DealtRound Round(int[] icons, params byte[] behind) =>
            new([.. Messages.WriteBoard(icons), .. behind], new SlotRoundData(icons).WinOf(totalBet));
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).Rounds[0].Icons);

    private static GameData DataOf(Spin spin) => Messages.ReadResult(Messages.Protocol.WriteResult(0, spin));

    /// <summary>The last gem that is struck has been cracked before, and breaks. After the ninth respin none is.</summary>
    private static IEnumerable<(int[] Icons, byte[] Hit)> DealRespins(Random random)
    {
        var count = Respins.Draw(random);
        var cracked = new List<int>();
        for (var respin = 1; respin <= count; respin++)
        {
            int[] icons;
            do icons = Deal(random, Form.Columns, cracked);
            while (new SlotRoundData(icons).Ways.Length == 0);
            if (respin == GameData.MostRespins)
                yield return (icons, []);
            else if (respin == count)
                yield return (icons, [(byte)cracked[random.Next(cracked.Count)]]);
            else
            {
                cracked.Add(DrawOther(random, Cracks, cracked));
                yield return (icons, [(byte)cracked[^1]]);
            }
        }
    }

    private static int[] Deal(Random random, int firstDeck, List<int> cracked) =>
        Array.ConvertAll(
            Form.Places,
            place =>
                IconOf(DrawOther(random, Decks[firstDeck + place.Column], cracked), random.NextDouble() < BoostChance)
        );

    private static int DrawOther(Random random, Deck deck, List<int> leftOut)
    {
        int kind;
        do kind = deck.Draw(random);
        while (leftOut.Contains(kind));
        return kind;
    }

    private static int[] DrawCells(Random random, int count)
    {
        int[] cells = [.. Enumerable.Range(FirstBonusCell, Form.Count - FirstBonusCell)];
        random.Shuffle(cells);
        return cells[..count];
    }
}
