using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Baker;

/// <summary>
/// Packs tables of the checkout in the form that keeps curious players from reading them, with the rows of every
/// game of the hall that has a theme (see <see cref="GameRows"/>):
/// { "Achievements.dat": "content/tables/achievements.txt" }.
/// </summary>
public sealed class ProtectedCook(string checkout) : ICook
{
    private const string Key = "content/tables/key.txt";
    private const string Hall = "content/tables/games.txt";

    public string Section => "protected";

    public string Version => "4";

    /// <summary>Eight ASCII characters. A client opens the tables with them too, so whoever starts one tells it.</summary>
    public static string ReadKey(string checkout) => File.ReadAllText(Path.Combine(checkout, Key)).Trim();

    public IEnumerable<string> Ingredients(JsonNode section) =>
        section.AsObject().Select(file => (string)file.Value!).Concat([Key, Hall, .. Themes()]);

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        using var cipher = DES.Create();
        cipher.Key = Encoding.ASCII.GetBytes(ReadKey(checkout));
        foreach (var (name, file) in section.AsObject())
            yield return (name, cipher.EncryptCbc(Encoding.Unicode.GetBytes(Read((string)file!)), cipher.Key));
    }

    private string Read(string file)
    {
        var games = Themes().Select(theme => int.Parse(Path.GetDirectoryName(theme)!["games/game".Length..]));
        var inHall = File.ReadLines(Path.Combine(checkout, Hall)).Select(row => row.Split('\t')[0]).ToHashSet();
        var rows = File.ReadAllLines(Path.Combine(checkout, file));
        return string.Concat(
            GameRows.Expand(rows, games.Where(game => inHall.Contains($"{game}"))).Select(row => row + '\n')
        );
    }

    private IEnumerable<string> Themes() =>
        RecipeBook
            .Themes(checkout)
            .Select(theme => Path.GetRelativePath(checkout, theme))
            .Order(StringComparer.Ordinal);
}
