/*
 * Copies font files unchanged from packages into a bundle, named by the section's keys.
 */
using System.Text.Json.Nodes;

namespace Baker;

/// <summary>Packs files of the packages: { "NotoSansTC-900.ttf": "@expo-google-fonts/noto-sans-tc/..." }.</summary>
internal sealed class FontsCook(Pantry pantry) : ICook
{
    public string Section => "fonts";

    public string Version { get; } = Pantry.Version("@expo-google-fonts");

    /// <summary>
    /// No file is found or read until the caller enumerates, so a missing one fails there.
    /// </summary>
    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        section.AsObject().Select(font => (font.Key, File.ReadAllBytes(pantry.Find((string)font.Value!))));
}
