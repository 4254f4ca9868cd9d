using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Baker.Art;

/// <summary>Draws sprites and lays them together on pages.</summary>
internal sealed class AtlasPainter(Easel easel)
{
    /// <summary>
    /// Each picture's edge is repeated this far round it, so that its neighbours never shine in where it is drawn
    /// smaller, turned or stretched; this is enough for a fifth of its size.
    /// </summary>
    private const int Bleed = 6;

    /// <summary>No eye tells it from the original, at an eighth of the size.</summary>
    private static readonly SKWebpEncoderOptions Compact = new(SKWebpEncoderCompression.Lossy, quality: 90);

    /// <param name="isCompact">For pages that are fetched anew time and again.</param>
    public IEnumerable<(string Name, byte[] Content)> Paint(
        string atlas,
        IEnumerable<SpriteRecipe> recipes,
        bool isCompact = false
    )
    {
        var due = recipes
            .SelectMany(
                recipe =>
                    Enum.GetValues<Look>().Take(recipe.States.Length).Where(look => recipe.States[(int)look] != null),
                (recipe, look) => (recipe, look)
            )
            .ToArray();
        // some pictures take a hundred times longer than others: each core fetches its next one when it is free
        var sheets = Partitioner
            .Create(due, loadBalance: true)
            .AsParallel()
            .AsOrdered()
            .Select(sprite => Picture.Draw(sprite.recipe, sprite.look, sprite.recipe.Easel ?? easel))
            .ToArray()
            .GroupBy(picture => picture.Recipe.Sheet);

        var pages = new List<SKBitmap>();
        var sprites = new List<AtlasSprite>();
        foreach (var sheet in sheets)
            LayOut([.. sheet], pages, sprites);
        if (sprites.GroupBy(sprite => sprite.Name).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw new BakeException($"The atlas \"{atlas}\" has two sprites \"{twice.Key}\".");

        AtlasPage[] shown =
        [
            .. pages.Select(
                (page, i) => new AtlasPage($"{atlas}.{i}.{(isCompact ? "webp" : "png")}", page.Width, page.Height)
            ),
        ];
        var encoded = pages.AsParallel().AsOrdered().Select(page => Encode(page, isCompact)).ToArray();
        return shown
            .Select(page => page.Entry)
            .Zip(encoded)
            .Append((Bundle.AtlasEntry(atlas), new AtlasIndex(shown, sprites).ToBytes()));
    }

    private static void LayOut(Picture[] pictures, List<SKBitmap> pages, List<AtlasSprite> sprites)
    {
        var (places, sizes) = Packer.Pack([
            .. pictures.Select(it => new SKSizeI(it.Pixels.Width + 2 * Bleed, it.Pixels.Height + 2 * Bleed)),
        ]);
        var firstPage = pages.Count;
        pages.AddRange(sizes.Select(size => Drawing.Blank(size.Width, size.Height)));
        foreach (var (picture, place) in pictures.Zip(places))
        {
            var (x, y) = (place.X + Bleed, place.Y + Bleed);
            Copy(picture.Pixels, pages[firstPage + place.Page], x, y);
            var sprite = new AtlasSprite(picture.Name)
            {
                Page = firstPage + place.Page,
                X = x,
                Y = y,
                Width = picture.Pixels.Width,
                Height = picture.Pixels.Height,
                Scale = picture.Recipe.Scale,
                Border = Border(picture.Recipe),
                Trimmed = picture.Trimmed,
                Joint = picture.Recipe.Joint,
            };
            sprites.Add(sprite);
            if (picture.Recipe.Alias is { } alias)
                sprites.Add(sprite with { Name = alias });
            picture.Pixels.Dispose();
        }
    }

    private static SpriteEdges Border(SpriteRecipe recipe)
    {
        int Pixels(float length) => (int)MathF.Round(length * recipe.Scale);
        return recipe.Slice switch
        {
            [] => default,
            [var all] => new(Pixels(all), Pixels(all), Pixels(all), Pixels(all)),
            [var left, var top, var right, var bottom] => new(Pixels(left), Pixels(top), Pixels(right), Pixels(bottom)),
            _ => throw new BakeException($"Sprite \"{recipe.Name}\": \"slice\" takes one length or four."),
        };
    }

    private static void Copy(SKBitmap from, SKBitmap to, int left, int top)
    {
        var source = MemoryMarshal.Cast<byte, uint>(from.GetPixelSpan());
        var target = MemoryMarshal.Cast<byte, uint>(to.GetPixelSpan());
        for (var y = -Bleed; y < from.Height + Bleed; y++)
        {
            var row = source.Slice(Math.Clamp(y, 0, from.Height - 1) * from.Width, from.Width);
            var place = target.Slice((top + y) * to.Width + left - Bleed, from.Width + 2 * Bleed);
            place[..Bleed].Fill(row[0]);
            row.CopyTo(place[Bleed..]);
            place[^Bleed..].Fill(row[^1]);
        }
    }

    private static byte[] Encode(SKBitmap page, bool isCompact)
    {
        using (page)
        {
            if (!isCompact)
                return page.ToPng();
            using var pixels = page.PeekPixels();
            using var file = pixels.Encode(Compact);
            return file!.ToArray();
        }
    }
}
