/*
 * Makes the results of this game on the offline side. DrawSpin has GameData deal the rounds from
 * two sets of strips, then packs them into a single round of the kit. WriteMachine unpacks such a
 * round again to get a board to show.
 */
using Games.Kit;

namespace Game78;

/// <summary>Deals three totems, and for three owls free rounds whose wilds multiply further.</summary>
public sealed class Croupier : ResultDataCroupier
{
    private static readonly ReelStrips Reels = ReelStrips.Load(78, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(78, "free_reels.txt");

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>> { ["free games"] = spin => spin.HasFeature };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var spin = GameData.Deal(isBase => Deal(isBase ? Reels : FreeReels, random), totalBet);
        // Base and free rounds travel together: with ten free rounds that is 11 times 5, or 55
        // bytes.
        return new(totalBet, [new(spin.Write(), spin.TotalMoney)])
        {
            // Counts the free rounds' winnings without the base round, and stays empty when there
            // are none.
            Features = spin.AllRound.Length > 1 ? [spin.AllRound.Skip(1).Sum(round => round.RoundScore)] : [],
        };
    }

    /// <summary>Two zeros follow the usual request.</summary>
    protected override long ReadBet(byte[] request) => request is [.. var usual, 0, 0] ? base.ReadBet(usual) : 0;

    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine([
            .. GameData.Read(DrawPlain().Rounds[0].Cells, 0)[0].RoundGrids.Select(icon => (byte)icon),
        ]);

    /// <summary>
    /// The numbers on the strips are cast unchecked, so they must follow the values of Icon.
    /// </summary>
    private static Icon[] Deal(ReelStrips reels, Random random) =>
        Array.ConvertAll(reels.DealColumns(random, Round.Side), icon => (Icon)icon);
}
