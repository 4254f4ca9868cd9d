/*
 * Gives the shared croupier this game's number and nine win names, in status order.
 */
using Games.OneLine;

namespace Game70;

public sealed class Croupier()
    : OneLineCroupier(
        70,
        "dogs",
        "cows",
        "zebras",
        "crocodiles",
        "lions",
        "vultures",
        "giraffes",
        "tame herd",
        "wild herd"
    );
