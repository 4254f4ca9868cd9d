using Engine;
using Game.Tool;
using Games.Kit;

namespace Game222;

/// <summary>
/// A golden frame with turning clover on each reel that may still bring the free games. The kit's halos are not used, since
/// these frames have a picture of their own and sound again at every reel.
/// </summary>
public sealed class ReadyBoxMgr : AbstractReadyBoxMgr
{
    private readonly List<Node> ani = [];

    /// <param name="getStart">The first reel that gets a frame; negative for none.</param>
    public static ReadyBoxMgr Create(SlotScene kit, Func<int> getStart)
    {
        var boxes = kit.Front.Add<ReadyBoxMgr>(it => it.clone = new(Build));
        boxes.Init([.. kit.Shape.Cells[..GameData.Width].Select(cell => cell with { Y = 0 })], getStart);
        return boxes;

        Node Build()
        {
            var (width, height) = ((int)kit.Shape.CellWidth, (int)kit.Shape.Size.Y);
            var box = new Node("ReadyBox");
            box.AddLight("white", 0, 0, 0, "#ffc84030").Breathing(0.3f, 0.3f).SetSize(width, height);
            box.AddSprite("win_frame", 0, 0, width + 14, height + 14, kit.Bundle);
            foreach (var place in new BoardShape(2, 5, width - 16, height / 4f).Cells)
                box.AddSprite("clover", place.X, place.Y, 40, 40, kit.Bundle).Node.Turning(1.2f);
            return box;
        }
    }

    protected override void InitAniItem(Node box)
    {
        box.Active = false;
        ani.Add(box);
    }

    /// <summary>The frames move by themselves.</summary>
    protected override void TickAnimation(int index) { }

    protected override void SetActive(int index, bool status) => ani[index].Active = status;
}
