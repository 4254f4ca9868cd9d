using Engine;

namespace Game.Tool;

/// <summary>Win lines that may each have a picture of their own.</summary>
public sealed class CanvasDrawLine : AbstractDrawLine
{
    public void SetLineSprite(SpriteInfo[] sprites)
    {
        for (var i = 0; i < Math.Min(sprites.Length, m_listShowLine.Count); i++)
            m_listShowLine[i].setImageSprite(sprites[i]);
    }
}
