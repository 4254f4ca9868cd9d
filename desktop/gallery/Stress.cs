/*
 * Scatters 5,000 small sprites under one node and turns them all on every update, as a steady load
 * for measuring.
 */
using Engine;

namespace Desktop;

/// <summary>5,000 sprite widgets that turn: what the engine is measured with.</summary>
internal static class Stress
{
    public const int Count = 5000;

    public static void Build(Node root)
    {
        var atlas = TestArt.Atlas;
        // The fixed seed gives the same layout on each run, so measurements can be compared.
        var random = new Random(7);
        var field = new Node("Field", root);
        for (var i = 0; i < Count; i++)
        {
            var node = new Node("Sprite", field)
            {
                LocalPosition = new(random.Next(-620, 620), random.Next(-340, 340), 0),
            };
            node.Add<Sprite>(sprite =>
            {
                (sprite.Atlas, sprite.SpriteName) = (atlas, atlas.Names.ElementAt(i % atlas.Names.Count));
                sprite.SetSize(32, 32);
            });
        }
        field.Add<Turner>();
    }

    private sealed class Turner : Component
    {
        protected override void OnUpdate()
        {
            // One component turns all the children. The step is 3 degrees per update, whatever the
            // time passed: 120 updates make a full turn.
            for (var i = 0; i < Node.Children.Count; i++)
                Node.Children[i].LocalAngle += 3;
        }
    }
}
