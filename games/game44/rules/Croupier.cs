/*
 * Draws a whole bet at once as a list of rounds: the base spin, its hunt if there is one, then the
 * free spins. DrawSpin takes the boards from DealBase, DealHunt and the free strips, writes them
 * with Messages and prices them by GameRules. The rounds keep only bytes and a win, so the checks
 * on a finished spin read the boards back through Read and Base. The order of the rounds must
 * therefore stay the one that Messages.ReadSpins expects.
 */
using Games.Kit;
using TwinWindows;
using static Game44.GameRules;

namespace Game44;

/// <summary>Deals both windows, the free games and the hunt. A round is paid at once, and never resumed.</summary>
public sealed class Croupier : SlotCroupier
{
    private const double HuntChance = 1 / 150d;
    private const double DuelChance = 1 / 3d;

    /// <summary>For each kind of full board: it never comes by itself.</summary>
    private const double FullChance = 1 / 30_000d;

    private static readonly TwinStrips BaseStrips = new(Game, "", WildIconIndex);
    private static readonly TwinStrips FreeStrips = new(Game, "free_", WildIconIndex);

    /// <summary>The spins of a hunt.</summary>
    private static readonly Deck HuntLengths = Deck.Of(0, 0, 0, 3, 4, 4, 3, 1);

    /// <summary>The lines that one of them is dealt; others may come of themselves.</summary>
    private static readonly Deck CaughtLines = Deck.Of(3, 5, 1);

    /// <summary>
    /// Weights of the levels 0 to 4, whose jars show 1, 2, 4, 8 and 16; a 1 comes 30 times in 44.
    /// </summary>
    private static readonly Deck Levels = Deck.Of(30, 9, 3, 1, 1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["wild column"] = spin =>
                Read(spin.Rounds)
                    .Any(board => Enumerable.Range(0, 5).Any(reel => BaseStrips.IsAllWild(board.IconsData, reel))),
            ["free games"] = spin => spin.HasFeature && Base(spin).FreeGameNum > 0,
            ["bonus game"] = HasHunt,
            ["duel won"] = spin => HasHunt(spin) && Base(spin).BonusOverWinMoney > 0,
            ["duel lost"] = spin => HasHunt(spin) && Base(spin).BonusOverWinMoney == 0,
            ["bonus and free games"] = spin => HasHunt(spin) && Base(spin).FreeGameNum > 0,
            ["full of heroes"] = spin => Base(spin).m_iFullType == FullBoard.Heroes,
            ["full of relics"] = spin => Base(spin).m_iFullType == FullBoard.Relics,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var baseBet = totalBet / Protocol.BetUnit;
        var icons = DealBase(random);
        List<DealtRound> rounds = [Count(icons, isFree: false)];
        if (Rules.IsBonusGame(icons))
            rounds.Add(DealHunt(random, totalBet, baseBet));
        // Taken before the free spins join the list, so it holds the hunt alone or nothing, and
        // its count tells how many rounds to skip below.
        var hunt = rounds[1..];
        for (var left = Rules.GetFreeNum(icons); left > 0; left--)
            rounds.Add(Count(FreeStrips.Deal(random), isFree: true));
        return new(totalBet, rounds) { Features = Spin.Tally(hunt, rounds.Skip(1 + hunt.Count)) };

        // WinMoney, not GameMoney, is paid, since it holds the doubling of a free spin.
        DealtRound Count(int[] board, bool isFree) =>
            new(Messages.WriteSpin(board), CalGameMoney(board, baseBet, isFree).WinMoney);
    }

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(Base(DrawPlain()).IconsData);

    protected override bool IsGoodStart(Spin spin) => TwinBoard.IsGoodStart(Base(spin).IconsData);

    /// <summary>With its hunt, which is the second step.</summary>
    private static MainGameData Base(Spin spin) => Read(spin.Rounds.Take(2))[0];

    /// <summary>
    /// The steps are joined before reading, because a hunt can be read only behind the base spin
    /// that opens it. A base bet of 1 leaves the money in base bets, enough for the feats, which
    /// only ask whether it is zero.
    /// </summary>
    private static MainGameData[] Read(IEnumerable<DealtRound> steps) =>
        Messages.ReadSpins([.. steps.SelectMany(step => step.Cells)], baseBet: 1);

