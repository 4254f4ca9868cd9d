using Engine;

/// <summary>Cuts effects off at the edges of a scrolling panel that they don't hang in.</summary>
public sealed class ParticleSystemClipper : Component
{
    private readonly List<Panel> windows = [];

    /// <summary>Set by the scene.</summary>
    public Panel m_UIPanel { get; set; } = null!;

    public void Init(IEnumerable<Node> sceneObjects)
    {
        windows.Clear();
        foreach (var particles in sceneObjects.SelectMany(node => node.GetBelow<Particles>()).ToArray())
            windows.Add(particles.Node.GetOrAdd<Panel>());
        Clip();
    }

    /// <summary>After the panel or an effect has moved.</summary>
    public void Clip()
    {
        var (low, high) = (m_UIPanel.WorldCorners[0], m_UIPanel.WorldCorners[2]);
        foreach (var window in windows)
        {
            var (from, to) = (window.Node.ToLocal(low), window.Node.ToLocal(high));
            (window.Depth, window.Clipping) = (m_UIPanel.Depth + 1, Clipping.Soft);
            window.BaseClip = Rect.Between(from.X, from.Y, to.X, to.Y);
        }
    }
}
