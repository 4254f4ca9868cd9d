/*
 * Binds the shared camp roulette rules to game number 232.
 */
using Games.CampRoulette;

namespace Game232;

public sealed class Croupier() : CampCroupier(232);
