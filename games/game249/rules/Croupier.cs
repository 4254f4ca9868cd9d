/*
 * Supplies the shared croupier of the multiplying wilds with game number 249.
 */
namespace Game249;

public sealed class Croupier() : MultiplyingWilds.Croupier(249);
