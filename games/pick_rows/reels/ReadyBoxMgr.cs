using Engine;
using Game.Tool;
using Games.Kit;

namespace Games.PickRows;

/// <summary>The frames round the reels that stop late: the pictures "ready_00" and onwards, in a loop.</summary>
public sealed class ReadyBoxMgr : AbstractReadyBoxMgr
{
    private readonly List<Sprite> boxes = [];
    private string[] pictures = [];
    private int ticksPerPicture;
    private int tick;

    public static ReadyBoxMgr Build(SlotScene kit, ReelGameController reels, int pictureCount, int ticksPerPicture)
    {
        var mgr = kit.Front.AddNode("ReadyBoxes").Add<ReadyBoxMgr>();
        mgr.pictures = [.. Enumerable.Range(0, pictureCount).Select(picture => $"ready_{picture:00}")];
        mgr.ticksPerPicture = ticksPerPicture;
        mgr.clone = new(() => mgr.Node.AddSprite(mgr.pictures[0], atlas: kit.Bundle).Node);
        mgr.Init([.. Board.Shape.Cells.Where(cell => cell.Y == 0)], () => reels.Round.g_iStartShowFrameReelIndex);
        reels.Mgr.ColumnLanded.Add(mgr.SetFrameAniState);
        return mgr;
    }

    /// <summary>The loop begins anew; otherwise it goes on where it was.</summary>
    public void Rewind() => tick = 0;

    protected override void InitAniItem(Node box)
    {
        boxes.Add(box.Need<Sprite>());
        // a box lies over its right neighbour
        (boxes[^1].Depth, box.Active) = (Board.Width - boxes.Count, false);
    }

    protected override void TickAnimation(int index)
    {
        if (index == 0)
            tick++;
        boxes[index].SpriteName = pictures[tick / ticksPerPicture % pictures.Length];
    }

    protected override void SetActive(int index, bool status) => boxes[index].Node.Active = status;
}
