/*
 * Checks how the engine orders, batches, clips and paints widgets, and how Pacer turns the time
 * that passes into logic steps and pictures. The constructor begins a new stage for each test, and
 * the tests hang sprites and panels below its root. Easel.Paint gives the quads and batches to
 * inspect without a picture, while Offscreen.Capture gives real pixels where colour and position
 * matter. The pacing tests move a clock by hand and count what Pacer grants. Screen size, frame
 * limit and Time.Rate are static, so tests that change them set them back, before their assertions
 * where they can.
 */
using System.IO.Compression;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Engine;

public class DrawingTests
{
    private readonly Node root;

    public DrawingTests()
    {
        Stage.Begin(new ManualClock());
        // Read after Stage.Begin, so that it is the scene of the new stage.
        root = Scenes.Current;
    }

    [Fact]
    public void Panels_by_depth_then_widgets_by_depth_then_the_order_of_the_tree()
    {
        var front = Panel("front", 5);
        var back = Panel("back", 1);
        Easel.Sprite(front, "tile0").Node.Name = "f";
        Easel.Sprite(back, "tile0").Node.Name = "b1";
        Easel.Sprite(back, "tile0").Node.Name = "b2";
        // A depth of -1 puts b0 before its siblings of equal depth, although it was added last.
        // The loose sprite has no panel and comes before both panels.
        var low = Easel.Sprite(back, "tile0");
        (low.Node.Name, low.Depth) = ("b0", -1);
        Easel.Sprite(root, "tile0").Node.Name = "loose";
        Assert.Equal("loose b0 b1 b2 f", Order());

        // Front falls to 0 and passes below back at 1. Inside back, b1 moves behind b2 in the
        // tree, while b0 goes last through its depth of 1 wherever it stands.
        front.Get<Panel>()!.Depth = 0;
        low.Depth = 1;
        back.Find("b1")!.SiblingIndex = 2;
        Assert.Equal("loose f b2 b1 b0", Order());

        back.Find("b1")!.Active = false;
        low.Enabled = false;
        front.Destroy();
        Stage.Step();
        Assert.Equal("loose b2", Order());
    }

    [Fact]
    public void The_area_drawn_counts_covered_and_turned_pictures_but_not_what_lies_outside()
    {
        Easel.Sprite(root, size: 20);
        Easel.Sprite(root, size: 20).Node.LocalAngle = 30;
        Easel.Sprite(root, x: 50, size: 20);
        Easel.Sprite(root, x: 200, size: 20);
        // Overlapping sprites add up: 20 * 20 for the straight one and again for the turned one.
        // The one at x 50 reaches from 40 to 60 and is cut at 50, which gives 200, and the one at
        // 200 gives nothing.
        Assert.Equal(400 + 400 + 200, Easel.Paint().AreaDrawnIn(new(-50, -50, 100, 100)), tolerance: 1);
    }

    [Fact]
    public void A_batch_takes_several_textures_lights_and_clips_and_breaks_only_where_it_must()
    {
        // As many textures as a batch can hold, with three kinds of material among them. The
        // clipped sprite below reuses tile0, so it needs no further texture and all fit in one
        // batch.
        for (var i = 0; i < Batch.MaxTextures; i++)
            Easel.Sprite(root, $"tile{i}").Material = i switch
            {
                0 => Material.Additive,
                1 => Material.Greyscale,
                _ => null,
            };
        var panel = Panel("list", 1);
        panel.Get<Panel>()!.Clipping = Clipping.Soft;
        Easel.Sprite(panel, "tile0");
        Assert.Equal(1, Easel.Paint().BatchCount);

        // tile7 is one texture too many, so it begins a second batch.
        Easel.Sprite(panel, "tile7");
        Assert.Equal(2, Easel.Paint().BatchCount);

        var called = 0;
        // A sprite with a render callback gets a batch to itself. It is drawn after the first four
        // loose ones and before the panel, which splits the quads into 4, 1 and 2.
        Easel.Sprite(root, "tile0").OnRender.Add(_ => called++);
        var painter = Easel.Paint();
        Assert.Equal(3, painter.BatchCount);
        Assert.Equal([4, 1, 2], painter.Batches.ToArray().Select(batch => batch.QuadCount));
    }

