/*
 * Paints a dark patch on the water for each cube above it, shifted further to the side the higher
 * the cube floats. PaintFlat does the work by projecting a level square, and WaterLight uses it
 * for its own pictures.
 */
using System.Numerics;
using Engine;

namespace Game22;

/// <summary>The cubes' shadows on the water, away from the lamp.</summary>
public sealed class Shadows : Widget
{
    // set by the scene

    public CubeField Field { get; set; } = null!;

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(1280, 720));

    /// <summary>Lays a picture on the water, or below it.</summary>
    public static void PaintFlat(
        Painter painter,
        Camera camera,
        SpriteInfo picture,
        Vector3 place,
        float reach,
        Color color
    )
    {
        if (!camera.Sees(place))
            return;
        painter.Quad(
            picture.Texture,
            camera.Project(place + new Vector3(-reach, -reach, 0)),
            camera.Project(place + new Vector3(-reach, reach, 0)),
            camera.Project(place + new Vector3(reach, reach, 0)),
            camera.Project(place + new Vector3(reach, -reach, 0)),
            picture.Uv,
            color
        );
    }

    protected override void Paint(Painter painter)
    {
        // A cube 105 above the water has its shadow 63 to the right and 21 nearer to the player.
        // The size is the same at every height, and a cube at the water or below it has no shadow.
        var shadow = Atlas.Find("ui")!.Need("glow")!;
        foreach (var cube in Field.Cubes)
            if (cube.Place is var place && place.Z > Pool.Water)
                PaintFlat(
                    painter,
                    Field.Camera,
                    shadow,
                    (place + new Vector3(0.6f, -0.2f, 0) * (place.Z - Pool.Water)) with
                    {
                        Z = Pool.Water,
                    },
                    Pool.Half * 2.1f,
                    new(0, 0.06f, 0.1f, 0.95f)
                );
    }
}
