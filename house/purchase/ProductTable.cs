/*
 * Parses products.json anew on each call, reading enums by name too, so callers keep the result in
 * static fields.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace House;

/// <summary>All that is for sale.</summary>
public static class ProductTable
{
    private static readonly JsonSerializerOptions Json = new() { Converters = { new JsonStringEnumConverter() } };

    public static AllProductList Read() =>
        JsonSerializer.Deserialize<AllProductList>(string.Concat(Tables.Lines("products.json")), Json)!;
}
