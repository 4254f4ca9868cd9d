using Engine;
using Games.Kit;

namespace Game61;

/// <summary>What a god says. Its node is the tip of its tail.</summary>
public sealed class SpeechBubble
{
    private const int Frames = 5;
    private const float TipToMiddle = 92;

    private readonly Sprite whole;
    private readonly Sprite bubble;
    private readonly Label text;

    public SpeechBubble(SlotScene kit, Node parent, float x = 0, float y = 0)
    {
        whole = parent.AddNode("Bubble", x, y).Add<Sprite>();
        bubble = whole.Node.AddSprite("bubble", TipToMiddle, 50, atlas: kit.Bundle);
        text = bubble.Node.AddLabel("", 0, 11, 36, TextStyle.Plain with { Weight = FontWeight.Black }, 248);
        text.Color = Color.FromHex("#7a2008");
        Hide();
    }

    public Node Node => whole.Node;

    /// <param name="isLeft">It opens to the left of its tip.</param>
    public void Open(string words, bool isLeft = false)
    {
        (Node.Active, text.Text) = (true, words);
        bubble.Flip = isLeft ? Flip.Horizontal : Flip.None;
        bubble.Node.LocalPosition = bubble.Node.LocalPosition with { X = isLeft ? -TipToMiddle : TipToMiddle };
        CWidgetTween.PlayScale(whole, 0, 1, Frames);
    }

    /// <param name="frames">The words can be read for most of them.</param>
    public void Close(int frames) =>
        CWidgetTween.PlayScale(whole, 1, 0.9f, frames - Frames, _ => CWidgetTween.PlayScale(whole, 0.9f, 0, Frames));

    public void Hide() => Node.Active = false;
}
