/*
 * Deals a whole spin at once: the base stops decide whether free spins follow, and all are packed
 * into one Spin that GameData writes as a single result. Each packed round starts with its banana
 * count, which Feats reads and StopsOf skips.
 */
using Games.Kit;

namespace Game86;

/// <summary>Deals the base spin and, after the ape's icon, five free spins in which his bananas become wilds.</summary>
public sealed class Croupier : ResultDataCroupier
{
    private static readonly ReelStrips Reels = ReelStrips.Load(86, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(86, "free_reels.txt");

    /// <summary>What a banana becomes, on each reel.</summary>
    private static readonly ReelStrips Wilds = ReelStrips.Load(86, "bananas.txt");

    /// <summary>How often the ape throws no banana, one, two and three.</summary>
    private static readonly Deck Throws = Deck.Of(12, 19, 8, 1);

    /// <summary>
    /// Tests by which a spin is recognised as a named deal. The forecast looks at the base spin
    /// alone.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["forecast"] = spin => new GameAniFormat(StopsOf(spin), spin.TotalBet).expectWin,
            ["three bananas"] = spin => spin.Rounds.Any(round => round.Cells[0] == ReelStop.Reels),
            ["free games"] = spin => spin.HasFeature,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var first = new GameAniFormat(ReelStop.Deal(random, Reels, GameAniFormat.LastWild), totalBet);
        var free = Enumerable
            .Range(0, first.isFreeGame ? GameData.FreeSpins : 0)
            .Select(_ => DrawFreeSpin(random, totalBet));
        // The base spin must come first: StopsOf and GameData.Write take round 0 for it.
        return new(totalBet, [.. free.Prepend(first).Select(GameData.Pack)]);
    }

    protected override byte[] WriteResult(Spin spin) => GameData.Write(Money, spin);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine(ReelStop.ToPairs(StopsOf(DrawPlain())));

    /// <summary>
    /// Wilds fill the reels from the left, the free strips the rest: with 2 bananas, reels 0 and 1
    /// come from Wilds and reel 2 from FreeReels.
    /// </summary>
    private static GameAniFormat DrawFreeSpin(Random random, int totalBet)
    {
        int bananas = Throws.Draw(random);
        var wilds = ReelStop.Deal(random, Wilds, GameAniFormat.LastWild);
        var others = ReelStop.Deal(random, FreeReels, GameAniFormat.LastWild);
        return new([.. wilds[..bananas], .. others[bananas..]], totalBet, bananas);
    }

    private static ReelStop[] StopsOf(Spin spin) => ReelStop.Unpack(spin.Rounds[0].Cells[1..]);
}
