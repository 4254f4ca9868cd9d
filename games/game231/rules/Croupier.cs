/*
 * Draws whole spins for the house and sorts them by what happens in them. DrawSpin deals board
 * after board and has a single GameData count them, so pumpkins add up over the spin as they do in
 * the client. The dealt boards are kept as bytes with their wins, and the feats are then judged
 * from these alone.
 */
using Games.Kit;

namespace Game231;

/// <summary>Deals the pumpkins. They come in free games only, and a monster is angry from the board on that makes it so.</summary>
public sealed class Croupier : BoardsCroupier
{
    private static readonly ReelStrips Reels = ReelStrips.Load(231, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(231, "free_reels.txt");

    /// <summary>
    /// The booster feats ask for an exact number, the angry ones for at least so many: a spin with
    /// 13 pumpkins meets all three of those.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature,
            ["booster x2"] = spin => IsBoosted(spin, 1),
            ["booster x3"] = spin => IsBoosted(spin, 2),
            ["booster x4"] = spin => IsBoosted(spin, 3),
            ["angry skeleton"] = spin => AngryMonsters(spin) >= 1,
            ["angry ghost"] = spin => AngryMonsters(spin) >= 2,
            ["angry mummy"] = spin => AngryMonsters(spin) >= 3,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var rules = new GameData(totalBet);
        var rounds = new List<DealtRound>();
        var board = new int[GameData.Shape.Columns * GameData.Shape.Rows];
        // The first board is the paid one, so the loop ends with one round more than there are
        // free games. Ten games won make 11 rounds; if a later board adds two, it runs on to 13.
        for (var freeGames = 0; rounds.Count <= freeGames; )
        {
            (rounds.Count == 0 ? Reels : FreeReels).Deal(random, GameData.Shape.Rows, board);
            // This board's own pumpkins count before its lines are paid: with 2 collected and 1
            // here, the first monster is already angry on this board. CreateRoundData adds them to
            // the total itself, so they must not be added here.
            var angry = GameData.AngryMonsters(
                rules.m_iCollectableCount + board.AsSpan().Count(Icon.COLLECTABLE_INDEX)
            );
            var round = rules.CreateRoundData(Array.ConvertAll(board, icon => Icon.GetNeedIcon(icon, angry)));
            rounds.Add(new(Array.ConvertAll(round.Received, icon => (byte)icon), round.g_lScore));
            freeGames += round.g_iFreeGameCount;
        }
        return new(totalBet, rounds);
    }

    /// <summary>The client counts the first board of a resumed spin again.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    private static int Count(DealtRound round, byte icon) => round.Cells.AsSpan().Count(icon);

    /// <summary>
    /// Only the paid board is judged, and only if it wins, as boosters multiply nothing otherwise.
    /// Four or five boosters count as three.
    /// </summary>
    private static bool IsBoosted(Spin spin, int boosters) =>
        spin.Rounds[0].Win > 0
        && Math.Min(GameData.MostBoosters, Count(spin.Rounds[0], Icon.BOOSTER_INDEX)) == boosters;

    private static int AngryMonsters(Spin spin) =>
        GameData.AngryMonsters(spin.Rounds.Sum(round => Count(round, Icon.COLLECTABLE_INDEX)));
}
