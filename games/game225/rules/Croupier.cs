/*
 * Gives the shared weekly croupier the numbers of game 225.
 */
using Games.WeeklyMeter;

namespace Game225;

public sealed class Croupier()
    : WeeklyCroupier(225, capacity: 100, freeGames: [1, 1, 1, 2, 2, 3], labels: [2, 3, 3, 4, 4, 5, 5, 6, 7, 8, 9, 1]);
