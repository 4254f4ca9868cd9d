namespace Baker.Art;

/// <summary>
/// What stands on a reel: an icon or several, a letter, or both, on a plate in a frame, with a word over its lower edge.
/// </summary>
internal sealed record Symbol
{
    private const float Side = 128;

    /// <summary>Starts with the symbol's number in the game; the rest tells people what it is.</summary>
    public required string Is { get; init; }

    /// <summary>One; front and back; or front, left and right.</summary>
    public string[] Icons { get; init; } = [];

    public Colours Tint { get; init; } = "white";

    public Colours? Plate { get; init; }

    public Colours? Frame { get; init; }

    public string? Letter { get; init; }

    public Colours Fill { get; init; } = "gold";

    public Colours Outline { get; init; } = "#5a1206";

    public string? Caption { get; init; }

    public Colours CaptionFill { get; init; } = "gold";

    /// <summary>"symbol_07" for "7 bell"; a symbol without a number is called by its words, as "card_back".</summary>
    public string Name
    {
        get
        {
            var number = string.Concat(Is.TakeWhile(char.IsDigit));
            if (number.Length > 0)
                return $"symbol_{int.Parse(number):00}";
            var words = Is.Split([' ', ',', '\'', ':', '-'], StringSplitOptions.RemoveEmptyEntries);
            return string.Join('_', words).ToLowerInvariant();
        }
    }

    /// <summary>
    /// The symbol itself; "_blur" while its reel runs; and "_icon" and "_plate", its parts, so that the picture can swell
    /// and dance over a plate that stays.
    /// </summary>
    public IEnumerable<SpriteRecipe> Draw(string prefix)
    {
        var name = prefix + Name;
        var plate = DrawPlate().ToArray();
        var picture = DrawPicture().ToArray();
        if (plate.Length == 0)
            yield return Sprite(name, picture) with
            {
                Alias = name + "_icon",
            };
        else
        {
            yield return Sprite(name, [.. plate, .. picture]);
            yield return Sprite(name + "_icon", picture);
            yield return Sprite(name + "_plate", plate);
        }
        yield return Sprite(name + "_blur", [new ClipLayer { Layers = [.. plate, .. picture], BlurDown = 9 }]) with
        {
            Scale = 1,
        };
    }

    private static SpriteRecipe Sprite(string name, Layer[] layers) =>
        new()
        {
            Name = name,
            Size = [Side, Side],
            Pad = 4,
            Layers = layers,
        };

    private IEnumerable<Layer> DrawPlate()
    {
        if (Plate != null)
        {
            yield return new BoxLayer
            {
                Fill = Plate,
                Radius = 18,
                Shadow = 5,
                Inset = Frame == null ? 3 : 1,
            };
            yield return new GlowLayer { Alpha = 0.45f, Inset = 10 };
        }
        if (Frame != null)
            yield return new RingLayer
            {
                Metal = Frame,
                Radius = 19,
                Width = 8,
                Shadow = Plate == null ? 5 : 0,
            };
        else if (Plate != null)
            yield return new BoxLayer
            {
                Radius = 15,
                Inset = 4,
                Line = "#ffffff90",
                LineWidth = 2,
            };
    }

    private IEnumerable<Layer> DrawPicture()
    {
        var room = Side - (Plate == null ? 14 : 36);
        var lift = Caption == null ? 0 : -10;
        switch (Icons)
        {
            case [var front]:
                yield return Icon(front, room, 0, lift);
                break;
            case [var front, var back]:
                yield return Icon(back, room * 0.72f, room * 0.2f, lift - room * 0.14f);
                yield return Icon(front, room * 0.82f, -room * 0.07f, lift + room * 0.07f);
                break;
            case [var front, var left, var right]:
                yield return Icon(left, room * 0.6f, -room * 0.25f, lift - room * 0.08f);
                yield return Icon(right, room * 0.6f, room * 0.25f, lift - room * 0.08f);
                yield return Icon(front, room * 0.84f, 0, lift + room * 0.05f);
                break;
        }
        if (Letter != null)
            yield return new TextLayer
            {
                Text = Letter.Trim(),
                Height = Icons.Length > 0 ? 44 : 104,
                Size = [room, room],
                Fill = Fill,
                Outline = Outline,
                OutlineWidth = 0.1f,
            };
        if (Caption != null)
            yield return new TextLayer
            {
                Text = Caption,
                Height = 32,
                Size = [Side - 24, 40],
                At = [0, Side / 2 - 24],
                Fill = CaptionFill,
                OutlineWidth = 0.17f,
            };
    }

    private IconLayer Icon(string icon, float size, float x, float y) =>
        new()
        {
            Icon = icon,
            Tint = Tint,
            Size = [size, size],
            At = [x, y],
            Shadow = 3.5f,
        };
}
