/*
 * Binds the shared pick-rows rules to game number 233.
 */
using Games.PickRows;

namespace Game233;

public sealed class Croupier() : PickRowsCroupier(233);
