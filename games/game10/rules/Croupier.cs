/*
 * Passes 10, the number that Scene reports, to the shared croupier.
 */
namespace Game10;

public sealed class Croupier() : MultiplyingWilds.Croupier(10);
