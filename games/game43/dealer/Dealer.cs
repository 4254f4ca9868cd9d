/*
 * Runs the card movements as routines that a caller steps through: deal, addThirdCard, flip and
 * collectCard. Each moves cards of the two CardsInfo by tweens and counts frames beside them, so
 * that sounds, the dealer's arms and face changes fall at the right moment. deal, addThirdCard and
 * collectCard first let a running wink finish; winkTimes is the count they share with it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Game43.Pace;

namespace Game43;

/// <summary>Deals, turns and collects the cards of both hands. What she begins waits for the end of her wink.</summary>
public sealed class Dealer : Component
{
    /// <summary>
    /// Five frames at 30 a second, which is why Wait.Frames(5) often follows a tween of this
    /// length.
    /// </summary>
    private const float Brief = 1 / 6f;

    private static readonly Vector3 ShoeMouth = new(132, 108, 0);
    private static readonly Vector3 Gathered = new(-230, 60, 0);

    /// <summary>When each card sets off to be collected: the player's three, then the banker's.</summary>
    private static readonly int[] pos1Tick = [24, 23, 22, 17, 16, 15];

    /// <summary>
    /// Winks still to do, the running one included; 0 means that no Wink routine runs.
    /// </summary>
    private int winkTimes;

    public CardsInfo player { get; set; } = null!;

    public CardsInfo banker { get; set; } = null!;

    public DealerFigure Figure { get; set; } = null!;

    public Action<string> PlaySound { get; set; } = null!;

    public CardsInfo this[Side side] => side == Side.Player ? player : banker;

    public void reset()
    {
        StopRoutines();
        // StopRoutines may have cut a wink short. With a count left over, wink would take it for
        // running and never start another, and EndWink would wait for ever.
        winkTimes = 0;
        Figure.Rest();
        player.reset();
        banker.reset();
    }

    public void wink(int times)
    {
        var isWinking = winkTimes > 0;
        // During a wink this only replaces the count, which the running routine reads; a second
        // routine would count down twice.
        winkTimes = Math.Max(1, times);
        if (!isWinking)
            Run(Wink());
    }

    public IEnumerator deal()
    {
        yield return EndWink();
        reset();
        // One card to each side in turn: player, banker, player, banker.
        foreach (var index in (int[])[0, 1])
        foreach (var hand in (CardsInfo[])[player, banker])
            yield return Give(hand.Cards[index], hand.PlaceOf(index, 2));
        Figure.Rest();
        yield return Wait.Frames(2);
    }

    public IEnumerator addThirdCard(Side side)
    {
        yield return EndWink();
        var hand = this[side];
        // Runs beside Give, so the first two cards move aside while the third is on its way.
        Run(MakeRoom());
        yield return Give(hand.Cards[2], hand.PlaceOf(2, 3));
        Figure.Rest();
        // Give has used ReachFrames and SlideFrames; this fills the step up to ThirdCardFrames.
        yield return Wait.Frames(ThirdCardFrames - ReachFrames - SlideFrames);

        IEnumerator MakeRoom()
        {
            yield return Wait.Frames(2);
            foreach (var index in (int[])[0, 1])
                TweenPosition.Begin(hand.Cards[index].Node, 0.2f, hand.PlaceOf(index, 3));
        }
    }

    /// <summary>A card comes back from its squeeze, and lies open.</summary>
    public void directFlip(Side side, int index)
    {
        TweenAlpha.Begin(this[side].Cards[index].Node, Brief, 1);
        Run(OpenSoon());

        IEnumerator OpenSoon()
        {
            yield return Wait.Frames(5);
            this[side].Open(index);
        }
    }

    /// <summary>Turns a hand's first two cards one after the other, without a squeeze.</summary>
    public IEnumerator flip(Side side)
    {
        var hand = this[side];
        foreach (var card in hand.Cards[..2])
            TweenAlpha.Begin(card.Node, Brief, 1);
        yield return Wait.Frames(5);
        Slide(side == Side.Player ? -33 : 58);
        yield return Wait.Frames(5);
        foreach (var index in (int[])[0, 1])
        {
            PlaySound("card_b");
            // TurnOver returns when the card starts to widen again, so the five frames after it
            // let that end.
            yield return TurnOver([hand.Cards[index]], () => hand.Open(index));
            yield return Wait.Frames(5);
        }
        yield return Wait.Frames(5);
        Slide(0);
        yield return Wait.Frames(10);

        void Slide(float aside)
        {
            foreach (var index in (int[])[0, 1])
                TweenPosition.Begin(hand.Cards[index].Node, 1 / 3f, hand.PlaceOf(index, 2) + new Vector3(aside, 0, 0));
        }
    }

    /// <param name="onPile">The cards have reached the discard pile.</param>
    public IEnumerator collectCard(Action onPile)
    {
        yield return EndWink();
        PlayingCard[] cards = [.. player.Cards, .. banker.Cards];
        PlaySound("card_b");
        Figure.Reach(banker.PlaceOf(1, 3));
        // Not waited for: the cards turn face down while the ticks below already count.
        Run(TurnOver(cards, () => Array.ForEach(cards, card => card.Face = null)));
        for (var tick = 1; tick <= 28; tick++)
        {
            yield return null;
            if (tick == 15)
            {
                PlaySound("card_f");
                Figure.Reach(Gathered);
            }
            // The later a card leaves, the faster it goes, so all arrive at tick 28: the banker's
            // third leaves at 15 and takes 13/30 s, the player's first leaves at 24 and takes 4/30
            // s.
            if (Array.IndexOf(pos1Tick, tick) is >= 0 and var leaving)
                TweenPosition.Begin(cards[leaving].Node, (28 - tick) / 30f, Gathered);
        }
        Figure.Reach(PokerStop.Place);
        foreach (var card in cards)
        {
            TweenAlpha.Begin(card.Node, 2 / 15f, 0);
            TweenPosition.Begin(card.Node, 1 / 3f, PokerStop.Place);
            TweenWidth.Begin(card.Node, Brief, 46);
            TweenHeight.Begin(card.Node, Brief, 38);
        }
        yield return Wait.Frames(5);
        onPile();
        Figure.Rest();
        // The 28 ticks and the 5 frames above make 33, so the whole takes CollectFrames, the wait
        // for a wink aside.
        yield return Wait.Frames(CollectFrames - 33);
    }

    /// <summary>
    /// Narrows the cards to nothing, changes the faces while there is no width to see, and widens
    /// them again.
    /// </summary>
    private static IEnumerator TurnOver(PlayingCard[] cards, Action changeFaces)
    {
        Array.ForEach(cards, card => TweenWidth.Begin(card.Node, Brief, 0));
        yield return Wait.Frames(5);
        changeFaces();
        Array.ForEach(cards, card => TweenWidth.Begin(card.Node, Brief, CardsInfo.CardWidth));
    }

    private IEnumerator Give(PlayingCard card, Vector3 place)
    {
        const float seconds = SlideFrames / 30f;
        Figure.Reach(ShoeMouth);
        yield return Wait.Frames(ReachFrames);
        Figure.Reach(place);
        PlaySound("card_a");
        card.Alpha = 1;
        Tween.Value(0, 1, seconds, Slide).Ease(Ease.OutCubic).Bind(this);
        // Puts the card at the shoe at once, for reset leaves it where it last lay.
        Slide(0);
        yield return Wait.Frames(SlideFrames);

        void Slide(float way)
        {
            card.Node.LocalPosition = Vector3.Lerp(ShoeMouth, place, way);
            card.Node.LocalScale = new Vector3(0.5f + way / 2);
            card.Node.LocalAngle = 70 * (1 - way);
        }
    }

    private IEnumerator Wink()
    {
        for (; winkTimes > 0; winkTimes--)
            yield return Figure.Wink();
    }

    /// <summary>
    /// Cuts the count when called, not when first stepped: 3 winks become 1, so just the current
    /// one ends, and with 0 the wait is over at once.
    /// </summary>
    private IEnumerator EndWink()
    {
        winkTimes = Math.Min(winkTimes, 1);
        return Wait.While(() => winkTimes > 0);
    }
}
