using Engine;
using Games.Kit;

namespace Game42;

/// <summary>A sweet on the board. It falls frame by frame, lands like jelly, and laughs when it wins.</summary>
public sealed class CandyItem
{
    /// <summary>The measures of its motions are those of rows of this height.</summary>
    private const float ITEM_HEIGHT = 96;

    private const float HopSpeed = 21;
    private const int HopFrames = 3;
    private const float fMin_Icon_Hight = -335;
    private const float DropHeight = 498;
    private const int WobbleFrames = 24;

    private readonly SlotScene kit;
    private readonly Sprite icon;
    private readonly float unit;
    private Motion motion;
    private float height;
    private float fToPos;
    private int fTime;

    public CandyItem(SlotScene kit, float x)
    {
        (this.kit, unit) = (kit, kit.Shape.CellHeight / ITEM_HEIGHT);
        icon = kit.Reels.AddSprite(SymbolNames.Of(0), x, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
    }

    private enum Motion
    {
        None,
        FallAway,
        Drop,
        Wobble,
    }

    public int Candy { get; private set; }

    public bool IsMoving => motion != Motion.None;

    public Node Node => icon.Node;

    /// <summary>It is there, but not seen.</summary>
    public bool IsHidden
    {
        set => icon.Alpha = value ? 0 : 1;
    }

    /// <summary>Laughs; the others watch in the dark.</summary>
    public bool? Wins
    {
        set
        {
            icon.SpriteName = value == true && Candy < CandyIndex.WILD ? $"joy_{Candy}" : SymbolNames.Of(Candy);
            icon.Color = (value == false ? Color.FromHex("#8878a8") : Color.White).WithAlpha(icon.Alpha);
        }
    }

    public void reset(int candy, float position)
    {
        (Candy, height, motion) = (candy, position, Motion.None);
        (Wins, IsHidden) = (null, false);
        Place(0);
    }

    /// <summary>Hops, and sinks out of the board.</summary>
    /// <param name="wait">Frames before that.</param>
    public void fallAway(int wait) => (motion, fTime) = (Motion.FallAway, -wait);

    /// <summary>Comes from above as another sweet.</summary>
    public void dropIn(int candy, float position, int wait)
    {
        reset(candy, position + DropHeight * unit);
        dropTo(position);
        fTime = -wait;
    }

    public void dropTo(float position)
    {
        Wins = null;
        if (height != position)
            (motion, fToPos, fTime) = (Motion.Drop, position, 0);
    }

    /// <param name="speed">Units a frame.</param>
    /// <returns>Whether it has just landed.</returns>
    public bool tick(float speed)
    {
        if (!IsMoving || fTime++ < 0)
            return false;
        if (motion == Motion.Wobble)
        {
            var share = (float)fTime / WobbleFrames;
            Place((1 - share) * (1 - share) * MathF.Cos(share * 9));
            motion = share < 1 ? Motion.Wobble : Motion.None;
            return false;
        }
        height += unit * (motion == Motion.FallAway && fTime < HopFrames ? HopSpeed : -speed);
        var hasLanded = motion == Motion.Drop && height <= fToPos;
        if (hasLanded)
            (height, motion, fTime) = (fToPos, Motion.Wobble, 0);
        else if (height <= fMin_Icon_Hight * unit)
            motion = Motion.None;
        Place(hasLanded ? 1 : 0);
        return hasLanded;
    }

    /// <param name="squash">How flat it is: 1 on landing, below 0 when it springs back.</param>
    private void Place(float squash)
    {
        var flat = 0.3f * squash;
        Node.LocalScale = new(1 + flat, 1 - flat, 1);
        Node.LocalPosition = Node.LocalPosition with { Y = height - flat * kit.SymbolSize / 2 };
    }
}
