/*
 * Grows a large marker over each exploding cell whose icon carries a multiplier above 1, then
 * fades it on request. Create builds one hidden marker per cell, and these are reused from board
 * to board. The bonus count calls SetBaseAni, SetBaseAlphaAni and StopBaseAni in that order; in
 * between, OnUpdate changes one size and one alpha that all markers share.
 */
using Engine;
using Games.Kit;

namespace Cascades;

/// <summary>The great multipliers that pop up over the winning cells of a bonus board.</summary>
public sealed class BonusIconBase : Component
{
    private const float Growth = 1.3f;
    private const float FadeStep = 0.1f;

    private Sprite[] markers = [];
    private float size;
    private float alpha;
    private bool isFading;

    public static BonusIconBase Create(SlotScene kit)
    {
        var node = new Node("Multipliers", kit.Front) { Active = false };
        return node.Add<BonusIconBase>(it =>
            it.markers = Array.ConvertAll(
                kit.Shape.Cells,
                cell =>
                {
                    var marker = node.AddSprite(Bar.MarkerOf(2), cell.X, cell.Y, 132, 108, kit.Bundle);
                    marker.Node.AddRays(0, 0, 260).Need<Sprite>().Depth = -1;
                    return marker;
                }
            )
        );
    }

    public void SetBaseAni(Step board)
    {
        foreach (var (cell, marker) in markers.Index())
            if (marker.Node.Active = board.m_IsExplode[cell] && board.Faces[cell].Base > 1)
                marker.SpriteName = Bar.MarkerOf(board.Faces[cell].Base);
        (size, alpha, isFading, Node.Active) = (0.1f, 1, false, true);
        Show();
    }

    public void SetBaseAlphaAni() => isFading = true;

    public void StopBaseAni() => Node.Active = false;

    protected override void OnUpdate()
    {
        // Starting from 0.1, nine updates bring the size to about 1.06, and the tenth settles it
        // at exactly 1.
        size = size < 1 ? size * Growth : 1;
        alpha = Math.Max(0, alpha - (isFading ? FadeStep : 0));
        Show();
    }

    private void Show()
    {
        foreach (var marker in markers)
            (marker.Node.LocalScale, marker.Alpha) = (new(size, size, 1), alpha);
    }
}
