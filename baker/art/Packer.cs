using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// Lays rectangles on pages without overlap: each goes as high up as the ones below it allow. The upper ends of the
/// filled part form the "skyline", seen from the page's bottom.
/// </summary>
internal static class Packer
{
    public const int LargestPage = 4096;

    /// <returns>The place of each size, in the order given, and the size of each page.</returns>
    public static (Place[] Places, SKSizeI[] Pages) Pack(IReadOnlyList<SKSizeI> sizes)
    {
        var width = ChooseWidth(sizes);
        var places = new Place[sizes.Count];
        var pages = new List<Page> { new(width) };
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height))
        {
            var size = sizes[i];
            if (size.Width > LargestPage || size.Height > LargestPage)
                throw new BakeException($"A picture of {size.Width} x {size.Height} pixels fits on no page.");
            var page = 0;
            SKPointI at;
            while (!pages[page].TryAdd(size, out at))
                if (++page == pages.Count)
                    pages.Add(new Page(width));
            places[i] = new Place(page, at.X, at.Y);
        }
        return (places, [.. pages.Select(page => new SKSizeI(width, page.Height))]);
    }

    /// <summary>Makes a nearly square page of what fits on one.</summary>
    private static int ChooseWidth(IReadOnlyList<SKSizeI> sizes)
    {
        var area = sizes.Sum(size => (long)size.Width * size.Height);
        var width = Math.Max((int)Math.Sqrt(area * 1.05), sizes.Max(size => size.Width));
        return Math.Min(LargestPage, (width + 3) / 4 * 4);
    }

    internal readonly record struct Place(int Page, int X, int Y);

    private sealed class Page(int width)
    {
        private readonly List<(int X, int Width, int Top)> skyline = [(0, width, 0)];

        public int Height { get; private set; }

        public bool TryAdd(SKSizeI size, out SKPointI at)
        {
            at = default;
            var (best, bestY) = (-1, int.MaxValue);
            for (var i = 0; i < skyline.Count; i++)
            {
                if (TopOver(i, size.Width) is { } y && y + size.Height <= LargestPage && y < bestY)
                    (best, bestY) = (i, y);
            }
            if (best < 0)
                return false;
            at = new(skyline[best].X, bestY);
            Cover(best, size.Width, bestY + size.Height);
            Height = Math.Max(Height, bestY + size.Height);
            return true;
        }

        /// <returns>Where something that starts at this step would come to lie; null if it sticks out of the page.</returns>
        private int? TopOver(int step, int wide)
        {
            if (skyline[step].X + wide > width)
                return null;
            var top = 0;
            for (var left = wide; left > 0; left -= skyline[step++].Width)
                top = Math.Max(top, skyline[step].Top);
            return top;
        }

        private void Cover(int step, int wide, int top)
        {
            var x = skyline[step].X;
            var left = wide;
            while (left > 0 && skyline[step].Width <= left)
            {
                left -= skyline[step].Width;
                skyline.RemoveAt(step);
            }
            if (left > 0)
                skyline[step] = (skyline[step].X + left, skyline[step].Width - left, skyline[step].Top);
            skyline.Insert(step, (x, wide, top));
        }
    }
}
