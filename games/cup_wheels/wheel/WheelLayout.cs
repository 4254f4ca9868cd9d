using Engine;

namespace Games.CupWheels;

/// <summary>The labels of a wheel for one spin, and the piece on which it stops.</summary>
/// <param name="Odds">Of each piece, times the total bet.</param>
public sealed record WheelGameRoundData(int g_iLevel, int g_iTargetIndex, int[] Odds);

/// <summary>
/// Labels the pieces so that the wheel stops on what the server has decided. A run of spins again keeps its labels: its
/// first spin reserves a piece for the prize that ends it.
/// </summary>
public abstract class WheelLayout
{
    public const int UpgradePiece = 0;

    private const int NoPiece = -1;

    private int[]? keptOdds;
    private int FinalSpinIndex = NoPiece;

    public static int PiecesOf(int level) => level == 1 ? 8 : 12;

    public static bool HasUpgrade(int level) => level < Rules.Levels;

    /// <summary>The odds of the prize that ends the spins again from this one on; 0 if it is none, or no prize does.</summary>
    public static int FinalOddsOf(IReadOnlyList<WheelRound> spins, int index) =>
        spins[index].g_WGType == WGType.ReSpin
        && spins.Skip(index).FirstOrDefault(spin => spin.g_WGType != WGType.ReSpin) is { g_WGType: WGType.Normal } prize
            ? prize.g_iAwardOdds
            : 0;

    public abstract int ReSpinPiece(int level);

    public WheelGameRoundData SetWheelGameRoundData(WheelRound spin, int finalOdds)
    {
        var (level, award) = (spin.g_iWheelLevel, spin.g_iAwardOdds);
        var isReSpinOdds = award == Rules.GetReSpinOdd(level);
        var target =
            award == 0 ? UpgradePiece
            : isReSpinOdds ? ReSpinPiece(level)
            : DrawTarget(level, award);
        if (isReSpinOdds && finalOdds is not (0 or 2 or 5) && FinalSpinIndex == NoPiece)
            FinalSpinIndex = DrawReserved(level);
        var reserved = FinalSpinIndex;
        var odds = keptOdds ?? [.. Enumerable.Range(0, PiecesOf(level)).Select(OddsOf)];
        if (keptOdds != null && spin.g_WGType != WGType.ReSpin)
            (target, FinalSpinIndex) = (FinalSpinIndex, NoPiece);
        keptOdds = FinalSpinIndex == NoPiece ? null : odds;
        OnLaidOut(reserved, target);
        return new(level, target, odds);

        int OddsOf(int piece) =>
            piece == ReSpinPiece(level)
                ? Rules.GetReSpinOdd(level)
                : FixedOdds(level, piece)
                    ?? (
                        piece == target ? award
                        : piece == FinalSpinIndex ? finalOdds
                        : DrawFiller(level)
                    );
    }

    /// <summary>Draws pieces from the first one up to the last that is not left out.</summary>
    protected static int DrawPiece(int first, int end, params int[] leftOut) =>
        Maths.RandomOf([.. Enumerable.Range(first, end - first).Except(leftOut)]);

    /// <param name="reserved">-1 if no piece is.</param>
    protected virtual void OnLaidOut(int reserved, int target) { }

    /// <summary>The piece for a prize.</summary>
    protected abstract int DrawTarget(int level, int odds);

    protected abstract int DrawReserved(int level);

    /// <summary>None for a piece that can show anything.</summary>
    protected abstract int? FixedOdds(int level, int piece);

    protected abstract int DrawFiller(int level);
}
