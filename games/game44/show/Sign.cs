using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>A plaque over the boards that announces what comes, or what has been won, in one of several wordings.</summary>
public sealed class Sign
{
    private readonly Sprite whole;
    private readonly Node[] words;
    private readonly AbstractSpriteNumber sum;

    public Sign(SlotScene kit, params string[] texts)
    {
        whole = kit.Notices.AddNode("Sign", 0, 20).Add<Sprite>();
        var node = whole.Node;
        node.Active = false;
        node.AddRays(0, 20, 900, "#ffd060a0");
        node.AddSprite("plaque", 0, 0, 620, 300, kit.Bundle);
        words = Array.ConvertAll(texts, text => kit.AddWord(node, text, 0, 0, 130, 500));
        sum = kit.AddNumber(node, 0, -62, 84);
    }

    /// <param name="won">Stands under the word.</param>
    public IEnumerator Show(int word, int fadeIn, int rest, long won = 0)
    {
        yield return Open(word, fadeIn, rest, won);
        CWidgetTween.PlayAlpha(whole, 1, 0, 8, node => node.Active = false);
    }

    public void Hide() => whole.Node.Active = false;

    /// <summary>Like <see cref="Show"/>, but it stays until it is hidden.</summary>
    public IEnumerator Open(int word, int fadeIn, int rest, long won)
    {
        foreach (var (index, text) in words.Index())
        {
            text.Active = index == word;
            text.LocalPosition = new(0, won > 0 ? 44 : 0, 0);
        }
        sum.Node.Active = won > 0;
        sum.SetNumber(won.ToString("N0", CultureInfo.InvariantCulture));
        whole.Node.Active = true;
        CWidgetTween.PlayAlpha(whole, 0, 1, fadeIn);
        CWidgetTween.PlayScale(whole, 1.6f, 1, fadeIn);
        yield return Wait.Frames(fadeIn + rest);
    }
}
