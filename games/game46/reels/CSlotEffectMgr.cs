using System.Collections;
using Engine;
using Games.Kit;
using static Game46.CDataMgr;

namespace Game46;

/// <summary>The wilds, clocks and fingerprints that celebrate over their cells, and the wild column.</summary>
public sealed class CSlotEffectMgr
{
    private const int PLAY_TIME = 15;

    private readonly CBarMachine m_BarMachine;
    private readonly SymbolAnimation[] m_listEffect = new SymbolAnimation[Cells];

    /// <summary>For each right reel, what holds its effects, and the light of its wild column.</summary>
    private readonly (Node Holder, Sprite Beam)[] m_effectBarsR = new (Node, Sprite)[Reels];

    public CSlotEffectMgr(SlotScene kit, CBarMachine machine)
    {
        m_BarMachine = machine;
        for (var reel = 0; reel < Reels; reel++)
        {
            AddHolder(kit, Window.Left, reel);
            var holder = AddHolder(kit, Window.Right, reel);
            var beam = holder.AddLight("glow", 0, 0, 0, "#ffe08a");
            beam.SetSize(170, (int)Window.Right.Size.Y + 260);
            (beam.Node.SiblingIndex, beam.Node.Active) = (0, false);
            m_effectBarsR[reel] = (holder, beam);
        }
    }

    /// <summary>A cell that shows an effect already keeps it.</summary>
    public void PlayEffect(IEnumerable<int> cells, int icon)
    {
        foreach (var cell in cells.Where(cell => !m_listEffect[cell].Shown))
        {
            Celebrate(cell, icon);
            if (icon == INT_BONUS_ICON)
                m_BarMachine.GetSlotUnit(cell).SetAlpha(0);
            else
                m_BarMachine.GetSlotUnit(cell).PlayAlpha();
        }
    }

    public void Idle()
    {
        for (var cell = 0; cell < Cells; cell++)
        {
            if (!m_listEffect[cell].Shown)
                continue;
            m_listEffect[cell].Shown = false;
            m_BarMachine.GetSlotUnit(cell).SetAlpha(1);
        }
        for (var reel = 0; reel < Reels; reel++)
            (m_BarMachine.Reel(Window.Right, reel).Node.Need<Sprite>().Alpha, m_effectBarsR[reel].Beam.Node.Active) = (
                1,
                false
            );
    }

    /// <summary>A column of wilds slides over from the left reel and grows, while the right reel fades under it and stops.</summary>
    public IEnumerator PlayColWild(int reel)
    {
        PlayEffect(Enumerable.Range(Cell(false, reel, 0), LeftRows), INT_WILD_ICON);
        foreach (var cell in Enumerable.Range(Cell(true, reel, 0), RightRows))
            Celebrate(cell, INT_WILD_ICON);
        var ((holder, beam), bar) = (m_effectBarsR[reel], m_BarMachine.Reel(Window.Right, reel));
        var (from, to) = (Window.PlaceOf(Cell(false, reel, 0)).X, Window.PlaceOf(Cell(true, reel, 0)).X);
        beam.Node.Active = true;
        for (var frame = 0; frame <= PLAY_TIME; frame++)
        {
            var share = (float)frame / PLAY_TIME;
            holder.LocalPosition = holder.LocalPosition with { X = Maths.Lerp(from, to, share) };
            (holder.LocalScale, bar.Node.Need<Sprite>().Alpha) = (new(1, share, 1), 1 - share);
            yield return null;
        }
        bar.setStrongStop();
    }

    private void Celebrate(int cell, int icon)
    {
        var effect = m_listEffect[cell];
        effect.SetIcon(icon, icon == INT_WILD_ICON ? SymbolRank.High : SymbolRank.Scatter);
        effect.Shown = true;
        // a whole icon would reach into the next low cells and hide their words
        if (Window.Find(cell).Window.IsRight)
            effect.Win(CSlotUnit.TileOf(icon));
        else
            effect.Win();
    }

    private Node AddHolder(SlotScene kit, Window window, int reel)
    {
        var holder = kit.Symbols.AddNode("Effects", Window.PlaceOf(Cell(window.IsRight, reel, 0)).X, window.Middle.Y);
        for (var row = 0; row < window.Units.Rows; row++)
        {
            var effect = SymbolAnimation.Create(holder, kit.Art, (int)(window.IconSize * window.Scale));
            effect.Node.LocalPosition = new(0, window.UnitsOf(reel, row).Y * window.Scale, 0);
            if (window.IsRight)
                foreach (var part in (Sprite[])[effect.Picture, effect.Flash])
                    part.SetSize((int)window.Units.CellWidth - 8, (int)window.Units.CellHeight - 6);
            m_listEffect[Cell(window.IsRight, reel, row)] = effect;
        }
        return holder;
    }
}
