using Engine;

/// <summary>Characters at a fixed distance from each other.</summary>
public class CSpriteNumber : AbstractSpriteNumber
{
    /// <summary>From the middle of one character to that of the next.</summary>
    public int m_iWidth;

    public override void SetNumber(string text)
    {
        var start = calculateStartPosOfNumber(text.Length);
        addNumber(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            var unit = m_listNumber[i];
            unit.SetPosX(start + i * m_iWidth);
            unit.SetPosY(0);
            unit.SetNumber(m_sPreName, text[i]);
            unit.SetSpriteSize(m_iSpriteWidth, m_iSpriteHight);
        }
        hideNumber(text.Length);
    }

    public int calculateStartPosOfNumber(int length) => StartOfRow(m_textAlign, m_iWidth, length);

    /// <summary>Where the middle of the first character stands, in whole units, so that rows don't shimmer as they run.</summary>
    internal static int StartOfRow(Align align, int width, int length) =>
        align switch
        {
            Align.Left => width / 2,
            Align.Center => width * (1 - length) / 2,
            Align.Right => width * (1 - 2 * length) / 2,
            _ => 0,
        };
}
