namespace Baker.Art;

/// <summary>
/// What stands on a reel. Its rank shows at a glance: a low one is bare, a high one breaks out of a lit plate, and a
/// special one has a plate of another shape, a halo and a word.
/// </summary>
internal sealed record Symbol
{
    public const float Side = 128;

    /// <summary>Starts with the symbol's number in the game; the rest tells people what it is.</summary>
    public required string Is { get; init; }

    public string? Icon { get; init; }

    public string? Letter { get; init; }

    /// <summary>Of the letter or the silhouette; a picture is cast in it.</summary>
    public Material? Material { get; init; }

    public Material? Plate { get; init; }

    /// <summary>Round the plate or the letter; the game's metal if left out.</summary>
    public Material? Frame { get; init; }

    /// <summary>The plate's shape, if not that of its rank.</summary>
    public Contour? Contour { get; init; }

    /// <summary>A word over the lower edge.</summary>
    public string? Caption { get; init; }

    /// <summary>Those with a caption are, unless this says otherwise.</summary>
    public bool? Special { get; init; }

    /// <summary>Keeps a figure from acting.</summary>
    public bool Still { get; init; }

    /// <summary>Drawn over the picture.</summary>
    public Layer[] Layers { get; init; } = [];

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

    private bool IsSpecial => Special ?? Caption != null;

    /// <summary>
    /// The symbol itself; "_blur" while its reel runs; "_icon" and "_plate", its parts, so that the picture can swell over
    /// a plate that stays; and "_act_00"..., the frames that take the place of "_icon" if the figure acts.
    /// </summary>
    public IEnumerable<SpriteRecipe> Draw(string prefix, Theme theme, Easel easel)
    {
        var name = prefix + Name;
        Layer[] plate = Plate == null ? [] : [.. theme.Plates.Draw(Plate, Frame ?? theme.Metal, Contour, IsSpecial)];
        var picture = DrawPicture(theme, frame: 0).ToArray();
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
        for (var i = 0; Icon != null && !Still && i < easel.CountFrames(Icon); i++)
            yield return Sprite($"{name}_act_{i:00}", [.. DrawPicture(theme, i)]) with
            {
                Scale = 1.4f,
                Sheet = "acts",
            };
    }

    private static SpriteRecipe Sprite(string name, Layer[] layers) =>
        new()
        {
            Name = name,
            Size = [Side, Side],
            Layers = layers,
        };

    private IEnumerable<Layer> DrawPicture(Theme theme, int frame)
    {
        var lift = Caption == null ? 0 : -8;
        if (Icon != null)
        {
            var silhouette = Icons.IsSilhouette(Icon);
            // a bust ends at the plate's frame
            var isCut = Figures.IsCut(Icon);
            // a winning symbol swells, so some of the cell stays free
            var size = (isCut ? 0.84f : 0.8f) * Side + 2 * lift;
            yield return new IconLayer
            {
                Icon = Icon,
                Frame = Still ? null : frame,
                Vivid = true,
                Material = Material ?? (silhouette ? theme.Metal : null),
                Fitted = !isCut,
                Size = [size, size],
                At = [0, lift - 1],
                Polish = Figures.IsOne(Icon) ? 0 : 8,
                Rims = isCut ? [] : [new("ink", 2.2f, Light: 0.1f)],
                Shadow = 3.5f,
            };
        }
        if (Letter != null)
            yield return new TextLayer
            {
                Text = Letter,
                Face = theme.Face,
                Height =
                    (
                        Icon != null ? 44
                        : Plate != null ? 84
                        : 118
                    ) * (char.IsAscii(Letter[0]) ? 1.08f : 0.88f)
                    + lift,
                Size = Plate == null ? [118, 106] : [100, 92],
                Alone = true,
                At = [0, lift],
                Material = Material ?? theme.Gem,
                Light = 0.52f,
                Chisel = true,
                Rims = [new(Frame ?? theme.Metal, 3.5f), new("ink", 2.2f, Light: 0.1f)],
                Shadow = 3.5f,
            };
        foreach (var layer in Layers)
            yield return layer;
        if (Caption != null)
            yield return new LogoLayer
            {
                Text = Caption,
                Height = IsSpecial ? 39 : 28,
                Size = [Side - 10, 40],
                At = [0, IsSpecial ? 36 : 42],
                // in a word this small serifs are too fine, and round strokes run together
                Style = new() { Face = Face.Sans, Rim = Plate ?? theme.Gem },
            };
        if (IsSpecial)
            yield return new SparkLayer { At = [38, -40], Size = [46, 46] };
    }
}
