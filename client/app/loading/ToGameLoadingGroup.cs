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
        group.AddRays(0, 20, 860);
        art.left = AddPicture(group, -354);
        art.right = AddPicture(group, 354);
        art.logo = group.AddSprite("", 0, 0, 400, 400);
        art.logo.Node.Name = "Logo";
        group.AddGlints(0, 0, 380, 380);
        return group;
    }

    /// <summary>A medallion that rocks on the floor of the stage.</summary>
    private static Sprite AddPicture(Node group, float x)
    {
        var picture = group.AddSprite("", x, -52, 290, 290, "togameloadinggroup");
        picture.Node.Swaying(x < 0 ? 5 : -5, 1.5f);
        return picture;
    }
}
