using System.Text.Json.Nodes;

namespace Baker;

/// <summary>Makes one section of a recipe, from nothing but the section, the files it names and its own material.</summary>
public interface ICook
{
    /// <summary>The name of the sections that this cook takes.</summary>
    string Section { get; }

    /// <summary>Changes with the cook's code and material: what it made before is stale then.</summary>
    string Version { get; }

    /// <summary>Cuts a section into portions, so that a change to one leaves the others as they were cooked.</summary>
    IEnumerable<Portion> Divide(JsonNode section) => [new(section)];

    /// <summary>Files of the checkout that the section names: a change of their content makes it stale.</summary>
    IEnumerable<string> Ingredients(JsonNode section) => [];

    /// <summary>Yields the bundle's entries by name. Called for several sections at once.</summary>
    /// <param name="bundle">The bundle's name, which its main asset bears too.</param>
    IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section);
}
