/*
 * Reads the words after an icon's name and applies them at two stages. Read sorts them into dyes
 * and ranges of parts; Cut removes those parts from the SVG text, and Put recolours a picture. Cut
 * and CountParts both number the parts through FindParts, so a number counted by one means the
 * same shape to the other.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// What may follow an icon's name: "man-mage blue=velvet" dyes what is blue in it, and "person-golfing -12 -30..34" leaves
/// out parts of its drawing, counted as "baker --parts" shows them.
/// </summary>
/// <param name="Icon">The name alone.</param>
internal sealed record Costume(string Icon, Dye[] Dyes, Range[] Missing)
{
    private static readonly string[] Shapes = ["path", "rect", "circle", "ellipse", "polygon"];

    public static Costume Read(string icon)
    {
        var words = icon.Split(' ');
        // A leading dash marks parts to leave out; other words are dyes. Words must be exactly one
        // space apart, since an empty word has no first character.
        var changes = words.Skip(1).ToLookup(word => word[0] == '-');
        return new(
            words[0],
            [.. changes[false].Select(ReadDye)],
            [.. changes[true].Select(word => ReadRange(word[1..]))]
        );

        Dye ReadDye(string word) =>
            word.Split('=') is [var from, var to]
                ? Dye.Of(from, to)
                : throw new BakeException($"Icon \"{icon}\": \"{word}\" is neither a dye nor a part to leave out.");

        Range ReadRange(string word)
        {
            var ends = Array.ConvertAll(
                word.Split(".."),
                end =>
                    int.TryParse(end, out var part)
                        ? part
                        : throw new BakeException($"Icon \"{icon}\": \"-{word}\" names no parts.")
            );
            // The written end is included, while that of a Range is not: "-30..34" becomes 30..35,
            // five parts, and "-12" becomes 12..13.
            return new(ends[0], ends[^1] + 1);
        }
    }

    /// <summary>
    /// Each dye works on the result of the one before, so their order counts. Without dyes the
    /// caller gets back the very picture it passed in.
    /// </summary>
    public SKImage Put(SKImage picture) => Dyes.Aggregate(picture, (worn, dye) => dye.Apply(worn));

    /// <summary>Takes the missing parts out of an icon's SVG.</summary>
    public string Cut(string body)
    {
        if (Missing.Length == 0)
            return body;
        var drawing = Parse(body);
        // Collected before anything is removed, so that the numbers of later ranges do not shift.
        var parts = FindParts(drawing);
        foreach (var range in Missing)
        {
            // Also catches ranges written backwards: "-9..3" gives 9..4.
            if (range.Start.Value >= range.End.Value || range.End.Value > parts.Length)
                throw new BakeException($"The icon \"{Icon}\" has the parts 0 to {parts.Length - 1}.");
            foreach (var part in parts[range])
                part.Remove();
        }
        return string.Concat(drawing.Nodes());
    }

    public static int CountParts(string body) => FindParts(Parse(body)).Length;

    /// <summary>
    /// The wrapper supplies the single root XML needs and declares the xlink prefix, without which
    /// a body using it would not parse. Cut returns the nodes inside it.
    /// </summary>
    private static XElement Parse(string body) =>
        XElement.Parse(
            $"""<svg xmlns:xlink="http://www.w3.org/1999/xlink">{body}</svg>""",
            LoadOptions.PreserveWhitespace
        );

    /// <summary>
    /// Parts are counted in document order. Shapes within defs, mask or clipPath get no number, as
    /// they are not drawn in their own right.
    /// </summary>
    private static XElement[] FindParts(XElement drawing) =>
        [
            .. drawing
                .Descendants()
                .Where(it =>
                    Shapes.Contains(it.Name.LocalName)
                    && !it.Ancestors().Any(outer => outer.Name.LocalName is "defs" or "mask" or "clipPath")
                ),
        ];
}
