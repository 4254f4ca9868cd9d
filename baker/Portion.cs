using System.Text.Json.Nodes;

namespace Baker;

/// <summary>A part of a section that is cooked and cached by itself.</summary>
/// <param name="Content">Written like a whole section.</param>
/// <param name="Entry">The name of the entry that it makes, if that is exactly one.</param>
public sealed record Portion(JsonNode Content, string? Entry = null);
