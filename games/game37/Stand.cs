using Engine;
using Games.Kit;

namespace Game37;

/// <summary>The brass kaleidoscope, of which the panel hides the lower half. Its layers have the middle of the rings in common.</summary>
public sealed class Stand
{
    /// <summary>The middle of the rings, from that of the board.</summary>
    private const float CenterY = -214;

    private readonly SlotScene kit;

    public Stand(SlotScene kit)
    {
        this.kit = kit;
        Rings = kit.Reels.AddNode("Center", 0, CenterY);
        Cage = AddCenter("Cage", 2);
        Front = AddCenter("Eye", 3);
        Scores = kit.Amounts.AddNode("Center", 0, CenterY);
        Front.AddLight("glow", 0, 0, 380, "#5ab8ff50").Breathing(0.6f, 2);
        Eye = Front.AddSprite("eye", 0, 0, 182, 182, kit.Bundle).Node;
        Front.AddLight("flare", 0, 24, 130, "#ffffff48").Breathing(0.4f, 1.4f);
    }

    public Node Rings { get; }

    /// <summary>Under the frame, but free to leave the board.</summary>
    public Node Cage { get; }

    /// <summary>Over the frame.</summary>
    public Node Front { get; }

    /// <summary>Over the panel.</summary>
    public Node Scores { get; }

    public Node Eye { get; }

    private Node AddCenter(string name, int depth) =>
        SlotScene.AddLayer(kit.Board, name, depth).AddNode("Center", 0, CenterY);
}
