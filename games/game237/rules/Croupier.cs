/*
 * Passes the game number 237 to the base croupier and adds nothing of its own.
 */
namespace Game237;

public sealed class Croupier() : Games.CupWheels.Croupier(237);
