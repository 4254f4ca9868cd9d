/*
 * Chooses the pieces and odds of the prize wheels. Pieces listed in Fixed keep their odds on each
 * level, and the draws for the others take those keys into account.
 */
using Engine;
using Games.CupWheels;

namespace Game234;

/// <summary>The best prizes of each wheel have pieces of their own.</summary>
public sealed class Layout : WheelLayout
{
    /// <summary>For each level: the odds of these pieces.</summary>
    private static readonly Dictionary<int, int>[] Fixed =
    [
        new() { [6] = 10 },
        new() { [7] = 15, [10] = 20 },
        new() { [4] = 30, [9] = 40 },
    ];

    public override int ReSpinPiece(int level) => HasUpgrade(level) ? 3 : 0;

    /// <summary>
    /// Odds of 15 on level 2 lead straight to piece 7; odds that are not fixed there go to
    /// DrawPiece.
    /// </summary>
    protected override int DrawTarget(int level, int odds) =>
        Fixed[level - 1].ContainsValue(odds)
            ? Fixed[level - 1].First(piece => piece.Value == odds).Key
            : DrawPiece(2, PiecesOf(level), [ReSpinPiece(level), .. Fixed[level - 1].Keys]);

    protected override int DrawReserved(int level) => DrawPiece(1, PiecesOf(level), [3, .. Fixed[level - 1].Keys]);

    protected override int? FixedOdds(int level, int piece) =>
        Fixed[level - 1].TryGetValue(piece, out var odds) ? odds : null;

    /// <summary>
    /// Leaves out the fixed odds, so that a filler on level 1 never shows 10.
    /// </summary>
    protected override int DrawFiller(int level) =>
        Maths.RandomOf([.. Rules.GetLevelOdds(level).Except(Fixed[level - 1].Values)]);
}
