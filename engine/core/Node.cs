using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>
/// An object of a scene: a place, a name, children and components. A tree is built loose and comes to life when it is
/// hung under a live node, so every reference inside it is set before the first component hears of its creation.
/// </summary>
public sealed class Node
{
    private static readonly Matrix4x4 Unmoved = Matrix4x4.Identity;

    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private Node? parent;
    private bool active = true;
    private bool doomed;
    private Vector3 position;
    private Vector3 scale = Vector3.One;
    private Vector3 angles;
    private Matrix4x4 world = Matrix4x4.Identity;
    private bool worldStale = true;

    public Node(string name = "", Node? parent = null)
    {
        Name = name;
        Parent = parent;
    }

    public string Name { get; set; }

    /// <summary>False once the node is destroyed; see also <see cref="Life.IsAlive(Node?)"/>.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>All children, inactive ones included, in drawing order.</summary>
    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>Whether the node hangs in the running scene or under the persistent root.</summary>
    public bool Live { get; private set; }

    /// <summary>The node's own switch; a child of an inactive node is inactive whatever its own says.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            Refresh();
        }
    }

    public bool ActiveInTree { get; private set; }

    /// <summary>Counts every change of place; what caches a world position compares it.</summary>
    public int Moves { get; private set; }

    /// <summary>Hanging a node elsewhere keeps its local place.</summary>
    public Node? Parent
    {
        get => parent;
        set
        {
            if (parent == value || !Alive)
                return;
            for (var up = value; up != null; up = up.parent)
                if (up == this)
                    throw new InvalidOperationException($"'{Name}' can't hang below itself");
            if (value is { Alive: false })
                throw new InvalidOperationException($"'{value.Name}' is destroyed and takes no children");
            parent?.children.Remove(this);
            parent = value;
            parent?.children.Add(this);
            Moved();
            Refresh();
        }
    }

    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (parent == null)
                return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            Stage.TreeChanged();
        }
    }

    public Vector3 LocalPosition
    {
        get => position;
        set
        {
            if (position == value)
                return;
            position = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value)
                return;
            scale = value;
            Moved();
        }
    }

    /// <summary>Turns about x, y and z in degrees; z turns counter-clockwise in the plane of the screen.</summary>
    public Vector3 LocalAngles
    {
        get => angles;
        set
        {
            if (angles == value)
                return;
            angles = value;
            Moved();
        }
    }

    public float LocalAngle
    {
        get => angles.Z;
        set
        {
            if (angles.Z == value)
                return;
            angles.Z = value;
            Moved();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent?.ToLocal(value) ?? value;
    }

    /// <summary>From this node's own space to the scene's.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            if (worldStale)
                Place();
            return ref world;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    /// <summary>Adds a component; <paramref name="set"/> runs before it hears of its creation.</summary>
    public T Add<T>(Action<T>? set = null)
        where T : Component, new()
    {
        var component = new T();
        component.Join(this);
        components.Add(component);
        set?.Invoke(component);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of this type on the node itself, or none.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public T Need<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}");

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest component of this type on the node or above it.</summary>
    public T? GetAbove<T>()
        where T : class => Get<T>() ?? parent?.GetAbove<T>();

    /// <summary>Every component of this type on the node and below it, the node's own first.</summary>
    public IEnumerable<T> GetBelow<T>(bool inactiveToo = false)
        where T : class
    {
        if (!active && !inactiveToo)
            yield break;
        foreach (var component in components)
            if (component is T found)
                yield return found;
        foreach (var child in children)
        foreach (var found in child.GetBelow<T>(inactiveToo))
            yield return found;
    }

    /// <summary>A child by name, or by a path of names: "Bar/Label". Inactive ones are found too.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var name in path.Split('/'))
        {
            node = node.children.Find(child => child.Name == name);
            if (node == null)
                return null;
        }
        return node;
    }

    public string Path => parent == null ? Name : $"{parent.Path}/{Name}";

    /// <summary>Destroys the node at the end of the frame.</summary>
    public void Destroy()
    {
        if (!Alive || doomed)
            return;
        doomed = true;
        Stage.Doom(this);
    }

    public void DestroyNow()
    {
        if (!Alive)
            return;
        Active = false;
        Perish();
        parent?.children.Remove(this);
        parent = null;
        Stage.TreeChanged();
    }

    public override string ToString() => Path;

    internal void MakeRoot()
    {
        Live = true;
        Refresh();
    }

    internal void Forget(Component component) => components.Remove(component);

    private void Perish()
    {
        foreach (var child in children.ToArray())
            child.Perish();
        foreach (var component in components.ToArray())
            component.Perish();
        children.Clear();
        Alive = false;
    }

    /// <summary>Settles who is live and active below here, then tells the components: first all that are new.</summary>
    private void Refresh()
    {
        var newLive = parent?.Live ?? Stage.IsRoot(this);
        var newActive = newLive && active && (parent?.ActiveInTree ?? true);
        Stage.TreeChanged();
        if (newLive == Live && newActive == ActiveInTree)
            return;
        var touched = new List<Component>();
        Settle(newLive, newActive, touched);
        if (newActive)
            foreach (var component in touched)
                component.Create();
        foreach (var component in touched)
            component.Refresh();
    }

    private void Settle(bool live, bool activeInTree, List<Component> touched)
    {
        Live = live;
        ActiveInTree = activeInTree;
        touched.AddRange(components);
        foreach (var child in children)
        {
            var childActive = activeInTree && child.active;
            if (child.Live != live || child.ActiveInTree != childActive)
                child.Settle(live, childActive, touched);
        }
    }

    private void Moved()
    {
        Moves++;
        if (worldStale)
            return;
        worldStale = true;
        for (var i = 0; i < children.Count; i++)
            children[i].Moved();
    }

    private void Place()
    {
        worldStale = false;
        ref readonly var outer = ref parent == null ? ref Unmoved : ref parent.World;
        // a flat object may say 0 for its depth, and still has places inside
        var depth = scale.Z == 0 ? 1 : scale.Z;
        if (angles.X != 0 || angles.Y != 0)
        {
            world =
                Matrix4x4.CreateScale(scale.X, scale.Y, depth)
                * Matrix4x4.CreateRotationZ(angles.Z * (MathF.PI / 180f))
                * Matrix4x4.CreateRotationX(angles.X * (MathF.PI / 180f))
                * Matrix4x4.CreateRotationY(angles.Y * (MathF.PI / 180f))
                * Matrix4x4.CreateTranslation(position)
                * outer;
            return;
        }
        // nearly everything turns only in the plane of the screen, which saves most of the products
        var (sin, cos) = angles.Z == 0 ? (0f, 1f) : Turn.Of(angles.Z);
        world.X = outer.X * (cos * scale.X) + outer.Y * (sin * scale.X);
        world.Y = outer.Y * (cos * scale.Y) - outer.X * (sin * scale.Y);
        world.Z = outer.Z * depth;
        world.W = outer.X * position.X + outer.Y * position.Y + outer.Z * position.Z + outer.W;
    }
}

/// <summary>Destroyed objects read as none: ask these instead of comparing with null.</summary>
public static class Life
{
    public static bool IsAlive([NotNullWhen(true)] this Node? node) => node is { Alive: true };

    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { Alive: true };
}
