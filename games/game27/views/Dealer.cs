/*
 * Plays the dealer's part with two separate groups of nodes: a still picture of him waiting, and a
 * stage on which he throws. Show makes one visible and hides the other. The Throw coroutine runs
 * the phases in order, and each phase turns its share from 0 to 1 into places for the bowl, bell,
 * tray and stick and into targets for the arms. OnUpdate then moves the arms towards those
 * targets, and the stick and the lean of his body follow the hands. The faces under the bowl are
 * those last given to setSiSprite, so that call belongs before Throw.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game27.Game27;

namespace Game27;

/// <summary>
/// The dealer. Between throws he leans on the table with the covered dice behind his leopard; for a throw he steps forward,
/// rings the bell, shakes the covered dice, raps the bowl with his stick, and lifts it while the dice jump.
/// </summary>
public sealed class Dealer : Component
{
    /// <summary>
    /// The five phases add up to 160 frames.
    /// </summary>
    private const int BellFrames = 20;
    private const int ShakeFrames = 30;
    private const int StickFrames = 18;
    private const int JumpFrames = 42;
    private const int ShowFrames = 50;

    /// <summary>
    /// In the coordinates of the stage; the bell, the counter below it and the ringing hand all
    /// take their place from here.
    /// </summary>
    private static readonly Vector2 Bell = new(330, 96);
    /// <summary>
    /// In the coordinates of the tray. Every movement of the bowl is an offset from this place, so
    /// share 0 puts it exactly over the dice.
    /// </summary>
    private static readonly Vector3 BowlDown = new(0, 62, 0);

    /// <summary>
    /// Create sets this one and Build the others, both before the dealer is handed out.
    /// </summary>
    private Node waiting = null!;
    private Character figure = null!;
    private Node tray = null!;
    private Sprite bowl = null!;
    private Node bell = null!;
    private Node stick = null!;
    private DealerArm leftArm = null!;
    private DealerArm rightArm = null!;
    private Die[] m_sprSi = [];

    /// <param name="behind">Where he waits, and x his place there.</param>
    public static Dealer Create(Node front, Node behind, float x)
    {
        var node = new Node("Dealer", front) { Active = false };
        var dealer = node.Add<Dealer>(it => it.waiting = AddWaiting(behind, x));
        dealer.Build();
        return dealer;
    }

    public void reset() => Show(false);

    /// <summary>The dice that lie on the tray until he covers them.</summary>
    public void setSiSprite(Throw dice)
    {
        // The clamp gives a face outside the range a valid side: 0 shows as 1.
        foreach (var (die, face) in m_sprSi.Zip(dice.Dice))
            die.Show(Math.Clamp(face, 1, 6));
    }

    public IEnumerator Throw(Throw dice)
    {
        // Show also drops old arm targets and silences the shaking, and the tray is levelled next,
        // so a throw that was cut short leaves no trace in this one.
        Show(true);
        (bowl.Alpha, tray.LocalAngle) = (0, 0);
        playSound(ESound.Bell);
        yield return Motions.OverFrames(BellFrames, RingAndCover);
        playSound(ESound.Shake);
        yield return Motions.OverFrames(ShakeFrames, Shake);
        stopSound(ESound.Shake);
        stick.Active = true;
        yield return Motions.OverFrames(StickFrames, Rap);

        stick.Active = false;
        // Rap keeps the left hand on the stick and has already freed the right one, which now
        // takes the bowl.
        leftArm.Target = null;
        playSound(ESound.Dice);
        foreach (var (i, (die, face)) in m_sprSi.Zip(dice.Dice).Index())
        {
            // Later dice land sooner: 42, 38 and 34 frames, with heights of 140, 116 and 92.
            var seconds = (float)(JumpFrames - 4 * i) / Time.Rate;
            // Each die comes from the opposite side of its resting place: the one at -124 starts
            // near 99.
            var from = new Vector2(-die.Node.LocalPosition.X * 0.8f, Maths.RandomFloat(-20, 20));
            // Run does not wait, so the three dice jump at the same time as the bowl goes up.
            Run(die.Throw(Math.Clamp(face, 1, 6), from, seconds, height: 140 - 24 * i));
        }
        // Tripled and clamped, the share brings the bowl out of sight after 14 of the 42 frames;
        // the rest of the time belongs to the dice.
        yield return Motions.OverFrames(JumpFrames, share => LiftBowl(Maths.Clamp01(share * 3), rightArm));
        // The dice lie open for a while before the stage is hidden.
        yield return Wait.Frames(ShowFrames);
        Show(false);
    }

    protected override void OnUpdate()
    {
        // The arms move first, because the stick and the lean read where the hands are now.
        leftArm.Follow();
        rightArm.Follow();
        stick.LocalPosition = new(leftArm.Hand, 0);
        // he leans after his hands
        var lean = -0.02f * (leftArm.Hand.X + rightArm.Hand.X);
        // Hands at -60 and 60 cancel out and he stands straight. Only a quarter of the remaining
        // angle is covered per update, which softens the jumps between phases.
        figure.Node.LocalAngle = Maths.Lerp(figure.Node.LocalAngle, lean, 0.25f);
    }

    /// <summary>Behind a counter that bears the game's name, his hands on the tray.</summary>
    private static Node AddWaiting(Node behind, float x)
    {
        // This tray and bowl are copies that no phase moves; only the returned node is kept, for
        // Show to switch.
        var place = behind.AddNode("Waiting", x, -118);
        Character.Create(place, Scene.Art, "dealer", 330, -10, 8);
        AddCounter(place, 0, -140, title: 35);
        var tray = place.AddNode("Tray", -22, 36);
        tray.LocalScale = new(0.4f, 0.4f, 1);
        tray.AddSprite("tray", atlas: Scene.Art);
        tray.AddSprite("bowl", 0, 62, atlas: Scene.Art);
        place.AddSprite("resting_arms", -12, 92, atlas: Scene.Art);
        Character.Create(place, Scene.Art, "leopard_lying", 222, 6, -84);
        return place;
    }

    /// <param name="title">The height of the game's name on it.</param>
    private static void AddCounter(Node place, float x, float y, float title = 56)
    {
        var counter = place.AddSprite("counter", x, y, atlas: Scene.Art).Node;
        Scene.AddWord(counter, "金豹骰寶", 0, title, 54).Node.AddGlintsRound(200, 48);
    }

    private void Show(bool isThrowing)
    {
        (Node.Active, waiting.Active, stick.Active) = (isThrowing, !isThrowing, false);
        leftArm.Target = rightArm.Target = null;
        stopSound(ESound.Shake);
    }

    /// <summary>His left hand puts the bowl over the dice while the right one rings.</summary>
    private void RingAndCover(float share)
    {
        // The sine passes through two half waves, so the bell is pressed twice, deepest at shares
        // 0.25 and 0.75.
        var press = MathF.Abs(MathF.Sin(share * MathF.Tau));
        rightArm.Target = Bell + new Vector2(-8, 74 - 34 * press);
        bell.LocalScale = new(1 + 0.06f * press, 1 - 0.08f * press, 1);
        // Lifting played backwards: the bowl starts out of sight at 1 and rests on the dice at 0.
        LiftBowl(1 - Ease.InOutSine.At(share), leftArm);
    }

    private void Shake(float share)
    {
        // Rises from 0 to 1 at the middle and falls back, so the tray ends level and the bowl ends
        // down.
        var strength = MathF.Sin(share * MathF.PI);
        // Five full swings of the tray against fourteen hops of the bowl; the absolute value keeps
        // the hops above the tray.
        var (turn, hop) = (MathF.Sin(share * 5 * MathF.Tau), MathF.Abs(MathF.Sin(share * 7 * MathF.Tau)));
        tray.LocalAngle = 6 * strength * turn;
        bowl.Node.LocalPosition = BowlDown + new Vector3(0, 9 * strength * hop, 0);
        // The sign of the side makes one hand rise while the other sinks, in time with the tilt.
        foreach (var (side, arm) in ((int, DealerArm)[])[(-1, leftArm), (1, rightArm)])
            arm.Target = new(side * 150, 24 + 14 * side * strength * turn);
    }

    /// <summary>Twice with the stick.</summary>
    private void Rap(float share)
    {
        (leftArm.Target, rightArm.Target) = (new(-232, 76), null);
        // Swings between 32 and -6: it starts raised, strikes at shares 0.25 and 0.75, and ends
        // raised.
        stick.LocalAngle = 38 * MathF.Abs(MathF.Cos(share * MathF.Tau)) - 6;
    }

    /// <summary>By its knob, up and out of sight.</summary>
    private void LiftBowl(float share, DealerArm arm)
    {
        // The bowl moves to the side of the hand that holds it, left while covering and right
        // while uncovering.
        var side = arm == leftArm ? -1 : 1;
        // It stays opaque up to a share of two thirds and fades over the last third.
        bowl.Node.LocalPosition = BowlDown + new Vector3(side * 110 * share, 250 * share, 0);
        (bowl.Node.LocalAngle, bowl.Alpha) = (-side * 24 * share, Maths.Clamp01(3 * (1 - share)));
        // At a share of 1 the hand lets go of the bowl.
        arm.Target = share < 1 ? new(side * (24 + 110 * share), 96 + 190 * share) : null;
    }

    private void Build()
    {
        Node.AddCover("Dusk", "#0a0208b8");
        // Cover and rays hang on the root and not on the stage, so they take no part in its
        // springing up.
        Node.AddRays(0, 20, 900, "#ffb84a58");
        var stage = Node.AddNode("Stage", 0, -20).SpringingUp();
        figure = Character.Create(stage, Scene.Art, "dealer", 290, 0, 34);
        AddCounter(stage, Bell.X + 20, Bell.Y - 184);
        bell = stage.AddSprite("bell", Bell.X, Bell.Y, atlas: Scene.Art).Node;
        tray = stage.AddSprite("tray", 0, -92, atlas: Scene.Art).Node;
        tray.LocalScale = new(0.9f, 0.9f, 1);
        // the farthest first
        m_sprSi = [Die.Create(tray, 0, 62, 84), Die.Create(tray, -124, 16, 84), Die.Create(tray, 124, 10, 84)];
        Array.ForEach(m_sprSi, die => die.Pips = DiceSprites.Colors);
        bowl = tray.AddSprite("bowl", atlas: Scene.Art);
        (leftArm, rightArm) = (AddArm(-1), AddArm(1));
        stick = stage.AddNode("Stick");
        // The sprite lies 78 away from its node, so turning the node swings the stick about the
        // hand.
        stick.AddSprite("stick", 78, 0, atlas: Scene.Art).Node.LocalAngle = -90;

        DealerArm AddArm(int side) =>
            new(stage, Scene.Art, side, new(side * 60, 100), new(side * 170, 40), length: 280) { Size = 1.6f };
    }
}
