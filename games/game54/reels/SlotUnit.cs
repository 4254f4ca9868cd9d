/*
 * Draws one tower of the reels, either as a stack of storeys or as a single big wild with its
 * number. Build makes the sprites for both looks once, and SetTypeIcon then shows, hides, places
 * and sizes them for each new reel, so nothing is created while the reels run. The colour methods
 * work on top of that, and the next SetTypeIcon undoes them.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game54;

/// <summary>A whole tower as it runs by: its storeys always fill the window, so few of them are high.</summary>
public sealed class SlotUnit : CSlotUnit
{
    private const int Gap = 3;

    private static readonly Color Shade = Color.FromHex("#4a3c68");

    private readonly (Sprite Wall, Sprite Icon)[] storeys = new (Sprite, Sprite)[Reel.Highest];
    private Sprite bigWild = null!;
    private AbstractSpriteNumber m_WildNum = null!;
    private int symbolSize;

    public Reel Shown { get; private set; } = Reel.BigWild(0);

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Tower");
        node.Add<SlotUnit>(unit =>
        {
            unit.symbolSize = kit.SymbolSize;
            for (var i = 0; i < Reel.Highest; i++)
            {
                var wall = node.AddSprite("storey", atlas: kit.Bundle);
                // The icon hangs under its wall, so moving or hiding the wall takes the icon
                // along.
                unit.storeys[i] = (wall, wall.Node.AddSprite(SymbolNames.Of(0), atlas: kit.Bundle));
            }
            unit.bigWild = node.AddSprite("big_wild", atlas: kit.Bundle);
            unit.m_WildNum = kit.AddNumber(unit.bigWild.Node, 0, -SlotMgr.Height / 2f + 60, 58);
        });
        return node;
    }

    public override void init(int iWidth, int iHeight, Atlas? atlas, string[] names) { }

    public void SetTypeIcon(Reel reel, bool isRunning = false)
    {
        Shown = reel;
        bigWild.Node.Active = reel.IsBigWild;
        // Ways is the value plus one: a value of 4 reads x5.
        if (reel.IsBigWild)
            m_WildNum.SetNumber($"x{reel.Ways}");
        // as large as the symbols that win
        var room = Math.Min(SlotMgr.Width, (float)SlotMgr.Height / reel.Height);
        // Room is the lesser side of a storey, so icons stay square and shrink as the tower gets
        // more storeys.
        var size = (int)(symbolSize * room / SlotMgr.Shape.CellHeight);
        for (var cell = 0; cell < Reel.Highest; cell++)
        {
            var (wall, icon) = storeys[cell];
            // A big wild has height 1, so without the second test storey 0 would show along with
            // it.
            wall.Node.Active = cell < reel.Height && !reel.IsBigWild;
            if (!wall.Node.Active)
                continue;
            // Centres the stack on the node, cell 0 on top: three storeys stand at +1/3, 0 and
            // -1/3 of the height.
            wall.Node.LocalPosition = new(0, SlotMgr.Height * ((reel.Height - 1) / 2f - cell) / reel.Height, 0);
            wall.SetSize(SlotMgr.Width - Gap, SlotMgr.Height / reel.Height - Gap);
            icon.SpriteName = isRunning ? SymbolNames.Blurred(reel.Icons[cell]) : SymbolNames.Of(reel.Icons[cell]);
            icon.SetSize(size, size);
        }
        // Lighten leaves icons transparent, so a reused tower must get its colours back here.
        SetBG_Black(false);
    }

    /// <summary>The number of a big wild makes itself seen.</summary>
    public void ShowWildNum()
    {
        var (number, size) = (m_WildNum.Node, m_WildNum.Node.LocalScale.Y);
        Tween
            .Value(1.6f, 1, 0.5f, swell => number.LocalScale = new(size * swell, size * swell, 1))
            .Ease(Ease.OutBounce)
            .Bind(m_WildNum);
    }

    /// <summary>Darkens all storeys.</summary>
    public void SetBG_Black(bool isDark)
    {
        var light = isDark ? Shade : Color.White;
        foreach (var (wall, icon) in storeys)
            (wall.Color, icon.Color) = (light, light);
        LightBigWild(light);
    }

    /// <summary>Brings one storey back to light. Its icon celebrates over the reels.</summary>
    public void Lighten(int cell)
    {
        (storeys[cell].Wall.Color, storeys[cell].Icon.Color) = (Color.White, Color.Clear);
        // On a big wild the storeys are hidden, and only this shows.
        LightBigWild(Color.White);
    }

    private void LightBigWild(Color light)
    {
        bigWild.Color = light;
        m_WildNum.SetColor(light);
    }
}
