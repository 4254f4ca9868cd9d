namespace Engine;

/// <summary>The faces of solids whose vertices lie in rows.</summary>
public static class MeshGrid
{
    /// <summary>Adds the triangles between the last rows of vertices, without those that face away from the viewer.</summary>
    /// <param name="first">The first vertex of the first row.</param>
    /// <param name="length">Of a row.</param>
    public static void AddSeen(List<int> triangles, List<MeshVertex> vertices, int first, int length)
    {
        for (var row = first + length; row < vertices.Count; row += length)
        for (var corner = row + 1; corner < row + length; corner++)
        {
            AddIfSeen(corner - length - 1, corner - length, corner);
            AddIfSeen(corner - length - 1, corner, corner - 1);
        }

        void AddIfSeen(int a, int b, int c)
        {
            var (ab, ac) = (vertices[b].Position - vertices[a].Position, vertices[c].Position - vertices[a].Position);
            if (ab.X * ac.Y > ab.Y * ac.X)
                triangles.AddRange([a, b, c]);
        }
    }
}
