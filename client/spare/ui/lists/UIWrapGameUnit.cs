using System.Numerics;
using Engine;

/// <summary>
/// An endless strip. A horizontal one shows game tiles, the one in the middle the largest and brightest. A tile's
/// children are: 0 the picture, which holds 0 the light of the middle tile and 1 the label; 2 what is hidden while the
/// strip runs; 3 the frame.
/// </summary>
public class UIWrapGameUnit : ScrolledChildren
{
    /// <summary>From here on a tile is as small and dark as it gets.</summary>
    private const float Far = 350;

    public override void WrapContent()
    {
        if (mPanel == null || mChildren.Count == 0)
            return;
        var span = (float)itemSize * mChildren.Count;
        var center = mPanel.Center(Node);
        for (var i = 0; i < mChildren.Count; i++)
        {
            var child = mChildren[i];
            if (mHorizontal)
                Shade(child, MathF.Abs(child.LocalPosition.X - center.X));
            var away = mHorizontal ? child.LocalPosition.X - center.X : child.LocalPosition.Y - center.Y;
            if (MathF.Abs(away) > span * 0.5f)
            {
                var back = -MathF.Round(away / span) * span;
                child.LocalPosition += mHorizontal ? new Vector3(back, 0, 0) : new Vector3(0, back, 0);
                UpdateItem(child, i);
            }
            Cull(child);
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (mScroll == null)
            return;
        mScroll.RestrictWithinPanel = false;
        if (mScroll.DragEffect == DragEffect.MomentumAndSpring)
            mScroll.DragEffect = DragEffect.Momentum;
    }

    private static void Shade(Node tile, float distance)
    {
        var share = Math.Min(distance / Far, 1);
        var light = 1 - 0.5f * share;
        var color = new Color(light, light, light);
        var picture = tile.Children[0];
        picture.Need<Widget>().Color = color;
        picture.Children[1].Need<Widget>().Color = color;
        tile.Children[3].Need<Widget>().Color = color;
        tile.LocalScale = new(1 - 0.2f * share, 1 - 0.2f * share, 1);
        picture.Children[0].Active = share < 0.5f;
        tile.Children[2].Active = false;
    }
}
