namespace Game71;

public sealed class Croupier()
    : Game70.OneLineCroupier(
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
