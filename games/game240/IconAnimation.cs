using System.Numerics;
using Engine;
using Games.Kit;

namespace Game240;

/// <summary>
/// What moves over the reels: winning icons, golden butterflies that stay from round to round, and gilded caterpillars
/// that become them.
/// </summary>
public sealed class IconAnimation : Component
{
    private Metamorphosis[] changes = [];
    private bool[] m_barrDontCloseIcon = [];

    /// <summary>The board of the round, which changes with its caterpillars.</summary>
    private int[]? m_iArrTarget;
    private int m_iFreeGameIconNormal;
    private int m_iFreeGameIconSp;
    private int m_iWildIconSp;

    // set by the scene

    public SymbolLayer Layer { get; set; } = null!;

    public string Art { get; set; } = "";

    /// <summary>Plays while caterpillars become butterflies.</summary>
    public Sound? ChangeSound { get; set; }

    public void init(Vector3[] cells, InitialGameData machine)
    {
        (m_iFreeGameIconNormal, m_iFreeGameIconSp) = (machine.g_iFreeGameIconNormal, machine.g_iFreeGameIconSp);
        m_iWildIconSp = machine.g_iWildIconSp;
        Layer.Init(cells, machine.g_iSlotIconTypeCount + 1);
        changes = new Metamorphosis[cells.Length];
        for (var i = 0; i < cells.Length; i++)
        {
            changes[i] = Metamorphosis.Create(Node, Art, Layer.SymbolSize);
            changes[i].Node.LocalPosition = cells[i];
        }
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
