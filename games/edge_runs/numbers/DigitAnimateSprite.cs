/*
 * Shows one character as a sprite and animates it by a frame counter. Appear and SetYellow go
 * through Begin, which picks the picture and restarts the counter, while Vanish only switches the
 * state. OnUpdate then works out alpha, scale and lift until the state is Still again.
 */
using Engine;

namespace EdgeRuns;

/// <summary>A sign that pops up, shrinks away, or swells and bobs in another colour. Everything is counted in frames.</summary>
public sealed class DigitAnimateSprite : Component
{
    private const int PopFrames = 20;

    private Sprite mainSprite = null!;
    private char sign;
    private int height;
    private EType type;
    private int counter;
    /// <summary>
    /// Kept from one animation to the next, because Vanish multiplies the scale it finds instead of
    /// setting one.
    /// </summary>
    private float scale;

    private enum EType
    {
        Still,
        Appear,
        Vanish,
        Yellow,
    }

    /// <summary>Hidden until it appears.</summary>
    public static DigitAnimateSprite Create(Node parent, string art, char sign, float x, int height) =>
        parent
            .AddNode($"Digit {sign}", x)
            .Add<DigitAnimateSprite>(digit =>
            {
                (digit.mainSprite, digit.sign, digit.height) = (digit.Node.AddSprite("", atlas: art), sign, height);
                digit.mainSprite.Alpha = 0;
            });

    public void Appear() => Begin(EType.Appear, "digit");

    public void Vanish() => (type, counter) = (EType.Vanish, 0);

    /// <summary>Goes on until another call.</summary>
    public void SetYellow() => Begin(EType.Yellow, "hit");

    protected override void OnUpdate()
    {
        if (type == EType.Still)
            return;
        counter++;
        switch (type)
        {
            case EType.Appear:
                // Opaque from frame 10 on. The scale peaks at 1.53 in frame 9 and is back at 1 by
                // frame 15, before the animation ends.
                mainSprite.Alpha = Math.Min(1, counter * 0.1f);
                // it grows beyond its size, and comes back
                scale = counter < 10 ? counter * 0.17f : Math.Max(1, scale * 0.93f);
                break;
            case EType.Vanish:
                mainSprite.Alpha = Math.Max(0, mainSprite.Alpha - 0.08f);
                // Three frames of swelling to 1.33 times the size, then a fifth less each frame.
                // Alpha takes 13 frames from 1 to 0.
                scale *= counter < 4 ? 1.1f : 0.8f;
                break;
            case EType.Yellow:
                scale = Math.Min(1.4f, 1 + counter * 0.1f);
                // The sine swings around a base that rises to 0.1 in ten frames, so the sign then
                // bobs between 0 and 0.2 of its height.
                var lift = Maths.Sin(counter * 0.35) * 0.1f + Math.Min(counter, 10) * 0.01f;
                mainSprite.Node.LocalPosition = new(0, lift * height, 0);
                break;
        }
        mainSprite.Node.LocalScale = new(scale, scale, 1);
        if (type != EType.Yellow && counter == PopFrames)
            type = EType.Still;
    }

    /// <param name="set">Of the game's figures.</param>
    private void Begin(EType next, string set)
    {
        // The name is set first, as the width below follows the proportions of the picture it
        // selects.
        mainSprite.SpriteName = $"{set}_{sign}";
        if (mainSprite.Info is { } picture)
            mainSprite.SetSize((int)(picture.Width * height / picture.Height), height);
        (type, counter, mainSprite.Alpha) = (next, 0, 1);
    }
}
