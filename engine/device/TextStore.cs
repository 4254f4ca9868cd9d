using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Texts by key in a file, one pair a line, so that damage costs the lines that it hit and no others. A damaged file
/// is kept beside the mended one.
/// </summary>
internal sealed class TextStore
{
    private static readonly JsonSerializerOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly string path;
    private readonly SortedDictionary<string, string> texts = new(StringComparer.Ordinal);
    private bool hasChanged;
    private Task? writing;

    public TextStore(string path)
    {
        this.path = path;
        Load();
    }

    public IEnumerable<string> Keys => texts.Keys;

    public string? this[string key]
    {
        get => texts.GetValueOrDefault(key);
        set
        {
            if (value == this[key])
                return;
            hasChanged = true;
            if (value == null)
                texts.Remove(key);
            else
                texts[key] = value;
        }
    }

    public bool Save()
    {
        writing?.Wait();
        hasChanged = false;
        return Files.Write(path, Content());
    }

    /// <summary>Writes what has changed, without waiting for the disk. What changes during that goes with the next call.</summary>
    public void SaveChanges()
    {
        if (!hasChanged || writing is { IsCompleted: false })
            return;
        hasChanged = false;
        var content = Content();
        writing = Background.Watch(Task.Run(() => Files.Write(path, content)));
    }

    private string Content() =>
        string.Concat(
            texts.Select(pair => JsonSerializer.Serialize<string[]>([pair.Key, pair.Value], Readable) + "\n")
        );

    private void Load()
    {
        if (Files.Read(path) is not { } content)
            return;
        var damaged = 0;
        foreach (var line in Encoding.UTF8.GetString(content).Split('\n'))
        {
            if (line.Length == 0)
                continue;
            if (Parse(line) is [{ } key, { } value])
                texts[key] = value;
            else
                damaged++;
        }
        if (damaged == 0)
            return;
        Log.Error(
            $"'{path}' is damaged: {damaged} lines were left out, {texts.Count} are kept. The old file is now '{Files.KeepDamaged(path)}'"
        );
    }

    private static string?[]? Parse(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<string?[]>(line);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
