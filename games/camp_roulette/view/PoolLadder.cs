using System.Numerics;

namespace Games.CampRoulette;

/// <summary>How a game arranges a camp's figure and the pools at its feet.</summary>
/// <param name="FigureY">Where it stands, from the middle of the canvas.</param>
/// <param name="Face">Where the camp's face stands while a tournament's ranking takes the figures' place.</param>
/// <param name="Rows">From the pool for 5 symbols to that for 9.</param>
public sealed record PoolLadder(int FigureSize, float FigureY, Vector2 Face, IReadOnlyList<PoolRow> Rows);

/// <param name="AmountWidth">The amount is no wider.</param>
/// <param name="AmountHeight">The amount is no higher.</param>
public readonly record struct PoolRow(float Y, int AmountWidth, int AmountHeight);
