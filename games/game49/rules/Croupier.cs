/*
 * Draws a spin as a list of dealt rounds: the main board, one round for each free game, then a
 * single round for the whole chain. DrawSpin lets a CMissionList judge the main board, and that
 * decides whether DealFree and DealChain run. The order of the list matters, since
 * Messages.ReadResult reads the parts in just that order. The feats send a finished spin through
 * Messages and judge what comes out.
 */
using Games.Kit;

namespace Game49;

/// <summary>Deals boards, and the free games and the chain of pearls that they open.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That the goal of a free game is a skull, and not a wild.</summary>
    private const double SkullChance = 0.12;

    /// <summary>
    /// Neighbouring reels lean towards opposite ends of the pay table: were a symbol common on all of them, it would win too
    /// much.
    /// </summary>
    private static readonly Deck Cheap = Deck.Of(10, 14, 20, 27, 38, 54, 75, 105);

    private static readonly Deck Dear = Deck.Of(121, 85, 60, 42, 29, 20, 14, 10);
    private static readonly Deck[] Sides = [Cheap, Dear, Cheap, Dear];

    /// <summary>
    /// Ten entries, one for each icon from 0 to 9: only here do the wild, 8, and the bonus icon, 9,
    /// turn up by chance. The decks of the sides and of the free games stop at 7, so features hang
    /// on the nest alone.
    /// </summary>
    private static readonly Deck Inside = Deck.Of(109, 109, 109, 109, 109, 109, 109, 109, 50, 80);
    private static readonly Deck FreeInside = Deck.Of(1, 1, 1, 1, 1, 1, 1, 1);

    /// <summary>By <see cref="BallType"/>.</summary>
    private static readonly Deck Balls = Deck.Of(330, 450, 50, 15, 5, 190, 3);

    /// <summary>
    /// The skull's entry, at index 5, is 0: a first round is never the last, and a chain has at
    /// least two.
    /// </summary>
    private static readonly Deck FirstBalls = Deck.Of(330, 450, 50, 15, 5, 0, 3);

    private static readonly int[] Percents = [5, 10, 15, 30, 40, 50, 70, 80, 100];

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The big wild asks for more than 13 free boards: the 13th aims at the heart, so a board after
    /// it proves that no skull landed there.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["near win"] = spin => !spin.HasFeature && DataOf(spin).Main.ExpectIndex != null,
            ["free games"] = spin => DataOf(spin).HasFreeGames,
            ["big wild"] = spin => DataOf(spin).Free.Length > Nest.Goals.Length,
            ["bonus game"] = spin => DataOf(spin).HasBonus,
            ["golden egg"] = spin => Array.Exists(DataOf(spin).Chain, round => round.IsGoldEgg),
            ["rainbow"] = spin => Array.Exists(DataOf(spin).Chain, IsMultiplied),
            ["bonus and free games"] = spin => DataOf(spin) is { HasBonus: true, HasFreeGames: true },
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var main = new CMissionList(DealBoard(random, place => Inside.Draw(random)), totalBet);
        var rounds = new List<DealtRound> { new(Messages.WriteBoard(main.Board), main.Win) };
        for (var hasEnded = !main.HasFreeGames; !hasEnded; )
        {
            // Drawn before the board, whose goal must show the skull exactly when the games end:
            // ReadResult stops at that icon, as no count is sent.
            hasEnded = random.NextDouble() < SkullChance;
            var board = new CMissionList(DealFree(random, rounds.Count - 1, hasEnded), totalBet, isFree: true);
            rounds.Add(new(Messages.WriteBoard(board.Board), board.Win));
        }
        // A copy, taken before the chain joins the list; otherwise the chain would be tallied as a
        // free game.
        var freeGames = rounds[1..];
        if (main.HasBonus)
        {
            var chain = DealChain(random);
            rounds.Add(new(Messages.WriteChain(chain), ChainRound.TotalOf(chain, totalBet)));
        }
        return new(totalBet, rounds) { Features = Spin.Tally(freeGames, rounds.Skip(1 + freeGames.Count)) };
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).Main.Board);

    private static GameData DataOf(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet);

    private static bool IsMultiplied(ChainRound round) => round.WinOf(1) > round.BaseOf(1);

    /// <param name="inside">Draws for a place in the nest.</param>
    private static int[] DealBoard(Random random, Func<int, int> inside)
    {
        var sides = Sides.SelectMany(deck => deck.Draw(random, 3)).ToArray();
        return [.. sides[..Nest.First], .. Enumerable.Range(0, Nest.Size).Select(inside), .. sides[Nest.First..]];
    }

    /// <param name="game">Counted from 0.</param>
    private static int[] DealFree(Random random, int game, bool isLast)
    {
        // Goals passed in this turn of the spiral stay wild. Game 2 locks places 0 and 1 and aims
        // at 2; game 13 gives 13 % 13 = 0, so nothing is locked and place 0 is the goal again.
        var locked = Nest.Goals[..(game % Nest.Goals.Length)];
        var goal = Nest.GoalOf(game);
        int[] aim = goal == Nest.Heart ? Nest.HeartPlaces : [goal];
        return DealBoard(
            random,
            place =>
                aim.Contains(place)
                    ? isLast
                        ? CMissionList.IDEAD_ICON
                        : CMissionList.IWILD_ICON
                    : locked.Contains(place)
                        ? CMissionList.IWILD_ICON
                        : FreeInside.Draw(random)
        );
    }

    private static List<ChainRound> DealChain(Random random)
    {
        var rounds = new List<ChainRound>();
        while (rounds is not [.., { IsLast: true }])
        {
            // A first round without a win, such as four rainbows, is not kept, so the count stays
            // 0 and the next try uses FirstBalls too.
            var deck = rounds.Count == 0 ? FirstBalls : Balls;
            Ball[] balls = [.. deck.Draw(random, ChainRound.Talons).Select(type => Ball.Draw(random, (BallType)type))];
            var round = new ChainRound(balls, Percents[random.Next(Percents.Length)]);
            // nobody leaves the chain with nothing
            if (rounds.Count > 0 || round.WinOf(1) > 0)
                rounds.Add(round);
        }
        return rounds;
    }
}
