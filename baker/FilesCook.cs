/*
 * Reads a section that maps entry names to paths in the checkout, and gives each file's bytes
 * unchanged under its entry name.
 */
using System.Text.Json.Nodes;

namespace Baker;

/// <summary>Packs files of the checkout as they are: { "LvAward.txt": "content/tables/LvAward.txt" }.</summary>
internal sealed class FilesCook(string checkout) : ICook
{
    public string Section => "files";

    public string Version => "1";

    /// <summary>
    /// One portion for each file, named as its entry. The path is copied as a string because a JSON
    /// node can't have two parents.
    /// </summary>
    public IEnumerable<Portion> Divide(JsonNode section) =>
        section.AsObject().Select(file => new Portion(new JsonObject { [file.Key] = (string)file.Value! }, file.Key));

    public IEnumerable<string> Ingredients(JsonNode section) => section.AsObject().Select(file => (string)file.Value!);

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        section.AsObject().Select(file => (file.Key, File.ReadAllBytes(Path.Combine(checkout, (string)file.Value!))));
}
