using Engine;

namespace Games.Kit;

/// <summary>
/// A symbol that stands over its reel to celebrate: its picture leaves the plate and acts if it was baked so, light
/// flashes over it, and the greater ones have rays behind them.
/// </summary>
public sealed class SymbolAnimation : Component
{
    /// <summary>A win is over in a second or two, so figures act faster than they do beside the board.</summary>
    private const float WinTempo = 1.5f;

    private static readonly Dictionary<SymbolRank, Clip> Wins = new()
    {
        [SymbolRank.Low] = Celebration(0.9f)
            .On("Picture")
            .Scale((0, 1), (0.12f, 1.18f, Ease.OutQuad), (0.35f, 1.07f, Ease.InOutSine), (0.9f, 1.07f))
            .Angle((0, 0), (0.2f, -7), (0.4f, 7, Ease.InOutSine), (0.6f, -4, Ease.InOutSine), (0.8f, 0)),
        [SymbolRank.High] = Celebration(1)
            .On("Picture")
            .Scale((0, 1), (0.14f, 1.28f, Ease.OutBack), (0.5f, 1.1f, Ease.InOutSine), (0.8f, 1.18f), (1, 1.1f))
            .Angle((0, 0), (0.15f, 10), (0.35f, -10, Ease.InOutSine), (0.55f, 7, Ease.InOutSine), (0.8f, 0))
            .On("Glow")
            .Alpha((0, 0), (0.2f, 0.7f), (0.6f, 0.35f), (0.8f, 0.6f), (1, 0.4f)),
        [SymbolRank.Wild] = Celebration(1)
            .On("Picture")
            .Scale((0, 1), (0.16f, 1.34f, Ease.OutBack), (0.5f, 1.12f, Ease.InOutSine), (0.75f, 1.24f), (1, 1.12f))
            .On("Rays")
            .Alpha((0, 0), (0.2f, 0.9f))
            .Angle((0, 0), (1, 90, Ease.Linear))
            .On("Glow")
            .Alpha((0, 0), (0.2f, 1), (0.6f, 0.6f), (1, 0.9f)),
        [SymbolRank.Scatter] = Celebration(1)
            .On("Picture")
            .Scale((0, 1), (0.12f, 1.16f, Ease.OutBack), (1, 1.16f))
            .Y(
                (0, 0),
                (0.2f, 22, Ease.OutQuad),
                (0.42f, 0, Ease.InQuad),
                (0.6f, 12, Ease.OutQuad),
                (0.78f, 0, Ease.InQuad)
            )
            .Angle((0, 0), (0.2f, -9), (0.6f, 9), (0.8f, 0))
            .On("Rays")
            .Alpha((0, 0), (0.15f, 0.8f))
            .Angle((0, 0), (1, -60, Ease.Linear))
            .On("Glow")
            .Alpha((0, 0), (0.2f, 0.9f), (0.6f, 0.5f), (1, 0.8f)),
    };

    private static readonly Dictionary<SymbolRank, Color> Lights = new()
    {
        [SymbolRank.Low] = Color.FromHex("#fff0b0"),
        [SymbolRank.High] = Color.FromHex("#ffd060"),
        [SymbolRank.Wild] = Color.FromHex("#8ad8ff"),
        [SymbolRank.Scatter] = Color.FromHex("#ff9ad0"),
    };

    /// <summary>Runs through the frames of a figure that acts.</summary>
    private SpriteSequence acting = null!;

    // set by the kit

    public Sprite Symbol { get; set; } = null!;

    public Sprite Picture { get; set; } = null!;

    public Sprite Flash { get; set; } = null!;

    public Sprite Rays { get; set; } = null!;

    public Sprite Glow { get; set; } = null!;

    /// <summary>Goes round the symbol while it wins on a line.</summary>
    public Sprite Frame { get; set; } = null!;

    public ClipPlayer Player { get; set; } = null!;

    /// <summary>How long a celebration takes before it begins anew; by default it follows the rank.</summary>
    public float? LoopSeconds { get; set; }

    public int Icon { get; private set; }

    public SymbolRank Rank { get; private set; }

