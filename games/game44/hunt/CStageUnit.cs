using System.Numerics;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>A jar for one kind of spirit, with the number that it pays for each, and how many are in it.</summary>
public sealed class CStageUnit
{
    private const int FadeFrames = 10;
    private const int Shake = 3;

    private static readonly int[] m_aryStagePosX = [-450, 450];
    private static readonly int[] m_aryStagePosY = [204, 88, -28, -144];

    private readonly Node m_tm;
    private readonly Node jar;
    private readonly Sprite m_widgetNum;
    private readonly Label m_count;
    private readonly Sprite m_aniReel;

    public CStageUnit(SlotScene kit, Node parent, int stage)
    {
        Place = new(m_aryStagePosX[stage / 4], m_aryStagePosY[stage % 4]);
        m_tm = parent.AddNode("Stage", Place.X, Place.Y);
        m_tm.AddSprite("stage", 0, 0, 186, 110, kit.Bundle);
        m_aniReel = m_tm.AddLight("glow", -48, 0, 190, "#b0ff70");
        jar = m_tm.AddSprite($"jar_{stage}", -48, 2, 74, 92, kit.Bundle).Node;
        NumberReel = CNumberSlotBar.Create(m_tm, 38, 0);
        m_widgetNum = m_tm.AddSprite("badge_red", -14, 42, 46, 46);
        m_count = m_widgetNum.Node.AddLabel("", 0, 1, 26, TextStyle.Outlined);
        (m_widgetNum.Alpha, m_aniReel.Alpha) = (0, 0);
    }

    /// <summary>From the middle of the window.</summary>
    public Vector2 Place { get; }

    public CNumberSlotBar NumberReel { get; }

    /// <summary>Spirits caught in this spin.</summary>
    public int m_iCount { get; set; }

    /// <summary>Lets the spirits of the last spin go.</summary>
    public void Reset()
    {
        if (m_iCount > 0)
        {
            CWidgetTween.PlayAlpha(m_aniReel, m_aniReel.Alpha, 0, FadeFrames);
            CWidgetTween.PlayAlpha(m_widgetNum, m_widgetNum.Alpha, 0, FadeFrames);
        }
        m_iCount = 0;
    }

    /// <param name="power">From 1 down to 0, where the jar stands still.</param>
    public void SetShack(float power)
    {
        var (x, y) = (Maths.RandomFloat(-Shake, Shake) * power, Maths.RandomFloat(-Shake, Shake) * power);
        jar.LocalPosition = new(-48 + 2 * x, 2 + 2 * y, 0);
        m_tm.LocalPosition = new(Place.X + x, Place.Y + y, 0);
        m_aniReel.Alpha = 1 - power;
    }

    /// <summary>A single spirit needs no count.</summary>
    public void SetNumShow()
    {
        if (m_iCount < 2)
            return;
        m_count.Text = $"×{m_iCount}";
        CWidgetTween.PlayAlpha(m_widgetNum, 0, 1, FadeFrames);
    }
}
