using Engine;

namespace Public;

/// <summary>One entry of a <see cref="ZibScrollBarHandler"/>'s list.</summary>
public abstract class ZibScrollBarObject
{
    /// <summary>Each entry's name is its own.</summary>
    public string name { get; set; } = "";

    /// <summary>The slot that shows it now, if any.</summary>
    public Node? _sceneObject { get; set; }

    public abstract void SetToSceneObject(Node slot);

    /// <summary>Takes over the data of a newer entry of the same name.</summary>
    public abstract void ModifyByObject(ZibScrollBarObject newer);
}
