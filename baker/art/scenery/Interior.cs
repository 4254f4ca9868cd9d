/*
 * Paints indoor settings back to front on a shared stage, in coordinates where y grows downwards
 * and x = 0 is the middle. Draw picks one setting from the scenery's kind. That method lays the
 * wall, or for a colonnade the open sky and landscape, then a floor from Skirting down, then
 * columns, panels, windows or torches over both; the arcade shades wall and floor in one pass
 * instead. Side ties the settings together: curtains, windows, default torches and the floor's
 * sheen are placed by it. The order of the calls matters, since what is drawn later covers what is
 * there.
 */
using System.Numerics;
using SkiaSharp;
using static Baker.Art.Pieces;

namespace Baker.Art;

/// <summary>Places indoors: a wall, a floor that runs towards it, and what stands between them.</summary>
internal sealed class Interior(Stage stage)
{
    /// <summary>Where the floor meets the wall.</summary>
    private const float Skirting = 150;

    private readonly SceneryLayer scenery = stage.Scenery;
    /// <summary>
    /// Its right edge also decides Side: 400 gives 340, while from about 624 upwards Side stays at
    /// 530.
    /// </summary>
    private readonly SKRect area = stage.Area;

    /// <summary>The middle of what a board leaves free on either side, or of a narrow picture's edges.</summary>
    private float Side => Math.Min(530, area.Right * 0.85f);

    public void Draw()
    {
        // A null Walls falls back to a material that suits the kind, whereas the arcade takes no
        // material. A kind without a case here leaves the stage as it was.
        switch (scenery.Kind)
        {
            case SceneryKind.Pillars:
                DrawColonnade(scenery.Walls ?? "marble");
                break;
            case SceneryKind.Curtains:
                DrawTheatre(scenery.Walls ?? "velvet");
                break;
            case SceneryKind.Room:
                DrawRoom(scenery.Walls ?? "rosewood");
                break;
            case SceneryKind.Vault:
                DrawVault(scenery.Walls ?? "granite");
                break;
            case SceneryKind.Arcade:
                DrawArcade();
                break;
        }
    }

    private void DrawColonnade(Material stone)
    {
        // The view comes first because DrawFloor returns no colour above Skirting, which leaves
        // the landscape visible there and covers it below.
        new Heavens(stage).Draw();
        new Landscape(stage).Draw();
        DrawFloor(stone, chequered: true);
        // Balusters centred on Skirting - 26 and 56 high span y 96 to 152, so the rails at 94 and
        // 150 overlap both of their ends. The rails are 40 wider than the picture to keep their
        // own ends out of sight.
        stage.Recede(
            0.3f,
            0.8f,
            [
                .. stage.Across(26).Select(x => Bar(x, Skirting - 26, 13, 56, stone, radius: 7)),
                Bar(0, Skirting - 56, area.Width + 40, 13, stone),
                Bar(0, Skirting, area.Width + 40, 14, stone),
            ]
        );
        // The beam centred on -316 is 52 high, so its underside lies at -290, just where the
        // columns start. Move one and the other must follow. The column feet at 232 stand on the
        // floor, well in front of the balustrade.
        stage.Recede(
            0.22f,
            0.6f,
            [
                .. stage.Across(330, Side + 85).SelectMany(x => Column(x, -290, 232, 64, stone, "gold")),
                Bar(0, -316, area.Width + 40, 52, stone),
                .. stage.Across(44).Select(x => Jewel(x, -320, 6, "gold")),
                Bar(0, -346, area.Width + 40, 14, stone),
                Bar(0, -296, area.Width + 40, 9, "gold"),
            ]
        );
    }

