/*
 * Paints an outdoor view as a stack of planes from the farthest to the nearest. Draw takes the
 * scenery's own list of terrains or the usual one for its kind, gives each plane a nearness from 0
 * to 1, and has the stage fill the plane's outline with the result of Colour. Plane supplies the
 * geometry and this class the colour, mostly from the depth below the plane's upper edge. Water,
 * crowd and grass have methods of their own; the solid terrains share a body colour, sunlight and
 * haze.
 */
using System.Numerics;
using static Baker.Art.Terrain;

namespace Baker.Art;

/// <summary>One plane of a landscape.</summary>
internal enum Terrain
{
    Ridges,
    Peaks,
    Hills,
    Dunes,
    Mesas,

    /// <summary>The scenery's shapes, standing apart.</summary>
    Skyline,

    /// <summary>Towers with lit windows.</summary>
    City,

    /// <summary>The scenery's shapes close together; firs if it has none.</summary>
    Forest,

    /// <summary>Stems that run out of the picture.</summary>
    Trunks,

    /// <summary>Tall blades: reeds, grass, kelp.</summary>
    Reeds,

    /// <summary>Calm water that mirrors the light.</summary>
    Lake,
    Waves,
    Clouds,

    /// <summary>Spikes from above and below.</summary>
    Cave,

    /// <summary>Rows of people under floodlights.</summary>
    Stands,

    /// <summary>Mown grass that runs towards the viewer, in the colour of the scenery's walls.</summary>
    Lawn,
}

/// <summary>Planes one before the other, which darken as they come nearer, with haze between them.</summary>
internal sealed class Landscape(Stage stage)
{
    private readonly SceneryLayer scenery = stage.Scenery;
    /// <summary>
    /// Read only by Grass; felt stands in when the scenery names no walls.
    /// </summary>
    private readonly Material lawn = stage.Scenery.Walls ?? "felt";

    /// <summary>
    /// Listed from the farthest plane to the nearest, since Draw derives nearness from the
    /// position. Entries wrapped in Dressed show the scenery's shapes when there are some. A plain
    /// Skyline has no such fallback, and its drawing throws without shapes.
    /// </summary>
    private Terrain[] UsualPlanes =>
        scenery.Kind switch
        {
            SceneryKind.Peaks => [Peaks, Peaks, Peaks, Hills],
            SceneryKind.Hills => [Hills, Hills, Dressed(Hills), Hills],
            SceneryKind.Dunes => [Dunes, Dressed(Dunes), Dunes, Dunes],
            SceneryKind.Mesas => [Mesas, Mesas, Dressed(Dunes), Hills],
            SceneryKind.Skyline => [Hills, Skyline, Skyline, Hills],
            SceneryKind.City => [City, City, Dressed(City), City],
            SceneryKind.Forest => [Forest, Forest, Trunks, Forest, Reeds],
            SceneryKind.Waves => [Dressed(Hills), Lake, Waves, Waves, Waves],
            SceneryKind.Underwater => [Peaks, Reeds, Dressed(Reeds), Reeds],
            SceneryKind.Clouds => [Clouds, Dressed(Clouds), Clouds, Clouds, Clouds],
            SceneryKind.Space => [Ridges, Dressed(Hills)],
            SceneryKind.Stadium => [City, Stands, Lawn],
            SceneryKind.Cave => [Cave, Cave, Dressed(Cave), Cave],
            _ => [Ridges, Ridges, Dressed(Ridges), Ridges],
        };

    public void Draw()
    {
        var terrains = scenery.Planes ?? UsualPlanes;
        // The last plane always gets nearness 1. Four planes get 0, 0.33, 0.67 and 1; the floor of
        // 2.5 keeps short lists close to the viewer, so two planes get 0.6 and 1.
        var gap = 1 / Math.Max(terrains.Length - 1, 2.5f);
        // Built in full before any drawing, because a plane's colouring asks the next one for its
        // top. A lazy sequence would make new planes, with new random outlines, each time it was
        // read.
        Plane[] planes =
        [
            .. terrains.Select(
                (terrain, i) => new Plane(stage, terrain, Math.Max(0, 1 - gap * (terrains.Length - 1 - i)))
            ),
        ];
        foreach (var (i, plane) in planes.Index())
        {
            // what the next plane will cover needs no colour
            var next = planes.ElementAtOrDefault(i + 1);
            // For the last plane the next top is null, the comparison is false and the whole shape
            // is coloured. The margin of 12 keeps proper colour under the next plane's softened
            // edge.
            stage.Shade(
                plane.DrawShape,
                (x, y, grazed) => y > next?.Top(x) + 12 ? stage.Near : Colour(plane, x, y, grazed)
            );
        }
    }

