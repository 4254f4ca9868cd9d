using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game27.Game27;

namespace Game27;

/// <summary>
/// The dealer. Between throws he stands behind the table; for a throw he steps forward, rings the bell, shakes the covered
/// tray, raps the bowl with his stick, and lets the dice jump out.
/// </summary>
public sealed class Dealer : Component
{
    private const int BellFrames = 20;
    private const int ShakeFrames = 30;
    private const int StickFrames = 18;
    private const int JumpFrames = 42;
    private const int ShowFrames = 50;

    private static readonly Vector3 BellHand = new(400, 92, 0);
    private static readonly Vector3 StickHand = new(-410, 30, 0);
    private static readonly Vector3 BowlDown = new(0, 62, 0);

    private Character waiting = null!;
    private Node tray = null!;
    private Sprite bowl = null!;
    private Node bell = null!;
    private Node rightHand = null!;
    private Node leftHand = null!;
    private Die[] m_sprSi = [];

    /// <param name="behind">Where he waits, behind the table's rim.</param>
    public static Dealer Create(Node front, Node behind, float rimY)
    {
        var node = new Node("Dealer", front) { Active = false };
        var dealer = node.Add<Dealer>(it => it.waiting = Character.Create(behind, Scene.Art, "dealer", 160, 0, rimY));
        dealer.Build();
        return dealer;
    }

    public void reset() => Show(false);

    /// <summary>The dice that lie on the tray until he covers them.</summary>
    public void setSiSprite(Throw dice)
    {
        foreach (var (die, face) in m_sprSi.Zip(dice.Dice))
            die.Show(Math.Clamp(face, 1, 6));
    }

    public IEnumerator Throw(Throw dice)
    {
        Show(true);
        (bowl.Alpha, tray.LocalAngle, leftHand.LocalAngle) = (0, 0, 0);
        playSound(ESound.Bell);
        yield return Play(BellFrames, RingAndCover);
        playSound(ESound.Shake);
        yield return Play(ShakeFrames, Shake);
        stopSound(ESound.Shake);
        yield return Play(StickFrames, share => leftHand.LocalAngle = 28 * MathF.Abs(MathF.Sin(share * MathF.Tau)));

        playSound(ESound.Dice);
        foreach (var (i, (die, face)) in m_sprSi.Zip(dice.Dice).Index())
        {
            var seconds = (float)(JumpFrames - 4 * i) / Time.Rate;
            var from = new Vector2(-die.Node.LocalPosition.X * 0.8f, Maths.RandomFloat(-20, 20));
            Run(die.Throw(Math.Clamp(face, 1, 6), from, seconds, height: 190 - 30 * i));
        }
        yield return Play(JumpFrames, share => LiftBowl(Maths.Clamp01(share * 4)));
        yield return Wait.Frames(ShowFrames);
        Show(false);
    }

    /// <param name="show">Is told the share of the frames that have passed.</param>
    private static IEnumerator Play(int frames, Action<float> show)
    {
        for (var frame = 1; frame <= frames; frame++)
        {
            show((float)frame / frames);
            yield return null;
        }
    }

    private void Show(bool isThrowing)
    {
        (Node.Active, waiting.Node.Active) = (isThrowing, !isThrowing);
        stopSound(ESound.Shake);
    }

    private void RingAndCover(float share)
    {
        var press = MathF.Abs(MathF.Sin(share * MathF.Tau));
        rightHand.LocalPosition = BellHand - new Vector3(0, 34 * press, 0);
        bell.LocalScale = new(1 + 0.06f * press, 1 - 0.08f * press, 1);
        LiftBowl(1 - Ease.InOutSine.At(share));
    }

    private void Shake(float share)
    {
        var strength = MathF.Sin(share * MathF.PI);
        tray.LocalAngle = 6 * strength * MathF.Sin(share * 5 * MathF.Tau);
        bowl.Node.LocalPosition =
            BowlDown + new Vector3(0, 9 * strength * MathF.Abs(MathF.Sin(share * 7 * MathF.Tau)), 0);
    }

    private void LiftBowl(float share) =>
        (bowl.Node.LocalPosition, bowl.Node.LocalAngle, bowl.Alpha) = (
            BowlDown + new Vector3(90 * share, 280 * share, 0),
            -24 * share,
            Maths.Clamp01(3 * (1 - share))
        );

    private void Build()
    {
        Node.AddCover("Dusk", "#0a0208b8");
        Node.AddRays(0, 20, 900, "#ffb84a58");
        var stage = Node.AddNode("Stage", 0, -20).SpringingUp();
        Character.Create(stage, Scene.Art, "dealer", 290, 0, 24);
        tray = stage.AddSprite("tray", 0, -70, atlas: Scene.Art).Node;
        // the farthest first
        m_sprSi = [Die.Create(tray, 0, 62, 84), Die.Create(tray, -124, 16, 84), Die.Create(tray, 124, 10, 84)];
        Array.ForEach(m_sprSi, die => die.Pips = DiceSprites.Colors);
        bowl = tray.AddSprite("bowl", atlas: Scene.Art);
        bell = stage.AddSprite("bell", BellHand.X - 12, -56, atlas: Scene.Art).Node;
        rightHand = stage.AddSprite("hand_bell", BellHand.X, BellHand.Y, atlas: Scene.Art).Node;
        rightHand.AddSprite("cuff", 4, 66, atlas: Scene.Art);
        leftHand = stage.AddNode("LeftHand", StickHand.X, StickHand.Y);
        leftHand.AddSprite("stick", 120, 8, atlas: Scene.Art).Node.LocalAngle = -84;
        leftHand.AddSprite("hand_stick", atlas: Scene.Art);
        leftHand.AddSprite("cuff", -68, 6, atlas: Scene.Art).Node.LocalAngle = 90;
    }
}
