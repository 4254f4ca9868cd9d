using Engine;
using Games.Kit;

namespace Game54;

/// <summary>What stands round the reels: the towers with their roofs, the wizard, and the crystal ball that dreams of its fighters.</summary>
public sealed class Castle : Component
{
    private const float DreamSeconds = 3.2f;
    private const float SideX = 490;
    private const float TowerY = -58;
    private const float Hop = 16;

    private SlotScene kit = null!;
    private Character wizard = null!;
    private Sprite[] towers = [];
    private Sprite[] dreams = [];

    public static Castle Create(SlotScene kit) =>
        kit
            .Board.AddNode("Castle")
            .Add<Castle>(castle =>
            {
                castle.kit = kit;
                castle.towers =
                [
                    .. Enumerable
                        .Range(0, Board.Towers)
                        .Select(tower =>
                            castle.Node.AddSprite(
                                "tower",
                                SlotMgr.Shape.MiddleOf(new(tower, 0)).X,
                                TowerY,
                                atlas: kit.Bundle
                            )
                        ),
                ];
                castle.AddWizard();
                castle.AddBall();
                kit.PlaceTitle(0, 244, 0.96f);
                kit.Worlds.Changed.Add(castle.Dress);
            });

    /// <summary>The wizard waves his staff, and the towers change.</summary>
    public void Cast() => wizard.Play(CharacterMgr.CrystalballChange);

    /// <summary>A tower has found its height, and settles.</summary>
    public void Settle(int number)
    {
        var tower = towers[number];
        Tween
            .Value(TowerY + Hop, TowerY, 0.45f, y => tower.Node.LocalPosition = tower.Node.LocalPosition with { Y = y })
            .Ease(Ease.OutBounce)
            .Bind(tower);
    }

    /// <summary>Battlements from beside the board to the edge of the widest window.</summary>
    /// <param name="side">-1 is left, 1 is right.</param>
    public static void AddWall(SlotScene kit, Node parent, int side, float y)
    {
        foreach (var x in (int[])[484, 880])
            parent.AddSprite("parapet", side * x, y, atlas: kit.Bundle).Node.LocalScale = new(side, 1, 1);
    }

    protected override void OnUpdate()
    {
        // each of them for a while, and the clouds between
        for (var i = 0; i < dreams.Length; i++)
            dreams[i].Alpha = Maths.Clamp01(2.4f * Maths.Sin(Time.Now / DreamSeconds + i * MathF.PI) - 0.5f);
    }

    private void Dress(World world)
    {
        var own = $"tower_{world.Name}";
        foreach (var tower in towers)
            tower.SpriteName = kit.Has(own) ? own : "tower";
    }

    private void AddWizard()
    {
        wizard = CharacterMgr.CreateWizard(kit, Node, -SideX, -122);
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win) && Node.ActiveInTree)
                wizard.Play(Acts.CheerName);
        });
        AddWall(kit, Node, -1, -286);
    }

    private void AddBall()
    {
        var ball = Node.AddNode("Ball", SideX - 30, 44);
        ball.LocalScale = new(1.2f, 1.2f, 1);
        ball.AddRays(0, 12, 420, "#b080ff90");
        string[] pictures = ["ball", "ball_0", "ball_2"];
        var layers = Array.ConvertAll(pictures, picture => ball.AddSprite(picture, atlas: kit.Bundle));
        dreams = layers[1..];
        ball.AddGlints(0, 10, 190, 190);
        Character.Create(Node, kit.Bundle, "cat", 124, SideX + 100, -92).Mirrored = true;
        AddWall(kit, Node, 1, -300);
    }
}
