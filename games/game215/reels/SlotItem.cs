using System.Numerics;
using Engine;
using Games.Kit;

namespace Game215;

/// <summary>
/// One cell: a porcelain tile as high as its reel leaves room for, and the symbol on it. White tiles are painted in cobalt;
/// what the bet has gilded lies on cobalt ones.
/// </summary>
public sealed class SlotItem : Component
{
    /// <summary>Taller tiles have room for a caption, for painted ornaments, or for both.</summary>
    private const int CaptionHeight = 70;
    private const int OrnamentHeight = 150;

    private const int CaptionY = 17;

    private Sprite tile = null!;
    private Sprite symbol = null!;
    private Sprite light = null!;
    private Sprite frame = null!;
    private Sprite caption = null!;
    private Sprite[] ornaments = [];

    /// <summary>In which the symbol acts; looked up when it first does.</summary>
    private string[]? acts;

    public Icon Icon { get; private set; }

    public int Height => tile.Height;

    public float Alpha
    {
        set => tile.Alpha = value;
    }

    public static SlotItem Create(Node strip, string art) =>
        strip
            .AddSprite("tile", atlas: art)
            .Node.Add<SlotItem>(item =>
            {
                item.tile = item.Node.Need<Sprite>();
                item.ornaments = [item.Node.AddSprite("cloud", atlas: art), item.Node.AddSprite("lotus", atlas: art)];
                // on white porcelain only a covering light is seen
                item.light = item.Node.AddSprite("glow");
                item.light.Color = Color.FromHex("#ffb800");
                item.frame = item.Node.AddSprite("win_frame", atlas: art);
                item.symbol = item.Node.AddSprite("symbol_00", atlas: art);
                item.caption = item.Node.AddSprite("caption_wild", 0, 0, 72, 29, art);
                item.Rest();
            });

    /// <param name="isRunning">Seen in passing only.</param>
    public void SetIconAndShow(Icon icon, int width, int height, bool isRunning)
    {
        (Icon, acts, Node.Active) = (icon, null, true);
        tile.SpriteName = icon switch
        {
            <= Icon.GoldenCoin => "tile_gold",
            Icon.Wild => "tile_wild",
            Icon.FreeGame => "tile_free",
            _ => "tile",
        };
        tile.SetSize(width - 2, height);
        var size = Math.Min(width - 6, height);
        symbol.SpriteName = isRunning ? SymbolNames.Blurred((int)icon) : SymbolNames.Of((int)icon);
        symbol.SetSize(size, size);
        caption.Node.Active = icon >= Icon.Wild && height > CaptionHeight;
        caption.SpriteName = icon == Icon.Wild ? "caption_wild" : "caption_free";
        caption.Node.LocalPosition = new(0, CaptionY - height / 2f, 0);
        foreach (var (side, ornament) in ornaments.Index())
        {
            ornament.Node.Active = height > OrnamentHeight;
            ornament.SpriteName = (side == 0 ? "cloud" : "lotus") + (icon <= Icon.GoldenCoin ? "_gold" : "");
            ornament.Node.LocalPosition = new(0, (side == 0 ? 1 : -1) * (height / 2f - 25), 0);
        }
        Rest();
    }

    public void Hide() => Node.Active = false;

    /// <summary>Swells in a light, from 0 to 1 and back.</summary>
    private void Shine(float share)
    {
        light.Alpha = frame.Alpha = share;
        light.SetSize(tile.Width * 5 / 4, tile.Height * 5 / 4);
        frame.SetSize(tile.Width + 4, tile.Height + 4);
        symbol.Node.LocalScale = Vector3.One * (1 + 0.16f * share);
    }

    /// <summary>Blinks twice and stays lit while the win is counted; whoever can act does.</summary>
    public void Celebrate(float share)
    {
        Shine(share < 0.75f ? MathF.Abs(MathF.Sin(share * MathF.Tau)) : 1);
        var name = SymbolNames.Of((int)Icon);
        acts ??= Acting.FramesOf(symbol.Atlas, name);
        symbol.SpriteName = acts.Length > 0 && share < 1 ? acts[(int)(share * acts.Length)] : name;
    }

    /// <summary>Turns and springs.</summary>
    public void Dance(float share)
    {
        Shine(MathF.Sin(share * MathF.PI));
        symbol.Node.LocalAngle = 14 * MathF.Sin(share * 3 * MathF.Tau) * (1 - share);
    }

    private void Rest()
    {
        Alpha = 1;
        Shine(0);
        symbol.Node.LocalAngle = 0;
    }
}