    private void DrawTheatre(Material cloth)
    {
        Material gold = "gold";
        // The sky's tones serve as wall colours: y = -360 looks up 0 and y = 140 looks up 1, so
        // the gradient is used up about where the floor begins.
        stage.Shade((x, y) => new(stage.Sky[(y + 360) / 500] * (0.45f + 0.5f * Folds(x / 34, y)) * Lamps(x, y), 1));
        DrawFloor("oak", chequered: false);
        foreach (var side in Sides)
            stage.Shine(side * (Side - 30), 225, 190, stage.Light, 0.4f);
        // the side curtains are gathered by a cord: their folds run together there
        stage.Shade(
            (x, y) =>
            {
                // Distance from the middle at which the curtain starts. It is widest open at the
                // cord near y = 60; above that the cloth reaches up to 190 further in, below it up
                // to 36.
                var edge =
                    Side + 50 - (y < 60 ? 190 * MathF.Sqrt(Noise.Step(70, -560, y)) : 36 * Noise.Step(50, 240, y));
                // Taking the absolute x lets one calculation serve both curtains.
                var inside = MathF.Abs(x) - edge;
                if (inside < -30)
                    return default;
                // Six folds are always fitted between the edge and Side + 190. Where the edge is
                // at Side + 50 they share 140 units, about 23 each; where it is at Side - 140 they
                // share 330, or 55 each.
                var folds = Folds(inside / (Side + 190 - edge) * 6, y);
                // the back of a fold stands nearer, so it reaches further down the floor
                var above = 246 + 16 * folds - y;
                // Just outside the cloth only a soft black shadow is laid, fading out 30 units
                // beyond the edge and 24 below the hem.
                if (inside < 0 || above < 0)
                    return new(Vector3.Zero, 0.5f * Noise.Step(-30, 0, inside) * Noise.Step(-24, 0, above));
                // Gold goes on the inner edge, the lower hem and the cord. The cord climbs
                // outwards: it is at y = 60 on the edge and at y = 40 a hundred units further in.
                var hem = inside < 6 || above < 8 || MathF.Abs(y - 60 + inside * 0.2f) < 5;
                // Half a unit is added so that coverage passes through 0.5 on the outline itself,
                // which smooths the border over one unit.
                var cover = Math.Min(Math.Min(inside, above) + 0.5f, 1);
                return new((hem ? gold : cloth).Ramp[0.12f + 0.52f * folds], cover);
            }
        );
        stage.Shade(
            (x, y) =>
            {
                // The valance's lower edge swings between y = -285 and -233, one scallop about
                // every 214 units (68 times pi). Being shaded after the side curtains, it hangs in
                // front of them.
                var above = -285 + 52 * MathF.Abs(MathF.Cos(x / 68)) - y;
                if (above < 0)
                    return new(Vector3.Zero, 0.55f * Noise.Step(-26, 0, above));
                // The lowest 9 units are fringe. Above it the folds are measured upwards from the
                // edge, 22 units apiece, so they follow the curve of the scallops instead of
                // hanging straight.
                var tone =
                    above < 9
                        ? gold.Ramp[0.42f + 0.2f * MathF.Sin(x * 1.3f)]
                        : cloth.Ramp[0.12f + 0.5f * Folds(above / 22, x)];
                return new(tone, Math.Min(above + 0.5f, 1));
            }
        );
    }

    private void DrawRoom(Material wood)
    {
        stage.Shade(
            (x, y) => new(stage.Sky[(y + 360) / 500] * (0.8f + 0.05f * MathF.Sign(MathF.Sin(x / 9))) * Lamps(x, y), 1)
        );
        // Without shapes there are zero rows, which also keeps the modulo below from dividing by
        // zero. Odd rows shift by 55, half the spacing, so the motifs are staggered.
        var pattern =
            from row in Enumerable.Range(0, scenery.Shapes.Length > 0 ? 7 : 0)
            from x in stage.Across(110, row % 2 * 55)
            select new IconLayer
            {
                Icon = Icons.Silhouette(scenery.Shapes[row % scenery.Shapes.Length]),
                Tint = new(scenery.Glow.Middle.WithAlpha(0.16f)),
                Shadow = 0,
                Size = [48, 48],
                At = [x, -row * 76],
            };
        stage.Add(pattern);
        DrawFloor(wood, chequered: false);
        // The panelling is centred on 96 and 112 high, so its top is at y = 40, where the rail
        // sits, and its foot at 152 is hidden by the skirting board at 150.
        stage.Recede(
            0.25f,
            0.6f,
            [
                Bar(0, 96, area.Width + 40, 112, wood, shadow: 0),
                .. stage.Across(132).Select(x => Bar(x, 96, 108, 66, wood, shadow: 2)),
                Bar(0, 40, area.Width + 40, 14, wood),
                Bar(0, Skirting, area.Width + 40, 16, wood),
                Bar(0, -300, area.Width + 40, 30, wood),
            ]
        );
        foreach (var side in Sides)
            DrawWindow(side * Side, wood);
    }

