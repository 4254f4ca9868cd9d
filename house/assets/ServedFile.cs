using System.Security.Cryptography;
using System.Text;
using Baker;
using Engine;

namespace House;

/// <summary>A file that clients can fetch.</summary>
/// <param name="Folder">Below the version's address, such as "/System"; empty for bundles.</param>
/// <param name="Label">Changes exactly when the content does.</param>
/// <param name="Size">In bytes.</param>
/// <param name="Deliver">Answers a request for the given path.</param>
internal sealed record ServedFile(string Folder, string Name, string Label, long Size, Func<string, Delivery> Deliver)
{
    public string Path => $"{Folder}/{Name}";

    public static ServedFile Of(string folder, string name, byte[] content) =>
        new(folder, name, LabelOf(content), content.Length, path => new(path, content));

    public static ServedFile Of(string folder, string name, string text) =>
        Of(folder, name, Encoding.UTF8.GetBytes(text));

    /// <summary>Baked when it is first fetched: a bundle, or in a folder the one entry of a bundle.</summary>
    public static ServedFile ToOrder(string folder, Dish dish, BakeOrders orders) =>
        new(
            folder,
            dish.Name,
            dish.Label,
            dish.Size,
            path =>
                orders.TryTake(dish, out var progress) is { } file
                    ? new(path, folder == "" ? File.ReadAllBytes(file) : ReadEntry(file, dish.Name))
                    : Delivery.NotReady(path, progress)
        );

    private static byte[] ReadEntry(string file, string entry)
    {
        using var bundle = Bundle.Open(file);
        return bundle.ReadBytes(entry);
    }

    private static string LabelOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, 10));
}