    private Terrain Dressed(Terrain bare) => scenery.Shapes.Length > 0 ? Skyline : bare;

    private Vector3 Colour(Plane plane, float x, float y, float grazed)
    {
        var (near, below) = (plane.Nearness, y - plane.Top(x));
        // Distance pulls the colour towards the sky: the share of the near colour grows from 0.3
        // at nearness 0 to 0.94 at nearness 1.
        var body = Vector3.Lerp(stage.Sky[0.66f], stage.Near, 0.3f + 0.64f * MathF.Pow(near, 0.8f));
        // Half of the light's strength straight below the sun, sinking to 0.14 far to either side.
        var lit = stage.Light * (0.14f + 0.36f * MathF.Exp(-MathF.Abs(x - stage.Sun.X) / 500));
        switch (plane.Terrain)
        {
            case Lake:
                return Water(x, below);
            case Stands:
                return Crowd(x, below);
            case Lawn:
                return Grass(x, below);
            case Clouds:
                // Puffs rise above the plane's top, so the depth can be negative here; the shading
                // therefore starts at -90.
                var billow = Slope(x / 70, y / 46, 0.02f, -0.14f);
                var white = Vector3.Lerp(stage.Sky[0.9f], stage.Light, 0.55f);
                return Vector3.Lerp(
                    white,
                    stage.Sky[0.35f],
                    Noise.Step(-90, 70, below) * 0.75f - billow * 0.7f - grazed * 0.2f
                );
            case Waves:
                // Foam gathers at the crest, where the exponential is near 1, and needs strong
                // noise to appear further down.
                var foam = Noise.Step(0.55f, 1, Noise.Rough(x / 16, y / 6, 3) * 0.8f + 0.6f * MathF.Exp(-below / 9));
                var swell = Vector3.Lerp(
                    stage.Sky[0.3f],
                    stage.Near,
                    0.25f + 0.3f * near + 0.4f * Noise.Step(0, 70, below)
                );
                return Vector3.Lerp(swell * (1 + 2 * Slope(x / 60, below / 9, 0, -0.2f)), stage.Light, foam * 0.6f);
            case Ridges or Peaks or Cave:
                // Relief comes from comparing the noise with a sample a little to one side. The
                // sign of the sun's x picks that side, so the lit flanks change over with the sun,
                // and near planes get stronger contrast.
                body *=
                    1
                    + (1.1f + 1.6f * near)
                        * Slope(
                            x / 38 + near * 9 + Noise.At(x / 60, y / 50),
                            y / 64,
                            0.14f * MathF.Sign(stage.Sun.X),
                            0
                        );
                break;
            case Mesas:
                body *= 0.85f + 0.3f * Noise.Rough(x / 300, y / 11, 2) + 0.8f * Slope(x / 20, y / 120, 0.2f, 0);
                break;
            case Dunes:
                // Y grows downwards, so a positive difference means ground that falls to the
                // right, which is lit when the sun is on the right. Reading the outline further
                // right with depth slants the shadow edge: 100 units down, it uses the slope 90
                // units along.
                var slope =
                    (plane.Top(x + below * 0.9f + 6) - plane.Top(x + below * 0.9f - 6)) * MathF.Sign(stage.Sun.X);
                body += lit * Noise.Step(-0.6f, 0.6f, slope) * (0.6f - 0.3f * near) * MathF.Exp(-below / 130);
                body *= 1 + 0.04f * MathF.Sin(below * 0.8f + 9 * Noise.At(x / 60, y / 30));
                break;
            case City:
                body += stage.Light * Window(x, y, near) * (1 - grazed);
                break;
            case Trunks:
                body *= 0.7f + 0.6f * Noise.Rough(x / 4, y / 60, 2);
                break;
            case Skyline or Forest or Reeds:
                lit *= 0.6f;
                break;
            default:
                // Of the declared terrains, only Hills arrives here.
                body *= 1 + (0.2f + 0.7f * near) * Slope(x / 22, y / 13, 0, -0.2f);
                break;
        }
        // Haze is measured from the level ground, not the outline, so summits stand clear while
        // the feet sink into it. Its strength drops from 0.7 on the farthest plane to 0.08 on the
        // nearest.
        var haze =
            Noise.Step(-130 + 110 * near, 70 + 90 * near, y - plane.Foot)
            * (0.7f - 0.62f * near)
            * (0.5f + Noise.Rough(x / 160, y / 40 + near * 5, 2));
        return Vector3.Lerp(body + lit * grazed * (1 - 0.35f * near), stage.Sky[0.9f], haze);
    }

    /// <summary>How rough ground slopes towards the given side.</summary>
    private static float Slope(float x, float y, float right, float down) =>
        Noise.Rough(x, y) - Noise.Rough(x + right, y + down);

