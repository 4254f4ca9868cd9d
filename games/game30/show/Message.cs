/*
 * Shows a short announcement over the plate as a coroutine. The constructor builds one hidden node
 * with the three words and two numbers. Show and ShowGameOver both go through Open, which picks
 * the word, and Resize, which scales the whole. Show animates and calls the given action on the
 * way, while ShowGameOver holds still for the same number of frames. They share that one node, so
 * one announcement must end before the next begins.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>Tells over the plate how often balls have burst, and what they win.</summary>
public sealed class Message
{
    public const string Burst = "連爆";
    public const string Round = "回合";
    public const string GameOver = "遊戲結束";

    /// <summary>When a burst's win goes to the panel.</summary>
    private const int CreditFrame = 15;
    private const int ShrinkFrame = 50;
    private const int Frames = 71;

    private readonly SoundHolder sounds;
    private readonly Node place;
    private readonly Dictionary<string, Node> words;
    private readonly AbstractSpriteNumber count;
    private readonly AbstractSpriteNumber win;

    public Message(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        place = kit.Front.AddNode("Message");
        var shade = place.AddSprite("glow", 0, 0, 760, 400);
        shade.Color = Color.FromHex("#081040e0");
        place.AddRays(0, 0, 560, "#ffe09070");
        // The words with a number after them stand 50 to the left to make room for it; the word
        // without one is centred.
        words = new[] { Burst, Round, GameOver }.ToDictionary(
            text => text,
            text => kit.AddWord(place, text, text == GameOver ? 0 : -50, 52, 110, 400)
        );
        count = kit.AddNumber(place, 106, 54, 104, figures: "great");
        win = kit.AddNumber(place.AddNode("Win", 0, -52).Add<NumberFit>(fit => fit.Width = 440).Node, 0, 0, 84);
        place.AddGlints(0, 0, 400, 200, rate: 12);
        place.Active = false;
    }

    /// <param name="credit">Adds the win to the panel's.</param>
    public IEnumerator Show(string word, int number, long score, Action credit)
    {
        sounds.PlaySound("message");
        Open(word);
        count.SetNumber(number);
        win.SetNumber(score);
        for (var frame = 0; frame < Frames; frame++)
        {
            // The loop meets this frame once, so the win is credited once. CreditFrame must stay
            // below Frames, or it would not be credited at all.
            if (frame == CreditFrame)
                credit();
            // Grows to 1.2 at frame 12, falls to 0.9 at 24 and rests at 1 from 30 to 50. Frame 59
            // gives 1 - 9/18 = 0.5, and from frame 68 the size is 0.
            Resize(SizeAt(frame));
            win.Node.LocalPosition = new(0, 9 * MathF.Sin(frame * 0.2f), 0);
            yield return null;
        }
        place.Active = false;
    }

    /// <param name="score">All that the bonus game has won.</param>
    public IEnumerator ShowGameOver(long score)
    {
        sounds.PlaySound("bonus_over");
        Open(GameOver);
        win.SetNumber(score);
        // Show leaves the shared node at size 0, so without this the last message would be
        // invisible.
        Resize(1);
        yield return Wait.Frames(Frames);
        place.Active = false;
    }

    /// <summary>Springs up too far, settles, and shrinks away.</summary>
    private static float SizeAt(int frame) =>
        frame < 12 ? 1.2f * frame / 12
        : frame < 24 ? 1.2f - 0.3f * (frame - 12) / 12
        : frame < 30 ? 0.9f + 0.1f * (frame - 24) / 6
        : frame < ShrinkFrame ? 1
        : Math.Max(0, 1 - (frame - ShrinkFrame) / 18f);

    private void Open(string word)
    {
        place.Active = true;
        foreach (var (text, shown) in words)
            shown.Active = text == word;
        count.Node.Active = word != GameOver;
    }

    private void Resize(float size) => place.LocalScale = new(size, size, 1);
}
