using System.Globalization;
using Engine;

/// <summary>
/// A number, an amount or a clock drawn as a row of sprites: each character is the sprite named by the prefix and the
/// character ("digit_5", "digit_comma"). The object carries a plain widget, whose alpha fades the whole row.
/// </summary>
public abstract class AbstractSpriteNumber : Component
{
    /// <summary>One character's sprite; the row keeps them and hides what a shorter text leaves over.</summary>
    public sealed class CNumberUnit
    {
        private readonly Sprite m_spNum;
        private readonly Node m_tfNum;

        public CNumberUnit(Node node, Atlas? atlas, int depth, int width, int height)
        {
            m_tfNum = node;
            node.Name = "NumberUnit";
            node.Active = false;
            m_spNum = node.Add<Sprite>(sprite => (sprite.Atlas, sprite.Depth) = (atlas, depth));
            SetSpriteSize(width, height);
        }

        public int Depth
        {
            set => m_spNum.Depth = value;
        }

        public void SetNumber(string prefix, char character)
        {
            m_spNum.Alpha = 1;
            m_tfNum.Active = true;
            m_spNum.SpriteName = GlyphNames.Of(prefix, character);
            m_spNum.MakePixelPerfect();
        }

        public void SetPosX(float x) => m_tfNum.LocalPosition = m_tfNum.LocalPosition with { X = x };

        public void SetPosY(float y) => m_tfNum.LocalPosition = m_tfNum.LocalPosition with { Y = y };

        /// <summary>A size with a 0 in it keeps the one that the sprite has.</summary>
        public void SetSpriteSize(int width, int height)
        {
            if (width != 0 && height != 0)
                m_spNum.SetSize(width, height);
        }

        public void SetMaterial(Material? material) => m_spNum.Material = material;

        public void SetPivot(Pivot pivot) => m_spNum.Pivot = pivot;

        public void SetAlpha(float alpha) => m_spNum.Alpha = alpha;

        public void SetColor(Color color) => m_spNum.Color = color;

        public void HideUnit() => m_tfNum.Active = false;
    }

    public Atlas? m_Atlas;

    /// <summary>The size forced on every character; 0 in either keeps the sprite's own.</summary>
    public int m_iSpriteWidth,
        m_iSpriteHight;

    public string m_sPreName = "";
    public Align m_textAlign = Align.Center;

    protected readonly List<CNumberUnit> m_listNumber = [];
    private Widget? m_Widget;
    private int m_iDepth;

    public float Alpha
    {
        get => Own?.Alpha ?? 0;
        set
        {
            if (Own is { } widget)
                widget.Alpha = value;
        }
    }

    private Widget? Own => m_Widget ??= Node.Get<Widget>();

    public abstract void SetNumber(string text);

    /// <summary>With separators.</summary>
    public void SetNumber(long number) => SetNumber(number.ToString("N0", CultureInfo.InvariantCulture));

    /// <summary>Counts from the next draw on.</summary>
    public void setPreName(string prefix) => m_sPreName = prefix;

    /// <summary>Moves the characters that exist now; later ones take the depth that <see cref="initDepth"/> read.</summary>
    public void SetDepth(int depth)
    {
        foreach (var unit in m_listNumber)
            unit.Depth = depth;
    }

    public void SetColor(Color color)
    {
        foreach (var unit in m_listNumber)
            unit.SetColor(color);
    }

    /// <summary>The next draw shows the characters again.</summary>
    public void hideAllNumber()
    {
        foreach (var unit in m_listNumber)
            unit.SetAlpha(0);
    }

    /// <summary>Takes the depth of new characters from the object's own widget; call it again when that has changed.</summary>
    public void initDepth()
    {
        m_Widget = Node.Get<Widget>();
        if (m_Widget == null)
            Log.Error("[CSpriteNumberWithSpecialChar]請添加UI Widget");
        else
            m_iDepth = m_Widget.Depth;
    }

    /// <summary>Sees to it that there are at least so many characters.</summary>
    public void addNumber(int count)
    {
        if (m_Widget == null)
            initDepth();
        while (m_listNumber.Count < count)
            m_listNumber.Add(new(new Node("", Node), m_Atlas, m_iDepth, m_iSpriteWidth, m_iSpriteHight));
    }

    public void hideNumber(int start)
    {
        for (var i = start; i < m_listNumber.Count; i++)
            m_listNumber[i].HideUnit();
    }

    protected override void OnCreated() => initDepth();
}
