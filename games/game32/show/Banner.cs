/*
 * Builds the shade, glow, rays, flames and every word once, hidden under a single node, so that
 * opening only picks a word and scales that node up, and closing switches it off again.
 */
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>Words of the theme that grow over the scene between two jets of flame.</summary>
public sealed class Banner
{
    private readonly Node place;
    private readonly Dictionary<string, Node> words;
    private readonly Sprite whole;

    public Banner(SlotScene kit, params string[] texts)
    {
        place = kit.Notices.AddNode("Banner", 0, 40);
        whole = place.Add<Sprite>();
        place.AddSprite("shade", 0, -40, 1800, 1000).Alpha = 0.65f;
        place.AddLight("glow", 0, 0, 0, "#2a8a1080").SetSize(1200, 380);
        place.AddRays(0, 0, 820, "#b6ff4a90");
        foreach (var side in (int[])[-1, 1])
        {
            var flame = place.AddSprite("flame", side * 330, 14, 150, 190, kit.Bundle);
            flame.Node.Beating(1.15f).LocalAngle = -12 * side;
        }
        // The texts are the keys, so no two may be equal.
        words = texts.ToDictionary(text => text, text => kit.AddWord(place, text, 0, 0, 160, 620));
        place.Active = false;
    }

    /// <summary>Ends when it has its full size.</summary>
    public Routine Open(string text)
    {
        // A text that was not given to the constructor leaves all words hidden, while the shade
        // and the flames still grow.
        foreach (var (name, word) in words)
            word.Active = name == text;
        place.Active = true;
        return whole.Run(FlopAni.Grow(place));
    }

    public void Close() => place.Active = false;
}
