/*
 * Binds the shared cup wheel rules to game number 234.
 */
namespace Game234;

public sealed class Croupier() : Games.CupWheels.Croupier(234);
