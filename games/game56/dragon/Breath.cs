using System.Numerics;
using Engine;

namespace Game56;

/// <summary>What streams out of the dragon's mouth to some place: fire, or smoke.</summary>
public sealed class Breath
{
    /// <summary>Until it reaches its place.</summary>
    public const float Seconds = 0.3f;

    private readonly Particles stream;

    public Breath(Node layer, bool isSmoke = false) =>
        stream = layer
            .AddNode("Breath")
            .Add<Particles>(breath =>
            {
                (breath.Atlas, breath.SpriteNames) = (Atlas.Find("ui"), ["glow"]);
                breath.Material = isSmoke ? null : Material.Additive;
                (breath.Rate, breath.Limit, breath.Spread) = (150, 120, new(14, 14));
                string[] tints = isSmoke
                    ? ["#40384ac0", "#685c78b0", "#2a2434d0"]
                    : ["#ffd07080", "#ff9a2090", "#ff5a1090"];
                breath.Tints = Array.ConvertAll(tints, Color.FromHex);
                (breath.SizeOverLife, breath.AlphaOverLife) = (
                    new((0, 0.3f), (1, 1)),
                    new((0, 1), (0.7f, 0.9f), (1, 0))
                );
                breath.Stop();
            });

    /// <summary>Streams until it is stopped.</summary>
    public void Blow(Node mouth, Vector3 place)
    {
        var from = stream.Node.Parent!.ToLocal(mouth.Position);
        var way = new Vector2(place.X - from.X, place.Y - from.Y);
        var angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        stream.Node.LocalPosition = from;
        (stream.Life, stream.Speed) = (Seconds, way.Length() / Seconds);
        (stream.Direction, stream.Size) = ((angle - 4, angle + 4), (0.9f, 1.5f));
        stream.Play();
    }

    public void Stop() => stream.Stop();

    public void Clear()
    {
        stream.Stop();
        stream.Clear();
    }
}
