using System.Text.Json;

namespace Engine;

/// <summary>
/// Stands beside every bundle as "NAME.manifest".
/// </summary>
/// <param name="Hash">Of the bundle's content: it changes exactly when an asset does.</param>
/// <param name="Dependencies">Names of the bundles that must be loaded before this one.</param>
public sealed record BundleManifest(string Hash, IReadOnlyList<string> Dependencies)
{
    public const string Ending = ".manifest";

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, AssetJson.Default.BundleManifest);
}
