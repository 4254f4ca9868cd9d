using Engine;

namespace Games.Kit;

/// <summary>One place on a reel's strip. An icon that the game has no picture for leaves it empty.</summary>
public sealed class SlotIcon
{
    private readonly Sprite marker;

    public SlotIcon(Node reel, SlotScene kit)
    {
        Node = reel.AddNode("Slot");
        Picture = kit.BuildCell().Need<Sprite>();
        Picture.Node.Parent = Node;
        marker = Node.AddNode("Base", 34, -40).Add<Sprite>(sprite => (sprite.Atlas, sprite.Depth) = (kit.Art, 1));
        marker.SetSize(66, 54);
    }

    public Node Node { get; }

    public Sprite Picture { get; }

    public Face Face { get; private set; }

    /// <summary>Of the icon and its multiplier.</summary>
    public float Alpha
    {
        set => Picture.Alpha = marker.Alpha = value;
    }

    public float Y
    {
        get => Node.LocalPosition.Y;
        set => Node.LocalPosition = new(0, value, 0);
    }

    /// <summary>The picture of a multiplier.</summary>
    public static string MarkerOf(int multiplier) => $"times_{multiplier}";

    public void Show(Face face, bool isBlurred = false)
    {
        Face = face;
        var name = face.Icon < SymbolNames.Most ? SymbolNames.Of(face.Icon) : "";
        Picture.SpriteName =
            Picture.Atlas?.Get(name) == null ? ""
            : isBlurred ? SymbolNames.Blurred(face.Icon)
            : name;
        if (face.Base > 1)
            marker.SpriteName = MarkerOf(face.Base);
        ShowMarker(true);
    }

    /// <summary>Only a multiplier above 1 has one.</summary>
    public void ShowMarker(bool isShown) => marker.Node.Active = isShown && Face.Base > 1;
}
