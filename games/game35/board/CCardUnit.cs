/*
 * Shows one cell of the board: a TurningCard, with frame and ribbon as children of its node so
 * that they go along with it. Three routines run side by side, for the turning, the frame and the
 * light, and each is stopped before its successor starts. A new turn goes through reset, which
 * leaves the frame alone, so a held card keeps it from deal to deal; resultsReset takes it away.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game35;

/// <summary>One of the fifteen cards, with the frame that holds it and a ribbon that says so.</summary>
public sealed class CCardUnit
{
    /// <summary>There are frames in so many colours.</summary>
    public const int Colours = 5;

    /// <summary>
    /// Must stay above 3: TurnOver asks for the wanted card from the third last change on, and by
    /// then isKnown has to have said yes.
    /// </summary>
    private const int LongFlip = 6;
    private const int ShortFlip = 2;
    private const int BlinkFrames = 10;
    private const int Blinks = 4;
    /// <summary>
    /// The units that the ribbon falls. Hold also adds it to the starting frame, where 20 or more
    /// skips the rest of Appear.
    /// </summary>
    private const int RibbonFall = 40;
    private const int BonusFrames = 3;
    private const int GlitterFrames = 60;
    private const float Faded = 0.3f;
    private const float Shaded = 0.3f;

    private readonly TurningCard face;
    private readonly Sprite holdeOutFrame;
    private readonly Sprite holdeWord;
    private readonly float ribbonPlace;
    private Routine? flip;
    private Routine? hold;
    private Routine? fade;

    public CCardUnit(SlotScene kit, float x, float y)
    {
        var (width, height) = ((int)kit.Shape.CellWidth, (int)kit.Shape.CellHeight);
        face = TurningCard.Create(kit.Symbols, kit.Art, x, y, width - 6, height - 2);
        holdeOutFrame = face.Node.AddSprite("hold_0", 0, 0, width + 6, height + 10, kit.Bundle);
        // Near the lower edge: a cell 148 high gives 17 - 74 = -57.
        ribbonPlace = 17 - height / 2;
        holdeWord = face.Node.AddSprite("tie_0", 0, ribbonPlace, atlas: kit.Bundle);
        resultsReset();
    }

    public int Card => face.Card;

    public bool IsTurning => flip is { Done: false };

    /// <summary>Turns until it is known what comes, and a little longer.</summary>
    public void longFlipAndReveil(Func<int> wanted, (int, int) force, Func<bool> isKnown, Action landing)
    {
        reset();
        flip = face.Run(face.TurnOver(wanted, LongFlip, force, isKnown, landing));
    }

    public void flipReveil(int card, (int, int) force)
    {
        reset();
        flip = face.Run(face.TurnOver(() => card, ShortFlip, force));
    }

    /// <summary>In full light again.</summary>
    public void reset()
    {
        flip?.Stop();
        fade?.Stop();
        // Keeps the picture that is up at this moment, which in mid-turn need not be the wanted
        // card, and lays it flat, as a stopped turn would leave it narrowed.
        face.Lay(face.Card);
        face.Color = Color.White;
    }

    public void resultsReset()
    {
        hold?.Stop();
        (holdeOutFrame.Alpha, holdeWord.Alpha) = (0, 0);
        reset();
    }

    /// <summary>
    /// Doesn't stop a turn under way, which would put its own card over this one, so reset has to
    /// come first.
    /// </summary>
    public void directSetCardNumber(int card) => face.Lay(card);

    /// <param name="colour">Of the group that it belongs to.</param>
    public void setToHolde(int colour, bool atOnce = false) => Hold($"hold_{colour}", $"tie_{colour}", atOnce);

    public void setToFreeHolde(bool atOnce = false) => Hold("hold_free", null, atOnce);

    public void setToBonusHolde()
    {
        hold?.Stop();
        holdeOutFrame.Alpha = 1;
        hold = face.Run(Glitter());
    }

    public void setToAlpha() => Fade(Color.White.WithAlpha(Faded));

    public void coverBlack() => Fade(new(Shaded + 0.08f, Shaded, Shaded + 0.1f));

    public void Lighten() => Fade(Color.White);

    private void Hold(string frame, string? word, bool atOnce)
    {
        hold?.Stop();
        (holdeOutFrame.SpriteName, holdeOutFrame.Alpha, holdeWord.Alpha) = (frame, 0, 0);
        if (word != null)
            holdeWord.SpriteName = word;
        // At once means starting at frame 80, where share is capped at 1: the first step shows the
        // end state and finishes.
        hold = face.Run(Appear(word != null, atOnce ? Blinks * BlinkFrames + RibbonFall : 0));
    }

    /// <summary>The frame blinks twice and stays; then the ribbon comes down onto the card.</summary>
    private IEnumerator Appear(bool hasWord, int frame)
    {
        const int blinking = Blinks * BlinkFrames;
        for (; frame < blinking; frame++)
        {
            var rising = (frame % BlinkFrames + 1f) / BlinkFrames;
            // Frames 0 to 9 rise to 0.8 and 10 to 19 fall to 0, then the same again. Frame 39 ends
            // at 0, where the next loop takes up.
            holdeOutFrame.Alpha = 0.8f * (frame / BlinkFrames % 2 == 0 ? rising : 1 - rising);
            yield return null;
        }
        for (; ; frame++)
        {
            // From 0 at frame 40 to 1 at frame 60. At frame 50 the holding frame is full and the
            // ribbon is down, but still gaining strength.
            var share = Math.Min(1, (frame - blinking) / 20f);
            holdeOutFrame.Alpha = Math.Min(1, 2 * share);
            holdeWord.Alpha = hasWord ? share : 0;
            holdeWord.Node.LocalPosition = new(0, ribbonPlace + RibbonFall * Math.Max(0, 1 - 2 * share), 0);
            if (share == 1)
                yield break;
            yield return null;
        }
    }

    /// <summary>The frame glitters, and all but fades away.</summary>
    private IEnumerator Glitter()
    {
        for (var frame = 0; frame < GlitterFrames; frame++)
        {
            holdeOutFrame.SpriteName = $"bonus_{frame / 4 % BonusFrames}";
            // Nine frames, 41 to 49, take away 0.81 and leave 0.19.
            if (frame is > 40 and < 50)
                holdeOutFrame.Alpha -= 0.09f;
            yield return null;
        }
    }

    private void Fade(Color to)
    {
        fade?.Stop();
        // Read once before the colour moves, so a fade that cuts off another goes on from the
        // shade it had reached.
        var from = face.Color;
        fade = face.Run(Motions.OverFrames(10, share => face.Color = Color.Lerp(from, to, share)));
    }
}
