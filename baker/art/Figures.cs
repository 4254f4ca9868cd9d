using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// What a theme has drawn itself. Wherever a recipe names an icon, "@hero" is the theme's character or sprite "hero", and
/// "@hero 25 -5 50" a square cut of it: its left, its top and its side, in the square of 100 that paths are written for.
/// "@game23/hero" is another theme's, which this one holds among its games.
/// </summary>
internal sealed partial class Figures(JsonObject theme, Easel easel)
{
    public const string Games = "games";

    private readonly ConcurrentDictionary<string, Lazy<Figure>> figures = new();
    private readonly ConcurrentDictionary<(string Icon, int Pixels), Lazy<SKImage>> pictures = new();
    private readonly ConcurrentDictionary<(string Icon, int Pixels), Lazy<SKImage[]>> acts = new();
    private readonly ConcurrentDictionary<string, Lazy<Extent>> extents = new();

    public static bool IsOne(string icon) => icon.StartsWith('@');

    public static bool IsCut(string icon) => IsOne(icon) && icon.Contains(' ');

    public Figure Find(string name) => figures.Once(name, () => Read(name));

    /// <returns>0 if nothing of it moves.</returns>
    public int CountFrames(string icon) => Find(NameOf(icon)).CountFrames;

    public SKImage Draw(string icon, int pixels, int? frame)
    {
        var figure = Find(NameOf(icon));
        var place = (icon, pixels);
        return frame is { } moment && figure.CountFrames > 0
            ? acts.Once(place, () => figure.Act(WindowOf(icon, figure), pixels))[moment]
            : pictures.Once(place, () => figure.Draw(WindowOf(icon, figure), pixels));
    }

    /// <summary>What can be seen of it.</summary>
    public Extent Measure(string icon) => extents.Once(icon, () => Extent.Of(Draw(icon, 256, frame: null)));

    /// <summary>As much of a theme as these icons are drawn from: a change of anything else leaves them as they are.</summary>
    public static JsonObject Excerpt(JsonObject theme, JsonNode icons)
    {
        var (characters, sprites) = (new JsonObject(), new JsonArray());
        var excerpt = new JsonObject { ["metal"] = theme["metal"]?.DeepClone() };
        (excerpt["characters"], excerpt["sprites"]) = (characters, sprites);
        Gather(icons);
        return excerpt;

        void Gather(JsonNode user)
        {
            foreach (var name in Mentions().Matches(user.ToJsonString()).Select(match => match.Groups[1].Value))
            {
                if (characters.ContainsKey(name) || SpriteGroups.Find(sprites, name) != null)
                    continue;
                if (theme["characters"]?[name] is { } character)
                {
                    characters[name] = character.DeepClone();
                    Gather(character);
                }
                else if (SpriteGroups.Find(theme["sprites"], name) is { } group)
                {
                    sprites.Add(group);
                    Gather(group);
                }
            }
        }
    }

    [GeneratedRegex("\"@([^ \"*]+)")]
    private static partial Regex Mentions();

    private static string NameOf(string icon) => icon.Split(' ')[0][1..];

    private static SKRect WindowOf(string icon, Figure figure)
    {
        if (!IsCut(icon))
            return figure.Whole;
        var sides = icon.Split(' ')[1..];
        if (sides.Length != 3)
            throw new BakeException($"\"{icon}\": a cut is its left, its top and its side.");
        var cut = Array.ConvertAll(sides, side => float.Parse(side, CultureInfo.InvariantCulture));
        var (from, to) = (figure.Place(cut[0], cut[1]), figure.Place(cut[0] + cut[2], cut[1] + cut[2]));
        return new(from.X, from.Y, to.X, to.Y);
    }

    private Figure Read(string name)
    {
        // a JSON tree can't be read by several threads at once
        lock (theme)
        {
            if (name.Split('/') is [var game, var own])
                return easel.For(theme[Games]![game]!.AsObject()).Figures.Find(own);
            if (theme["characters"]?[name] is { } character)
                return ReadCharacter(name, character).Compose((string?)theme["metal"] ?? "gold", easel);
            if (SpriteGroups.Find(theme["sprites"], name) is { } group)
            {
                var sprite = SpriteGroups.Read(new JsonArray(group)).Single();
                return new(sprite.Layers, sprite.Size[0] - 2 * sprite.Pad, sprite.Size[1] - 2 * sprite.Pad, easel);
            }
        }
        throw new BakeException($"The theme has neither a character nor a sprite \"{name}\".");
    }

    private static Character ReadCharacter(string name, JsonNode recipe)
    {
        try
        {
            return recipe.Deserialize<Character>(SpriteGroups.Json)!;
        }
        catch (JsonException error)
        {
            throw new BakeException($"Figure \"{name}\": {error.Message}", error);
        }
    }
}
