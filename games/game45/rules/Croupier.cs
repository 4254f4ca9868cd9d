using EdgeRuns;
using Games.Kit;

namespace Game45;

/// <summary>Many small wins: a target multiplies by 4 at most. The strongboxes come about every 137 rounds.</summary>
public sealed class Croupier() : EdgeRunsCroupier(chances)
{
    private static readonly Chances chances = new(
        // in turns, the icons from 0 on become rarer and more common, so that neighbours seldom go together
        [
            Deck.Of(100, 130, 169, 220, 286, 371, 483),
            Deck.Of(1000, 770, 593, 457, 352, 271, 208, 113),
            Deck.Of(100, 130, 169, 220, 286, 371, 483, 54),
            Deck.Of(1000, 770, 593, 457, 352, 271, 208, 113),
            Deck.Of(100, 130, 169, 220, 286, 371, 483),
        ],
        Ratios: Deck.Of(0, 100, 65, 42, 27),
        Kinds: Deck.Of(8, 8, 7, 2, 1, 1, 1, 3, 1, 13)
    );
}
