namespace Engine;

/// <summary>
/// One picture of an atlas, ready to be drawn. Sizes are units of the canvas, texture coordinates run from 0 to 1 with v up.
/// </summary>
/// <param name="Width">Full width, cut-off clear edges included.</param>
/// <param name="Uv">The region of the texture that was kept.</param>
/// <param name="Border">What stays unstretched at the edges of a sliced sprite.</param>
/// <param name="Trimmed">Clear edges that were cut off and are not part of <paramref name="Uv"/>.</param>
/// <param name="Joint">Of a figure's moving part.</param>
public sealed record SpriteInfo(
    string Name,
    Texture Texture,
    float Width,
    float Height,
    Rect Uv,
    Edges Border = default,
    Edges Trimmed = default,
    SpriteJoint? Joint = null
)
{
    internal bool IsTrimmed { get; } = Trimmed.Any;
}

/// <summary>Distances from the four edges inwards.</summary>
public readonly record struct Edges(float Left, float Bottom, float Right, float Top)
{
    public bool Any => Left != 0 || Bottom != 0 || Right != 0 || Top != 0;
}

/// <summary>Pictures by name on a few shared textures. Sprites find the atlases of the loaded bundles by name.</summary>
public sealed class Atlas : IDisposable
{
    /// <summary>A page of so many pixels is decoded before the next frame is due.</summary>
    private const int SmallPage = 1500 * 1000;

    private static readonly Dictionary<string, Atlas> Registered = [];
    private readonly Dictionary<string, SpriteInfo> sprites = [];
    private readonly HashSet<string> missed = [];

    public Atlas(IEnumerable<SpriteInfo> sprites)
    {
        foreach (var sprite in sprites)
            this.sprites[sprite.Name] = sprite;
    }

    /// <summary>
    /// Whether a page is decoded as soon as somebody asks for a picture on it, so that it is there when it is drawn. A
    /// test, which looks at none, goes without.
    /// </summary>
    public static bool DecodesAhead { get; set; } = true;

    /// <summary>The names of all sprites.</summary>
    public IReadOnlyCollection<string> Names => sprites.Keys;

    public static Atlas? Find(string name) => Registered.GetValueOrDefault(name);

    public static void Register(string name, Atlas atlas) => Registered[name] = atlas;

    /// <summary>Reads an atlas of a bundle; may run on any thread. The bundle has to stay open while it is drawn.</summary>
    /// <param name="isSeldomSeen">Its pages take memory only while they are being drawn.</param>
    public static Atlas Load(Bundle bundle, string name, bool isSeldomSeen = false)
    {
        var index = bundle.ReadAtlas(name);
        var filled = index.Sprites.CountBy(sprite => sprite.Page).ToDictionary();
        // a page of one picture, or of two that belong together, is one of many; a small one is soon decoded again
        Texture[] pages =
        [
            .. index.Pages.Select(
                (page, i) =>
                    Texture.WhenSeen(
                        page.Width,
                        page.Height,
                        () => bundle.ReadData(page.Entry),
                        () => bundle.OnDamage?.Invoke(),
                        isSeldomSeen || filled.GetValueOrDefault(i) <= 2 || page.Width * page.Height <= SmallPage
                    )
            ),
        ];
        return new(index.Sprites.Select(sprite => Place(sprite, pages[sprite.Page])));
    }

    /// <summary>The sprite, or none if the atlas has no such name.</summary>
    public SpriteInfo? Get(string spriteName)
    {
        var sprite = sprites.GetValueOrDefault(spriteName);
        if (DecodesAhead && sprite?.Texture is { IsSeldomSeen: false } page)
            page.Expect();
        return sprite;
    }

    /// <summary>Like <see cref="Get"/>, for a sprite that has to be there: the log tells once if it isn't.</summary>
    public SpriteInfo? Need(string spriteName)
    {
        var sprite = Get(spriteName);
        if (sprite == null && missed.Add(spriteName))
            Log.Missing($"The atlas '{Registered.FirstOrDefault(it => it.Value == this).Key}' has no '{spriteName}'");
        return sprite;
    }

    /// <summary>Frees the textures; what still shows them draws nothing.</summary>
    public void Dispose()
    {
        foreach (var texture in sprites.Values.Select(sprite => sprite.Texture).Distinct())
            texture.Dispose();
        foreach (var name in Registered.Where(entry => entry.Value == this).Select(entry => entry.Key).ToArray())
            Registered.Remove(name);
    }

    private static SpriteInfo Place(AtlasSprite sprite, Texture page)
    {
        var uv = new Rect(
            (float)sprite.X / page.Width,
            1 - (float)(sprite.Y + sprite.Height) / page.Height,
            (float)sprite.Width / page.Width,
            (float)sprite.Height / page.Height
        );
        var trimmed = Scale(sprite.Trimmed, sprite.Scale);
        return new(
            sprite.Name,
            page,
            sprite.Width / sprite.Scale + trimmed.Left + trimmed.Right,
            sprite.Height / sprite.Scale + trimmed.Top + trimmed.Bottom,
            uv,
            Scale(sprite.Border, sprite.Scale),
            trimmed,
            sprite.Joint
        );
    }

    private static Edges Scale(SpriteEdges edges, float scale) =>
        new(edges.Left / scale, edges.Bottom / scale, edges.Right / scale, edges.Top / scale);
}
