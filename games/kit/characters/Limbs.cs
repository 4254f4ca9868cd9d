using Engine;

namespace Games.Kit;

/// <summary>
/// Puts a figure together that was baked in pieces, "NAME_part_00" and onwards, and turns its parts on their joints. The
/// pieces take colour and material of the figure's own sprite, which stays empty.
/// </summary>
internal sealed class Limbs(Sprite figure)
{
    private readonly List<Node> hung = [];
    private readonly List<Sprite> pieces = [];
    private readonly List<(Node Node, SpriteJoint Joint)> swaying = [];

    /// <returns>Whether there are pieces of this figure.</returns>
    public bool Wear(Atlas? art, string name)
    {
        foreach (var node in hung)
            node.Destroy();
        hung.Clear();
        pieces.Clear();
        swaying.Clear();
        for (var i = 0; art?.Get($"{name}_part_{i:00}") is { } piece; i++)
        {
            var (holder, x, y) = (figure.Node, 0f, 0f);
            if (piece.Joint is { } joint)
            {
                (x, y) = (joint.X * figure.Width, joint.Y * figure.Height);
                // the outer node is for clips
                holder = holder.AddNode(joint.Part, x, y).AddNode("Sway");
                swaying.Add((holder, joint));
            }
            var sprite = holder.AddNode(piece.Name, -x, -y).Add<Sprite>();
            (sprite.Atlas, sprite.SpriteName) = (art, piece.Name);
            sprite.SetSize(figure.Width, figure.Height);
            pieces.Add(sprite);
            hung.Add(figure.Node.Children[^1]);
        }
        return pieces.Count > 0;
    }

    /// <inheritdoc cref="SpriteJoint.AngleAt"/>
    public void Move(float breath, float effort)
    {
        foreach (var piece in pieces)
            (piece.Color, piece.Material) = (figure.Color.WithAlpha(1), figure.Material);
        foreach (var (node, joint) in swaying)
            node.LocalAngle = -joint.AngleAt(breath, effort);
    }
}
