using Engine;

namespace Games.CoinBonus;

/// <summary>A coin that has been collected at the end of the bonus: its picture, its worth, and the game's own effect.</summary>
public sealed class OpenedCoin : Component
{
    private static readonly Clip Opening = new Clip().Scale(
        (0, 1),
        (0.1f, 1.45f, Ease.OutQuad),
        (0.42f, 1.06f, Ease.OutBack)
    );

    public Sprite Picture { get; private set; } = null!;

    public Node Effect { get; private set; } = null!;

    public Label Number { get; private set; } = null!;

    /// <summary>Hidden until it is opened.</summary>
    public static OpenedCoin Create(Node parent, Atlas? art, int size)
    {
        var node = parent.AddNode("Coin");
        node.Active = false;
        node.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (Opening, true));
        var rays = node.AddSprite("rays", 0, 0, size * 2, size * 2);
        (rays.Material, rays.Color) = (Material.Additive, Color.FromHex("#ffd06090"));
        return node.Add<OpenedCoin>(coin =>
        {
            coin.Picture = node.AddNode("Picture").Add<Sprite>(picture => (picture.Atlas, picture.Depth) = (art, 1));
            coin.Picture.SetSize(size, size);
            coin.Effect = node.AddNode("Effect");
            coin.Number = CoinFace.AddWorth(node);
        });
    }
}