    private Vector3 Water(float x, float below)
    {
        // The 30 keeps this finite at the far shore, and the reciprocal crowds the ripples
        // together there.
        var far = 1 / (below + 30);
        var ripple = Noise.Rough(x * far * 1.6f, 2600 * far, 3);
        var path = MathF.Exp(-MathF.Abs(x - stage.Sun.X) / (50 + below * 0.6f));
        // The sky is read upside down: 0.9 at the shore, 0.4 when 130 units below it.
        var mirrored = Vector3.Lerp(stage.Sky[0.9f - below / 260], stage.Near, 0.28f + below / 700);
        return mirrored * (0.75f + 0.5f * ripple)
            + stage.Light * Noise.Step(0.45f, 0.7f, ripple) * (path * 0.8f + 0.05f);
    }

    /// <summary>People in rows, each row a little higher than the one before it; a row of lamps on the roof's edge.</summary>
    private Vector3 Crowd(float x, float below)
    {
        const float step = 17;
        if (below < 9)
            return stage.Light * (0.5f + 0.7f * Noise.Step(0.1f, 0.6f, MathF.Cos(x / 7)));
        // At a depth of 40 this is row 2. Odd rows shift by half a seat, so heads show between
        // those of the next row.
        var row = (int)MathF.Floor(below / step);
        var along = x / step + row % 2 * 0.5f;
        var person = (int)MathF.Floor(along);
        var (aside, down) = (along - person - 0.5f, below / step - row - 0.36f + 0.14f * Noise.Hash(person, row));
        // The added 40, like the 9 for skin, picks another hash than the one that jitters the
        // head, so height, coat and skin vary independently.
        var turn = Noise.Hash(person, row + 40) * MathF.Tau;
        var coat =
            new Vector3(MathF.Cos(turn), MathF.Cos(turn - 2.1f), MathF.Cos(turn + 2.1f)) * 0.3f + new Vector3(0.58f);
        var skin = Vector3.Lerp(new(0.5f, 0.3f, 0.2f), new(1, 0.8f, 0.66f), Noise.Hash(person + 9, row));
        var hair = skin * 0.4f;
        // Layers go from back to front: dark gap, then a coat disc centred 0.62 of a row below the
        // head, then the head over it, with hair above its middle and skin below.
        var shown = Vector3.Lerp(stage.Near, coat, Noise.Step(0.52f, 0.42f, new Vector2(aside, down - 0.62f).Length()));
        var head = Vector3.Lerp(hair, skin, Noise.Step(-0.1f, 0, down));
        shown = Vector3.Lerp(shown, head, Noise.Step(0.28f, 0.2f, new Vector2(aside, down).Length()));
        var tone = Vector3.Lerp(stage.Near, shown * Vector3.Lerp(stage.Light, Vector3.One, 0.4f), 0.6f);
        return tone * (0.55f + 0.5f * Noise.Step(0, 150, below)) + stage.Light * 0.25f * MathF.Exp(-below / 26);
    }

    private Vector3 Grass(float x, float below)
    {
        var away = 1 / (below + 34);
        // The first term makes stripes that converge on a point 34 units above the far edge; the
        // second makes bands across them that widen towards the viewer.
        var stripe =
            Noise.Step(-0.15f, 0.15f, MathF.Sin(x * away * 9)) * 0.1f
            + Noise.Step(-0.2f, 0.2f, MathF.Sin(2300 * away)) * 0.06f;
        var blades = 0.16f * (Noise.Rough(x / 5, below / 3, 2) - 0.5f);
        var lit = 0.2f * MathF.Exp(-MathF.Abs(x - stage.Sun.X) / 400);
        // A white line centred 14 units below the far edge, solid for 5 units either way and gone
        // at 8.
        var edge = Noise.Step(8, 5, MathF.Abs(below - 14));
        return Vector3.Lerp(lawn.Ramp[0.4f + stripe + blades + lit], Vector3.One, 0.7f * edge)
            * (1 - 0.3f * Noise.Step(60, 300, below));
    }

    private static float Window(float x, float y, float near)
    {
        // Cells grow from 8 by 11 on the farthest plane to 17 by 22 on the nearest. Only the
        // middle half of a cell, both ways, is glass, and a hash of 0.55 or less leaves it dark.
        var (column, row) = (x / (8 + 9 * near), y / (11 + 11 * near));
        var (i, j) = (MathF.Floor(column), MathF.Floor(row));
        var pane = column - i is > 0.25f and < 0.75f && row - j is > 0.25f and < 0.75f;
        return pane ? Noise.Step(0.55f, 1, Noise.Hash((int)i, (int)j)) * (0.3f + 0.45f * near) : 0;
    }
}
