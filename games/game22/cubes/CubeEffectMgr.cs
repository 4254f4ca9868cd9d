/*
 * Keeps a short list of where and when cubes burst or plunged, and derives what is seen from the
 * age of each entry. The boards add entries, the field asks for the pieces whenever it paints, and
 * the update drops entries past their time. No piece is stored or moved step by step.
 */
using System.Numerics;
using Engine;

namespace Game22;

/// <summary>What flies and splashes where cubes burst, for as long as it is seen.</summary>
public sealed class CubeEffectMgr : Component
{
    private const float Seconds = 1.2f;
    private const float Gravity = 900;

    /// <summary>
    /// Without an icon the entry is a plunge, which yields no pieces.
    /// </summary>
    private readonly List<(int? Icon, Vector3 Place, double Start)> bursts = [];

    /// <summary>Where cubes have burst, or plunged into the water whole, and how many seconds ago.</summary>
    public IEnumerable<(Vector3 Place, float Age, bool IsPlunge)> Bursts =>
        bursts.Select(burst => (burst.Place, (float)(Time.Now - burst.Start), burst.Icon == null));

    internal IEnumerable<Shard> Shards =>
        bursts.SelectMany(burst =>
            burst.Icon is { } icon ? ShardsOf(icon, burst.Place, (float)(Time.Now - burst.Start)) : []
        );

    /// <summary>
    /// Icon and place are read here, so call it before the cube is sunk and gets new sides.
    /// </summary>
    public void Burst(Cube cube) => bursts.Add((cube.Icons[cube.Glazed], cube.Place, Time.Now));

    public void Plunge(Cube cube) => bursts.Add((null, cube.Place, Time.Now));

    public void ResetState() => bursts.Clear();

    protected override void OnUpdate() => bursts.RemoveAll(burst => Time.Now - burst.Start > Seconds);

    private static IEnumerable<Shard> ShardsOf(int icon, Vector3 place, float age)
    {
        for (var i = 0; i < 8; i++)
        {
            // The bits of i choose the corner: 5 is 101, which gives (1, -1, 1).
            var corner = new Vector3(i & 1, i >> 1 & 1, i >> 2) * 2 - Vector3.One;
            var chance = new Vector3(Chance(i), Chance(i + 8), Chance(i + 16));
            // at a side they fall outwards, where the water is free
            var speed =
                corner * new Vector3(70, 60, 50)
                + (chance - new Vector3(0.5f)) * 90
                + new Vector3(place.X * 0.45f, 0, 190);
            var at = place + corner * Pool.Half / 2 + speed * age - new Vector3(0, 0, Gravity / 2 * age * age);
            if (at.Z < Pool.Water - 2 * Pool.Half)
                continue;
            var turn = Quaternion.CreateFromAxisAngle(
                Vector3.Normalize(chance - new Vector3(0.4f)),
                age * (3 + 5 * chance.X)
            );
            yield return new(icon, corner, at, turn, MathF.Max(0, 0.5f - age));
        }

        // Depends on i alone, so a piece keeps its path from one paint to the next.
        static float Chance(int i) => i * 0.618034f % 1;
    }
}
