/*
 * Sets up the shared rules of the multiplying wilds for game 248 and adds none.
 */
namespace Game248;

public sealed class Croupier() : MultiplyingWilds.Croupier(248);
