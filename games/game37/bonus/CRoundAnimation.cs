/*
 * Runs one disc for two notices, a round number and the total win, through the same drop and leave
 * coroutines. Drop sets word and number, shows the disc and lowers it; the caller holds it for a
 * while, and Leave raises and hides it. Both notices share the disc, its text and its number, so
 * one must end before the other starts.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game37;

/// <summary>The disc that drops in front of the rings: it announces a bonus round, and at the end tells the whole win.</summary>
public sealed class CRoundAnimation
{
    private const string RoundWord = "回合";
    private const string TotalWord = "獎勵總計";
    private const int Height = 352;
    private const float Y = 150;
    private const int PulseFrames = 48;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly int step;
    private readonly Node disc;
    private readonly Sprite text;
    private readonly Dictionary<string, Node> words;
    private readonly AbstractSpriteNumber number;

    /// <summary>
    /// The divisor must lie in 1 to 352: above that the whole-number step is 0, and the loops in
    /// Drop and Leave would not end. A divisor of 16 gives a step of 22.
    /// </summary>
    public CRoundAnimation(SlotScene kit, SoundHolder sounds, GameSpeed_G37 speed)
    {
        (this.kit, this.sounds, step) = (kit, sounds, Height / speed.g_iCRoundAnimation_DivisionNum);
        disc = kit.Notices.AddNode("Disc");
        disc.AddLight("glow", 0, 0, 0, "#8a5affa0").SetSize(760, 560);
        disc.AddSprite("disc", atlas: kit.Bundle);
        text = disc.AddNode("Text").Add<Sprite>();
        words = ((string[])[RoundWord, TotalWord]).ToDictionary(
            word => word,
            word => kit.AddWord(text.Node, word, 0, 56, 68, 230)
        );
        number = kit.AddNumber(text.Node.AddNode("Fit", 0, -36).Add<NumberFit>(fit => fit.Width = 236).Node, 0, 0, 96);
        Show(false);
    }

    public IEnumerator showRound(int round)
    {
        sounds.PlaySound("disc");
        yield return Drop(RoundWord, $"{round}");
        yield return Wait.Seconds(1);
        yield return Leave();
    }

    public IEnumerator ShowTotal(long win)
    {
        sounds.PlaySound("total");
        yield return Drop(TotalWord, $"{win:N0}");
        for (var frame = 0; frame < 5; frame++)
        {
            Place(Y + Maths.RandomInt(-5, 5));
            yield return null;
        }
        Place(Y);
        for (var frame = 0; frame < 2 * PulseFrames; frame++)
        {
            // Each pulse dips from 1 to 0.5 at its frame 24 and comes back; the remainder keeps
            // the sine from turning negative in the second pulse.
            text.Alpha = 1 - 0.5f * MathF.Sin(MathF.PI * (frame % PulseFrames) / PulseFrames);
            yield return null;
        }
        // The last pulse frame stops at about 0.97, and the next notice uses the same text.
        text.Alpha = 1;
        yield return Leave();
    }

    private IEnumerator Drop(string word, string amount)
    {
        foreach (var (name, node) in words)
            node.Active = name == word;
        number.SetNumber(amount);
        Show(true);
        for (var y = Y + Height; y > Y; y -= step)
        {
            Place(y);
            yield return null;
        }
        // The step need not divide 352 evenly, so the loop can end off the resting height: with a
        // step of 35 its last frame is at 152.
        Place(Y);
    }

    private IEnumerator Leave()
    {
        for (var y = Y; y < Y + Height; y += step)
        {
            Place(y);
            yield return null;
        }
        Show(false);
    }

    /// <summary>The game's name would look out on both sides of it.</summary>
    private void Show(bool shown) => (disc.Active, kit.Title.Node.Active) = (shown, !shown);

    private void Place(float y) => disc.LocalPosition = new(0, y, 0);
}
