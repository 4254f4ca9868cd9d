using EdgeRuns;
using Games.Kit;

namespace Game246;

/// <summary>
/// Fewer wins than in the greenwood, and greater ones: a gauge that shows anything shows 3, 5 or 8. The radar comes about
/// every 150 rounds, but climbs twice as often.
/// </summary>
public sealed class Croupier() : EdgeRunsCroupier(chances)
{
    private static readonly Chances chances = new(
        // neighbours go together even more seldom than there
        [
            Deck.Of(100, 150, 225, 338, 506, 759, 1139),
            Deck.Of(1000, 670, 449, 301, 202, 135, 90, 94),
            Deck.Of(100, 150, 225, 338, 506, 759, 1139, 107),
            Deck.Of(1000, 670, 449, 301, 202, 135, 90, 94),
            Deck.Of(100, 150, 225, 338, 506, 759, 1139),
        ],
        Ratios: Deck.Of(0, 108, 0, 40, 0, 40, 0, 0, 40),
        Kinds: Deck.Of(8, 8, 7, 2, 1, 1, 1, 7, 3, 8)
    );
}
