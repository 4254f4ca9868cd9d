using Engine;
using Utility;

namespace Public;

/// <summary>The art of the game that is being entered: its logo between two pictures.</summary>
public sealed class ToGameLoadingGroup : Component
{
    private const string TemplateName = "ToGameLoadingGroup";
    private Sprite logo = null!;
    private Sprite left = null!;
    private Sprite right = null!;

    /// <summary>Makes the template known under the name that the loading page asks for.</summary>
    public static void Register() => Template.Register(TemplateName, Build);

    public void SetLogo(int gameNumber)
    {
        AtlasRegisterManager.RegisterGameLogoAtlas(gameNumber, false, logo);
        left.SpriteName = $"loading_{gameNumber}_l";
        right.SpriteName = $"loading_{gameNumber}_r";
    }

    private static Node Build()
    {
        var group = new Node(TemplateName);
        var art = group.Add<ToGameLoadingGroup>();
        art.left = AddPicture(group, -350, 0);
        art.right = AddPicture(group, 350, 0.5f);
        var glow = group.AddSprite("glow", 0, 76, 640, 580);
        (glow.Color, glow.Material) = (Color.FromHex("#fff0b080"), Material.Additive);
        art.logo = group.AddSprite("", 0, 76, 350, 350);
        art.logo.Node.Name = "Logo";
        return group;
    }

    /// <summary>Floats up and down; the two pictures take turns.</summary>
    private static Sprite AddPicture(Node group, float x, float delay)
    {
        var picture = group.AddSprite("", x, 70, 250, 250, "togameloadinggroup");
        picture.Node.Add<TweenPosition>(drift =>
        {
            (drift.From, drift.To) = (new(x, 56, 0), new(x, 88, 0));
            (drift.Duration, drift.Delay, drift.Curve) = (1.5f, delay, Curve.Of(Ease.InOutSine));
            (drift.Style, drift.IgnoreTimeScale) = (TweenStyle.PingPong, true);
        });
        return picture;
    }
}
