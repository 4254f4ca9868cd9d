using System.Numerics;
using Engine;
using static Game22.Solid;

namespace Game22;

/// <summary>One of the eight pieces of a burst cube. It has the cube's outer faces, and glows inside.</summary>
/// <param name="Corner">Of the cube that it was, each way -1 or 1.</param>
/// <param name="Heat">From 0 to 1: how it still glows.</param>
internal readonly record struct Shard(int Icon, Vector3 Corner, Vector3 Place, Quaternion Turn, float Heat)
{
    private const float Half = Pool.Half * 0.47f;

    public void Paint(Painter painter, CubeArt art, Camera camera)
    {
        for (var face = 0; face < Faces.Length; face++)
        {
            var (way, u, v) = Faces[face];
            var normal = Vector3.Transform(way, Turn);
            if (Vector3.Dot(normal, Camera.Towards) < 0)
                continue;
            var isInner = Vector3.Dot(way, Corner) < 0;
            var picture =
                isInner ? art.Core
                : face == Cube.Top ? art.Tops[Icon]
                : art.Sides[Icon];
            var light = Heat + (isInner ? 0.5f : 0.45f + 0.6f * MathF.Max(0, Vector3.Dot(normal, Lamp)));
            var (right, up) = (Vector3.Transform(u, Turn) * Half, Vector3.Transform(v, Turn) * Half);
            var middle = Place + normal * Half;
            // its quarter of the face
            var (width, height) = (picture.Uv.Width / 2, picture.Uv.Height / 2);
            var quarter = new Rect(
                picture.Uv.X + (Vector3.Dot(u, Corner) > 0 ? width : 0),
                picture.Uv.Y + (Vector3.Dot(v, Corner) > 0 ? height : 0),
                width,
                height
            );
            painter.Quad(
                picture.Texture,
                camera.Project(middle - right - up),
                camera.Project(middle - right + up),
                camera.Project(middle + right + up),
                camera.Project(middle + right - up),
                quarter,
                new(light, light, light, 1 - Below(Place.Z))
            );
        }
    }
}
