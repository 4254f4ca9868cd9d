using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A title that pops in a little too large, settles, and stays until it is faded out.</summary>
public sealed class TextAni
{
    private const int PopFrames = 7;
    private const int FadeInFrames = 5;
    private const int FadeOutFrames = 3;

    private static readonly Curve Size = new((0, 1.4f), (0.7f, 0.95f), (1, 1));

    private readonly Sprite whole;
    private readonly Dictionary<string, Node> words = [];

    /// <param name="texts">Those of the theme's words that it can show.</param>
    public TextAni(SlotScene kit, Node parent, float x, float y, int height, params string[] texts)
    {
        whole = parent.AddNode("TextAni", x, y).Add<Sprite>();
        foreach (var text in texts)
            words[text] = kit.AddWord(whole.Node, text, 0, 0, height, height * 5);
        Reset();
    }

    /// <summary>What comes and goes with it.</summary>
    public Node Node => whole.Node;

    /// <summary>Rays turn behind it.</summary>
    public bool HasRays
    {
        init
        {
            if (value)
                Node.AddRays(0, -40, 900, "#ffe08070").SiblingIndex = 0;
        }
    }

    public void Reset() => Node.Active = false;

    public IEnumerator FadeInPlay(string text)
    {
        foreach (var (name, word) in words)
            word.Active = name == text;
        Node.Active = true;
        return Motions.OverFrames(
            PopFrames,
            t =>
            {
                whole.Alpha = Ease.InOutSine.At(Math.Min(1, t * PopFrames / FadeInFrames));
                Node.LocalScale = new(Size.At(t), Size.At(t), 1);
            }
        );
    }

    public IEnumerator FadeOutPlay()
    {
        yield return Motions.OverFrames(FadeOutFrames, t => whole.Alpha = 1 - t);
        Reset();
    }
}
