using System.Globalization;
using Engine;

namespace UITools;

/// <summary>
/// Writes a text with one picture a character. Which character a sprite stands for is the end of its name after the
/// last underscore: the character itself, or its code ("_44" is the comma).
/// </summary>
public class UIModifiedCharGenerator : Component
{
    public enum EAlinmentType
    {
        Left,
        Center,
        Right,
    }

    private readonly Dictionary<char, string> m_dictionaryWordsAllSprite = [];
    private readonly List<Sprite> m_ListImageWords = [];
    private readonly HashSet<int> m_listBlankPosition = [];
    private string[] spriteWords = [];

    public Atlas? m_Atlas;
    public int m_iDepth;
    public EAlinmentType eAlinmentType = EAlinmentType.Center;

    /// <summary>Added after every character.</summary>
    public int _fInterval;

    /// <summary>The width of a space.</summary>
    public int _fBlankApacing = 5;

    /// <summary>The names of the sprites; of two for one character the later counts.</summary>
    public string[] _ArrSpriteWords
    {
        get => spriteWords;
        set
        {
            spriteWords = value;
            ConstructionSpriteWords();
        }
    }

    public string _sWords { get; set; } = "";

    public void ConstructionSpriteWords()
    {
        Clear();
        foreach (var name in spriteWords)
            m_dictionaryWordsAllSprite[GetIndexKey(name)] = name;
    }

    /// <summary>Adds a sprite for a character that has none yet.</summary>
    public void SetSpriteWords(char character, string sprite) => m_dictionaryWordsAllSprite.TryAdd(character, sprite);

    public void Clear() => m_dictionaryWordsAllSprite.Clear();

    public static char GetIndexKey(string spriteName)
    {
        var end = spriteName[(spriteName.LastIndexOf('_') + 1)..];
        return end.Length switch
        {
            0 => '_',
            1 => end[0],
            _ => byte.TryParse(end, NumberStyles.None, CultureInfo.InvariantCulture, out var code) ? (char)code : ' ',
        };
    }

    /// <summary>Characters without a sprite take no room.</summary>
    public void ShowWords(string text)
    {
        _sWords = text;
        m_listBlankPosition.Clear();
        var (slot, width) = (0, 0f);
        foreach (var character in text)
        {
            if (m_dictionaryWordsAllSprite.TryGetValue(character, out var name))
            {
                width += Place(slot++, name).Width + _fInterval;
            }
            else if (character == ' ')
            {
                width += _fBlankApacing;
                m_listBlankPosition.Add(slot);
            }
        }
        for (var i = slot; i < m_ListImageWords.Count; i++)
            m_ListImageWords[i].Node.Active = false;
        SetAlinment(width);
    }

    public void SetAlpha(float alpha)
    {
        foreach (var image in m_ListImageWords)
            image.Alpha = alpha;
    }

    public void SetColor(Color color)
    {
        foreach (var image in m_ListImageWords)
            image.Color = color;
    }

    /// <summary>From the middle of the first character to the end of the last.</summary>
    public float GetTextWidth() => getLastSpriteEndPos() - getFirstSprietPos();

    public float getFirstSprietPos() => m_ListImageWords.Count == 0 ? 0 : m_ListImageWords[0].Node.LocalPosition.X;

    public float getLastSpriteEndPos()
    {
        var last = Math.Max(0, _sWords.Length - 1);
        return last >= m_ListImageWords.Count
            ? 0
            : m_ListImageWords[last].Node.LocalPosition.X + m_ListImageWords[last].Width;
    }

    protected override void OnCreated() => ShowWords(_sWords);

    private Sprite Place(int slot, string name)
    {
        if (slot == m_ListImageWords.Count)
            m_ListImageWords.Add(
                new Node($"{slot}", Node).Add<Sprite>(sprite => (sprite.Atlas, sprite.Depth) = (m_Atlas, m_iDepth))
            );
        var image = m_ListImageWords[slot];
        image.Node.Active = true;
        image.SpriteName = name;
        image.MakePixelPerfect();
        return image;
    }

    private void SetAlinment(float width)
    {
        var x = eAlinmentType switch
        {
            EAlinmentType.Right => -width,
            EAlinmentType.Center => -width * 0.5f,
            _ => 0,
        };
        for (var i = 0; i < m_ListImageWords.Count; i++)
        {
            var image = m_ListImageWords[i];
            if (m_listBlankPosition.Contains(i))
                x += _fBlankApacing;
            image.Node.LocalPosition = new(x + image.Width / 2, 0, 0);
            x += _fInterval + image.Width;
        }
    }
}
