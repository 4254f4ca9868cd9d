using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Baker;

/// <summary>
/// Packs tables of the checkout in the form that keeps curious players from reading them:
/// { "Achievements.dat": "content/tables/achievements.txt" }.
/// </summary>
public sealed class ProtectedCook(string checkout) : ICook
{
    private const string Key = "content/tables/key.txt";

    public string Section => "protected";

    public string Version => "1";

    /// <summary>Eight ASCII characters. A client opens the tables with them too, so whoever starts one tells it.</summary>
    public static string ReadKey(string checkout) => File.ReadAllText(Path.Combine(checkout, Key)).Trim();

    public IEnumerable<string> Ingredients(JsonNode section) =>
        section.AsObject().Select(file => (string)file.Value!).Append(Key);

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        using var cipher = DES.Create();
        cipher.Key = Encoding.ASCII.GetBytes(ReadKey(checkout));
        foreach (var (name, file) in section.AsObject())
            yield return (name, cipher.EncryptCbc(Encoding.Unicode.GetBytes(Read((string)file!)), cipher.Key));
    }

    private string Read(string file) => File.ReadAllText(Path.Combine(checkout, file));
}
