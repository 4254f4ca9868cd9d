using Engine;

/// <summary>A row in which some characters (a comma, an x) have a distance, a height, a size or a material of their own.</summary>
public class CSpriteNumberWithSpecialChar : AbstractSpriteNumber
{
    public class SpecialCharSetting
    {
        public char g_cTargetChar;
        public Material? m_material;
        public float g_fYPos;

        /// <summary>From this character to the next one.</summary>
        public float g_fRightOffset;

        /// <summary>From the character before to this one.</summary>
        public float g_fLeftOffset;

        public int g_iSpriteWidth,
            g_iSpriteHight;
    }

    /// <summary>Between two ordinary characters.</summary>
    public float m_fNumberOffset = 80;

    /// <summary>The first setting of a character counts.</summary>
    public List<SpecialCharSetting> m_arrspecialCharSetting = [];

    public override void SetNumber(string text)
    {
        var x = calculateStartXPos(text);
        addNumber(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            var unit = m_listNumber[i];
            var special = SettingAt(text, i);
            unit.SetNumber(m_sPreName, text[i]);
            unit.SetPosX(x);
            unit.SetPosY(special?.g_fYPos ?? 0);
            unit.SetSpriteSize(m_iSpriteWidth, m_iSpriteHight);
            if (special != null)
                unit.SetSpriteSize(special.g_iSpriteWidth, special.g_iSpriteHight);
            unit.SetMaterial(special?.m_material);
            x += GetAddOffset(i, text, special, SettingAt(text, i + 1));
        }
        hideNumber(text.Length);
    }

    /// <summary>The width that the row is aligned by. A special character at its end counts with both of its offsets.</summary>
    public float calculateTotalWidth(string text)
    {
        var width = 0f;
        for (var i = 1; i < text.Length; i++)
            width += SettingAt(text, i) is { } special
                ? special.g_fLeftOffset + special.g_fRightOffset - m_fNumberOffset
                : m_fNumberOffset;
        return width;
    }

    public float calculateStartXPos(string text) =>
        m_textAlign switch
        {
            Align.Right => -calculateTotalWidth(text),
            Align.Center => -calculateTotalWidth(text) / 2,
            _ => 0,
        };

    public float GetAddOffset(int index, string text, SpecialCharSetting? current, SpecialCharSetting? next) =>
        index == text.Length - 1 ? 0 : next?.g_fLeftOffset ?? current?.g_fRightOffset ?? m_fNumberOffset;

    private SpecialCharSetting? SettingAt(string text, int index)
    {
        if (index < text.Length)
            foreach (var setting in m_arrspecialCharSetting)
                if (setting.g_cTargetChar == text[index])
                    return setting;
        return null;
    }
}
