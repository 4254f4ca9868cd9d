/*
 * Runs the shared PickRowsCroupier under number 229, adding nothing.
 */
using Games.PickRows;

namespace Game229;

public sealed class Croupier() : PickRowsCroupier(229);
