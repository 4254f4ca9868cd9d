/*
 * Builds the animation of an icon turning wild, out of sprites and one clip. Create lays out the
 * parts under the given node and BuildClip moves them by name, so a part renamed in one must be
 * renamed in the other. The clip is built once and shared, while each call of Create adds its own
 * sprites.
 */
using Engine;
using Games.StayingWilds;

namespace Game240;

/// <summary>Leaves wrap a gilded caterpillar into a cocoon, the cocoon glows, and a golden butterfly opens its wings.</summary>
public static class Metamorphosis
{
    private const float Seconds = 1.4f;
    private const float Hatching = 0.85f;

    /// <summary>The butterfly must be out within the 30 frames that the round gives the change.</summary>
    private const float Haste = 2;

    /// <summary>
    /// Must stay above Change: static fields are initialised in the order they are written, and
    /// BuildClip reads this array. Its order also pairs each leaf with its start in BuildClip.
    /// </summary>
    private static readonly string[] Leaves = ["LeafLeft", "LeafRight", "LeafBelow"];
    private static readonly Clip Change = BuildClip();

    public static WildChange Create(Node node, string art, int size)
    {
        var light = node.AddSprite("glow", 0, 0, size * 2, size * 2);
        (light.Node.Name, light.Material, light.Color) = ("Light", Material.Additive, Color.FromHex("#ffe08a"));
        // Multiplying before dividing matters with whole numbers: 110 * 3 / 4 gives 82, whereas 3
        // / 4 alone would be 0.
        node.AddSprite("cocoon", 0, 0, size * 3 / 4, size, art);
        foreach (var leaf in Leaves)
            node.AddSprite("leaf", 0, 0, size * 3 / 5, size * 3 / 5, art).Node.Name = leaf;
        // Each wing pivots on its inner edge, so ScaleX folds it towards the body.
        var wings = node.AddNode("Wings");
        AddWing("wing_left", Pivot.Right);
        AddWing("wing_right", Pivot.Left);
        return WildChange.Create(node, Change, Haste);

        void AddWing(string sprite, Pivot pivot) => wings.AddSprite(sprite, 0, 0, size / 2, size, art).Pivot = pivot;
    }

    private static Clip BuildClip()
    {
        var clip = new Clip("change")
            .On("cocoon")
            .Scale((0, 0), (0.25f, 0), (0.5f, 1.05f, Ease.OutBack), (Hatching, 1.15f), (Hatching + 0.08f, 0))
            .Angle((0.5f, 0), (0.58f, 8), (0.66f, -8), (0.74f, 10), (Hatching, 0))
            .On("Light")
            .Alpha((0, 0), (0.45f, 0.3f), (Hatching, 1, Ease.InQuad), (1.1f, 0.8f), (Seconds, 0))
            .Scale((0, 0.6f), (Hatching, 0.8f), (Hatching + 0.15f, 1.4f, Ease.OutQuad), (Seconds, 1))
            .On("Wings")
            .Scale(
                (0, 0),
                (Hatching, 0, Ease.Hold),
                (Hatching + 0.2f, 1.35f, Ease.OutBack),
                (Seconds, 0.9f, Ease.InOutSine)
            )
            .On("Wings/wing_left")
            .ScaleX((Hatching, 0.1f), (1.05f, 1), (1.15f, 0.35f), (1.27f, 1), (1.33f, 0.6f), (Seconds, 1))
            .On("Wings/wing_right")
            .ScaleX((Hatching, 0.1f), (1.05f, 1), (1.15f, 0.35f), (1.27f, 1), (1.33f, 0.6f), (Seconds, 1));
        (float X, float Y, float Turn)[] from = [(-90, 40, -120), (90, 30, 130), (10, -100, 200)];
        for (var i = 0; i < Leaves.Length; i++)
            clip.On(Leaves[i])
                .X((0, from[i].X), (0.4f, from[i].X * 0.12f, Ease.OutQuad))
                .Y((0, from[i].Y), (0.4f, from[i].Y * 0.2f, Ease.OutQuad))
                .Angle((0, from[i].Turn), (0.4f, from[i].Turn / 4, Ease.OutQuad))
                .Alpha((0, 0), (0.12f, 1), (0.45f, 1), (0.6f, 0));
        // Falls at 0.97 seconds, after the cocoon has shrunk away at 0.93 and while the wings
        // open. At double speed that is about 0.49 seconds, within 30 frames at 60 a second.
        return clip.At<WildChange>(Hatching + 0.12f, change => change.OnChanged());
    }
}
