using Engine;
using Games.CupWheels;

namespace Game237;

/// <summary>No prize has a piece of its own. The wheel stops among its first pieces, as many as its level has prizes.</summary>
public sealed class Layout : WheelLayout
{
    private const int FirstPrizePiece = 2;

    public override int ReSpinPiece(int level) => 1;

    protected override void OnLaidOut(int reserved, int target)
    {
        Log.Info($"ReSpinIndex_{reserved}");
        Log.Info($"Set TargetIndex_{target}");
    }

    protected override int DrawTarget(int level, int odds) => DrawReserved(level);

    protected override int DrawReserved(int level) => DrawPiece(FirstPrizePiece, Rules.GetLevelOdds(level).Count);

    protected override int? FixedOdds(int level, int piece) =>
        piece != UpgradePiece ? null
        : HasUpgrade(level) ? 0
        : Maths.RandomOf(Rules.GetLevelOdds(level));

    /// <summary>The two least prizes are shown only when they are won.</summary>
    protected override int DrawFiller(int level) => Maths.RandomOf([.. Rules.GetLevelOdds(level).Skip(2)]);
}
