using System.Buffers;
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Baker.Art;
using SkiaSharp;
using static Baker.DrawnLayer;

namespace Baker;

/// <summary>
/// A drawing that a recipe names in place of a list of layers, "layers": "hero": the SVG file figures/hero.svg beside it.
/// It becomes the layers that the recipe would list, so nobody but its reader knows that there are files. What drawing
/// programs write is understood too: moved shapes and groups, new colours, circles and rectangles. What can't be drawn as
/// such a program shows it is refused, with the element that asks for it.
/// </summary>
internal sealed partial class DrawingFile
{
    private const string Layers = "layers";
    private const string Colours = "colours";

    /// <summary>The layers of what has been read: a hero stands in his game, on its card, on badges and portraits.</summary>
    private static readonly ConcurrentDictionary<(string File, DateTime Written, string? Colours), byte[]> known =
        new();

    private readonly XElement root;

    /// <summary>What the head of the file says of each class: "gold" has the colour of gold, and is made of it.</summary>
    private readonly Dictionary<string, Dictionary<string, string>> classes;

    /// <summary>What could not be read.</summary>
    private XElement? culprit;

    private DrawingFile(XElement root, JsonObject? colours)
    {
        this.root = root;
        classes = root.Elements(root.Name.Namespace + "style")
            .SelectMany(style => Rules().Matches(style.Value))
            .ToDictionary(rule => rule.Groups[1].Value, rule => ReadStyle(rule.Groups[2].Value));
        foreach (var (name, colour) in colours ?? [])
            Dye(
                classes.GetValueOrDefault(name) ?? throw new BakeException($"there is no class \"{name}\" to dye"),
                colour!
            );
    }