    public bool Shown
    {
        get => Node.Active;
        set => Node.Active = value;
    }

    /// <summary>Hidden until it is shown.</summary>
    public static SymbolAnimation Create(Node parent, Atlas? art, int size)
    {
        var node = parent.AddNode("Symbol");
        node.Active = false;
        return node.Add<SymbolAnimation>(symbol =>
        {
            symbol.Glow = node.AddSprite("glow", 0, 0, size * 2, size * 2);
            symbol.Rays = node.AddSprite("rays", 0, 0, size * 2, size * 2);
            (symbol.Glow.Node.Name, symbol.Rays.Node.Name) = ("Glow", "Rays");
            symbol.Symbol = Add("Plate");
            symbol.Picture = Add("Picture");
            symbol.acting = symbol.Picture.Node.Add<SpriteSequence>(frames =>
                (frames.FramesPerSecond, frames.Enabled) = (Acting.FramesPerSecond * WinTempo, false)
            );
            symbol.Flash = node.Find("Picture")!.AddNode("Flash").Add<Sprite>(flash => flash.Atlas = art);
            symbol.Flash.SetSize(size, size);
            symbol.Frame = node.AddNode("Frame")
                .Add<Sprite>(frame =>
                {
                    (frame.Atlas, frame.SpriteName, frame.Kind) = (art, "win_frame", SpriteKind.Sliced);
                    frame.SetSize(size + 14, size + 14);
                });
            foreach (var light in (Sprite[])[symbol.Flash, symbol.Rays, symbol.Glow])
                light.Material = Material.Additive;
            symbol.Player = node.Add<ClipPlayer>();
        });

        Sprite Add(string name)
        {
            var sprite = node.AddNode(name).Add<Sprite>(widget => widget.Atlas = art);
            sprite.SetSize(size, size);
            return sprite;
        }
    }

    /// <summary>Takes a symbol; it stands still until it is told to celebrate.</summary>
    public void SetIcon(int icon, SymbolRank rank)
    {
        (Icon, Rank) = (icon, rank);
        Flash.SpriteName = SymbolNames.Picture(icon);
        Glow.Color = Rays.Color = Lights[rank];
        Rest();
    }

    /// <summary>Celebrates until it rests.</summary>
    public void Win()
    {
        var plate = SymbolNames.Plate(Icon);
        Symbol.SpriteName = Symbol.Atlas?.Get(plate) == null ? "" : plate;
        Picture.Alpha = 1;
        Player.Speed = LoopSeconds is { } seconds ? Wins[Rank].Duration / seconds : 1;
        Player.Play(Wins[Rank]);
        acting.Names = Acting.FramesOf(Picture.Atlas, SymbolNames.Of(Icon));
        if (acting.Names.Count > 0)
            acting.Play();
    }

    /// <summary>The same with another picture, which neither has a plate nor acts.</summary>
    public void Win(string picture)
    {
        Win();
        acting.Enabled = false;
        (Symbol.SpriteName, Picture.SpriteName, Flash.SpriteName) = ("", picture, picture);
    }

    public void Rest()
    {
        Player.Stop();
        acting.Enabled = false;
        Picture.SpriteName = SymbolNames.Picture(Icon);
        Symbol.SpriteName = SymbolNames.Of(Icon);
        Picture.Alpha = Flash.Alpha = Rays.Alpha = Glow.Alpha = Frame.Alpha = 0;
    }

    /// <summary>The symbol goes, its frame stays.</summary>
    public void LeaveFrame()
    {
        Rest();
        (Symbol.SpriteName, Frame.Alpha, Frame.Node.LocalScale) = ("", 1, new(1, 1, 1));
    }

    /// <summary>What all wins have in common.</summary>
    private static Clip Celebration(float seconds) =>
        new Clip()
            .Looping()
            .Lasting(seconds)
            .On("Picture/Flash")
            .Alpha((0, 0), (0.1f, 0.75f), (0.38f, 0, Ease.OutQuad))
            .On("Frame")
            .Scale((0, 1.25f), (0.16f, 1, Ease.OutQuad), (0.5f, 1.03f, Ease.InOutSine), (seconds, 1, Ease.InOutSine));
}
