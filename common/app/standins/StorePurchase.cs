using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

/// <summary>A product that the store has been paid for.</summary>
/// <param name="Receipt">JSON with the members "Store", "TransactionID" and "Payload".</param>
public sealed record StorePurchase(
    string ProductId,
    string Title,
    string PriceText,
    string TransactionId,
    string Receipt
)
{
    public const string Currency = "USD";

    public static StorePurchase Of(ProductData product)
    {
        var id = Guid.NewGuid().ToString("N");
        var json = JsonSerializer.Serialize(new Order(id, product.id));
        var payload = JsonSerializer.Serialize(new { json, signature = Sign(json) });
        var receipt = JsonSerializer.Serialize(
            new
            {
                Store = "GooglePlay",
                TransactionID = id,
                Payload = payload,
            }
        );
        return new(product.id, product.name, product.PriceText, id, receipt);
    }

    /// <summary>A store inside the player's own program can keep no key: its signature is a digest, which shows damage only.</summary>
    public static string Sign(string json) => Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(json)));

    /// <summary>What the store signs.</summary>
    public sealed record Order(string orderId, string productId);
}
