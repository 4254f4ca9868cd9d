using Engine;
using Games.Kit;

namespace Game77;

/// <summary>A cell that can carry a wild as tall as several. That runs off with the reel, until the cell comes round again.</summary>
public sealed class SlotUnit : Games.Kit.SlotUnit
{
    private const float m_fColorTime = 0.5f;

    private SlotBar reel = null!;
    private Sprite? tall;
    private Color m_colorForm;
    private Color fadesTo;
    private float fTime = 1;

    /// <summary>Changes its colour while its reel stands still. A reel that starts meanwhile takes what is left along.</summary>
    public void FadeTo(Color color) => (m_colorForm, fadesTo, fTime) = (Icon.Color, color, 0);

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

    protected override void OnCreated() => reel = Node.Parent!.Need<SlotBar>();

    protected override void OnUpdate()
    {
        if (fTime >= 1 || reel.isRun())
            return;
        fTime = Math.Min(1, fTime + Time.Delta / m_fColorTime);
        Icon.Color = Color.Lerp(m_colorForm, fadesTo, fTime);
    }
}
