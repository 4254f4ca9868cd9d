using System.Collections;
using Engine;
using Games.Kit;

namespace EdgeRuns;

/// <summary>
/// The plate of the bonus game. Its outer pointer stops on a cell of the ring, the inner one on one of the four factors in
/// the middle, which change with the level.
/// </summary>
public abstract class BonusPlate : Component
{
    private const int HalfChange = 15;

    /// <summary>From the middle of the plate to a factor, in either direction.</summary>
    private const int FactorX = 72;

    /// <summary>How small the factors are when others take their place.</summary>
    private const float SmallestRates = 1 / 3f;

    private OutFrame outerFrame = null!;
    private Node outerPin = null!;
    private Sprite[] factors = [];
    private AbstractSpriteNumber[] numbers = [];
    private Product product = null!;
    private NumberDisplay topRound = null!;
    private NumberDisplay round = null!;
    private int currentRound;

    /// <summary>The most turns that a visit has brought.</summary>
    public int topRoundData { get; set; }

    protected SlotScene Kit { get; private set; } = null!;

    protected SoundHolder Sounds { get; private set; } = null!;

    /// <summary>The disc under the pointers, and the factors over them: no number is ever covered.</summary>
    protected Node[] Rates { get; private set; } = [];

    protected Node InnerPin { get; private set; } = null!;

    /// <summary>From one cell of the ring to the next.</summary>
    protected abstract int RingStep { get; }

    /// <summary>The inner pointer is fixed to the outer one, and turns with it.</summary>
    protected virtual bool InnerPinRides => false;

    /// <summary>How large the factors are when they begin to change.</summary>
    protected virtual float FirstRates => 1;

    public void Build(SlotScene kit, SoundHolder sounds)
    {
        (Kit, Sounds) = (kit, sounds);
        Node.AddSprite("plate", atlas: kit.Bundle);
        outerFrame = new(kit, Node, RingStep);
        var disc = Node.AddSprite("rates", atlas: kit.Bundle).Node;
        outerPin = AddPin(Node, "pin", 58);
        InnerPin = AddPin(InnerPinRides ? outerPin : Node, "pin_inner", 28);
        Rates = [disc, Node.AddNode("Factors")];
        factors = [.. Enumerable.Range(0, BonusData.Factors).Select(AddFactor)];
        numbers = Array.ConvertAll(factors, factor => kit.AddNumber(factor.Node, 0, 0, 46));
        Node.AddSprite("hub", 0, 0, 50, 50, kit.Bundle);
        product = new(kit, Node);
        (topRound, round) = AddRounds();
        Node.Active = false;

        Node AddPin(Node parent, string sprite, int reach)
        {
            var pin = parent.AddNode(sprite);
            pin.AddSprite(sprite, 0, reach, atlas: kit.Bundle).Node.LocalAngle = 90;
            return pin;
        }

        // from the upper right on, clockwise
        Sprite AddFactor(int place) =>
            Rates[1]
                .AddSprite(
                    "rate",
                    place < 2 ? FactorX : -FactorX,
                    place is 0 or 3 ? FactorX : -FactorX,
                    84,
                    84,
                    kit.Bundle
                );
    }

    /// <summary>Back to the first level, before a new game.</summary>
    public void ResetPlate()
    {
        SetRates(1);
        ShowLevel(1);
        outerPin.LocalAngle = InnerPin.LocalAngle = 0;
        outerFrame.AllTouch();
        product.Hide();
        round.Show($"{currentRound = 0}");
        topRound.Show($"{topRoundData}");
    }

