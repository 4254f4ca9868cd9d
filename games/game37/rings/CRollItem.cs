using Engine;
using Games.Kit;

namespace Game37;

/// <summary>A gem on a ring. Near a line it swells and lights up, as under a lens.</summary>
public sealed class CRollItem
{
    /// <summary>In place of a gem.</summary>
    public const int Gap = -1;

    private const int Size = 66;
    private const float FarSize = 0.74f;
    private const float BlurredNearness = 0.5f;

    private static readonly Color Far = Color.FromHex("#8888a4");

    private readonly Node place;
    private readonly Sprite item;
    private readonly Sprite light;
    private readonly float home;
    private readonly float radius;

    /// <summary>From a line to where its lens ends.</summary>
    private readonly float reach;

    /// <param name="home">Its angle on the ring.</param>
    public CRollItem(SlotScene kit, Node ring, float home, float radius, float reach)
    {
        (this.home, this.radius, this.reach) = (home, radius, reach);
        place = ring.AddNode("Gem");
        light = place.AddLight("glow", 0, 0, 150);
        item = place.AddSprite(SymbolNames.Of(0), 0, 0, Size, Size, kit.Bundle);
        (Slide, Glow) = (0, 0);
    }

    public int itemIndex { get; set; }

    public bool m_bBlur { get; set; }

    /// <summary>Degrees clockwise from its place, while it slides there.</summary>
    public float Slide
    {
        get;
        set
        {
            field = value;
            place.LocalPosition = new(CGameRoll.At(home + value, radius), 0);
            place.LocalAngle = -home - value;
        }
    }

    /// <summary>Added to its size.</summary>
    public float Swell { get; set; }

    /// <summary>The light of a gem that wins, which then lies over its neighbours: 0 to 1.</summary>
    public float Glow
    {
        get;
        set
        {
            field = Maths.Clamp01(value);
            light.Node.Active = field > 0;
            (light.Depth, item.Depth) = field > 0 ? (1, 2) : (0, 0);
        }
    }

    /// <summary>Its place on the screen.</summary>
    public Node Place => place;

    /// <param name="rotation">Of the ring.</param>
    /// <param name="shade">Over each line, and last over all that lies between them: 0 to 1.</param>
    public void Show(float rotation, float[] shade)
    {
        item.Node.Active = itemIndex != Gap;
        if (itemIndex == Gap)
            return;
        item.SpriteName = m_bBlur ? SymbolNames.Blurred(itemIndex) : SymbolNames.Of(itemIndex);
        var angle = home + Slide + rotation;
        var line = MathF.Round(angle / CGameRoll.LineGap);
        var nearness = Maths.Clamp01(1 - MathF.Abs(angle - line * CGameRoll.LineGap) / reach);
        if (m_bBlur)
            nearness = BlurredNearness;
        var between = shade[^1];
        var dark = Maths.Lerp(between, MathF.Abs(line) <= 2 ? shade[(int)line + 2] : between, nearness);
        var size = Maths.Lerp(FarSize, 1, nearness) + Swell / Size;
        item.Node.LocalScale = new(size, size, 1);
        // the wild is round, and has a word to be read
        item.Node.LocalAngle = itemIndex == Dial.Wild && !m_bBlur ? angle : 0;
        item.Color = Color.Lerp(Color.Lerp(Far, Color.White, nearness), Color.Black, dark);
        if (Glow > 0)
            light.Color = CGameRoll.LightOf(itemIndex).WithAlpha(Glow);
    }
}
