using Engine;

namespace Public;

/// <summary>The art of the game that is being entered: its logo between two pictures.</summary>
public sealed class ToGameLoadingGroup : Component
{
    public Sprite Logo { get; set; } = null!;

    public Sprite Left { get; set; } = null!;

    public Sprite Right { get; set; } = null!;

    public void SetLogo(int gameNumber)
    {
        Utility.AtlasRegisterManager.RegisterGameLogoAtlas(gameNumber, false, Logo);
        Left.SpriteName = $"loading_{gameNumber}_l";
        Right.SpriteName = $"loading_{gameNumber}_r";
    }
}