    private void DrawWindow(float x, Material wood)
    {
        float[] size = [140, 230];
        const float y = -115;
        stage.Shine(x, y, 260, stage.Light, 0.4f);
        // The view outside is a small hill scenery clipped to the arch. Its seed is the window's
        // own x, so the windows at either side get different seeds.
        stage.Add(
            new ClipLayer
            {
                Contour = Contour.Arch,
                Radius = 64,
                Size = size,
                At = [x, y],
                Layers =
                [
                    new SceneryLayer
                    {
                        Kind = SceneryKind.Hills,
                        Sky = new(scenery.Sky.Tones[0], scenery.Glow.Middle),
                        Glow = scenery.Glow,
                        Near = scenery.Near,
                        Seed = (int)x,
                    },
                ],
            }
        );
        // The frame follows the view so that it hides the clipped edge, 8 units larger on each
        // side. The sill lands at y = 6: the centre at -115, plus half the height, plus 6.
        stage.Recede(
            0.15f,
            0,
            Bar(x, y, 6, size[1], wood),
            Bar(x, y - 40, size[0], 6, wood),
            new RingLayer
            {
                Contour = Contour.Arch,
                Radius = 70,
                Width = 13,
                Size = [size[0] + 16, size[1] + 16],
                At = [x, y],
                Material = wood,
                Shadow = 5,
            },
            Bar(x, y + size[1] / 2 + 6, size[0] + 44, 14, wood)
        );
    }

    private void DrawVault(Material stone)
    {
        stage.Shade(
            (x, y) =>
            {
                // Blocks are 104 by 52. Flooring, unlike a cast, also works above y = 0: y = -10
                // falls in row -1, 42 units down. Half a block per row, plus a little chance,
                // keeps the upright joints from lining up.
                var row = MathF.Floor(y / 52);
                var along = x / 104 + row * 0.5f + 0.2f * Noise.Hash((int)row, 1);
                var (across, down) = ((along - MathF.Floor(along)) * 104, y - row * 52);
                // Distance to the nearest side of the block, roughened by noise. The tone below
                // falls towards the darkest end of the ramp as this nears zero, which draws the
                // mortar.
                var joint =
                    Math.Min(Math.Min(across, 104 - across), Math.Min(down, 52 - down)) - 3 * Noise.At(x / 9, y / 9);
                var light =
                    0.3f
                    + 0.16f * Noise.Hash((int)MathF.Floor(along), (int)row)
                    + 0.6f * stone.Grain(x / 2, y / 2)
                    + 0.14f * Noise.Step(10, 2, down);
                var tone = stone.Ramp[light * Noise.Step(-3, 3, joint)];
                return new(Vector3.Lerp(tone, stage.Sky[(y + 360) / 500], 0.3f) * Lamps(x, y), 1);
            }
        );
        DrawFloor(stone, chequered: true);
        stage.Recede(
            0.4f,
            0.7f,
            [.. stage.Across(400, Side + 120).SelectMany(x => Column(x, -420, 205, 76, stone, stone))]
        );
        // A null list gives the torches beside Side; an empty list gives none.
        foreach (var x in scenery.Torches ?? Sides.Select(side => side * (Side - 10)))
        {
            // The bowl comes after the fire so that it covers the foot of the flame.
            stage.Add(
                Bar(x, -92, 12, 70, "iron"),
                Ornament("fire", x, -166, 70, null),
                Bar(x, -130, 50, 16, "bronze", radius: 8)
            );
            stage.Shine(x, -160, 190, stage.Light, 0.55f);
        }
    }

