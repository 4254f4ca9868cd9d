using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A ball flies at the viewer until it fills the window, and another scene lies behind it.</summary>
public static class BallCurtain
{
    private const int Size = 512;

    /// <summary>At which it covers the widest window, although it stands so far beside the middle.</summary>
    private const float Whole = 6.2f;

    /// <summary>There its seam runs through the window, which would be blank otherwise.</summary>
    private const float Aside = -560;

    public static Curtain Create(SlotScene kit)
    {
        var node = Curtain.AddNode(kit);
        var ball = node.AddSprite("ball", 0, 0, Size, Size, kit.Bundle);
        var clip = new Clip()
            .On(ball.Node.Name)
            .Scale((0, 0.02f), (0.5f, Whole, Ease.InCubic), (0.75f, Whole), (1.2f, 2 * Whole, Ease.OutQuad))
            .X((0, 0), (0.5f, Aside, Ease.InCubic), (0.75f, Aside), (1.2f, 2 * Aside, Ease.OutQuad))
            .Angle((0, -150), (0.5f, -14), (0.75f, 8), (1.2f, 40))
            .Alpha((0.75f, 1), (1.2f, 0));
        return Curtain.Create(node, clip, coveredAt: 0.6f);
    }
}