    [Fact]
    public void More_clips_than_a_batch_holds_begin_another()
    {
        for (var i = 0; i < Batch.MaxClips + 5; i++)
        {
            var panel = Panel($"{i}", i);
            // Each panel is shifted a little, so that no two clips are equal and could share a
            // slot.
            panel.LocalPosition = new(i, 0, 0);
            panel.Get<Panel>()!.Clipping = Clipping.Soft;
            Easel.Sprite(panel);
        }
        var painter = Easel.Paint();
        Assert.Equal(2, painter.BatchCount);
        // Bits 8 to 15 of Slots hold the number of the clip within its batch. It must start again
        // in the second batch, or it would run past the last slot.
        foreach (var batch in painter.Batches)
        foreach (var vertex in painter.Vertices.Slice(batch.FirstQuad * 4, batch.QuadCount * 4))
            Assert.InRange(vertex.Slots >> 8 & 255, 0u, (uint)Batch.MaxClips - 1);
    }

    [Fact]
    public void A_panel_hides_what_lies_outside_and_scrolling_leaves_its_window_in_place()
    {
        var node = Panel("list", 0);
        var panel = node.Get<Panel>()!;
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, Rect.Around(Vector2.Zero, new(100, 100)));
        var near = Easel.Sprite(node, x: 40);
        var far = Easel.Sprite(node, x: 90);
        // Far lies beyond the window, which ends at 50, so it gives no quad at all instead of one
        // that is clipped away.
        Assert.Single(Easel.Paint().Areas());
        Assert.True(near.IsVisible);
        Assert.False(far.IsVisible);

        var moves = 0;
        panel.OnClipMove.Add(_ => moves++);
        // Scrolling moves the node one way and the clip offset the other by the same amount: -60 +
        // 60 - 50 leaves the left edge at -50. Far now lies at 90 - 60 = 30, inside the window.
        // The pair of changes raises one event.
        node.LocalPosition = new(-60, 0, 0);
        panel.ClipOffset = new(60, 0);
        Assert.Equal(-50, panel.WorldCorners[0].X);
        Assert.Equal(1, moves);
        Assert.True(far.IsVisible);
        Assert.Equal(2, Easel.Paint().QuadCount);

