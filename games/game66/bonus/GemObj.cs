/*
 * Draws a single gem and remembers how far it is damaged. It starts hidden and whole; its owner
 * shows it, places it frame by frame, and calls Crack and Break, until Reset makes it whole and
 * hidden again. The outer node carries place and scale, an inner one the trembling, so that
 * neither overwrites the other.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game66;

/// <summary>One of the nine gems: whole, cracked once it has been struck, and shards when it is struck again.</summary>
public sealed class GemObj
{
    private const int Size = 148;
    private const int Shards = 26;

    private readonly Node node;
    private readonly Node shaken;
    private readonly Sprite m_sprLive;
    private readonly Sprite cracks;
    private readonly Particles shards;

    public GemObj(SlotScene kit, Node parent, int kind)
    {
        node = parent.AddNode($"Gem{kind}");
        shaken = node.AddNode("Shaken");
        m_sprLive = shaken.AddSprite($"gem_{kind}", 0, 0, Size, Size, kit.Bundle);
        cracks = shaken.AddSprite("cracks", 0, 0, Size, Size, kit.Bundle);
        shards = node.AddNode("Shards")
            .Add<Particles>(it =>
            {
                (it.Atlas, it.SpriteNames) = (kit.Art, ["shard_0", "shard_1", "shard_2"]);
                (it.Life, it.Speed, it.Gravity, it.Depth) = ((0.7f, 1.2f), (180, 560), 760, 40);
                (it.Size, it.Rotation, it.Spin) = ((0.3f, 0.9f), (0, 360), (-500, 500));
                it.AlphaOverLife = new((0, 1), (0.7f, 1), (1, 0));
            });
        Reset();
    }

    public bool IsCracked { get; private set; }

    public bool IsBroken { get; private set; }

    public bool Shown
    {
        set => node.Active = value;
    }

    /// <summary>How far the picture trembles about its place.</summary>
    public float Shake
    {
        // Each set picks a new random offset, half as high as it is wide: 20 gives up to 20
        // sideways and 10 up or down. It has to be set every frame to tremble, and 0 puts the
        // picture back.
        set => shaken.LocalPosition = new(Maths.RandomFloat(-value, value), Maths.RandomFloat(-value, value) / 2, 0);
    }

    public void Reset()
    {
        (IsCracked, IsBroken) = (false, false);
        (m_sprLive.Color, cracks.Alpha, node.Active) = (Color.White, 0, false);
    }

    /// <param name="nearness">0 is far, 1 in front: nearer ones cover the others.</param>
    public void Place(Vector2 place, float scale, float nearness)
    {
        (node.LocalPosition, node.LocalScale) = (new(place, 0), new(scale, scale, 1));
        m_sprLive.Depth = DepthAt(nearness);
        cracks.Depth = m_sprLive.Depth + 1;
    }

    /// <summary>
    /// Steps of two leave a free depth for the cracks: nearness 0.5 gives 10 with cracks at 11, and
    /// the next step is 12. The range is 0 to 20.
    /// </summary>
    public static int DepthAt(float nearness) => 2 * (int)(10 * nearness);

    /// <summary>
    /// Moves on from the present place, away from the centre. The small 0.01 keeps a gem at the
    /// very centre from normalizing a zero vector; it would go straight up.
    /// </summary>
    public void MoveOut(float distance) =>
        node.LocalPosition += Vector3.Normalize(node.LocalPosition + new Vector3(0, 0.01f, 0)) * distance;

    public void Crack()
    {
        (IsCracked, cracks.Alpha) = (true, 1);
        m_sprLive.Color = Color.FromHex("#a890c0");
        shards.Emit(Shards / 3);
    }

    /// <summary>
    /// Only the pictures vanish. The node stays active, because the flying shards hang below it.
    /// </summary>
    public void Break()
    {
        IsBroken = true;
        (m_sprLive.Alpha, cracks.Alpha) = (0, 0);
        shards.Emit(Shards);
    }
}
