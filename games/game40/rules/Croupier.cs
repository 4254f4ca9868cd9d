using Games.Kit;

namespace Game40;

/// <summary>Deals the board, the wheel's rounds and the jackpot behind its third ring.</summary>
public sealed class Croupier() : JackpotCroupier([JackpotTimes])
{
    public const int JackpotTimes = 600;

    /// <summary>That a reel is full of fire; now and then some more of them are.</summary>
    private const double LitReelChance = 0.01;

    private static readonly List<int[]> Icons = Tables.Load<int>(40, "decks.txt");
    private static readonly Deck[] Decks =
    [
        .. Enumerable.Range(1, GameData.Reels).Select(column => new Deck(Icons, column)),
    ];

    /// <summary>That a ring pays a second time before it opens or ends the game.</summary>
    private const double SecondPrizeChance = 0.2;

    /// <summary>The prizes of each ring, which grow inwards, and the chance that it opens the next one.</summary>
    private static readonly (Deck Prizes, double Opens)[] Rings =
    [
        (Deck.Of(0, 0, 3, 4, 5, 5, 3, 2), 0.42),
        (Deck.Of(0, 0, 0, 0, 0, 3, 5, 5, 4, 2), 0.25),
        (Deck.Of(0, 0, 0, 0, 0, 0, 0, 1, 2, 2), 0.08),
    ];

    public override Protocol Protocol => Messages.Protocol;

    protected override bool HasGapsInLogin => true;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        NameFeats(1, spin => spin.HasFeature)
            .Concat([
                new("fire reel", spin => Read(spin).isChangeAllWild.Contains(true)),
                new("second ring", spin => spin.HasFeature && Read(spin).m_BonusDataList[^1].m_iLevel == 1),
                new("third ring", spin => spin.HasFeature && Read(spin).m_BonusDataList[^1].m_iLevel == 2),
            ])
            .ToDictionary();

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var icons = DealBoard(random);
        var hasBonus = icons.Count(icon => icon == GameData.BonusIcon) >= GameData.BonusIconsNeeded;
        byte[] step = [.. Messages.WriteBoard(icons), .. hasBonus ? DealWheel(random) : []];
        var game = Messages.ReadSpin(step, totalBet, random);
        var win = game.Lines.Sum(line => line.Score) + game.m_BonusDataList.Sum(round => round.m_iScore);
        List<DealtRound> rounds = [new(step, win)];
        if (hasBonus && game.m_BonusDataList[^1].hasJP)
            rounds.Add(Jackpot(0, totalBet));
        return new(totalBet, rounds)
        {
            Features = hasBonus
                ? [game.m_BonusDataList.Sum(round => round.m_iScore) + rounds.Skip(1).Sum(pool => pool.Win)]
                : [],
        };
    }

    public override void Received(byte[] payload)
    {
        if (payload is [Messages.PoolHead])
            TellPools(PoolsNow);
        else
            base.Received(payload);
    }

    protected override void TellPools(long[] pools) => Seat.Send(Messages.WritePool(pools[0]));

    /// <summary>The pool is sent as the spin has found it: an empty one would give the jackpot away.</summary>
    protected override byte[] WriteResult(Spin spin) => Messages.WriteResult(Pools[0], Money, spin);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(History.WriteGaps(), DrawPlain().Rounds[0].Cells, Pools[0]);

    private static GameData Read(Spin spin) => Messages.ReadSpin(spin.Rounds[0].Cells, spin.TotalBet, new Random(0));

    /// <summary>There are never more than three bonus icons: each gives a shard.</summary>
    private static int[] DealBoard(Random random)
    {
        int[] icons;
        do
        {
            icons =
            [
                .. Enumerable.Range(0, GameData.Cells).Select(cell => (int)Decks[cell % GameData.Reels].Draw(random)),
            ];
            for (var reel = 0; reel < GameData.Reels; reel++)
                if (random.NextDouble() < LitReelChance)
                    for (var row = 0; row < GameData.Rows; row++)
                        icons[row * GameData.Reels + reel] = GameData.Wild;
        } while (icons.Count(icon => icon == GameData.BonusIcon) > GameData.BonusIconsNeeded);
        return icons;
    }

    /// <summary>A ring pays before it decides: nobody turns the wheel for nothing, and the jackpot is near or lost soon.</summary>
    private static List<byte> DealWheel(Random random)
    {
        var results = new List<byte>();
        foreach (var (prizes, opens) in Rings)
        {
            results.AddRange(
                prizes.Draw(random, random.NextDouble() < SecondPrizeChance ? 2 : 1).Select(prize => (byte)prize)
            );
            if (random.NextDouble() >= opens)
                return [.. results, BonusData.GameOver];
            results.Add(BonusData.LevelUp);
        }
        return results;
    }
}
