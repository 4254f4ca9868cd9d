using System.Text.Json.Nodes;

namespace Baker;

/// <summary>A package as package-lock.json pins it.</summary>
/// <param name="Integrity">"sha512-" and the digest of its archive.</param>
public sealed record Package(string Name, string Version, string Integrity)
{
    private const string Prefix = "node_modules/";

    internal static readonly Package[] Pinned =
    [
        .. JsonNode.Parse(Sources.Read("package-lock.json"))!["packages"]!
            .AsObject()
            .Where(pin => pin.Key.StartsWith(Prefix))
            .Select(pin => new Package(
                pin.Key[Prefix.Length..],
                (string)pin.Value!["version"]!,
                (string)pin.Value["integrity"]!
            )),
    ];

    /// <param name="path">A package's name and a file's path in it.</param>
    internal static Package Holding(string path) =>
        Pinned.FirstOrDefault(package => path.StartsWith(package.Name + "/"))
        ?? throw new BakeException($"\"{path}\" is in none of the packages that baker/package-lock.json pins.");
}
