using System.Text.Json.Serialization;

namespace Engine;

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault
)]
[JsonSerializable(typeof(AtlasIndex))]
[JsonSerializable(typeof(BundleManifest))]
internal sealed partial class AssetJson : JsonSerializerContext;
