using System.Text.Json.Nodes;

namespace Baker;

/// <summary>One bundle: each section is made by the cook of its name.</summary>
/// <param name="Needs">Bundles that must be loaded before this one.</param>
public sealed record Recipe(string Bundle, IReadOnlyDictionary<string, JsonNode> Sections, IReadOnlyList<string> Needs);
