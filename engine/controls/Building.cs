namespace Engine;

/// <summary>Hangs the parts that screens are mostly made of below a node, in a line each. Later ones cover earlier ones.</summary>
public static class Building
{
    public static Node AddNode(this Node parent, string name, float x = 0, float y = 0) =>
        new(name, parent) { LocalPosition = new(x, y, 0) };

    /// <summary>A picture of an atlas: in its own size, or stretched to one with its border kept.</summary>
    public static Sprite AddSprite(
        this Node parent,
        string sprite,
        float x = 0,
        float y = 0,
        int width = 0,
        int height = 0,
        string atlas = "ui"
    ) =>
        parent
            .AddNode(sprite, x, y)
            .Add<Sprite>(widget =>
            {
                (widget.Atlas, widget.SpriteName) = (Atlas.Find(atlas), sprite);
                widget.Kind = widget.Info?.Border.Any == true ? SpriteKind.Sliced : SpriteKind.Simple;
                if (width == 0 && height == 0)
                    widget.MakePixelPerfect();
                else
                    widget.SetSize(width, height);
            });

    /// <summary>A line of text; with a width it shrinks to fit, and the alignment tells which side stays at x.</summary>
    public static Label AddLabel(
        this Node parent,
        string text,
        float x = 0,
        float y = 0,
        int size = 24,
        TextStyle? style = null,
        int width = 0,
        Align align = Align.Center
    ) =>
        parent
            .AddNode("Label", x, y)
            .Add<Label>(label =>
            {
                label.Style = style ?? TextStyle.Plain;
                (label.FontSize, label.Align) = (size, align);
                label.Pivot =
                    align == Align.Left ? Pivot.Left
                    : align == Align.Right ? Pivot.Right
                    : Pivot.Center;
                label.Overflow = width == 0 ? Overflow.ResizeFreely : Overflow.Shrink;
                label.SetSize(width, size * 3 / 2);
                label.Text = text;
            });

    /// <summary>A button whose sprite has the endings "_hover", "_press" and "_off" for those of its other states that are drawn.</summary>
    public static Button AddButton(
        this Node parent,
        string sprite,
        string caption,
        float x = 0,
        float y = 0,
        int width = 0,
        int height = 0,
        string atlas = "ui"
    )
    {
        var face = parent.AddSprite(sprite, x, y, width, height, atlas);
        if (caption != "")
            face.Node.AddLabel(caption, 0, 2, face.Height * 2 / 5, TextStyle.Outlined, face.Width * 4 / 5);
        return face.Node.Add<Button>(button =>
            button.SetSprites(sprite, State("_hover"), State("_press"), State("_off"))
        );

        string State(string ending) =>
            face.Atlas is { } atlas && atlas.Get(sprite + ending) == null ? "" : sprite + ending;
    }

    /// <summary>A field to type into; it lights up while it is chosen.</summary>
    public static TextInput AddInput(
        this Node parent,
        string hint,
        float x = 0,
        float y = 0,
        int width = 460,
        int height = 64
    )
    {
        var field = parent.AddSprite("field", x, y, width, height);
        var label = field.Node.AddLabel("", 0, 0, height * 2 / 5, null, width - 50, Align.Left);
        (label.Pivot, label.Height) = (Pivot.Center, height * 8 / 15);
        Touch.On(field.Node).Select.Add(select => field.SpriteName = select.Selected ? "field_focus" : "field");
        return field.Node.Add<TextInput>(input => (input.Label, input.Hint) = (label, hint));
    }
}
