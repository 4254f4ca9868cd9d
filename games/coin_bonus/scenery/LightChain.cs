/*
 * Builds a row of lamps with glows once, when the component is created, and from then on changes
 * only their opacity. Places, Colors and LampSize must therefore be set before that; Around and
 * Hanging work out positions for Places. Each update runs down two timers: one sets off the next
 * step of the pattern, the other, wound up by Cheer, decides how long the wait after that step is.
 */
using System.Numerics;
using Engine;

namespace Games.CoinBonus;

/// <summary>Little lamps along a line that light up in turn, faster after a win.</summary>
public sealed class LightChain : Component
{
    private const int Period = 3;
    private const float CalmSeconds = 0.45f;
    private const float WildSeconds = 0.09f;
    private const float WildFor = 2.5f;

    private readonly List<Sprite> lamps = [];
    private int step;
    private float due;
    private float excited;

    // set by the scene

    public IReadOnlyList<Vector2> Places { get; set; } = [];

    public IReadOnlyList<Color> Colors { get; set; } = [Color.White];

    public int LampSize { get; set; } = 22;

    /// <summary>The places of lamps round a box.</summary>
    public static List<Vector2> Around(Vector2 size, float distance)
    {
        List<Vector2> places = [];
        var (columns, rows) = ((int)(size.X / distance), (int)(size.Y / distance));
        // The count is cut to a whole number and the gaps widen to fill the side: width 100 at
        // distance 30 gives lamps at -50, -16.7 and 16.7. Each side leaves out its far corner,
        // where the next one begins, so no corner gets two lamps.
        for (var i = 0; i < columns; i++)
            places.Add(new(size.X * ((float)i / columns - 0.5f), size.Y / 2));
        for (var i = 0; i < rows; i++)
            places.Add(new(size.X / 2, size.Y * (0.5f - (float)i / rows)));
        for (var i = 0; i < columns; i++)
            places.Add(new(size.X * (0.5f - (float)i / columns), -size.Y / 2));
        for (var i = 0; i < rows; i++)
            places.Add(new(-size.X / 2, size.Y * ((float)i / rows - 0.5f)));
        return places;
    }

    /// <summary>The places of lamps on a cable that hangs through.</summary>
    public static IEnumerable<Vector2> Hanging(Vector2 from, Vector2 to, float sag, int count) =>
        Enumerable
            .Range(0, count)
            .Select(i => i / (count - 1f))
            .Select(share => Vector2.Lerp(from, to, share) - new Vector2(0, sag * 4 * share * (1 - share)));

    /// <summary>
    /// A calm wait already under way still runs out first, as the step timer is left alone.
    /// </summary>
    public void Cheer(long win) => excited = WildFor;

    protected override void OnCreated()
    {
        for (var i = 0; i < Places.Count; i++)
        {
            var lamp = Node.AddSprite("dot", Places[i].X, Places[i].Y, LampSize, LampSize);
            lamp.Color = Colors[i % Colors.Count];
            lamp.Depth = 102;
            var glow = lamp.Node.AddSprite("glow", 0, 0, LampSize * 3, LampSize * 3);
            (glow.Color, glow.Material, glow.Depth) = (lamp.Color, Material.Additive, 103);
            lamps.Add(lamp);
        }
    }

    protected override void OnUpdate()
    {
        excited -= Time.Delta;
        due -= Time.Delta;
        if (due > 0)
            return;
        due = excited > 0 ? WildSeconds : CalmSeconds;
        step++;
        // One lamp in three is bright: step 1 lights indexes 2, 5 and 8, step 2 lights 1, 4 and 7,
        // so the light runs towards the start of the list.
        for (var i = 0; i < lamps.Count; i++)
            lamps[i].Alpha = (i + step) % Period == 0 ? 1 : 0.35f;
    }
}
