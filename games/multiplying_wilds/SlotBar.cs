using Engine;
using Games.Kit;
using static MultiplyingWilds.RoundData;

namespace MultiplyingWilds;

/// <summary>A reel on which the greatest wild runs by only in free spins.</summary>
public sealed class SlotBar : WindUpReel
{
    /// <summary>Set by the view.</summary>
    public Func<bool> InBonus { get; set; } = () => false;

    protected override int DrawFiller() =>
        Maths.RandomInt(0, IconCount) is var icon && (icon != Wildx5Index || InBonus())
            ? icon
            : Maths.RandomInt(0, Wildx5Index);
}