    /// <summary>A recipe with the layers of its drawings. A twin says its "colours", by the names of their classes.</summary>
    public static JsonObject FillIn(JsonDocument recipe, string folder)
    {
        // a menu is made of all recipes: only what is drawn is looked into, the rest is copied as it stands
        var filled = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(filled))
            Write(recipe.RootElement, folder, writer);
        return JsonNode.Parse(filled.WrittenSpan)!.AsObject();
    }

    private static void Write(JsonElement part, string folder, Utf8JsonWriter writer)
    {
        if (part.ValueKind == JsonValueKind.Object)
        {
            // "$" stands for layers that the group of sprites gives each of them
            var drawing =
                part.TryGetProperty(Layers, out var layers) && layers.ValueKind == JsonValueKind.String
                    ? layers.GetString()!
                    : "$";
            var isDrawn = !drawing.StartsWith('$');
            writer.WriteStartObject();
            foreach (var property in part.EnumerateObject())
            {
                if (isDrawn && property.NameEquals(Colours))
                    continue;
                writer.WritePropertyName(property.Name);
                if (isDrawn && property.NameEquals(Layers))
                    writer.WriteRawValue(
                        Read(Path.Combine(folder, "figures", $"{drawing}.svg"), ColoursOf(part)),
                        skipInputValidation: true
                    );
                else
                    Write(property.Value, folder, writer);
            }
            writer.WriteEndObject();
        }
        else if (part.ValueKind == JsonValueKind.Array)
        {
            writer.WriteStartArray();
            foreach (var item in part.EnumerateArray())
                Write(item, folder, writer);
            writer.WriteEndArray();
        }
        else
            part.WriteTo(writer);
    }

    private static string? ColoursOf(JsonElement twin) =>
        twin.TryGetProperty(Colours, out var colours) ? colours.GetRawText() : null;

    private static byte[] Read(string file, string? colours) =>
        known.GetOrAdd((file, File.GetLastWriteTimeUtc(file), colours), _ => ReadAnew(file, colours));

    private static byte[] ReadAnew(string file, string? colours)
    {
        DrawingFile? drawing = null;
        try
        {
            var root = XElement.Load(file, LoadOptions.SetLineInfo);
            drawing = new(root, colours == null ? null : JsonNode.Parse(colours)!.AsObject());
            return JsonSerializer.SerializeToUtf8Bytes(drawing.Read(root.Elements(), SKMatrix.Identity));
        }
        catch (Exception error) when (error is IOException or XmlException or FormatException or BakeException)
        {
            var place = drawing?.culprit is { } it
                ? $" line {((IXmlLineInfo)it).LineNumber}, <{it.Name.LocalName} {it.Attribute("id")}".TrimEnd() + ">:"
                : "";
            throw new BakeException($"{file}:{place} {error.Message}", error);
        }
    }

    /// <param name="place">Where a drawing program has moved the group that holds them.</param>
    private IEnumerable<JsonObject> Read(IEnumerable<XElement> elements, SKMatrix place) =>
        // elements of other namespaces are a drawing program's notes to itself
        elements.Where(it => it.Name.Namespace == root.Name.Namespace).SelectMany(it => Read(it, place));

    private JsonObject[] Read(XElement element, SKMatrix place)
    {
        try
        {
            return [.. Read(element, LookOf(element), place)];
        }
        catch
        {
            culprit ??= element;
            throw;
        }
    }

    private IEnumerable<JsonObject> Read(XElement element, Dictionary<string, string> look, SKMatrix place)
    {
        var kind = element.Name.LocalName;
        if (look.Remove("transform", out var moves))
            place = place.PreConcat(ReadMoves(moves));
        look.Remove("display", out var display);
        look.Remove("visibility", out var visibility);
        if (display == "none" || visibility == "hidden")
            return [];
        switch (kind)
        {
            case "style" or "defs" or "title" or "desc" or "metadata":
                return [];
            case "path" or "circle" or "ellipse" or "rect" or "polygon" or "polyline" or "line":
                return DrawnShape.Read(kind, look, place);
            case "use":
                var at = SKMatrix.CreateTranslation(Take(look, "x"), Take(look, "y"));
                return Read(Find(look.GetValueOrDefault("href", "")), place.PreConcat(at));
            case "g" when look.ContainsKey("color"):
                look["d"] = Join(Read(element.Elements(), place));
                return DrawnShape.Read("path", look, SKMatrix.Identity);
            case "g" when Take(look, "opacity", usual: 1) < 1:
                throw new BakeException("a group can't be transparent; each of its shapes can");
            case "g" when !look.ContainsKey("joint"):
                return Read(element.Elements(), place);
            case "g":
                return [ReadPart(element, look, place)];
            case var _ when !place.IsIdentity:
                throw new BakeException($"only shapes and their groups can be moved so; <{kind}> takes \"at\"");
            default:
                return [ReadLayer(element, look)];
        }
    }

    /// <summary>A group that has a colour of its own is one shape, as all the scales of a fish.</summary>
    private static string Join(IEnumerable<JsonObject> shapes)
    {
        using var whole = new SKPathBuilder();
        foreach (var shape in shapes)
        {
            using var path = Drawing.ReadPath((string)shape["path"]!);
            whole.AddPath(path);
        }
        using var joined = whole.Detach();
        return joined.ToSvgPathData();
    }

    private XElement Find(string link) =>
        root.Descendants().FirstOrDefault(it => link is ['#', .. var id] && (string?)it.Attribute("id") == id)
        ?? throw new BakeException($"there is no \"{link}\" to use");

    /// <summary>What moves in a figure.</summary>
    private JsonObject ReadPart(XElement element, Dictionary<string, string> look, SKMatrix place)
    {
        var part = ToLayer("part", look);
        var joint = part["joint"]!.AsArray();
        var moved = place.MapPoint((float)joint[0]!, (float)joint[1]!);
        part["joint"] = new JsonArray(moved.X, moved.Y);
        part["name"] = (string?)element.Attribute("id");
        part[Layers] = new JsonArray([.. Read(element.Elements(), place)]);
        return part;
    }

    /// <summary>Any other layer: its element is named as the recipe's "draw".</summary>
    private JsonObject ReadLayer(XElement element, Dictionary<string, string> look)
    {
        if (look.Remove("color", out var fill) || look.Remove("gradient", out fill))
            look["fill"] = fill;
        var layer = ToLayer(element.Name.LocalName, look);
        if (element.HasElements)
            layer[Layers] = new JsonArray([.. Read(element.Elements(), SKMatrix.Identity)]);
        CheckWhole(layer);
        return layer;
    }

    /// <summary>All that is said of an element: by its classes, by itself, and by a drawing program.</summary>
    private Dictionary<string, string> LookOf(XElement element)
    {
        var look = new Dictionary<string, string>();
        foreach (
            var name in ((string?)element.Attribute("class") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)
        )
            Add(classes.GetValueOrDefault(name) ?? throw new BakeException($"there is no class \"{name}\""));
        Add(
            element
                .Attributes()
                .Where(it => it.Name.LocalName == "href" || it.Name.Namespace == XNamespace.None)
                .Where(it => it.Name.LocalName is not ("id" or "class" or "style"))
                .ToDictionary(it => it.Name.LocalName, it => it.Value)
        );
        if ((string?)element.Attribute("style") is { } style)
            Add(ReadStyle(style));
        return look;

        void Add(Dictionary<string, string> more)
        {
            foreach (var (property, value) in more)
            {
                if (value.StartsWith("url("))
                    throw new BakeException(
                        $"{property}: a drawing program's gradients, patterns, masks and filters can't be read. "
                            + "A gradient from top to bottom is written gradient=\"#ffffff #c02030\""
                    );
                // ours have no hyphen; of the others only these count
                if (
                    !property.Contains('-')
                    || property is "stroke-width" or "stroke-opacity" or "fill-opacity" or "fill-rule"
                )
                    look[property] = value.EndsWith("px") ? value[..^2] : value;
            }
        }
    }

    private static Dictionary<string, string> ReadStyle(string text) =>
        Properties().Matches(text).ToDictionary(it => it.Groups[1].Value, it => it.Groups[2].Value);

    private static void Dye(Dictionary<string, string> look, JsonNode colour)
    {
        var text = colour is JsonArray tones ? string.Join(' ', tones) : (string)colour!;
        look.Remove("opacity");
        // a shape that is made of something gets another material
        if (look.Remove("finish") | look.Remove("material"))
            look["material"] = text;
        else
            look["color"] = text;
    }

    private static SKMatrix ReadMoves(string text)
    {
        var place = SKMatrix.Identity;
        foreach (Match move in Moves().Matches(text))
        {
            float[] by = [.. Numbers().Matches(move.Groups[2].Value).Select(it => Number(it.Value))];
            place = place.PreConcat(
                (move.Groups[1].Value, by) switch
                {
                    ("translate", [var x, .. var y]) => SKMatrix.CreateTranslation(x, y is [var down] ? down : 0),
                    ("scale", [var x, .. var y]) => SKMatrix.CreateScale(x, y is [var down] ? down : x),
                    ("rotate", [var angle]) => SKMatrix.CreateRotationDegrees(angle),
                    ("rotate", [var angle, var x, var y]) => SKMatrix.CreateRotationDegrees(angle, x, y),
                    ("matrix", [var a, var b, var c, var d, var e, var f]) => new(a, c, e, b, d, f, 0, 0, 1),
                    _ => throw new BakeException($"\"{move.Value}\" can't be read"),
                }
            );
        }
        return place;
    }

    [GeneratedRegex(@"\.([\w-]+)\s*\{([^}]*)\}")]
    private static partial Regex Rules();

    [GeneratedRegex(@"([\w-]+)\s*:\s*([^;]*[^;\s])")]
    private static partial Regex Properties();

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Moves();

    [GeneratedRegex(@"-?[\d.]+(e-?\d+)?")]
    private static partial Regex Numbers();
}
