using Engine;
using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>One of the three short reels over the middle of the board. A tree house runs by whole.</summary>
public sealed class RunSpecialSlotUnit : Reel
{
    /// <summary>The lower half of a <see cref="TreeHouse"/>.</summary>
    public const int Trunk = 30;

    /// <summary>Any of the wilds that multiply: which one it is shows only when it wins.</summary>
    private const int HiddenRate = 29;

    private const float Smallest = 0.7f;
    private const float GrowStep = 0.1f;

    /// <summary>Of an icon that fills its cell.</summary>
    private readonly BoardShape shape = SlotMachine.Shape;

    /// <summary>The lower half of a tree house came in last, so that its upper half must follow.</summary>
    public bool IsHalfIn { get; private set; }

    public bool HasTreeHouses { get; set; }

    /// <summary>While it runs, the reel draws back from its rim.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        var size = Math.Clamp(Node.LocalScale.X + (IsStop ? GrowStep : -GrowStep), Smallest, 1);
        Node.LocalScale = new(size, size, 1);
    }

    protected override int DrawFiller()
    {
        if (IsHalfIn)
        {
            IsHalfIn = false;
            return TreeHouse;
        }
        IsHalfIn = HasTreeHouses && !IsStop && Maths.RandomInt(0, 8) == 0;
        return IsHalfIn ? Trunk : Maths.RandomInt(Island.Genius, Empty + 3);
    }

    protected override int LookOf(int icon, string text) =>
        icon switch
        {
            Trunk => Trunk,
            > Empty => Empty,
            >= RateWild and < BoneEye => HiddenRate,
            _ => icon,
        };

    protected override void Dress(Sprite cell, int icon, string text)
    {
        if (icon is TreeHouse or Trunk)
            cell.SetSize((int)shape.CellWidth, (int)shape.CellHeight);
        else
            cell.SetSize((int)shape.CellHeight - 2, (int)shape.CellHeight - 2);
    }
}
