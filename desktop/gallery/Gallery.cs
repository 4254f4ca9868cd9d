using Engine;

namespace Desktop;

/// <summary>Every widget and effect, live on pages.</summary>
internal static class Gallery
{
    public static void Build(Node root)
    {
        var sprite = new Node("Disc", root).Add<Sprite>(s => (s.Atlas, s.SpriteName) = (TestArt.Atlas, "disc0"));
        sprite.SetSize(200, 200);
    }
}
