/*
 * Turns one SVG shape into recipe layers that hold a path, whatever element it was. Read first
 * writes the geometry as path data, with holes and moves worked in, then splits the look into a
 * surface and a line and has Paint settle colour, opacity and material for each. The look is used
 * up on the way: what is read is removed, and ToLayer refuses any name left over that a shape
 * doesn't take.
 */
using System.Drawing;
using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Baker.Art;
using SkiaSharp;
using static Baker.DrawnLayer;

namespace Baker;

/// <summary>A drawing's paths, circles, polygons and the like: each becomes a layer "shape", or two if it has an edge.</summary>
internal static partial class DrawnShape
{
    /// <param name="place">Where a drawing program has moved it.</param>
    public static JsonObject[] Read(string kind, Dictionary<string, string> look, SKMatrix place)
    {
        var path = ReadPath(kind, look);
        var hasHoles = look.Remove("fill-rule", out var rule) && rule == "evenodd";
        // Path text can't carry a fill rule, so even-odd holes are rewritten to hold under the
        // winding rule. A path with neither holes nor a move keeps its text as it was.
        if (hasHoles || !place.IsIdentity)
        {
            using var drawn = Drawing.ReadPath(path);
            drawn.FillType = hasHoles ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
            using var holed = hasHoles ? drawn.ToWinding() : null;
            var moved = holed ?? drawn;
            moved.Transform(place);
            path = moved.ToSvgPathData();
        }

        // ours have one "color" for both; a drawing program that dyes them writes "fill" or "stroke"
        look.Remove("fill", out var fill);
        look.Remove("stroke", out var ink);
        look.Remove("stroke-width", out var width);
        // to a layer, 0 would mean its whole surface
        var hasNoWidth = float.TryParse(width, CultureInfo.InvariantCulture, out var number) && number == 0;
        var hasLine = ink is not (null or "none") && !hasNoWidth;
        if (fill != "none" && kind != "line")
        {
            // Copied before Paint takes these out of the look for the surface. Finish, material
            // and gradient stay behind, so the edge has a plain colour.
            var line = look.Where(it => it.Key is "color" or "opacity" or "stroke-opacity").ToDictionary();
            line["stroke"] = width ?? "1";
            var surface = Paint(path, look, fill, "fill-opacity");
            return hasLine ? [surface, Paint(path, line, ink, "stroke-opacity")] : [surface];
        }
        look["stroke"] = width ?? "1";
        // With no surface the line gets the whole look, its material included; without a line
        // either, nothing is drawn.
        return hasLine ? [Paint(path, look, ink, "stroke-opacity")] : [];
    }

    private static JsonObject Paint(string path, Dictionary<string, string> look, string? dye, string ownOpacity)
    {
        var (dyed, opacity) = ReadDye(dye);
        look.Remove("color", out var colour);
        colour = dyed ?? colour ?? "white";
        // Both opacities multiply: .5 and .5 give .25, which is 64 of 255, so "#c02030" becomes
        // "#c0203040".
        opacity *= Take(look, "opacity", usual: 1) * Take(look, ownOpacity, usual: 1);
        if (opacity < 1)
            colour += ((int)MathF.Round(opacity * 255)).ToString("x2", CultureInfo.InvariantCulture);

        // A finish is joined with the colour into a material. A material that is dyed keeps its
        // finish and changes colour; undyed, it stays as written. Only without either is there a
        // fill, where a gradient goes before the colour.
        if (look.Remove("finish", out var finish))
            look["material"] = $"{finish} {colour}";
        else if (look.TryGetValue("material", out var material) && dyed != null)
            look["material"] = $"{((Material)material).Finish} {colour}";
        else if (material == null)
            look["fill"] = look.Remove("gradient", out var tones) ? tones : colour;
        // these are said of every shape, also of one that has no line, or nothing but a line
        look.Remove("fill-opacity");
        look.Remove("stroke-opacity");
        var shape = ToLayer("shape", look);
        shape["path"] = path;
        return shape;
    }

    /// <summary>A colour as drawing programs write it, and its opacity: #f00, red, rgb(255, 0, 0), rgba(100%, 0%, 0%, .5).</summary>
    private static (string? Colour, float Opacity) ReadDye(string? text)
    {
        switch (text)
        {
            // No colour here means that the shape's own "color" counts.
            case null or "currentColor":
                return (null, 1);
            case ['#', var r, var g, var b]:
                return ($"#{r}{r}{g}{g}{b}{b}", 1);
            case ['#', ..]:
                return (text, 1);
        }
        // A percentage is a share of 100, other numbers of 255, or of 1 for the alpha: "rgba(100%,
        // 0%, 0%, .5)" gives #ff0000 and .5.
        if (text.StartsWith("rgb") && Shares().Matches(text) is [var red, var green, var blue, ..] parts)
            return ($"#{Byte(red)}{Byte(green)}{Byte(blue)}", parts is [_, _, _, var alpha] ? Share(alpha, 1) : 1);
        // FromName doesn't throw for unknown names, hence the test. System colours are refused, as
        // they depend on the desktop's settings.
        return Color.FromName(text) is { IsKnownColor: true, IsSystemColor: false } known
            ? ($"#{known.R:x2}{known.G:x2}{known.B:x2}", known.A / 255f)
            : throw new BakeException($"\"{text}\" is no colour that can be read; #c02030 would be one");

        static string Byte(Match part) =>
            ((int)MathF.Round(255 * Share(part, 255))).ToString("x2", CultureInfo.InvariantCulture);

        static float Share(Match part, float whole) =>
            Number(part.Groups[1].Value) / (part.Value.EndsWith('%') ? 100 : whole);
    }

    private static string ReadPath(string kind, Dictionary<string, string> look)
    {
        if (look.Remove("d", out var path))
            return path;
        // Further pairs after an M are lines to them, so the list of points serves as it is; only
        // a polygon is closed.
        if (look.Remove("points", out var points))
            return $"M{points}{(kind == "polygon" ? "Z" : "")}";
        if (kind == "line")
            return FormattableString.Invariant(
                $"M{Take(look, "x1")} {Take(look, "y1")}L{Take(look, "x2")} {Take(look, "y2")}"
            );
        if (kind == "rect")
        {
            var (x, y, w, h) = (Take(look, "x"), Take(look, "y"), Take(look, "width"), Take(look, "height"));
            // One radius serves all corners, ry if there is no rx. Both are removed either way.
            var r = Take(look, "rx", Take(look, "ry"));
            return FormattableString.Invariant(
                $"M{x + r} {y}h{w - 2 * r}a{r} {r} 0 0 1 {r} {r}v{h - 2 * r}a{r} {r} 0 0 1 {-r} {r}h{2 * r - w}a{r} {r} 0 0 1 {-r} {-r}v{2 * r - h}a{r} {r} 0 0 1 {r} {-r}Z"
            );
        }
        var (cx, cy, radius) = (Take(look, "cx"), Take(look, "cy"), Take(look, "r"));
        var (rx, ry) = (Take(look, "rx", radius), Take(look, "ry", radius));
        // Two half turns, since an arc that ends where it starts draws nothing: centre 5 5 and
        // radius 3 start at 2 5, go 6 right and 6 back.
        return FormattableString.Invariant($"M{cx - rx} {cy}a{rx} {ry} 0 1 1 {2 * rx} 0a{rx} {ry} 0 1 1 {-2 * rx} 0Z");
    }

    [GeneratedRegex(@"([\d.]+)%?")]
    private static partial Regex Shares();
}
