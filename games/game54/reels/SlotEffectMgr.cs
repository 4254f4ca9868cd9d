/*
 * Lights cells of a stopped board with a layer of icons laid over the towers. Each of the three
 * effects first calls ResetEffect and then Light, which lays the layer out for the board and
 * starts the icons of the chosen cells. Wins shine until the next reset, while the other two are
 * routines that wait a number of frames. The frames round whole towers are switched separately
 * through SetBarBonusFrame, but a reset puts them out too.
 */
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>What shines over the towers: icons that win, and the frames of those on which a bonus may still be completed.</summary>
public sealed class SlotEffectMgr
{
    private const int BonusIconFrames = 98;
    private const int FreeIconFrames = 60;
    private const int MoreFreeIconFrames = 45;

    private readonly SymbolLayer icons;
    private readonly Sprite[] frames;
    /// <summary>
    /// The same bars that the manager runs, with the column of the board as index.
    /// </summary>
    private readonly SlotBar[] bars;

    public SlotEffectMgr(SlotScene kit, SlotBar[] bars)
    {
        this.bars = bars;
        icons = kit.AddSymbols(RankOf);
        icons.Darkness = 0.2f;
        icons.Init(kit.Shape.CellsByColumns, Reel.Wild);
        frames =
        [
            .. bars.Select(bar =>
            {
                var x = bar.Node.LocalPosition.X;
                return kit.Front.AddSprite("win_frame", x, 0, SlotMgr.Width + 12, SlotMgr.Height + 12, kit.Bundle);
            }),
        ];
        foreach (var frame in frames)
        {
            frame.Node.Beating(1.02f);
            frame.Node.Active = false;
        }
    }

    /// <summary>Every way that wins, all at once.</summary>
    public void SetSlotRunLineEffect(Board board)
    {
        ResetEffect();
        // Only wins darken the towers. It must come after the reset, which takes the black away,
        // and before Light, which lightens the storeys that win.
        foreach (var bar in bars)
            bar.Tower.SetBG_Black(true);
        // A cell may belong to several wins but is to be started once.
        Light(board, board.Wins.SelectMany(win => win.Cells).Distinct());
    }

    /// <summary>The crystal balls that open the duel.</summary>
    public System.Collections.IEnumerator SetSlotBonusIconEffect(Board board)
    {
        ResetEffect();
        Light(board, board.BonusIcons);
        yield return Wait.Frames(BonusIconFrames);
        ResetEffect();
    }

    /// <summary>The hourglasses. Those that bring more free games shine on until the next effect.</summary>
    public System.Collections.IEnumerator SetSlotFreeIconEffect(Board board, bool isFreeGame)
    {
        ResetEffect();
        Light(board, board.FreeIcons);
        yield return Wait.Frames(isFreeGame ? MoreFreeIconFrames : FreeIconFrames);
        // In a free game the icons are left on, so whoever comes next has to reset them.
        if (!isFreeGame)
            ResetEffect();
    }

    public void SetBarBonusFrame(int reel, bool active) => frames[reel].Node.Active = active;

    public void ResetEffect()
    {
        icons.Dim(false);
        foreach (var icon in icons.Symbols)
            icon.Shown = false;
        foreach (var bar in bars)
            bar.Tower.SetBG_Black(false);
        foreach (var frame in frames)
            frame.Node.Active = false;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            // greater ones would burst the lower storeys
            < Reel.Wild => SymbolRank.Low,
            Reel.Wild => SymbolRank.Wild,
            _ => SymbolRank.Scatter,
        };

    private void Light(Board board, IEnumerable<int> cells)
    {
        // The storeys differ in number from board to board, so places and scales are worked out
        // from this board's form.
        var shape = SlotMgr.Shape with { Form = board.Form };
        icons.Lay([.. board.Form.Places.Select(place => (shape.MiddleOf(place), shape.ScaleOf(place.Column)))]);
        foreach (var cell in cells)
        {
            var place = board.PlaceOf(cell);
            var scale = shape.ScaleOf(place.Column);
            icons.SetIcon(cell, board.Icons[cell]);
            icons.Win(cell);
            // The size is divided by the scale at which the icon is laid, so the frame comes out
            // 114 wide on the screen: at a scale of 0.5 it is set to 228.
            icons
                .Symbols[cell]
                .Frame.SetSize((int)((SlotMgr.Width + 8) / scale), (int)((shape.StepOf(place.Column) + 8) / scale));
            if (board.Reels[place.Column].IsBigWild)
                icons.Symbols[cell].LeaveFrame();
            bars[place.Column].Tower.Lighten(place.Row);
        }
    }
}
