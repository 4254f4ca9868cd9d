using System.Buffers.Binary;
using System.Text;

namespace Public;

/// <summary>Decodes texts from the servers; what the client can't show becomes a question mark.</summary>
public static class TextTool
{
    private const char Replacement = '?';

    /// <summary>An odd last byte is no character and is left out.</summary>
    public static string safeGetUTF16String(byte[] bytes, int start, int byteCount)
    {
        // a decoder would turn lone surrogates into signs of its own before we see them
        var text = new char[byteCount / 2];
        for (var i = 0; i < text.Length; i++)
            text[i] = (char)BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(start + 2 * i));
        return replaceInvalidChar(new string(text), Replacement);
    }

    /// <summary>A surrogate pair counts as one character and so gives one replacement.</summary>
    public static string replaceInvalidChar(string text, char replacement)
    {
        var result = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
            {
                i++;
                result.Append(replacement);
                continue;
            }
            result.Append(isValidChar(text[i]) ? text[i] : replacement);
        }
        return result.ToString();
    }

    public static bool isValidChar(int code) =>
        code <= 0xFDCF ? code is < 0xD800 or > 0xDFFF : code is >= 0xFDF0 and < 0x10FFFF && (code & 0xFFFF) < 0xFFFE;
}
