/*
 * Shows the opening lock over the board when a wild has landed. The constructor builds the pieces
 * and hides them; Play shows them, runs the shared clip once and hides them again. The clip finds
 * its pieces by node name, so the names set in the constructor have to match those given to On.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game67;

/// <summary>The wild on the middle reel: a key flies in, the lock rattles and springs open.</summary>
public sealed class WildAnim
{
    /// <summary>34 pictures of 3 frames each.</summary>
    private const int Frames = 102;

    private const float Frame = 1f / 60;
    /// <summary>
    /// The moment, in seconds, at which the lock changes its picture, the key ends its turn and the
    /// light begins to burst. Moving it moves them all together.
    /// </summary>
    private const float Opens = 0.95f;

    private static readonly Clip Opening = new Clip()
        .Lasting(Frames * Frame)
        .On("Frame")
        .Alpha((0, 0), (9 * Frame, 1), (19 * Frame, 1), (29 * Frame, 0))
        .On("Light")
        .Scale((9 * Frame, 0), (0.4f, 0.5f), (Opens, 0.5f), (Opens + 0.25f, 1.3f, Ease.OutBack))
        .On("Lock")
        .Pictures(Opens - 0.01f, Opens + 0.01f, "locked", "unlocked")
        .Scale((0, 0.8f), (0.3f, 1.3f, Ease.OutBack), (Opens, 1.2f), (Opens + 0.2f, 1.7f, Ease.OutBack))
        .Angle((0.55f, 0), (0.62f, 9), (0.69f, -9), (0.76f, 9), (0.83f, -9), (Opens, 0))
        .On("Key")
        .X((0.1f, 420), (0.5f, 30, Ease.OutCubic))
        .Angle((0.1f, -320), (0.5f, 0, Ease.OutCubic), (0.6f, 0), (Opens, 90))
        .Alpha((0.1f, 0), (0.2f, 1), (Opens, 1), (Opens + 0.15f, 0));

    private readonly ClipPlayer player;

    public WildAnim(SlotScene kit)
    {
        var node = kit.Front.AddNode(nameof(WildAnim));
        node.AddSprite("win_frame", 0, 0, 200, 200, kit.Bundle).Node.Name = "Frame";
        node.AddNode("Light").AddRays(0, 0, 600, "#60ffa0");
        node.AddSprite("locked", atlas: kit.Bundle).Node.Name = "Lock";
        node.AddSprite("key", 0, -50, 110, 110, kit.Bundle).Node.Name = "Key";
        player = node.Add<ClipPlayer>();
        node.Active = false;
    }

    public IEnumerator Play()
    {
        player.Node.Active = true;
        player.Play(Opening);
        // The clip lasts 102 / 60 = 1.7 seconds, so this wait matches it at 60 frames a second.
        yield return Wait.Frames(Frames);
        player.Node.Active = false;
    }
}
