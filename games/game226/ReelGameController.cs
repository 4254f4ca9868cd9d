using System.Collections;
using Engine;
using Games.PickRows;

namespace Game226;

/// <summary>
/// Reels that begin slowly and speed up as earlier ones stop. In a near win each stops later than the one before, inside a
/// ready box. While icons celebrate, dark glass covers the other cells.
/// </summary>
public sealed class ReelGameController : Games.PickRows.ReelGameController
{
    private const int reelDefualSpeed = 50;
    private const int frameDelayTick = 30;

    private Reel[] m_arrReels = [];
    private Node[] blockMasks = [];

    public override FlowControlTimer m_flowControlTimer { get; } =
        new()
        {
            g_iReelsStopTick = [0, 10, 20, 30, 40],
            NearWinDelay = (reel, first) => (reel - first + 1) * frameDelayTick,
        };

    protected override bool FramesIcons => false;

    public override void initViews()
    {
        // under the icons that celebrate
        blockMasks = Array.ConvertAll(
            Board.Shape.CellsByColumns,
            cell => Kit.Symbols.AddSprite("mask", cell.X, cell.Y, atlas: Kit.Bundle).Node
        );
        base.initViews();
        m_arrReels = [.. Mgr.Node.GetBelow<Reel>(inactiveToo: true)];
        Mgr.ColumnStopped.Add(ReelSpeedUp);
        ReadyBoxMgr.Build(Kit, this, pictureCount: 6, ticksPerPicture: 3);
        ClearBoard();
    }

    public override IEnumerator startAllReel()
    {
        SetSpeed(0, reelDefualSpeed);
        return base.startAllReel();
    }

    public override void playIconAnimation(bool[] cells)
    {
        base.playIconAnimation(cells);
        foreach (var (mask, celebrates) in blockMasks.Zip(cells))
            mask.Active = !celebrates;
    }

    public override void ClearBoard()
    {
        base.ClearBoard();
        foreach (var mask in blockMasks)
            mask.Active = false;
    }

    private void ReelSpeedUp(int stopped)
    {
        if (Round.g_iStartShowFrameReelIndex < stopped)
            SetSpeed(stopped, 2 * reelDefualSpeed);
    }

    private void SetSpeed(int firstReel, int speed)
    {
        foreach (var reel in m_arrReels[firstReel..])
            reel.SetMaxSpeed(speed, atOnce: speed > reelDefualSpeed);
    }
}
