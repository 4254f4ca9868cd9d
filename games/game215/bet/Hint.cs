using Engine;

namespace Game215;

/// <summary>A word that stays for a while.</summary>
public sealed class Hint : Component
{
    private const float showHintTime = 2;

    private Tween? leaving;

    public static Hint Create(Node parent, string text, float x, float y)
    {
        var tip = parent.AddSprite("panel_tip", x, y, 256, 50).Node;
        tip.AddLabel(text, 0, 2, 22, width: 226).Color = Color.FromHex("#7a3408");
        tip.Active = false;
        return tip.Add<Hint>();
    }

    /// <summary>Shows it, or hides it at once if it is there.</summary>
    public void Toggle()
    {
        var isShown = Node.Active;
        Hide();
        if (isShown)
            return;
        Node.Active = true;
        leaving = Tween.Sequence().Wait(showHintTime).Call(Hide).Bind(this);
    }

    public void Hide()
    {
        leaving?.Kill();
        Node.Active = false;
    }
}
