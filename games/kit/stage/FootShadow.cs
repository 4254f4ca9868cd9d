using Engine;

namespace Games.Kit;

/// <summary>The shadow that a body throws on the ground below it. It fades while the body is in the air.</summary>
public sealed class FootShadow : Component
{
    private Sprite shadow = null!;

    // set by the scene

    public Node Body { get; set; } = null!;

    /// <summary>How high the body gets before the shadow is gone.</summary>
    public float Height { get; set; } = 200;

    /// <param name="width">Of what touches the ground.</param>
    public static FootShadow Create(Node ground, Node body, int width, float x = 0, float y = 0)
    {
        var sprite = ground.AddSprite("glow", x, y, width * 3 / 2, width / 4);
        (sprite.Node.Name, sprite.Node.SiblingIndex) = ("FootShadow", 0);
        return sprite.Node.Add<FootShadow>(it => (it.shadow, it.Body, it.Height) = (sprite, body, width));
    }

    protected override void OnUpdate()
    {
        var lift = Math.Clamp(Body.LocalPosition.Y / Height, 0, 1);
        Node.LocalPosition = Node.LocalPosition with { X = Body.LocalPosition.X };
        shadow.Color = Color.Black.WithAlpha(0.75f * (1 - lift));
    }
}
