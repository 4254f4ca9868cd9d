using Engine;

namespace Game78;

/// <summary>
/// A wooden block that turns about its pole. One of its sides holds a symbol; the others are carved faces, and only
/// those go by while it rolls.
/// </summary>
public sealed class TotemBlock : Component
{
    private const int Width = 198;

    /// <summary>Sides a frame.</summary>
    private const float TopSpeed = 0.16f;
    private const float Gain = 0.02f;
    private const int Carvings = 3;

    public static readonly string[] CarvingNames = [.. Enumerable.Range(0, Carvings).Select(kind => $"carving_{kind}")];

    private Sprite front = null!;
    private Sprite[] carvings = [];
    private int row;

    /// <summary>How many sides have gone by.</summary>
    private float turned;
    private float speed;
    private int frontSide;
    private bool isRolling;

    /// <summary>Carries the symbol.</summary>
    public Sprite Front => front;

    public static TotemBlock Create(Node parent, System.Numerics.Vector3 place, int row, string art) =>
        parent
            .AddNode(nameof(TotemBlock), place.X, place.Y)
            .Add<TotemBlock>(block =>
            {
                block.row = row;
                block.carvings =
                [
                    block.Node.AddSprite(CarvingNames[0], atlas: art),
                    block.Node.AddSprite(CarvingNames[0], atlas: art),
                ];
                block.front = block.Node.AddSprite("block_0", atlas: art);
                // a symbol that celebrates reaches over the blocks beside it
                foreach (var side in block.carvings.Append(block.front))
                    side.Depth = -1;
            });

    public void RollOut() => (turned, frontSide, speed, isRolling) = (0, 0, 0, true);

    /// <summary>Snaps to rest with its symbol to the front.</summary>
    public void RollIn(int frames)
    {
        (frontSide, isRolling) = ((int)turned + 2, false);
        Tween.Value(turned, frontSide, frames * Time.Delta, Turn).Ease(Ease.OutBack).Bind(this);
    }

    protected override void OnCreated() => Turn(0);

    protected override void OnUpdate()
    {
        if (!isRolling)
            return;
        speed = Math.Min(TopSpeed, speed + Gain);
        Turn(turned + speed);
    }

    private void Turn(float sides)
    {
        turned = sides;
        var (sin, cos) = MathF.SinCos(turned % 1 * MathF.PI / 2);
        var coming = sin / (sin + cos);
        Show(front, 0, 0);
        ShowSide((int)turned, carvings[0], 1 - coming, 1);
        ShowSide((int)turned + 1, carvings[1], coming, -1);
    }

    private void ShowSide(int side, Sprite carving, float share, int edge)
    {
        carving.SpriteName = CarvingNames[(side + row) % Carvings];
        Show(carving, 0, 0);
        // neighbours turn against each other
        Show(side == frontSide ? front : carving, share, row % 2 == 0 ? edge : -edge);
    }

    /// <param name="share">Of the block's width.</param>
    /// <param name="edge">The one that it keeps to.</param>
    private static void Show(Sprite side, float share, int edge)
    {
        var light = 0.4f + 0.6f * share;
        side.Color = new(light, light, light, share > 0.001f ? 1 : 0);
        (side.Node.LocalScale, side.Node.LocalPosition) = (new(share, 1, 1), new(edge * (1 - share) * Width / 2, 0, 0));
    }
}
