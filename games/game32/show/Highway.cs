using System.Numerics;
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>The road in front of the gang: its marks and posts run towards the player, and rush by while the cells spin.</summary>
public sealed class Highway : Component
{
    /// <summary>Where the painted road ends, and how far below it the window's lower edge lies.</summary>
    private const float Horizon = -67;
    private const float Drop = 413;

    private const float Farthest = 14;

    /// <summary>From one mark to the next, along the road.</summary>
    private const float Gap = 1.4f;
    private const int Posts = 5;
    private const int PostsAt = 1560;
    private const float Cruising = 1.1f;
    private const float Racing = 9;

    private static readonly float[] lanes = [-447, 447];
    private static readonly Color paint = Color.FromHex("#f0f4e0");

    private readonly List<Sprite> posts = [];
    private MeshWidget marks = null!;
    private float way;
    private float speed = Cruising;
    private float goal = Cruising;

    /// <summary>Lies over the painted worlds; only the ring has no such road.</summary>
    public static Highway Create(SlotScene kit) =>
        kit
            .Scenery.AddNode(nameof(Highway))
            .Add<Highway>(road =>
            {
                road.marks = road.Node.AddNode("Marks").Add<MeshWidget>(mesh => mesh.SetSize(1720, 960));
                for (var post = 0; post < 2 * Posts; post++)
                    road.posts.Add(road.Node.AddSprite("post", atlas: kit.Bundle));
                road.posts.ForEach(post => post.Pivot = Pivot.Bottom);
                kit.Worlds.Changed.Add(world => road.Node.Active = world.Name != Game32Page3.World);
                // behind the gang
                road.Node.SiblingIndex = 1;
            });

    public void Race() => goal = Racing;

    public void Cruise() => goal = Cruising;

    protected override void OnUpdate()
    {
        speed += (goal - speed) * 0.05f;
        way = (way + speed * Time.Delta) % Farthest;
        marks.Clear();
        for (var far = Farthest - way % Gap; far > 0.9f; far -= Gap)
            foreach (var lane in lanes)
                AddMark(lane, far);
        foreach (var (number, post) in posts.Index())
            Place(post, number % 2 * 2 - 1, number / 2);
    }

    /// <summary>A place on the road as it is seen.</summary>
    private static Vector2 See(float side, float far) => new(side / far, Horizon - Drop / far);

    private void AddMark(float lane, float far)
    {
        var (near, color) = (Math.Max(0.8f, far - Gap * 0.45f), paint.WithAlpha(Math.Clamp(3.5f / far, 0, 0.9f)));
        var first = marks.Vertices.Count;
        foreach (var (side, at) in new[] { (-14, far), (14, far), (14, near), (-14, near) })
            marks.Vertices.Add(new(See(lane + side, at), color));
        marks.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    private void Place(Sprite post, int side, int number)
    {
        const float step = Farthest / Posts;
        var far = Farthest - (way + number * step) % Farthest + 1.2f;
        var place = See(side * PostsAt, far);
        var scale = 2.4f / far;
        (post.Node.LocalPosition, post.Node.LocalScale) = (new(place, 0), new(scale, scale, 1));
        post.Alpha = Math.Clamp((Farthest - far) / 4, 0, 1);
    }
}
