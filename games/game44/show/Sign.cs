using System.Collections;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>A plaque over the boards that announces what comes, in one of several wordings.</summary>
public sealed class Sign
{
    private readonly Sprite whole;
    private readonly Node[] words;

    public Sign(SlotScene kit, params string[] texts)
    {
        whole = kit.Notices.AddNode("Sign", 0, 20).Add<Sprite>();
        var node = whole.Node;
        node.Active = false;
        node.AddRays(0, 20, 900, "#ffd060a0");
        node.AddSprite("plaque", 0, 0, 620, 300, kit.Bundle);
        words = Array.ConvertAll(texts, text => kit.AddWord(node, text, 0, 0, 130, 500));
    }

    public IEnumerator Show(int word, int fadeIn, int rest)
    {
        foreach (var (index, text) in words.Index())
            text.Active = index == word;
        whole.Node.Active = true;
        CWidgetTween.PlayAlpha(whole, 0, 1, fadeIn);
        CWidgetTween.PlayScale(whole, 1.6f, 1, fadeIn);
        yield return Wait.Frames(fadeIn + rest);
        CWidgetTween.PlayAlpha(whole, 1, 0, 8, node => node.Active = false);
    }
}
