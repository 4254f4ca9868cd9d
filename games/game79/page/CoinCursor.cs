using System.Numerics;
using Engine;

namespace Game79;

/// <summary>The hand with the lucky coin. It follows the pointer, and fades beside the card.</summary>
public sealed class CoinCursor : Component
{
    private static readonly Rect Card = Rect.Around(Vector2.Zero, new(CardFace.Width, CardFace.Height));

    private Sprite whole = null!;

    /// <summary>False while it moves by itself.</summary>
    public bool FollowsPointer { get; set; } = true;

    public static CoinCursor Build(Node parent)
    {
        var node = parent.AddNode("Coin");
        var whole = node.Add<Sprite>();
        node.AddSprite("sleeve", 620, -480, atlas: Scene.Art);
        node.AddSprite("hand", 170, -50, atlas: Scene.Art);
        node.AddSprite("coin", 0, 0, 150, 150, Scene.Art).Node.AddGlints(0, 0, 110, 110);
        return node.Add<CoinCursor>(it => it.whole = whole);
    }

    protected override void OnUpdate()
    {
        if (!FollowsPointer)
            return;
        var place = Node.Parent!.ToLocal(new(Input.Pointer, 0));
        // its edge rubs, not its middle
        Node.LocalPosition = place + new Vector3(26, -40, 0);
        whole.Alpha = Card.Contains(new(place.X, place.Y)) ? 1 : 0.25f;
    }
}
