/*
 * Sets out the atlas's samples in rows from left to right, with each name beneath its picture. x
 * and y mark the left and top edge of the next sample, and row holds the greatest height in the
 * current row.
 */
using Engine;

namespace Desktop;

/// <summary>"layers": the samples of content/art/layers.json, each with its name.</summary>
internal sealed class LayerPages : LookPages
{
    private const string Art = "layers";
    private const int Gap = 12;

    public override void RegisterScenes() => Scenes.Register(Art, Build);

    private static void Build(Node scene)
    {
        Assets.Load("ui", Art);
        scene.AddCover("Ground", "#4a4666");
        var (x, y, row) = (-630f, 352f, 0f);
        var samples = Atlas.Find(Art)!;
        foreach (var sample in samples.Names.Select(name => samples.Get(name)!))
        {
            // A sample 100 wide at x = 560 would end at 660, so it starts a new row at -630, below
            // the tallest of the last row plus the gap. Resetting row keeps that height from
            // counting again.
            if (x + sample.Width > 640)
                (x, y, row) = (-630, y - row - Gap, 0);
            var middle = x + sample.Width / 2;
            scene.AddSprite(sample.Name, middle, y - sample.Height / 2, atlas: Art);
            scene.AddLabel(sample.Name, middle, y - sample.Height, 13, TextStyle.Outlined, (int)sample.Width + Gap);
            (x, row) = (x + sample.Width + Gap, Math.Max(row, sample.Height));
        }
    }
}
