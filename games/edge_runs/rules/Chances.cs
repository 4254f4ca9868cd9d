using Games.Kit;

namespace EdgeRuns;

/// <summary>How often everything comes. All games of this family pay the same; this is what tells them apart.</summary>
/// <param name="Reels">Their icons.</param>
/// <param name="Ratios">The numbers beside the edges.</param>
/// <param name="Kinds">The cells of the plate's ring; see <see cref="BonusData"/>.</param>
public sealed record Chances(Deck[] Reels, Deck Ratios, Deck Kinds);
