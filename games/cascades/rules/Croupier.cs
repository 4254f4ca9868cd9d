using Games.Kit;

namespace Cascades;

/// <summary>What makes one machine's bonus game differ from another's.</summary>
/// <param name="Rounds">How many rounds win before the one that ends it; each entry has the same chance.</param>
/// <param name="Kinds">Icons in a round: the fewer, the longer its cascade.</param>
/// <param name="Multipliers">Of a cell; each entry has the same chance.</param>
public sealed record BonusOdds(int[] Rounds, int Kinds, int[] Multipliers);

/// <summary>Plays every cascade with the client's rules, and notes the icons in the order in which they were needed.</summary>
public abstract class Croupier(int game, BonusOdds odds) : HistoryCroupier
{
    private const int Machine = 1;

    /// <summary>All but the wild and the bonus icon, which would look as if they had their powers.</summary>
    private static readonly int[] BonusIcons = [0, 1, 2, 3, 4, 5, 6, 7, 8, 11];

    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");

    public override Protocol Protocol => NewGameData.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => spin is { HasFeature: false, Rounds.Count: > 4 },
            ["late bonus"] = spin => spin.HasFeature && !BoardsOf(spin)[0].StartsBonus,
            ["bonus game"] = spin => spin.HasFeature,
        };

    /// <summary>A step for each board of the base game; the first carries the codes of all.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var unit = totalBet / Protocol.BetUnit;
        var (bonusIcons, stock) = (new List<Face>(), new int[Step.CellCount]);
        var icons = new Supply<Face>(cell => new(stock[cell]));
        reels.Deal(random, Step.CellCount / Step.Columns, stock);
        var boards = Step.Play(icons.Next, Judge);
        foreach (var board in boards.Where(board => board.StartsBonus))
            for (var wins = odds.Rounds[random.Next(odds.Rounds.Length)]; wins >= 0; wins--)
                board.m_Bonus.Add(DealBonusRound(random, unit, wins > 0, bonusIcons));
        var codes = NewGameData.WriteCodes(icons.Taken, bonusIcons);
        return new(
            totalBet,
            [.. boards.Select((board, step) => new DealtRound(step == 0 ? codes : [], board.WinWithBonus))]
        )
        {
            Features =
            [
                .. boards.Where(board => board.StartsBonus).Select(board => board.WinWithBonus - board.m_iScore),
            ],
        };

        NormalGameData Judge(Face[] faces)
        {
            // what falls in next comes from another place of the reels
            reels.Deal(random, Step.CellCount / Step.Columns, stock);
            return new(faces, unit);
        }
    }

    protected override byte[] WriteResult(Spin spin) =>
        BoardMessages.WriteResult(Money, spin.Win, [spin.Rounds[0].Cells]);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        NewGameData.WriteMachine(Machine, BoardsOf(DrawPlain())[0].Faces);

    private static List<NormalGameData> BoardsOf(Spin spin) =>
        NewGameData.Read(BoardMessages.WriteResult(0, spin.Win, [spin.Rounds[0].Cells]), spin.TotalBet).m_RoundDataList;

    /// <summary>Deals again until the round wins, or loses, as it is meant to.</summary>
    private List<BonusGameData> DealBonusRound(Random random, int unit, bool wins, List<Face> dealt)
    {
        int[] kinds = [.. BonusIcons];
        random.Shuffle(kinds);
        while (true)
        {
            var icons = new Supply<Face>(_ => DrawFace());
            var round = Step.Play(icons.Next, faces => new BonusGameData(faces, unit));
            if (round.Count > 1 != wins)
                continue;
            dealt.AddRange(icons.Taken);
            return round;
        }

        Face DrawFace() => new(kinds[random.Next(odds.Kinds)], odds.Multipliers[random.Next(odds.Multipliers.Length)]);
    }
}
