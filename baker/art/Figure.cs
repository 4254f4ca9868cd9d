using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Baker.Art;

/// <summary>A picture of layers that other pictures show too. Its parts turn on their joints.</summary>
internal sealed class Figure
{
    /// <summary>Of an act: as many as a symbol shows in one celebration.</summary>
    private const int Frames = 18;

    /// <summary>Left free on each side, as in the icons: a share of its size.</summary>
    private const float Margin = 0.03f;

    /// <summary>How far its layers may reach beyond their box: a share of that.</summary>
    private const float Reach = 0.5f;

    /// <summary>How hard it strikes in the course of an act.</summary>
    private static readonly Curve Blow = new([(0, 0), (0.2f, -0.25f), (0.38f, 1, Ease.OutQuad), (0.6f, 1), (1, 0)]);

    private readonly SKRect box;
    private readonly Easel easel;
    private readonly Lazy<SKRect> whole;

    public Figure(IEnumerable<Layer> layers, float width, float height, Easel easel)
    {
        box = SKRect.Create(-width / 2, -height / 2, width, height);
        (this.easel, Pieces) = (easel, [.. Divide(layers)]);
        whole = new(FindWhole);
    }

    /// <summary>From back to front: its moving parts, and what lies still between them.</summary>
    public PartLayer[] Pieces { get; }

    /// <summary>0 if nothing of it moves.</summary>
    public int CountFrames => Pieces.Any(piece => piece.Name != "") ? Frames : 0;

    /// <summary>The square that all of it fills, standing on the lower edge; in units from the middle of its box.</summary>
    public SKRect Whole => whole.Value;

    /// <summary>The side of the square that paths are written for.</summary>
    private float Side => Math.Max(box.Width, box.Height);

    /// <summary>Turns a place in that square, which runs from 0 to 100, into units from the middle.</summary>
    public SKPoint Place(float x, float y) => new((x / 100 - 0.5f) * Side, (y / 100 - 0.5f) * Side);

    /// <summary>What of it lies in a square.</summary>
    public SKImage Draw(SKRect window, int pixels) => Paint(Pieces, window, pixels);

    /// <summary>The same while it strikes once, frame by frame.</summary>
    public SKImage[] Act(SKRect window, int pixels)
    {
        // what turns into view is painted too
        var room = window;
        room.Inflate(window.Width / 4, window.Width / 4);
        var pictures = Array.ConvertAll(Pieces, piece => Paint([piece], room, pixels * 3 / 2));
        return [.. Enumerable.Range(0, Frames).Select(frame => Pose((float)frame / Frames))];

        SKImage Pose(float time)
        {
            using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
            var canvas = surface.Canvas;
            Show(canvas, window, pixels);
            foreach (var (piece, picture) in Pieces.Zip(pictures))
            {
                var (joint, before) = (Place(piece.Joint[0], piece.Joint[1]), canvas.Save());
                canvas.RotateDegrees(piece.JointAt(0, 0).AngleAt(time, Blow.At(time)), joint.X, joint.Y);
                canvas.DrawImage(picture, room, new SKSamplingOptions(SKCubicResampler.CatmullRom));
                canvas.RestoreToCount(before);
            }
            return surface.Snapshot();
        }
    }

    private static IEnumerable<PartLayer> Divide(IEnumerable<Layer> layers)
    {
        var still = new List<Layer>();
        foreach (var layer in layers)
        {
            if (layer is not PartLayer { Name.Length: > 0 } part)
            {
                still.Add(layer);
                continue;
            }
            if (still.Count > 0)
                yield return Still();
            yield return part;
        }
        if (still.Count > 0)
            yield return Still();

        PartLayer Still()
        {
            PartLayer piece = new() { Layers = [.. still], Sway = 0 };
            still.Clear();
            return piece;
        }
    }

    private static void Show(SKCanvas canvas, SKRect window, int pixels)
    {
        canvas.Scale(pixels / window.Width);
        canvas.Translate(-window.Left, -window.Top);
    }

    private SKImage Paint(IEnumerable<Layer> layers, SKRect window, int pixels)
    {
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
        Show(surface.Canvas, window, pixels);
        foreach (var layer in layers)
            layer.Paint(surface.Canvas, box, easel);
        return surface.Snapshot();
    }

    private SKRect FindWhole()
    {
        const int pixels = 200;
        var reach = Side * (0.5f + Reach);
        using var picture = Paint(Pieces, new(-reach, -reach, reach, reach), pixels);
        using var bitmap = SKBitmap.FromImage(picture);
        // how far each column and each row is covered at most
        var (columns, rows) = (new byte[pixels], new byte[pixels]);
        foreach (var (i, pixel) in MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()).ToArray().Index())
        {
            var (x, y, cover) = (i % pixels, i / pixels, (byte)(pixel >> 24));
            columns[x] = Math.Max(columns[x], cover);
            rows[y] = Math.Max(rows[y], cover);
        }
        var (left, top) = (FindEdge(columns), FindEdge(rows));
        var (right, foot) = (pixels - FindEdge([.. columns.Reverse()]), pixels - FindEdge([.. rows.Reverse()]));
        var unit = 2 * reach / pixels;
        var size = Math.Max(right - left, foot - top) * unit * (1 + 2 * Margin);
        return SKRect.Create(
            (left + right) / 2f * unit - reach - size / 2,
            foot * unit - reach - size * (1 - Margin),
            size,
            size
        );
    }

    /// <summary>Where a figure begins, as pixels that it covers in part tell it; what is faint belongs to a shadow.</summary>
    private static float FindEdge(byte[] covers)
    {
        const byte solid = 100;
        var first = Array.FindIndex(covers, cover => cover > solid);
        return first < 0 ? throw new BakeException("A figure shows nothing.")
            : first == 0 ? 0
            : first + 1 - (covers[first] + covers[first - 1]) / 255f;
    }
}
