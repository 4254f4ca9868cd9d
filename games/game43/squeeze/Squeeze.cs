/*
 * Runs the scripts of one or two PeepCards as nested coroutines that the caller has to step once a
 * frame. Begin loads the plans and fades the cards in, PlayStage works off one script entry, and
 * GoOnAfterStage decides whether a card is opened or the two change places. A card is done when
 * its Ending is null, which Open sets just before it tells the table. Cover ends both kinds of
 * squeeze by hiding the cards.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game43;

/// <summary>Plays a planned squeeze on the large cards, frame by frame.</summary>
/// <param name="peepCards">The first begins in front, the second behind it.</param>
/// <param name="open">Is told which of the cards to turn up on the table.</param>
public sealed class Squeeze(PeepCard[] peepCards, Pace pace, Action<string> playSound, Action<int> open)
{
    public const float FrontScale = 1.1f;
    public const float BackScale = 0.55f;

    /// <summary>
    /// Fading in from the 0.5 that init sets takes 7 frames.
    /// </summary>
    private const float FadeStep = 0.08f;

    /// <summary>
    /// Index of the card in front; with two cards the other is 1 - front.
    /// </summary>
    private int front;

    public IEnumerator PlayPair(CardData[] plans)
    {
        yield return Begin(plans, pace.m_iDo11Delay);
        while (peepCards.Any(card => card.Ending != null))
        {
            var (card, other) = (peepCards[front], peepCards[1 - front]);
            // A card can come forward with its script already played, so it is opened here;
            // PlayStage needs at least one entry.
            if (card.scenarioIndex.Count == 0 && card.Ending != null)
            {
                yield return Open(card);
                continue;
            }
            if (card.Ending == null)
            {
                yield return Swap();
                continue;
            }
            yield return PlayStage(card, pace.m_iDelay);
            yield return GoOnAfterStage(card, other);
        }
        yield return Cover();
    }

    /// <summary>
    /// Needs a peepCards of length one, since Begin and Cover go over the whole array.
    /// </summary>
    public IEnumerator PlayThird(CardData plan)
    {
        var card = peepCards[0];
        yield return Begin([plan], Pace.BeforeThirdCard);
        while (card.scenarioIndex.Count > 0)
            yield return PlayStage(card, Pace.ThirdCardHold);
        yield return Open(card);
        yield return Cover();
    }

    private static bool Awaits(PeepCard card, OpenType ending) =>
        card.scenarioIndex.Count == 0 && card.Ending == ending;

    private IEnumerator Begin(CardData[] plans, int hold)
    {
        front = 0;
        foreach (var (i, plan) in plans.Index())
        {
            // init comes first because it clears the queue and the Ending that setResult fills.
            peepCards[i].init();
            peepCards[i].setResult(plan);
            peepCards[i].scale = i == 0 ? FrontScale : BackScale;
        }
        while (peepCards[0].Alpha < 1)
        {
            yield return null;
            foreach (var card in peepCards)
                card.Alpha = Math.Min(1, card.Alpha + FadeStep);
        }
        yield return Wait.Frames(hold);
    }

    private IEnumerator GoOnAfterStage(PeepCard card, PeepCard other)
    {
        if (Awaits(card, OpenType.Together) && Awaits(other, OpenType.Together))
        {
            yield return Open(card, other);
        }
        else if (Awaits(card, OpenType.Certain) || Awaits(card, OpenType.Early))
        {
            yield return Open(card);
            // The long pause is kept only if the other card is still to be opened.
            yield return Wait.Frames(other.Ending == null ? 1 : pace.m_iStaySomeTimeDelay);
            if (Awaits(other, OpenType.AfterTheOther))
                yield return Open(other);
        }
        else if (Awaits(other, OpenType.SetAside))
        {
            yield return Open(other);
            yield return Wait.Frames(pace.m_iStaySomeTimeDelay);
        }
        else if (other.Ending != null && !card.scenarioIndex.Take(1).Contains(SqueezePlan.Turn))
        {
            // A card whose next entry is a Turn stays in front and goes on.
            yield return Swap();
        }
    }

    /// <summary>
    /// A Turn must be followed by a bend, as both are taken here. Bends are indices into PeepCard's
    /// Depths, so 17 is the highest. From 1, an entry of 8 takes seven steps, with the sound on the
    /// fifth; one not above mainFlag only holds.
    /// </summary>
    private IEnumerator PlayStage(PeepCard card, int hold)
    {
        if (card.scenarioIndex.Peek() == SqueezePlan.Turn)
            yield return TurnRound(card);
        for (var bend = card.scenarioIndex.Dequeue(); card.mainFlag < bend; card.mainFlag++)
        {
            yield return Wait.Frames(pace.flowSpeed);
            if (card.mainFlag == 5)
                playSound("card_c_1");
        }
        yield return Wait.Frames(hold);
    }

    private IEnumerator TurnRound(PeepCard card)
    {
        for (; card.mainFlag > 1; card.mainFlag--)
            yield return null;
        playSound("card_d");
        for (var frame = 1; frame <= Pace.TurnFrames; frame++)
        {
            yield return null;
            card.Node.LocalAngle = 180f * frame / Pace.TurnFrames;
        }
        // ChangeEnds sets the angle back to 0 and redraws the face for the other end, so it must
        // follow the full half turn.
        card.ChangeEnds();
        card.scenarioIndex.Dequeue();
    }

    /// <summary>The card behind comes to the front.</summary>
    private IEnumerator Swap()
    {
        playSound("card_e");
        front = 1 - front;
        for (var frame = 1; frame <= Pace.SwapFrames; frame++)
        {
            yield return null;
            Move(peepCards[front], peepCards[0].startPos, FrontScale, frame);
            Move(peepCards[1 - front], peepCards[1].startPos, BackScale, frame);
        }

        static void Move(PeepCard card, Vector3 place, float scale, int frame)
        {
            // Nine frames each cover a third of what is left, and the tenth lands exactly.
            // SwapFrames must therefore be at least 10.
            card.Node.LocalPosition = Vector3.Lerp(card.Node.LocalPosition, place, frame < 10 ? 1 / 3f : 1);
            card.scale = frame < 10 ? Maths.MoveTowards(card.scale, scale, 0.05f) : scale;
        }
    }

    private IEnumerator Open(params PeepCard[] cards)
    {
        while (cards[0].Alpha > 0)
        {
            yield return null;
            // From 1 the alpha goes 0.92, 0.84, 0.76, 0.68 and then straight to 0. The loop
            // watches the first card only, so cards opened together must start equally opaque.
            foreach (var card in cards)
                card.Alpha = card.Alpha - FadeStep > 0.601f ? card.Alpha - FadeStep : 0;
        }
        foreach (var card in cards)
        {
            card.Ending = null;
            open(Array.IndexOf(peepCards, card));
        }
    }

    /// <summary>The cards, which nobody sees any more, get the time to lie flat again.</summary>
    private IEnumerator Cover()
    {
        yield return Wait.Frames(peepCards.Max(card => card.mainFlag));
        foreach (var card in peepCards)
            card.Node.Active = false;
    }
}
