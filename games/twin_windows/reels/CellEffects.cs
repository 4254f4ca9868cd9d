/*
 * Lays an animation over the cells of both windows and swaps it with the reel's own icon while a
 * cell celebrates. The constructor builds the animations reel by reel, PlayEffect shows them and
 * makes the icons beneath transparent, and Idle undoes both. Which cells are celebrating is
 * recorded only in the Shown flag of their animations.
 */
using Engine;
using Games.Kit;
using static TwinWindows.TwinBoard;

namespace TwinWindows;

/// <summary>The icons that celebrate over their cells.</summary>
public class CellEffects
{
    private readonly TwinRules rules;
    private readonly TwinReels reels;
    private readonly Windows windows;
    private readonly SymbolAnimation[] m_listEffect = new SymbolAnimation[Cells];

    public CellEffects(SlotScene kit, TwinRules rules, TwinReels reels, Windows windows)
    {
        (this.rules, this.reels, this.windows) = (rules, reels, windows);
        // Building the array also fills m_listEffect through AddHolder, which reads windows, so
        // the fields must be set first.
        Holders =
        [
            .. from window in (Window[])[windows.Left, windows.Right]
            from reel in Enumerable.Range(0, Reels)
            select AddHolder(kit, window, reel),
        ];
    }

    /// <summary>What holds the effects of each reel: the left window's, then the right one's.</summary>
    protected Node[] Holders { get; }

    /// <summary>A cell that shows an effect already keeps it.</summary>
    public void PlayEffect(IEnumerable<int> cells, int icon)
    {
        // The filter runs as the loop advances, so a cell listed twice is skipped the second time:
        // Celebrate has set Shown by then.
        foreach (var cell in cells.Where(cell => !m_listEffect[cell].Shown))
        {
            Celebrate(cell, icon);
            if (icon == rules.Bonus)
                reels.GetSlotUnit(cell).SetAlpha(0);
            else
                reels.GetSlotUnit(cell).PlayAlpha();
        }
    }

    public virtual void Idle()
    {
        for (var cell = 0; cell < Cells; cell++)
        {
            if (!m_listEffect[cell].Shown)
                continue;
            // SetAlpha also replaces a fade that PlayAlpha may still be running.
            m_listEffect[cell].Shown = false;
            reels.GetSlotUnit(cell).SetAlpha(1);
        }
    }

    /// <summary>
    /// Leaves the reel's icon visible; hiding it is up to the caller.
    /// </summary>
    protected void Celebrate(int cell, int icon)
    {
        var effect = m_listEffect[cell];
        effect.SetIcon(icon, icon == rules.Wild ? SymbolRank.High : SymbolRank.Scatter);
        effect.Shown = true;
        // a whole icon would reach into the next low cells and hide their words
        if (windows.Find(cell).Window.IsRight)
            effect.Win(CSlotUnit.TileOf(icon));
        else
            effect.Win();
    }

    private Node AddHolder(SlotScene kit, Window window, int reel)
    {
        var x = windows.PlaceOf(Cell(window.IsRight, reel, 0)).X;
        var holder = kit.Symbols.AddNode("Effects", x, window.Middle.Y);
        for (var row = 0; row < window.Units.Rows; row++)
        {
            var effect = SymbolAnimation.Create(holder, kit.Art, (int)(window.IconSize * window.Scale));
            effect.Node.LocalPosition = new(0, window.UnitsOf(reel, row).Y * window.Scale, 0);
            // In a cell of 100 by 40 this gives 92 by 34, inside the tile's 96 by 39.
            if (window.IsRight)
                foreach (var part in (Sprite[])[effect.Picture, effect.Flash])
                    part.SetSize((int)window.Units.CellWidth - 8, (int)window.Units.CellHeight - 6);
            m_listEffect[Cell(window.IsRight, reel, row)] = effect;
        }
        return holder;
    }
}
