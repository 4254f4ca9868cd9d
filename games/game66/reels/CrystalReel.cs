using Engine;
using Games.Kit;
using static Game66.GameBasicData;

namespace Game66;

/// <summary>A reel on which wilds run by in blocks as high as the reel. Some of its icons are boosted.</summary>
public sealed class CrystalReel : Reel
{
    /// <summary>One icon in so many is boosted.</summary>
    private const int Boosts = 4;

    /// <summary>Of the block that runs in.</summary>
    private int wildsLeft;

    protected override int DrawFiller()
    {
        var kind = wildsLeft > 0 ? Wild : base.DrawFiller();
        if (kind == Wild)
            wildsLeft = wildsLeft > 0 ? wildsLeft - 1 : Math.Max(0, VisibleSlots - 1);
        return IconOf(kind, kind != Bonus && Maths.RandomInt(0, Boosts) == 0);
    }

    /// <summary>A bonus icon makes itself noticed as it lands.</summary>
    protected override int DepthOfTarget(int icon, int row) => icon == Bonus ? 1 : 0;

    /// <summary>A block of wilds goes on beyond the window.</summary>
    protected override void OnLanded()
    {
        wildsLeft = 0;
        ShowOutside(Beside(0), Beside(VisibleSlots - 1));

        int Beside(int row) => KindOf(GetIconType(row)) == Wild ? Wild : Maths.RandomOf(Fillers);
    }
}
