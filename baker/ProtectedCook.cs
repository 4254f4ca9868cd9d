using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Baker;

/// <summary>
/// Packs tables of the checkout in the form that keeps curious players from reading them:
/// { "Achievements.dat": "content/tables/achievements.txt" }.
/// </summary>
internal sealed class ProtectedCook(string checkout) : ICook
{
    /// <summary>Eight ASCII characters. The program tells its client the same ones.</summary>
    private const string Key = "content/tables/key.txt";

    public string Section => "protected";

    public string Version => "1";

    public IEnumerable<string> Ingredients(JsonNode section) =>
        section.AsObject().Select(file => (string)file.Value!).Append(Key);

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        using var cipher = DES.Create();
        cipher.Key = Encoding.ASCII.GetBytes(Read(Key).Trim());
        foreach (var (name, file) in section.AsObject())
            yield return (name, cipher.EncryptCbc(Encoding.Unicode.GetBytes(Read((string)file!)), cipher.Key));
    }

    private string Read(string file) => File.ReadAllText(Path.Combine(checkout, file));
}
