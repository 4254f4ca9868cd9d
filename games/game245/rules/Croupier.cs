/*
 * Hands the game number 245 and its tables to the shared cascade croupier and adds no logic of its
 * own.
 */
namespace Game245;

public sealed class Croupier()
    : Cascades.Croupier(245, new([2, 2, 3, 3, 4, 5, 7, 10], Kinds: 4, [1, 1, 1, 1, 1, 1, 1, 2, 2, 3]));
