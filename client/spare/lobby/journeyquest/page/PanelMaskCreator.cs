using Engine;

namespace Lobby.GameQuest;

/// <summary>Shows a picture only through the shapes of a row of sprites, such as a light through the digits of an amount.</summary>
public sealed class PanelMaskCreator : Widget
{
    private IReadOnlyList<SpriteInfo> m_listSpNumber = [];

    public PanelMaskCreator() => Material = new(Shaders.Stencil);

    /// <summary>The gap before the last sprite, which is the coin behind an amount.</summary>
    public int m_iSpriteCoinOffset { get; set; }

    /// <summary>Stretched over the whole row.</summary>
    public void SetContent(SpriteInfo picture)
    {
        Material!.SetTexture("_Content", picture.Texture);
        Material.SetColor("_Region", new(picture.Uv.X, picture.Uv.Y, picture.Uv.Width, picture.Uv.Height));
    }

    /// <param name="sprites">From left to right, on one page of an atlas.</param>
    public void setPanelMask(IReadOnlyList<SpriteInfo> sprites)
    {
        m_listSpNumber = sprites;
        SetSize(
            (int)sprites.Sum(sprite => sprite.Width) + m_iSpriteCoinOffset,
            (int)sprites.Max(sprite => sprite.Height)
        );
    }

    protected override void Paint(Painter painter)
    {
        var x = LocalRect.X;
        for (var i = 0; i < m_listSpNumber.Count; i++)
        {
            var sprite = m_listSpNumber[i];
            if (i == m_listSpNumber.Count - 1)
                x += m_iSpriteCoinOffset;
            var cut = sprite.Trimmed;
            var area = Rect.Between(
                x + cut.Left,
                LocalRect.Y + cut.Bottom,
                x + sprite.Width - cut.Right,
                LocalRect.Y + sprite.Height - cut.Top
            );
            painter.Quad(sprite.Texture, area, sprite.Uv);
            x += sprite.Width;
        }
    }
}
