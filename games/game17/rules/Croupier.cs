/*
 * Configures the shared cascade croupier for game 17 through constructor arguments alone.
 */
namespace Game17;

public sealed class Croupier()
    : Cascades.Croupier(17, new([2, 3, 3, 4, 4, 5, 6, 8], Kinds: 5, [1, 1, 1, 1, 1, 1, 2, 2, 3]));
