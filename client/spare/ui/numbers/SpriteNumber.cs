/*
 * Lays out a text from left to right, one sprite a character, from a pool of units that grows to
 * the longest text so far. Each call gives the first units their picture and place, and makes the
 * rest transparent instead of removing them.
 */
using System.Numerics;
using Engine;

/// <summary>A row of character sprites in which each takes its own width, so that a comma stands close.</summary>
public class SpriteNumber : Component
{
    public sealed class NumberUnit
    {
        private readonly Sprite m_sprite;
        private readonly Node m_tm;

        public NumberUnit(Node node, Atlas? atlas, int depth)
        {
            m_tm = node;
            node.Name = "NumberUnit";
            // Hidden until SetNumber gives it a picture.
            node.Active = false;
            m_sprite = node.Add<Sprite>(sprite => (sprite.Atlas, sprite.Depth) = (atlas, depth));
        }

        public void SetPivot(Pivot pivot) => m_sprite.Pivot = pivot;

        public void SetPosX(int x) => m_tm.LocalPosition = new Vector3(x, m_tm.LocalPosition.Y, 0);

        public void SetNumber(string prefix, char character)
        {
            // Undoes the 0 that a shorter text left here.
            m_sprite.Alpha = 1;
            m_tm.Active = true;
            m_sprite.SpriteName = GlyphNames.Of(prefix, character);
            m_sprite.MakePixelPerfect();
        }

        public Sprite getSprite() => m_sprite;

        public void SetAlpha(float alpha) => m_sprite.Alpha = alpha;
    }

    /// <summary>
    /// Read only when a unit is created, so a later change reaches new units alone.
    /// </summary>
    public Atlas? m_Atlas;
    public string m_sPreName = "";

    /// <summary>Only places the first character.</summary>
    public int m_iWidth;

    public Align m_textAlign = Align.Center;

    private readonly List<NumberUnit> m_listNumber = [];
    private Widget? m_Widget;

    public int _iDepth => (m_Widget ??= Node.Need<Widget>()).Depth;

    public void SetNumberWithComma(string text)
    {
        while (m_listNumber.Count < text.Length)
            m_listNumber.Add(new(new Node("", Node), m_Atlas, _iDepth));
        var x = CSpriteNumber.StartOfRow(m_textAlign, m_iWidth, text.Length);
        for (var i = 0; i < m_listNumber.Count; i++)
        {
            var unit = m_listNumber[i];
            if (i >= text.Length)
            {
                unit.SetAlpha(0);
                continue;
            }
            // With x as the left edge, the widths simply add up.
            unit.SetPivot(Pivot.Left);
            unit.SetPosX(x);
            unit.SetNumber(m_sPreName, text[i]);
            // Read after SetNumber, which sizes the sprite to its new picture. From -30, widths of
            // 20, 8 and 20 give places -30, -10 and -2.
            x += unit.getSprite().Width;
        }
    }

    public List<Sprite> getSprites() => m_listNumber.ConvertAll(unit => unit.getSprite());
}
