using Engine;
using Games.Kit;
using Public;

namespace Game34;

/// <summary>A reel in a lantern of its own, which the player can stop by itself.</summary>
public sealed class CBarUnit : SymbolBar
{
    private Node m_btnStop = null!;
    private Sprite m_picHand = null!;
    private Sprite wick = null!;
    private bool m_bNoSnake;

    /// <summary>Horses and bonus symbols don't run by.</summary>
    public bool IsBonus { get; set; }

    /// <summary>Holds the reel and its ground; it moves when the board is mirrored.</summary>
    public Node Lantern { get; private set; } = null!;

    /// <summary>Fades the symbols.</summary>
    public Panel Window { get; private set; } = null!;

    public static CBarUnit Create(SlotScene kit, int number)
    {
        var (rows, width, step) = (number + 2, (int)kit.Shape.CellWidth, (int)kit.Shape.CellHeight);
        var lantern = kit.Board.AddNode("Lantern");
        lantern.AddSprite("chain", 0, rows * step / 2f + 250, 12, 420, kit.Bundle).Kind = SpriteKind.Tiled;
        lantern.AddSprite("pendant", 0, -rows * step / 2f - 20, atlas: kit.Bundle);
        lantern.AddSprite("dome", 0, rows * step / 2f + 20, 76, 46, kit.Bundle);
        lantern.AddSprite("lantern", 0, 0, width, rows * step + 20, kit.Bundle);
        var window = SlotScene.AddLayer(lantern, "Window", 2).Need<Panel>();
        (window.Clipping, window.BaseClip) = (Clipping.Soft, Rect.Around(default, new(width, rows * step + 6)));
        window.Softness = new(0, 3);

        var button = SlotScene.AddLayer(lantern, "Stop", SlotPanelScene.Depth + 1).AddNode("Button");
        button.Add<Sprite>().SetSize(width, rows * step);
        button.Add<HitArea>();
        button.Active = false;
        return window
            .Node.AddNode("Reel", 0, (rows - 1) * step / 2f)
            .Add<CBarUnit>(reel =>
            {
                (reel.Lantern, reel.Window, reel.m_btnStop, reel.m_bNoSnake) = (
                    lantern,
                    window,
                    button,
                    number is 0 or Board.Reels - 1
                );
                reel.Build(kit, rows, step);
                (reel.m_fSlowDown, reel.m_fPowerDown) = (0.6f, 0.9f);
                reel.m_picHand = button.AddSprite("hand_1", 10, 10 - rows * step / 2f, 52, 52, kit.Bundle);
                reel.wick = lantern.AddSprite("candle", 0, 50 - rows * step / 2f, 52, 104, kit.Bundle);
                reel.wick.Node.AddLight("glow", 0, 24, 190, "#ff9020a0");
                reel.wick.Node.Active = false;
                Touch.On(button).Click.Add(_ => reel.setStop());
            });
    }

    /// <summary>A candle burns in the emptied lantern until there are symbols in it again.</summary>
    public bool IsLit
    {
        set => wick.Node.Active = value;
    }

    public void EnableStopButton() => m_btnStop.Active = m_eStep == enuStep.Run;

    public override void setStop()
    {
        base.setStop();
        m_btnStop.Active = false;
    }

    public override void tick()
    {
        base.tick();
        wick.Node.Active &= !isRun();
        m_picHand.SpriteName = m_iTickTime % 10 < 5 ? "hand_2" : "hand_1";
        // symbols are larger than their cells: the spare one would peep in
        UnitAt(m_iUnitConut).setEnable(isRun());
    }

    public override int getRandomPic() => Maths.RandomInt(m_bNoSnake ? 1 : 0, IsBonus ? Board.Horse : Board.Bonus + 1);
}
