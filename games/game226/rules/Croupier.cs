/*
 * Gives the shared pick-rows croupier the number of game 226.
 */
using Games.PickRows;

namespace Game226;

public sealed class Croupier() : PickRowsCroupier(226);
