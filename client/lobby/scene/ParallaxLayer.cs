using Engine;

namespace Lobby;

/// <summary>
/// Scenery along the lower edge that repeats sideways without end, and follows the games more slowly the further away it
/// stands.
/// </summary>
public sealed class ParallaxLayer : Component
{
    private Sprite picture = null!;

    /// <summary>What it follows.</summary>
    public ScrollView View { get; set; } = null!;

    /// <summary>Its part of the way.</summary>
    public float Share { get; set; }

    /// <summary>Above the lower edge.</summary>
    public float Height { get; set; }

    protected override void OnCreated()
    {
        picture = Node.Need<Sprite>();
        (picture.Kind, picture.Pivot) = (SpriteKind.Tiled, Pivot.BottomLeft);
    }

    protected override void OnLateUpdate()
    {
        if (picture.Info is not { } tile)
            return;
        // tiles are what the atlas kept of the picture, without its clear edges
        var width = tile.Width - tile.Trimmed.Left - tile.Trimmed.Right;
        picture.SetSize(
            (int)(Screen.CanvasWidth + width * 2),
            (int)(tile.Height - tile.Trimmed.Top - tile.Trimmed.Bottom)
        );
        var moved = View.Node.LocalPosition.X * Share % width;
        Node.LocalPosition = new(moved - width - Screen.CanvasWidth / 2, Height - Screen.CanvasHeight / 2, 0);
    }
}
