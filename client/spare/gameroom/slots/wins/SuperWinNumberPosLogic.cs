/*
 * Writes a number into a fixed set of sprites, one character each, and spreads those in use evenly
 * around X = 0 of their parent. The constructor takes the width and the resting place from the
 * first sprite, so it must stand at the right height and depth beforehand.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>Centres a number on a fixed row of digit sprites.</summary>
public sealed class SuperWinNumberPosLogic
{
    private readonly Sprite[] m_aryNumber;
    private readonly string m_stNumberSpriteName;
    private readonly Vector3 m_v3Pos;
    private readonly int m_iWidth;

    public SuperWinNumberPosLogic(Sprite[] digits, string prefix)
    {
        (m_aryNumber, m_stNumberSpriteName) = (digits, prefix);
        (m_v3Pos, m_iWidth) = (digits[0].Node.LocalPosition, digits[0].Width);
        foreach (var digit in digits)
            digit.Node.Active = false;
    }

    public int getNumberLimit => m_aryNumber.Length;

    /// <summary>False if the number is too long; then nothing changes.</summary>
    public bool show(long value)
    {
        var text = value.ToString(CultureInfo.InvariantCulture);
        if (text.Length > m_aryNumber.Length)
            return false;
        // The centre of the first character. With a width of 100, three characters start at -100
        // and four at 50 - 200 = -150, ending at 150.
        var x = (text.Length % 2 == 0 ? m_iWidth / 2 : 0) - m_iWidth * (text.Length / 2);
        for (var i = 0; i < m_aryNumber.Length; i++, x += m_iWidth)
        {
            // Sprites past the end are hidden, which also clears what a longer number left.
            m_aryNumber[i].Node.Active = i < text.Length;
            m_aryNumber[i].SpriteName = m_stNumberSpriteName + (i < text.Length ? text[i] : '0');
            m_aryNumber[i].Node.LocalPosition = m_v3Pos with { X = x };
        }
        return true;
    }
}
