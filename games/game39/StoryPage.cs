/*
 * Makes the curtain of two copies of one page picture, each scaled in width about an outer edge of
 * the window. The first closes over the scene from the right, the second takes its place and folds
 * away to the left.
 */
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>A page of the story book turns over the window, and another scene lies behind it.</summary>
public static class StoryPage
{
    private const int Width = 1760;
    private const int Height = 1000;

    public static Curtain Create(SlotScene kit)
    {
        var node = Curtain.AddNode(kit);
        var clip = new Clip();
        // Side 1 puts the page's right edge at 880 and side -1 puts the left edge at -880. The
        // title is shifted back by the same 880, to the middle of the window.
        foreach (var (name, side, pivot) in ((string, int, Pivot)[])[("In", 1, Pivot.Right), ("Out", -1, Pivot.Left)])
        {
            var page = node.AddSprite("page", side * Width / 2, 0, Width, Height, kit.Bundle);
            (page.Node.Name, page.Pivot) = (name, pivot);
            page.Node.AddSprite("title", -side * Width / 2f, 0, atlas: kit.Bundle);
        }
        // Out is whole at 0.75 and In goes only at 0.76, so no gap shows between them. The curtain
        // counts as covered at 0.65, inside the span from 0.55 to 0.75 in which In is whole.
        clip.On("In")
            .ScaleX((0, 0), (0.55f, 1, Ease.InOutSine), (0.75f, 1), (0.76f, 0, Ease.Hold))
            .On("Out")
            .ScaleX((0, 0), (0.75f, 1, Ease.Hold), (1.3f, 0, Ease.InOutSine));
        return Curtain.Create(node, clip, coveredAt: 0.65f);
    }
}
