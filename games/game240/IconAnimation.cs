using Engine;
using Games.Kit;

namespace Game240;

/// <summary>
/// What moves over the reels: winning icons, special wilds that stay from round to round, and the special free-game
/// icons that become them.
/// </summary>
public sealed class IconAnimation : Component
{
    private WildChange[] changes = [];
    private bool[] m_barrDontCloseIcon = [];

    /// <summary>The board of the round, which changes as icons turn wild.</summary>
    private int[]? m_iArrTarget;
    private int m_iFreeGameIconNormal;
    private int m_iFreeGameIconSp;
    private int m_iWildIconSp;

    private SymbolLayer Layer { get; set; } = null!;

    /// <summary>Plays while icons turn wild. Set by the scene.</summary>
    public Sound? ChangeSound { get; set; }

    /// <summary>While icons turn wild, all others are darkened. Set by the scene.</summary>
    public bool DarkensAroundChange { get; set; }

    /// <param name="addChange">Builds the change to wild on a node, out of an atlas and for a size of symbols.</param>
    public static IconAnimation Create(
        SlotScene kit,
        Func<int, SymbolRank> rankOf,
        int lastIcon,
        Func<Node, string, int, WildChange> addChange
    ) =>
        kit.Symbols.Add<IconAnimation>(icons =>
        {
            icons.Layer = kit.AddSymbols(rankOf);
            icons.Layer.Init(kit.Shape.Cells, lastIcon + 1);
            icons.changes = Array.ConvertAll(
                kit.Shape.Cells,
                cell => addChange(kit.Symbols.AddNode("Change", cell.X, cell.Y), kit.Bundle, icons.Layer.SymbolSize)
            );
        });

    public void init(InitialGameData machine)
    {
        (m_iFreeGameIconNormal, m_iFreeGameIconSp) = (machine.g_iFreeGameIconNormal, machine.g_iFreeGameIconSp);
        m_iWildIconSp = machine.g_iWildIconSp;
    }

    /// <summary>Takes a round's icons; what is hidden stays hidden.</summary>
    public void setAnimationAtlas(int[] board, bool[] keepVisible)
    {
        (m_iArrTarget, m_barrDontCloseIcon) = (board, keepVisible);
        for (var i = 0; i < board.Length; i++)
            Layer.SetIcon(i, board[i]);
    }

    public void playAnimation(bool[] cells)
    {
        for (var i = 0; i < cells.Length; i++)
        {
            var symbol = Layer.Symbols[i];
            symbol.Rest();
            symbol.Shown = symbol.Icon == m_iWildIconSp;
            if (cells[i])
                Layer.Win(i, withFrame: symbol.Icon != m_iFreeGameIconNormal && symbol.Icon != m_iFreeGameIconSp);
        }
    }

    /// <summary>Only what stays over the reels is still to be seen.</summary>
    public void stopAnimation()
    {
        Layer.Dim(false);
        for (var i = 0; i < Layer.Symbols.Length; i++)
        {
            Layer.Symbols[i].Rest();
            Layer.Symbols[i].Shown = m_iArrTarget != null && m_barrDontCloseIcon[i];
        }
    }

    public void CloseAndStopAllAni()
    {
        m_iArrTarget = null;
        stopAnimation();
    }

    public void PlayFreeGameIconToWild(bool[] cells)
    {
        if (ChangeSound != null && cells.Contains(true))
            AudioPlayer._instance?.PlaySound(ChangeSound);
        Layer.Dim(DarkensAroundChange);
        for (var i = 0; i < cells.Length; i++)
        {
            if (!cells[i])
                continue;
            var cell = i;
            Layer.Symbols[i].Shown = true;
            changes[i].Play(() => BecomeWild(cell));
        }
    }

    /// <summary>Whatever has not changed yet does so now.</summary>
    public void StopFreeGameToWild()
    {
        for (var i = 0; m_iArrTarget != null && i < m_iArrTarget.Length; i++)
            if (m_iArrTarget[i] == m_iFreeGameIconSp)
                BecomeWild(i);
    }

    private void BecomeWild(int cell)
    {
        if (m_iArrTarget == null)
            return;
        m_iArrTarget[cell] = m_iWildIconSp;
        Layer.SetIcon(cell, m_iWildIconSp);
    }
}
