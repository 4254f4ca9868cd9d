/*
 * Passes the game number 236 to the base croupier and adds nothing of its own.
 */
using Games.CampRoulette;

namespace Game236;

public sealed class Croupier() : CampCroupier(236);
