/*
 * Hands the weekly rules this game's number, capacity, free game counts and labels, and adds no
 * logic.
 */
using Games.WeeklyMeter;

namespace Game230;

public sealed class Croupier()
    : WeeklyCroupier(230, capacity: 180, freeGames: [1, 2, 2, 2, 3, 5], labels: [3, 4, 5, 6, 6, 7, 7, 8, 9, 9]);
