/*
 * Drives the reels, the icon layer, the line drawer and the panel's loop from one stored list of
 * rounds, of which it shows the first. InitViews must come first, as it wires these pieces
 * together. A spin then runs from BeginSpin, which drops the old result and asks for a new one,
 * through ReceiveData, which stores the answer and gives the reels their targets, to
 * OnAllReelStop, where a subclass goes on to the win. When the reels start and stop is left to the
 * subclass.
 */
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace GameBase;

/// <summary>What both samples show alike: reels, winning icons and win lines, and the loop that repeats them.</summary>
public abstract class BoardView : Component
{
    private Action<int> m_dSetBetValue = _ => { };
    private IReadOnlyList<RoundData> m_listRoundData = [];

    // set by the scene

    public float m_fDistanceBetweenReels { get; set; } = 154;

    /// <summary>
    /// InitViews reads both distances to place the reels, the icons and the lines, so they have to
    /// be set before it.
    /// </summary>
    public float m_fDistanceBetweenSlots { get; set; } = 124;

    /// <summary>How far the lines go on beyond the outer reels.</summary>
    public float m_fDistanceBetweenReelsAndLineVertex { get; set; } = 80;

    public ReelMgr m_reelMgr { get; set; } = null!;

    public SymbolLayer m_iconAnimation { get; set; } = null!;

    public DrawLine m_drawLineMgr { get; set; } = null!;

    /// <summary>Told the total bet of each spin, to ask the server for its result.</summary>
    public Signal<int> onRequestData { get; } = new();

    protected abstract GameControlPanel Panel { get; }

    protected int Width { get; private set; }

    /// <summary>
    /// Throws until ReceiveData has stored a round, and keeps giving the previous spin's round
    /// until the next result is in.
    /// </summary>
    protected RoundData Round => m_listRoundData[0];

    protected bool HasReceivedData { get; private set; }

    protected long ServerWin { get; private set; }

    protected long ServerMoney { get; private set; }

    public virtual void InitViews(InitialGameData machine, Action<int> setBetValue)
    {
        (m_dSetBetValue, Width) = (setBetValue, machine.g_iWidth);
        // Cells are numbered down each column. With 5 columns, 4 rows and the default distances,
        // cell 0 lies at x = 154 * (0 - 2) = -308 and y = 124 * 1.5 = 186, and cell 4 tops the
        // second column.
        var cells = GenerateCoordinates(machine.g_iWidth, machine.g_iHeight);
        m_reelMgr.AllStopped.Add(OnAllReelStop);
        m_reelMgr.Init(
            new(machine.g_iWidth, machine.g_iHeight, m_fDistanceBetweenReels, m_fDistanceBetweenSlots) { ByRows = true }
        );
        m_iconAnimation.Init(cells, machine.g_iSlotIconTypeCount);
        m_drawLineMgr.initLines(cells, [.. machine.g_listLines], m_fDistanceBetweenReelsAndLineVertex);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (won, _) => PlayIconAnimation(won);
        loop.g_dPlayLineAni = (_, lines) => m_drawLineMgr.runLine([.. lines]);
        loop.g_dStopAllAni = StopAnimations;
    }

    /// <summary>
    /// Leaves Round untouched, so nothing can be played from this board.
    /// </summary>
    public void SetSlotIcons(InitialBoardData machine) => m_reelMgr.SetIcon(machine.g_listRoundData[0].g_iArrIcons);

    /// <summary>The result is here. Its first round is shown.</summary>
    public virtual void ReceiveData(IReadOnlyList<RoundData> rounds, long serverWin, long serverMoney)
    {
        (m_listRoundData, ServerWin, ServerMoney) = (rounds, serverWin, serverMoney);
        m_reelMgr.SetSloatTarget(Round.g_iArrIcons);
        // The layer needs each icon now, because Win is later given only the number of a cell.
        for (var cell = 0; cell < Round.g_iArrIcons.Length; cell++)
            m_iconAnimation.SetIcon(cell, Round.g_iArrIcons[cell]);
        Panel.g_loopIconAndLineEffect.Arm([.. Round.g_listLineData], Round.g_bArrAnimatingStatus);
        // Set after the targets, since a subclass that waits for this flag goes on to stop the
        // reels.
        HasReceivedData = true;
    }

    /// <summary>The middles of the cells, column by column.</summary>
    public Vector3[] GenerateCoordinates(int iWidth, int iHeight) =>
        [
            .. Enumerable
                .Range(0, iWidth * iHeight)
                .Select(cell => new Vector3(
                    m_fDistanceBetweenReels * (cell / iHeight - (iWidth - 1) / 2f),
                    m_fDistanceBetweenSlots * ((iHeight - 1) / 2f - cell % iHeight),
                    0
                )),
        ];

    /// <summary>Clears the board for a spin and asks for its result.</summary>
    protected void BeginSpin()
    {
        StopAnimations();
        Panel.g_loopIconAndLineEffect.CancelLoop();
        // Cleared before the request goes out: if an answer came during the call, clearing it
        // afterwards would lose the result and the reels would wait for ever.
        HasReceivedData = false;
        // The rules multiply the pays by this bet when they read the answer, so they must have it
        // before the request.
        m_dSetBetValue(Panel.TotalBetValue);
        onRequestData.Call(Panel.TotalBetValue);
    }

    protected abstract void OnAllReelStop();

    protected void PlayIconAnimation() => PlayIconAnimation(Round.g_bArrAnimatingStatus);

    protected void PlayLines() => m_drawLineMgr.runLine([.. GetAllLineIndex()]);

    private int[] GetAllLineIndex() => [.. Round.g_listLineData.Select(line => line.g_iLineIndex)];

    /// <summary>
    /// Hides what an earlier call has lit before it lights its own cells, so the loop can call it
    /// repeatedly with different ones.
    /// </summary>
    private void PlayIconAnimation(bool[] cells)
    {
        HideIcons();
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                m_iconAnimation.Win(cell);
        // Has to follow HideIcons, which enables all the symbols on the reels again.
        m_reelMgr.SetSloatDisable(cells);
    }

    private void StopAnimations()
    {
        HideIcons();
        m_drawLineMgr.stopLine();
    }

    private void HideIcons()
    {
        foreach (var symbol in m_iconAnimation.Symbols)
            symbol.Shown = false;
        m_iconAnimation.Dim(false);
        m_reelMgr.EnableAllSloat();
    }
}
