/*
 * Deals a spin as a list of rounds whose cells are already pieces of the result message. DrawSpin
 * draws the board, has CMissionList judge it, and adds the rounds of the free games or of the
 * chest game if it opens one. Write then joins the pieces, while the feats and the machine's board
 * read the joined message back through Messages.ReadResult.
 */
using Games.Kit;

namespace Game56;

/// <summary>Deals a board, and then the free games or the chest game that its fifth reel opens.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>How often icons 0 to 9 come on the first and third reel, and on the second and fourth.</summary>
    private static readonly Deck[] Reels = [Of(13, 17, 22, 29, 37, 48, 63, 82), Of(82, 63, 48, 37, 29, 22, 17, 13)];

    /// <summary>The dragon's three ages come seldom: each opens free games.</summary>
    private static readonly Deck FifthReel = Deck.Of(2, 5, 10, 500, 500, 500, 500, 500, 30, 760);

    /// <summary>
    /// Nine weights reach only icons 0 to 8, so the bonus icon 9 can't land on these reels.
    /// </summary>
    private static readonly Deck[] FreeReels =
    [
        Deck.Of(13, 17, 22, 29, 37, 48, 63, 82, 2),
        Deck.Of(82, 63, 48, 37, 29, 22, 17, 13, 2),
    ];

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// For a grown dragon, an egg must win at least two of the games before the last, 2 to 1 to 0,
    /// since the age tested is the one with which the last game begins.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => DataOf(spin).HasFreeGames,
            ["egg"] = spin => StartsWith(spin, Den.Egg),
            ["young dragon"] = spin => StartsWith(spin, Den.YoungDragon),
            ["great dragon"] = spin => StartsWith(spin, Den.GreatDragon),
            ["grown dragon"] = spin =>
                StartsWith(spin, Den.Egg) && DataOf(spin).m_SpecialData[^1].Age == Den.GreatDragon,
            ["bonus game"] = spin => DataOf(spin).HasBonus,
            ["chest"] = spin => StepsOf(spin).Any(step => step.Chest != null),
            ["great chest"] = spin => StepsOf(spin).Any(step => step.Chest <= 1),
            ["upper floor"] = spin => StepsOf(spin).Any(step => step.OpensUpper),
            ["smoke"] = spin => StepsOf(spin).Any(step => step.Smokes || step.SmokesAbove),
            ["held keys"] = spin => StepsOf(spin).Any(step => step.Held.Contains(true)),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        int[] board = [.. Deal(random, Reels), FifthReel.Draw(random)];
        // The message counts free rounds before it marks a chest game, so a chest game has to
        // bring a 0 of its own in front.
        var judged = new CMissionList(board, totalBet);
        DealtRound[] feature =
            judged.m_iSpecialMode is { } age ? DealFreeRounds(random, totalBet, age)
            : judged.m_bBonus ? [new([0], 0), ChestDealer.Deal(random, totalBet)]
            : [];
        return new(totalBet, [new(Messages.WriteBoard(board), judged.m_NormalWinMoney), .. feature]);
    }

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).m_LongData);

    /// <summary>A spin without a feature says so: no free games, no chest game.</summary>
    private static byte[] Write(Spin spin, long money)
    {
        // A board alone has neither free rounds nor a chest game, and the two zeros stand for
        // both; a feature's rounds already contain these bytes.
        IEnumerable<byte[]> parts = spin.Rounds.Select(round => round.Cells);
        return BoardMessages.WriteResult(money, spin.Win, spin.Rounds.Count > 1 ? parts : parts.Append([0, 0]));
    }

    private static CData DataOf(Spin spin) => Messages.ReadResult(Write(spin, money: 0));

    private static bool StartsWith(Spin spin, int age) =>
        DataOf(spin).m_SpecialData is [var first, ..] && first.Age == age;

    private static ChestStep[] StepsOf(Spin spin)
    {
        // One game plays the rounds in order, because a step depends on what the round before has
        // held.
        var game = new ChestGame();
        return [.. DataOf(spin).m_aryBonusData.Select(game.Play)];
    }

    private static Deck Of(params int[] icons) => Deck.Of([.. icons, 3, 9]);

    /// <summary>The four reels of four cells.</summary>
    private static IEnumerable<int> Deal(Random random, Deck[] reels) =>
        Enumerable.Range(0, 4).SelectMany(reel => reels[reel % 2].Draw(random, 4));

    private static DealtRound[] DealFreeRounds(Random random, int totalBet, int age)
    {
        // The first piece is the count of games, 5; the 0 after the last game says that no chest
        // game follows.
        List<DealtRound> rounds = [new([FreeRound.Rounds], 0)];
        for (var i = 0; i < FreeRound.Rounds; i++)
        {
            var round = new FreeRound([.. Deal(random, FreeReels), age], DealSeats(random, age));
            // The win is judged with the burning cells already wild, but the message carries the
            // board as dealt, with the seats beside it.
            var win = new CMissionList(round.Burnt, totalBet).m_NormalWinMoney;
            rounds.Add(new(Messages.WriteFreeRound(round), win));
            age = FreeRound.AgeAfter(age, win > 0);
        }
        return [.. rounds, new([0], 0)];
    }

    private static int[] DealSeats(Random random, int age)
    {
        int[] cells = [.. Enumerable.Range(0, Den.Special)];
        // This array is the one that Den shares, so callers must not change it.
        if (age == Den.GreatDragon)
            return Den.Reels[random.Next(4)];
        // Cutting a shuffled list gives distinct cells, all from 0 to 15.
        random.Shuffle(cells);
        return cells[..FreeRound.SeatsOf(age)];
    }
}