    private static bool HasHunt(Spin spin) => spin.HasFeature && Base(spin).m_BonusGameList.Length > 0;

    private static int[] DealBase(Random random)
    {
        // One draw decides both kinds: the first 1/30,000 gives heroes, the next as much relics,
        // and the rest an ordinary board.
        var chance = random.NextDouble();
        if (chance < 2 * FullChance)
            return DealFull(random, chance < FullChance ? [0, 1] : [3, 4, 5, 6]);
        int[] icons;
        // Boards that open a hunt by chance are dealt again, so that HuntChance alone governs how
        // often demons are added.
        do icons = BaseStrips.Deal(random);
        while (Rules.IsBonusGame(icons));
        if (random.NextDouble() < HuntChance)
            AddDemons(random, icons);
        return icons;
    }

    /// <summary>Each strip shows one icon.</summary>
    private static int[] DealFull(Random random, int[] among)
    {
        var strips = random.GetItems(among, 2 * TwinBoard.Reels);
        return [.. Enumerable.Range(0, TwinBoard.Cells).Select(cell => strips[TwinBoard.StripOf(cell)])];
    }

    /// <summary>As many as open the hunt, or one or two more. They spare the heroes' tall pictures and what opens free games.</summary>
    private static void AddDemons(Random random, int[] icons)
    {
        // Only icons 3 to 10 may be replaced.
        int[] cells =
        [
            .. Enumerable.Range(0, TwinBoard.Cells).Where(cell => icons[cell] is > WildIconIndex and < BonusIconIndex),
        ];
        random.Shuffle(cells);
        // The upper bound is exclusive, so the board aims at 8, 9 or 10 demons in all: with 9
        // drawn and 3 there already, 6 are added.
        var missing = random.Next(8, 11) - icons.Count(icon => icon == BonusIconIndex);
        foreach (var cell in cells.Take(missing))
            icons[cell] = BonusIconIndex;
    }

    private static DealtRound DealHunt(Random random, int totalBet, int baseBet)
    {
        var spins = new List<BonusGameData>();
        // Counting down marks the last spin with left == 1. It alone gets two kings, by which the
        // reader finds the end of the hunt and the duel's byte after it.
        for (var left = HuntLengths.Draw(random); left > 0; left--)
            spins.Add(DealHuntSpin(random, isLast: left == 1));
        var isWon = random.NextDouble() < DuelChance;
        // Lines pay in total bets but the duel in base bets: with bets of 100 and 1, lines worth 6
        // and a duel won make 600 + 2500 = 3100. The cast keeps the product from overflowing an
        // int.
        var win = spins.Sum(spin => (long)spin.Times) * totalBet + (isWon ? DuelPrize * baseBet : 0);
        return new(Messages.WriteHunt(spins, isWon), win);
    }

    /// <summary>The last spin shows two to four demon kings, every other one at most one.</summary>
    private static BonusGameData DealHuntSpin(Random random, bool isLast)
    {
        var middle = new int[HuntCells];
        for (var cell = 0; cell < HuntCells; cell++)
            middle[cell] = random.Next(Stages);
        for (var lines = CaughtLines.Draw(random); lines > 0; lines--)
        {
            var spirit = random.Next(Stages);
            // Lines count cells on the full board, posts included, so their three middle cells
            // move down by four: cell 4 is middle[0]. A later line may overwrite part of an
            // earlier one.
            foreach (var cell in BonusLineMapData[random.Next(BonusLineMapData.Count)][1..^1])
                middle[cell - TwinBoard.LeftRows] = spirit;
        }
        int[] cells = [.. Enumerable.Range(0, HuntCells)];
        random.Shuffle(cells);
        // Kings come last, so no line overwrites them, though they may break one. The shuffled
        // cells are distinct, which keeps the count exact. Next(4) / 3 is 1 only for a 3, one time
        // in four.
        foreach (var cell in cells.Take(isLast ? random.Next(2, 5) : random.Next(4) / 3))
            middle[cell] = BonusGameOverIndex;
        int[] levels = [.. Enumerable.Range(0, Stages).Select(_ => (int)Levels.Draw(random))];
        return new(Messages.WithTalismans(middle), levels);
    }
}