        // a panel inside shows no more than both let through
        var inner = Panel("inner", 1, node);
        var clip = inner.Get<Panel>()!;
        (clip.Clipping, clip.BaseClip) = (Clipping.Soft, new Rect(70, -10, 400, 20));
        // The inner panel inherits the shift of -60, so its clip runs from 10 to 410. The outer
        // window ends at 50, which leaves a width of 40.
        Assert.Equal(new Rect(10, -10, 40, 20), clip.Clip.Bounds);
    }

    [Fact]
    public void Alpha_is_handed_down_through_widgets_and_panels()
    {
        var outer = Easel.Sprite(root);
        outer.Alpha = 0.5f;
        var panel = Panel("panel", 0, outer.Node);
        panel.Get<Panel>()!.Alpha = 0.5f;
        var inner = Easel.Sprite(panel);
        inner.Color = new(1, 0, 0, 0.5f);
        // Three halves multiply: the outer widget, the panel and the sprite's own colour give
        // 0.125.
        Assert.Equal(0.125f, inner.FinalAlpha);
        // 0.125 * 255 rounds to 32, which is 0x20. Red carries the same 0x20 as alpha, because the
        // colour is multiplied by its alpha. Vertex 4 is the first of the second quad, after the
        // four of the outer sprite.
        Assert.Equal(0x20000020u, Easel.Paint().Vertices[4].Color);

        inner.Node.Parent = root;
        Assert.Equal(0.5f, inner.FinalAlpha);
        // A widget that is fully transparent gives no quad, so only the inner one is left.
        outer.Alpha = 0;
        Assert.Equal(1, Easel.Paint().QuadCount);
    }

    /// <summary>
    /// The corners measure 8 by 8. A height of 8 leaves 4 for each of two corners, and the width
    /// shrinks along with it, even where 100 would be enough, so that they keep their shape.
    /// </summary>
    [Theory]
    [InlineData(100, 60, 8, 8)]
    [InlineData(100, 8, 4, 4)]
    [InlineData(8, 8, 4, 4)]
    public void A_sliced_sprite_keeps_its_corners_and_squeezes_them_only_when_it_must(
        int width,
        int height,
        float cornerWidth,
        float cornerHeight
    )
    {
        var sprite = Easel.Sprite(root);
        sprite.Kind = SpriteKind.Sliced;
        sprite.SetSize(width, height);
        var areas = Easel.Paint().Areas();
        // The first and last pieces are opposite corners. All pieces together must add up to the
        // full size of the sprite.
        Assert.Equal(new Vector2(cornerWidth, cornerHeight), areas[0].Size);
        Assert.Equal(new Vector2(cornerWidth, cornerHeight), areas[^1].Size);
        Assert.Equal(width * height, areas.Sum(area => area.Width * area.Height), 0.01f);
    }

    [Fact]
    public void A_tiled_sprite_cuts_its_last_tiles()
    {
        var sprite = Easel.Sprite(root);
        sprite.Kind = SpriteKind.Tiled;
        sprite.SetSize(80, 32);
        var painter = Easel.Paint();
        // 80 = 32 + 32 + 16. The last tile is cut, not squeezed, so its texture ends at 16 / 32 =
        // 0.5. Vertex 10 belongs to that third quad, which has 8 to 11.
        Assert.Equal([32, 32, 16], painter.Areas().Select(area => area.Width));
        Assert.Equal(0.5f, painter.Vertices[10].U);
    }

    // a sprite from -50 to 50: points that a fill covers, and points that it leaves free
    [Theory]
    [InlineData(FillKind.Horizontal, 0.25f, false, "-40,0 -26,40", "-24,0 40,0")]
    [InlineData(FillKind.Horizontal, 0.25f, true, "40,0", "24,0")]
    [InlineData(FillKind.Vertical, 0.25f, false, "0,-40", "0,-24")]
    [InlineData(FillKind.Radial360, 0.25f, false, "10,40 40,10", "10,-40 -10,40")]
    [InlineData(FillKind.Radial360, 0.25f, true, "-10,40 -40,10", "10,40 -40,-10")]
    [InlineData(FillKind.Radial360, 0.6f, false, "10,40 40,-40 -5,-40", "-40,-40 -40,40")]
    [InlineData(FillKind.Radial360, 1, false, "10,40 40,-40 -40,-40 -40,40", "51,0")]
    [InlineData(FillKind.Radial180, 0.5f, false, "-40,0 -10,40", "10,0")]
    [InlineData(FillKind.Radial90, 0.5f, false, "-40,40 30,40", "40,30")]
    [InlineData(FillKind.Radial90, 0, false, "", "-40,40 0,0")]
    public void A_filled_sprite_covers_its_share(
        FillKind fill,
        float amount,
        bool invert,
        string inside,
        string outside
    )
    {
        // A quarter of 100 ends at -25, so x -26 is covered and -24 is free; inverted, it begins
        // at 25. The full circle starts at the top and runs clockwise: 0.6 is 216 degrees, which
        // takes in the point just past the bottom but not the lower left corner at 225. Radial90
        // at a half keeps what lies above the diagonal.
        var sprite = Easel.Sprite(root, size: 100);
        (sprite.Kind, sprite.Fill, sprite.FillAmount, sprite.FillInvert) = (SpriteKind.Filled, fill, amount, invert);
        var painter = Easel.Paint();
        // An amount of 0 has no points inside. Assert.All passes on an empty list, so only the
        // free points count there.
        Assert.All(Points(inside), point => Assert.True(painter.Covers(point.X, point.Y), $"{point} is free"));
        Assert.All(Points(outside), point => Assert.False(painter.Covers(point.X, point.Y), $"{point} is covered"));
    }

    [Fact]
    public void A_widget_that_throws_is_reported_and_the_others_are_drawn()
    {
        new Node("broken", root).Add<Broken>();
        Easel.Sprite(root);
        // The broken widget comes first, so the one area shows that painting went on after the
        // exception.
        var errors = Heard.ErrorsOf(() => Assert.Single(Easel.Paint().Areas()));
        Assert.Contains("Broken on '/broken'", Assert.Single(errors));
    }

    [Fact]
    public void A_picture_is_drawn_the_right_way_up_clipped_and_tinted()
    {
        // A tenth of the design size, so the picture of 400 becomes 40 pixels around the centre,
        // from 44 to 84 across and 16 to 56 down. The clip keeps its left half: 54 lies in it,
        // while 74 is cut off and black.
        Screen.Resize(128, 72);
        var picture = new Node("picture", Panel("panel", 0)).Add<Picture>();
        // red over blue
        picture.Texture = new Texture(1, 2, [255, 0, 0, 255, 0, 0, 255, 255]);
        picture.SetSize(400, 400);
        var panel = picture.Panel!;
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new Rect(-200, -200, 200, 400));
        using var image = SKBitmap.Decode(Offscreen.Capture());
        // Set back before the assertions, so that a failing one does not leave the small screen to
        // later tests.
        Screen.Resize((int)Screen.DesignWidth, (int)Screen.DesignHeight);

        Assert.Equal(new SKColor(255, 0, 0), image.GetPixel(54, 20));
        Assert.Equal(new SKColor(0, 0, 255), image.GetPixel(54, 52));
        Assert.Equal(new SKColor(0, 0, 0), image.GetPixel(74, 20));
    }

    [Fact]
    public void A_page_of_an_atlas_is_read_when_somebody_looks_and_a_damaged_one_leaves_its_sprites_clear()
    {
        using var pixels = new SKBitmap(8, 8);
        pixels.Erase(SKColors.Lime);
        var png = pixels.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        var damaged = png.ToArray();
        // Clears everything after the name of the first data chunk. The header before it stays
        // whole, so the size can still be read but the pixels can't.
        damaged.AsSpan(damaged.AsSpan().IndexOf("IDAT"u8) + 4).Clear();
        // A sound picture of the wrong size: 4 by 8, where the index that Pack writes says 8 by 8.
        // It must be refused like a damaged one.
        using var half = pixels.Resize(new SKSizeI(4, 8), SKSamplingOptions.Default);
        using var bundle = Pack(
            ("good", png),
            ("bad", damaged),
            ("another's", half.Encode(SKEncodedImageFormat.Png, 100).ToArray())
        );
        var reports = 0;
        bundle.OnDamage = () => reports++;
        Screen.Resize(128, 72);
        // The position comes from the place in the list, so the names must come in the order they
        // were packed. At a tenth of the size, the centres are at 44, 84 and 124.
        foreach (var (i, name) in bundle.AtlasNames.Index())
        {
            var sprite = Easel.Sprite(root, "sprite", x: i * 400 - 200, size: 300);
            (sprite.Atlas, sprite.SpriteName) = (Atlas.Load(bundle, name), "sprite");
        }
        byte[] picture = [];
        // The atlases were loaded outside, so errors heard here show that the pages are decoded
        // when they are drawn.
        var errors = Heard.ErrorsOf(() => picture = Offscreen.Capture());
        using var image = SKBitmap.Decode(picture);
        Screen.Resize((int)Screen.DesignWidth, (int)Screen.DesignHeight);

        Assert.Equal(
            [SKColors.Lime, SKColors.Black, SKColors.Black],
            [image.GetPixel(44, 36), image.GetPixel(84, 36), image.GetPixel(124, 36)]
        );
        Assert.All(errors, error => Assert.Contains("can't be read", error));
        // Each of the two bad pages is logged once and reported to OnDamage once.
        Assert.Equal((2, 2), (errors.Count, reports));
    }

    [Theory]
    [InlineData(60, 60)]
    [InlineData(30, 60)]
    [InlineData(60, 144)]
    [InlineData(60, 50)]
    public void Logic_keeps_its_rate_on_any_display(int rate, int display)
    {
        var clock = new ManualClock();
        Time.Rate = rate;
        var pacer = new Pacer(clock);
        // A fixed seed gives the same jitter on each run, so a failure can be repeated.
        var random = new Random(1);
        var steps = 0;
        var uneven = 0;
        for (var refresh = 0; refresh < display * 10; refresh++)
        {
            // no display is exact: each refresh comes up to a millisecond early or late
            clock.Advance(TimeSpan.FromSeconds((refresh + 1.0) / display + random.NextDouble() / 1000) - clock.Elapsed);
            var due = pacer.Take();
            steps += due;
            // Counts the refreshes that did not get exactly one step. Where rate and display agree
            // there may be one at most, since jitter of a millisecond must not show as a skipped
            // and a doubled step.
            if (due != 1)
                uneven++;
        }
        Time.Rate = 60;
        // Ten seconds have passed, so a rate of 60 gives 599 to 601 steps, whether the display
        // refreshed 500 or 1440 times.
        Assert.InRange(steps, rate * 10 - 1, rate * 10 + 1);
        if (rate == display)
            Assert.InRange(uneven, 0, 1);

        // A long stall is caught up in part. The steps beyond the limit are dropped, not owed, so
        // the next call grants none.
        clock.Advance(TimeSpan.FromSeconds(3));
        Assert.Equal(Pacer.MostCaughtUp, pacer.Take());
        Assert.Equal(0, pacer.Take());
    }

    /// <summary>On some systems the clock of the frames stands still while the machine sleeps.</summary>
    [Theory]
    [InlineData("a stall", 3, 3, 0)]
    [InlineData("a sleep", 60, 60, 1)]
    [InlineData("a sleep that one clock has missed", 28_800, 0.02, 1)]
    [InlineData("a clock that was set back", -3600, 0.02, 0)]
    public void A_frame_is_told_what_passed_without_any(string gap, double date, double elapsed, int pauses)
    {
        var clock = new TwoClocks();
        var pacer = new Pacer(clock);
        var sleeper = new Node("sleeper", Scenes.Current).Add<Sleeper>();
        var passed = 0.0;
        for (var picture = 0; picture < 50; picture++)
        {
            // a slow machine: five pictures a second
            clock.Pass(0.2, 0.2);
            if (picture == 25)
                clock.Pass(date, elapsed);
            // The steps granted may be fewer than the time is worth after a gap, yet their
            // RealDelta must add up to all of it.
            for (var steps = pacer.Take(); steps > 0; steps--)
            {
                Stage.Step();
                passed += Time.RealDelta;
            }
        }
        // 50 pictures of 0.2 s make 10 s, and the gap adds the larger of the two clocks. So a
        // sleep that one clock missed counts in full, and a date set back takes nothing away. Only
        // the sleeps pause the components; a stall of 3 s does not.
        Assert.True(Math.Abs(passed - 10 - Math.Max(date, elapsed)) < 0.05, $"After {gap} {passed} s have passed");
        Assert.Equal(pauses, sleeper.Pauses);
    }

    [Theory]
    [InlineData(30, false, 30)]
    [InlineData(50, false, 50)]
    [InlineData(60, false, 60)]
    [InlineData(60, true, 30)]
    [InlineData(Screen.NoFrameLimit, false, 60)]
    [InlineData(Screen.NoFrameLimit, true, 30)]
    public void A_frame_limit_leaves_out_pictures_and_so_does_the_background(int limit, bool isBehind, int expected)
    {
        var clock = new ManualClock();
        var pacer = new Pacer(clock);
        Screen.FrameLimit = limit;
        var pictures = 0;
        for (var step = 0; step < 60; step++)
        {
            // The refreshes come a millisecond late and early by turns, but 60 of them make one
            // second, so the pictures counted equal the limit. In the background at most 30 are
            // left, even without a limit.
            clock.Advance(TimeSpan.FromSeconds(1 / 60.0 + (step % 2 == 0 ? 0.001 : -0.001)));
            pictures += pacer.TakePicture(isBehind) ? 1 : 0;
        }
        Screen.FrameLimit = Screen.NoFrameLimit;
        Assert.Equal(expected, pictures);
    }

    private sealed class Sleeper : Component
    {
        public int Pauses { get; private set; }

        /// <summary>
        /// Counts the pauses alone; the call that ends one adds nothing.
        /// </summary>
        protected override void OnPause(bool paused) => Pauses += paused ? 1 : 0;
    }

    private sealed class TwoClocks : IClock
    {
        public TimeSpan Elapsed { get; private set; }

        public DateTime UtcNow { get; private set; } = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

        /// <summary>
        /// Moves the date and the running time apart, as a sleep or a changed clock does. A
        /// negative date sets the calendar back while the elapsed time still grows.
        /// </summary>
        public void Pass(double date, double elapsed)
        {
            UtcNow += TimeSpan.FromSeconds(date);
            Elapsed += TimeSpan.FromSeconds(elapsed);
        }
    }

    /// <summary>
    /// Returns the node and not the panel, so that callers can hang sprites below it. Without a
    /// parent it goes under the root.
    /// </summary>
    private Node Panel(string name, int depth, Node? parent = null)
    {
        var node = new Node(name, parent ?? root);
        node.Add<Panel>(panel => panel.Depth = depth);
        return node;
    }

    /// <summary>An atlas of one sprite for each page.</summary>
    private static Bundle Pack(params (string Atlas, byte[] Page)[] content)
    {
        var file = new MemoryStream();
        // The archive writes its directory when it is disposed, so it must be closed before the
        // bundle is opened. leaveOpen keeps the stream alive for that.
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (atlas, page) in content)
            {
                // The index claims a page of 8 by 8, filled by one sprite, whatever the picture
                // really measures.
                Add(
                    Bundle.AtlasEntry(atlas),
                    new AtlasIndex([new(atlas, 8, 8)], [new("sprite") { Width = 8, Height = 8 }]).ToBytes()
                );
                Add(atlas, page);

                void Add(string name, byte[] bytes)
                {
                    // Disposed at the end of each call, because an archive that is being created
                    // takes one open entry at a time.
                    using var entry = zip.CreateEntry(name).Open();
                    entry.Write(bytes);
                }
            }
        return Bundle.Open(file);
    }

    private static string Order() => string.Join(' ', DrawOrder.Widgets.Select(widget => widget.Node.Name));

    /// <summary>
    /// Turns "10,40 40,10" into two points, and an empty text into none.
    /// </summary>
    private static IEnumerable<Vector2> Points(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(point => point.Split(','))
            .Select(parts => new Vector2(float.Parse(parts[0]), float.Parse(parts[1])));

    private sealed class Broken : Widget
    {
        protected override void Paint(Painter painter) => throw new InvalidOperationException("broken");
    }
}
