using Engine;

/// <summary>The dark mask behind a window: it covers the whole screen and keeps clicks away from what lies behind.</summary>
public sealed class UITextureWithBlackBG : Component
{
    private byte alphaValue = 100;

    public static UITextureWithBlackBG Create(Node parent)
    {
        var mask = parent.AddSprite("white", width: 1280, height: 720);
        mask.AnchorTo(null, 0, 0, 0, 0);
        mask.Node.Add<HitArea>();
        return mask.Node.Add<UITextureWithBlackBG>();
    }

    public void SetMaskAlphaValue(byte alpha)
    {
        alphaValue = alpha;
        Node.Need<Widget>().Color = Color.FromBytes(0, 0, 0, alphaValue);
    }

    protected override void OnCreated() => SetMaskAlphaValue(alphaValue);
}
