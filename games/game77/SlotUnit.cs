using Engine;

namespace Game77;

/// <summary>A cell that can carry a wild as tall as several. That runs off with the reel, until the cell comes round again.</summary>
public sealed class SlotUnit : Games.Kit.SlotUnit
{
    private Sprite? tall;

    public void SetWildIcon(int rows, string art)
    {
        tall?.Node.Destroy();
        tall = Node.AddSprite($"big_wild_{rows}", 0, -(rows - 1) * Scene.Shape.CellHeight / 2, atlas: art);
        tall.Depth = 1;
    }

    public override void setIcon(int icon)
    {
        tall?.Node.Destroy();
        tall = null;
        base.setIcon(icon);
    }
}
