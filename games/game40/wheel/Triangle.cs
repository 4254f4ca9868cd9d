/*
 * Plays a transition in three steps: three icons spin up and shrink on the given cells, shards
 * glide from those cells to the middle, and the joined pyramid turns once while the light grows.
 * The constructor builds the nodes once and hides them, and SetTriangle reuses them on each run.
 * It leaves the pyramid showing, so Reset has to hide it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The three bonus icons spin away on their cells, and leave shards that join to a pyramid.</summary>
public sealed class Triangle
{
    private const int IconSize = 132;

    private readonly SlotScene kit;
    private readonly Node layer;
    private readonly Node m_TriCollecter;
    private readonly Node[] m_TriPiece;
    private readonly Sprite[] m_TriPic;
    private readonly Sprite light;

    public Triangle(SlotScene kit)
    {
        this.kit = kit;
        layer = SlotScene.AddLayer(kit.Root, "Triangle", 5).AddNode("Places", 0, kit.Board.LocalPosition.Y);
        light = layer.AddLight("rays", 0, 0, 620, "#ffd860");
        // Parent of the shards alone, so its turn moves the pyramid as one.
        m_TriCollecter = layer.AddNode("Collecter");
        m_TriPiece =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(piece => m_TriCollecter.AddSprite($"shard_{piece}", 0, 0, 190, 170, kit.Bundle).Node),
        ];
        m_TriPic =
        [
            .. m_TriPiece.Select(_ =>
                layer.AddSprite(SymbolNames.Of(GameData.BonusIcon), 0, 0, IconSize, IconSize, kit.Bundle)
            ),
        ];
        Reset();
    }

    public void Reset() => layer.Active = false;

    /// <summary>Ends when the pyramid stands and glows.</summary>
    public IEnumerator SetTriangle(int[] cells)
    {
        (layer.Active, light.Alpha, m_TriCollecter.LocalAngle) = (true, 0, 0);
        var places = Array.ConvertAll(cells, cell => kit.Shape.Cells[cell]);
        foreach (var (piece, place) in places.Index())
        {
            (m_TriPic[piece].Node.LocalPosition, m_TriPic[piece].Alpha) = (place, 1);
            m_TriPiece[piece].Active = false;
        }
        yield return SpinAway();
        foreach (var piece in m_TriPiece)
            piece.Active = true;
        for (var frame = 0; frame <= 30; frame++)
        {
            // Falls quickly, then slowly: 1 at frame 0, about 0.43 at frame 5. Frame 30 subtracts
            // its own power, giving exactly 0, so the shards end in the middle, upright and at
            // full size.
            var left = MathF.Pow(0.9f, frame * 1.6f) - (frame == 30 ? MathF.Pow(0.9f, 48) : 0);
            foreach (var (piece, place) in places.Index())
            {
                m_TriPiece[piece].LocalPosition = place * left;
                m_TriPiece[piece].LocalAngle = 360 * left;
                m_TriPiece[piece].LocalScale = new(1 - 0.4f * left);
            }
            yield return null;
        }
        var (turned, speed) = (0f, 3f);
        // Ends short of 360; the angle 0 set afterwards completes the turn.
        for (; turned + speed < 360; turned += speed, speed = Math.Min(15, speed * 1.1f))
        {
            m_TriCollecter.LocalAngle = turned;
            light.Alpha = turned / 360;
            yield return null;
        }
        m_TriCollecter.LocalAngle = 0;
    }

    /// <summary>Ever faster, and then smaller.</summary>
    private IEnumerator SpinAway()
    {
        for (var frame = 0; frame < 30; frame++)
        {
            // Degrees a frame: 5 up to frame 9, 8 at frame 10, and 30 from frame 18.
            var speed = frame < 10 ? 5 : Math.Min(30, 5 + 3 * (frame - 9));
            // Integer arithmetic, so it multiplies first: 66 at frame 25, 13 at frame 29. Frame 0
            // of the next run restores the full size.
            var size = frame < 20 ? IconSize : IconSize * (30 - frame) / 10;
            foreach (var picture in m_TriPic)
            {
                picture.Node.LocalAngle -= speed;
                picture.SetSize(size, size);
            }
            yield return null;
        }
        foreach (var picture in m_TriPic)
            (picture.Alpha, picture.Node.LocalAngle) = (0, 0);
    }
}
