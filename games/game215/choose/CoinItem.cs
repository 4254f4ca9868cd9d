/*
 * Shows one coin on the plate and reports clicks with itself as the argument. It does not know its
 * kind: that comes with TurnToFront, and Reset lays it face down again for the next round.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game215;

/// <summary>A porcelain coin that lies face down until it is picked.</summary>
public sealed class CoinItem : Component
{
    public const int Size = 100;

    private const float FlipSeconds = 0.4f;

    private Sprite image = null!;
    private Button button = null!;

    public Signal<CoinItem> Clicked { get; } = new();

    public bool IsClickable
    {
        get => button.Interactable;
        set => button.Interactable = value;
    }

    /// <summary>
    /// The dishes use this as well, so a coin looks the same on the plate and in its dish.
    /// </summary>
    public static string FaceOf(CoinType type) => $"pick_{(int)type}";

    public static CoinItem Create(Node plate, string art, Vector2 place) =>
        plate
            .AddNode("Coin", place.X, place.Y)
            .Add<CoinItem>(coin =>
            {
                coin.image = coin.Node.AddSprite("pick_back", 0, 0, Size, Size, art);
                coin.Node.Add<HitArea>(area => area.Size = new(Size, Size));
                // A turned coin is disabled, and white keeps its picture from being tinted then.
                coin.button = coin.Node.Add<Button>(it => (it.HoverScale, it.DisabledColor) = (1.1f, Color.White));
                coin.button.Click.Add(() => coin.Clicked.Call(coin));
            });

    public void Reset() => (image.SpriteName, IsClickable) = ("pick_back", true);

    public IEnumerator TurnToFront(CoinType type)
    {
        // Locked at the call, before the first step of the motion, so that a coin can't be turned
        // twice.
        IsClickable = false;
        return Motions.Over(
            FlipSeconds,
            share =>
            {
                // At half time the cosine is 0 and the coin has no width, which hides the change
                // of picture. The coin is 34 up at that moment, and ends at full width in its old
                // place.
                if (share > 0.5f)
                    image.SpriteName = FaceOf(type);
                image.Node.LocalScale = new(MathF.Abs(MathF.Cos(share * MathF.PI)), 1, 1);
                image.Node.LocalPosition = new(0, 34 * MathF.Sin(share * MathF.PI), 0);
            }
        );
    }
}
