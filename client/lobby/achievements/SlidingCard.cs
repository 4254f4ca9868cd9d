using System.Collections;
using Engine;

namespace Lobby;

/// <summary>
/// A card that slides in from the left edge, stays for some seconds and slides out again. It lies on the upper bar, so that it
/// hides nothing of a game, and leaves the way back free.
/// </summary>
internal static class SlidingCard
{
    public const int Width = 268;
    public const int Height = 80;

    private const int DisplayTime = 6;
    private const float SlideSeconds = 0.4f;
    private const float Hidden = -Width;
    private const float Shown = Width / 2 + 6;

    public static Node Add(Node corner, Tone tone) => corner.AddCard(Hidden, -42, Width, Height, tone).Node;

    /// <summary>Ends when the card is gone.</summary>
    public static IEnumerator Show(Node card)
    {
        const float stay = SlideSeconds + DisplayTime;
        card.Add<ClipPlayer>()
            .Play(
                new Clip().X(
                    (0, Hidden),
                    (SlideSeconds, Shown, Ease.OutBack),
                    (stay, Shown),
                    (stay + SlideSeconds, Hidden)
                )
            );
        yield return Wait.Seconds(stay + SlideSeconds);
        card.Destroy();
    }
}
