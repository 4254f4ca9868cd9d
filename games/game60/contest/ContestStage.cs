using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game60;

/// <summary>The fairground with the long table. It stands on the slot panel in a window of any shape.</summary>
public sealed class ContestStage
{
    private const int Depth = 2;
    private const int HalfWindow = 360;

    /// <summary>Lies over the fairground until the player has chosen his animal.</summary>
    private static readonly Color Dusk = Color.FromHex("#18082873");

    private static readonly string[] Colors = ["#f04848", "#ffd048", "#48b0f0", "#70d060"];

    private readonly Node root;
    private readonly Sprite shade;

    public ContestStage(SlotScene kit)
    {
        root = SlotScene.AddLayer(kit.Root, "Contest", Depth);
        Animals = AddLevel(0);
        AddBunting(Animals, kit.Bundle);
        for (var x = -1024; x <= 1024; x += 128)
            Animals.AddSprite("fence", x, -36, 134, 134, kit.Bundle).Lit();
        shade = Animals.AddSprite("white", 0, 0, 2400, 1200);
        Table = AddLevel(1);
        Table.AddSprite("table", 0, -172, 2200, 250, kit.Bundle);
        Table.AddSprite("trophy", 540, -18, 170, 170, kit.Bundle).Lit();
        Table.AddSprite("chick", 452, -62, 76, 76, kit.Bundle).Node.Bobbing(10, 0.4f);
        kit.AddWord(Table, "大胃王", 532, 166, 72, 184);
        Status = AddLevel(2);
        Show(false);

        Node AddLevel(int level) => AddFloor(root, $"Level{level}", Depth + level);
    }

    public Node Animals { get; }

    public Node Table { get; }

    public Node Status { get; }

    public void Show(bool isShown) => (root.Active, shade.Color) = (isShown, Dusk);

    public void Light() => Tween.Value(Dusk.A, 0, 1, alpha => shade.Color = Dusk.WithAlpha(alpha)).Bind(shade);

    /// <summary>A layer whose middle keeps its distance from the slot panel, so that nothing floats in a high window.</summary>
    public static Node AddFloor(Node parent, string name, int depth) =>
        SlotScene
            .AddLayer(parent, name, depth)
            .AddEdge("Panel", bottom: SlotPanelScene.Height)
            .AddNode("Middle", 0, HalfWindow - SlotPanelScene.Height);

    /// <summary>Little flags on a rope that is held in the middle.</summary>
    private static void AddBunting(Node stage, string art)
    {
        var rope = stage.AddNode("Rope").Add<MeshWidget>();
        rope.AddLine([.. Enumerable.Range(0, 57).Select(i => Hang(i / 56f))], 4, Color.FromHex("#5a3418"));
        for (var i = 0; i < 36; i++)
        {
            var place = Hang((i + 0.5f) / 36);
            var flag = stage.AddSprite("pennant", place.X, place.Y - 24, atlas: art);
            flag.Color = Color.FromHex(Colors[i % Colors.Length]);
        }

        static Vector2 Hang(float part) => new(part * 1760 - 880, 292 - 280 * (part * 2 % 1) * (1 - part * 2 % 1));
    }
}
