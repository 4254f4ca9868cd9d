/*
 * Hands OneLineCroupier the game's number and names, and adds no members of its own.
 */
using Games.OneLine;

namespace Game71;

public sealed class Croupier()
    : OneLineCroupier(
        71,
        "bushido",
        "scrolls",
        "swords",
        "red warriors",
        "gold warriors",
        "blue warriors",
        "green warriors",
        "any weapons",
        "any warriors"
    );
