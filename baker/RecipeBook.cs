using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker;

/// <summary>
/// Every recipe of a checkout. A file NAME.json under content/art or content/sound is one of bundle NAME; both folders
/// may add to the same bundle. A game's theme.json is the recipe of the bundle that bears its folder's name.
/// </summary>
internal static class RecipeBook
{
    private const string Needs = "needs";

    /// <summary>The pictures of the panel, which every game shows.</summary>
    private const string Panel = "gamecontrolpanelwidget";

    private static readonly string[] Folders = ["content/art", "content/sound"];
    private static readonly JsonDocumentOptions Lenient = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <summary>The theme file of every game that has one.</summary>
    public static IEnumerable<string> Themes(string checkout) =>
        new[] { Path.Combine(checkout, "games") }
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.GetDirectories(folder, "game*"))
            .Select(folder => Path.Combine(folder, "theme.json"))
            .Where(File.Exists);

    /// <summary>The recipe of every bundle. Its files are read when somebody first asks for it: a start needs but a few.</summary>
    /// <param name="sections">What cooks can make; anything else in a game's theme belongs to its "theme" section.</param>
    public static IReadOnlyDictionary<string, Lazy<Recipe>> Open(string checkout, IReadOnlySet<string> sections)
    {
        var files = Folders
            .Select(folder => Path.Combine(checkout, folder))
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*.json"))
            .Select(file => Part(Path.GetFileNameWithoutExtension(file), () => ReadFile(file)));
        var games = Themes(checkout)
            .Select(file =>
                Part(Path.GetFileName(Path.GetDirectoryName(file))!, () => GatherTheme(ReadFile(file), sections))
            );
        return files
            .Concat(games)
            .GroupBy(file => file.Bundle, file => file.Read)
            .OrderBy(parts => parts.Key, StringComparer.Ordinal)
            .ToDictionary(
                parts => parts.Key,
                parts => new Lazy<Recipe>(() => Combine(parts.Key, parts.Select(read => read()), sections))
            );

        static (string Bundle, Func<JsonObject> Read) Part(string bundle, Func<JsonObject> read) => (bundle, read);
    }

    /// <summary>Reads a recipe or a part of one, and says which file is at fault when it is no JSON.</summary>
    public static JsonObject ReadFile(string file)
    {
        try
        {
            using var text = File.OpenRead(file);
            using var recipe = JsonDocument.Parse(text, Lenient);
            return DrawingFile.FillIn(recipe, Path.GetDirectoryName(file)!);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new BakeException($"{file}: {error.Message}", error);
        }
    }

    private static JsonObject GatherTheme(JsonObject content, IReadOnlySet<string> sections)
    {
        var theme = new JsonObject();
        foreach (var (name, value) in content.ToArray())
        {
            if (sections.Contains(name) || name == Needs)
                continue;
            content.Remove(name);
            theme[name] = value;
        }
        content["theme"] = theme;
        (content[Needs] ??= new JsonArray()).AsArray().Insert(0, Panel);
        return content;
    }

    private static Recipe Combine(string bundle, IEnumerable<JsonObject> parts, IReadOnlySet<string> known)
    {
        var sections = new SortedDictionary<string, JsonNode>(StringComparer.Ordinal);
        var needs = new List<string>();
        foreach (var (name, value) in parts.SelectMany(part => part))
        {
            if (name == Needs)
                needs.AddRange(value!.AsArray().Select(need => (string)need!));
            else if (!known.Contains(name))
                throw new BakeException($"The recipe of \"{bundle}\" has a section \"{name}\" that nobody can make.");
            else if (!sections.TryAdd(name, value!))
                throw new BakeException($"Two recipes of \"{bundle}\" have a section \"{name}\".");
        }
        return new Recipe(bundle, sections, needs);
    }
}