    /// <summary>Both pointers turn, and stop where the turn says.</summary>
    /// <param name="onCalm">The outer pointer hardly moves any more.</param>
    public IEnumerator PlayOneScene(BonusData turn, Action? onCalm = null)
    {
        outerFrame.AllTouch();
        product.Hide();
        SetRates(turn.m_iLevel);
        var cell = OutFrame.Choose(turn.m_iOutSide);
        var goal = OutFrame.AngleOf(cell);
        var place = PlaceOf(turn.m_iLevel, turn.m_iInSide);
        var factor = 45 + 90 * place;
        var isTurning = true;
        // both brake on as many turns, so that they stop at about the same time
        var spin = new PointerSpin { Turns = Maths.RandomInt(2, 7), MoreTurns = 0 };
        Sounds.PlaySound("pins");
        round.Show($"{++currentRound}");
        if (currentRound > topRoundData)
            topRound.Show($"{topRoundData = currentRound}");
        var outer = Run(spin.Run(-outerPin.LocalAngle, goal, TurnOuter, Arrive, onCalm));
        var inner = Run(
            spin.Run(
                -InnerPin.LocalAngle,
                InnerPinRides ? factor - goal : factor,
                angle => InnerPin.LocalAngle = -angle % 360
            )
        );
        yield return Wait.While(() => !outer.Done);
        OnOuterPinStopped();
        yield return Wait.While(() => !inner.Done);
        Light(place);
        if (turn.Score > 0)
            Run(
                product.Show(
                    BonusData.m_BonusBase[turn.m_iOutSide],
                    outerFrame.PlaceOf(cell),
                    turn.m_iInSide,
                    factors[place].Node.LocalPosition
                )
            );

        void TurnOuter(float angle)
        {
            outerPin.LocalAngle = -angle % 360;
            if (isTurning)
                outerFrame.BigPinNowAt(angle);
        }

        void Arrive()
        {
            isTurning = false;
            outerFrame.Spark(cell);
            Sounds.StopSound("pins");
        }
    }

    /// <summary>The disc turns and shrinks, and comes back with other factors.</summary>
    public virtual IEnumerator ChangeLevel(int level)
    {
        ShowLevel(level);
        var size = FirstRates;
        for (var frame = 1; frame <= 2 * HalfChange; frame++)
        {
            size *= frame <= HalfChange ? 0.95f : 1.09f;
            if (frame == HalfChange + 1)
            {
                SetRates(level);
                size = SmallestRates;
            }
            TurnRates(frame * 24, size);
            yield return null;
        }
        TurnRates(0, 1);
    }

    /// <summary>The place of each of a level's factors from the lowest, clockwise from the upper right.</summary>
    protected virtual int[] PlacesOn(int level) => [3, 1, 2, 0];

    protected virtual void TurnRates(float angle, float size)
    {
        foreach (var part in Rates)
            (part.LocalAngle, part.LocalScale) = (angle, new(size, size, 1));
    }

    /// <summary>The level has changed, or a new game begins.</summary>
    protected abstract void ShowLevel(int level);

    /// <summary>Adds the counts of turns: the most so far, and those of this game.</summary>
    protected abstract (NumberDisplay Top, NumberDisplay Now) AddRounds();

    /// <summary>Both counts side by side on one sign, each under its caption.</summary>
    protected (NumberDisplay Top, NumberDisplay Now) AddRounds(Node sign, float captionY, TextStyle style, int height)
    {
        return (AddCount("最高紀錄", 52), AddCount("轉數", -76));

        NumberDisplay AddCount(string caption, float x)
        {
            sign.AddLabel(caption, x, captionY, 28, style);
            return NumberDisplay.Create(sign, Kit.Bundle, x, -22, height);
        }
    }

    protected virtual void OnOuterPinStopped() { }

    /// <summary>A factor that isn't on the plate gets the first place.</summary>
    private int PlaceOf(int level, int factor) => PlacesOn(level).ElementAtOrDefault(factor - level);

    /// <summary>The factor that counts glows and swells.</summary>
    private void Light(int? chosen)
    {
        foreach (var (place, factor) in factors.Index())
        {
            var size = place == chosen ? 1.3f : 1;
            (factor.SpriteName, factor.Node.LocalScale) = (place == chosen ? "rate_lit" : "rate", new(size, size, 1));
        }
    }

    private void SetRates(int level)
    {
        Light(null);
        foreach (var (step, place) in PlacesOn(level).Index())
            numbers[place].SetNumber($"x{level + step}");
    }
}