    /// <summary>A dark hall of coloured lamps, with tubes of light on the wall and a glowing grid for a floor.</summary>
    private void DrawArcade()
    {
        stage.Shade(
            (x, y) =>
            {
                var wall = stage.Sky[(y + 360) / 500];
                if (y < Skirting)
                {
                    var far = new Vector2(x, y - Skirting).Length();
                    // Zero on the middle of a tube. Tubes are half rings around the point where
                    // the wall meets the floor, at distances 25, 155, 285 and so on.
                    var tube = MathF.Abs((far + 40) % 130 - 65);
                    // The sine repeats about every 260 units, two rings, so the colours alternate:
                    // at 25 it is near 1 and at 155 near -1.
                    var colour = Vector3.Lerp(
                        stage.Light,
                        stage.Sky[1] * 1.4f,
                        Noise.Step(-0.4f, 0.4f, MathF.Sin(far / 41.4f + 0.97f))
                    );
                    return new(
                        wall * 0.7f + colour * (0.4f * MathF.Exp(-tube / 14) + 0.6f * Noise.Step(3.5f, 1.5f, tube)),
                        1
                    );
                }
                var (across, away) = OnFloor(x, y);
                // Grid lines lie at whole numbers of tiles, so the distance to the nearest whole
                // number in either direction sets the glow.
                var line = Math.Min(MathF.Abs(across - MathF.Round(across)), MathF.Abs(away - MathF.Round(away)));
                return new(
                    Vector3.Lerp(wall * 0.8f, stage.Near, Noise.Step(Skirting - 20, 260, y))
                        + stage.Light * 0.6f * MathF.Exp(-line * 26),
                    1
                );
            }
        );
        // One blurred lamp for about every 22 units of width, kept above the floor.
        for (var i = 0; i < area.Width / 22; i++)
            stage.Shine(
                stage.Roll(area.Left, area.Right),
                stage.Roll(area.Top, Skirting),
                stage.Roll(20, 70),
                stage.Sky[stage.Roll(0.4f, 1)] * 1.5f,
                0.45f
            );
    }

    private void DrawFloor(Material material, bool chequered) =>
        stage.Shade(
            (x, y) =>
            {
                if (y < Skirting)
                    return default;
                // Perspective with its horizon at y = -20: a tile is about 77 wide at y = 150 and
                // 127 at y = 260. The check above keeps the divisor at 170 or more.
                var (across, away) = OnFloor(x, y);
                var (i, j) = ((int)MathF.Floor(across * (chequered ? 1 : 2)), (int)MathF.Floor(away));
                // The sum is taken before the bit test, which gives 0 or 1 for negative tiles too.
                // Planks hash only their column, so each keeps one tone along its whole length.
                var tile = chequered ? (i + j & 1) * 0.16f : 0.14f * Noise.Hash(i, 0);
                var tone = material.Ramp[0.26f + tile + 0.6f * material.Grain(away * 90, across * 90)];
                var sheen = stage.Light * 0.22f * MathF.Exp(-MathF.Abs(MathF.Abs(x) - Side) / 110);
                return new(
                    Vector3.Lerp(tone + sheen, stage.Near, 0.3f + 0.4f * Noise.Step(Skirting + 36, Skirting, y)),
                    1
                );
            }
        );

    /// <summary>A place of the picture as tiles of the floor.</summary>
    private static (float Across, float Away) OnFloor(float x, float y) => (x * 2.2f / (y + 20), 2100 / (y + 20));

    /// <summary>From 0 in a fold to 1 on its back.</summary>
    private static float Folds(float across, float along) =>
        MathF.Abs(MathF.Sin(across * MathF.PI + 3 * Noise.At(across * 0.7f, along / 420)));

    /// <summary>The light on a wall: brightest where a board leaves it free.</summary>
    private Vector3 Lamps(float x, float y) =>
        new Vector3(0.55f) + stage.Light * MathF.Exp(-new Vector2(MathF.Abs(x) - Side, y + 110).Length() / 240);
}
