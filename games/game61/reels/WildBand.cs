using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game61.CBarManager;
using static Game61.Rules;

namespace Game61;

/// <summary>What holds the tall and great wilds of a board, and runs down with its reels when the next spin begins.</summary>
public sealed class WildBand(SlotScene kit, Node layer, int board)
{
    /// <summary>So many cells below its place nothing of it is seen any more.</summary>
    private const int WayOut = 6;

    private readonly Node band = layer.AddNode("Band");
    private bool m_bMove;

    /// <summary>The wilds stand still, and leave with the reels.</summary>
    public void Play()
    {
        m_bMove = true;
        foreach (var motion in band.GetBelow<TweenScale>().ToArray())
            motion.Enabled = false;
    }

    public void fixPositioning(float fSpeed, int iHeight)
    {
        if (!m_bMove)
            return;
        band.LocalPosition -= new Vector3(0, fSpeed, 0);
        if (band.LocalPosition.Y <= -WayOut * iHeight)
            Clear();
    }

    public void Clear()
    {
        (m_bMove, band.LocalPosition) = (false, Vector3.Zero);
        foreach (var wild in band.Children.ToArray())
            wild.Destroy();
    }

    /// <summary>A peach tree grows over a run of cells; then its word bursts out.</summary>
    public IEnumerator Play_FreeWild(int reel, FreeGameData.SFreeIcon run)
    {
        var top = board * BoardCells + reel * Rows + run.Pos;
        var middle = (PlaceOf(top) + PlaceOf(top + run.Height - 1)) / 2;
        var tree = band.AddSprite($"tall_{run.Height}", middle.X, middle.Y, atlas: kit.Bundle);
        Tween.Value(0.2f, 1, 0.33f, height => tree.Node.LocalScale = new(1, height, 1)).Ease(Ease.OutBack).Bind(tree);
        yield return Wait.Frames(4);
        var foot = 38 - tree.Height / 2f;
        tree.Node.AddSprite("tall_word", 0, foot, atlas: kit.Bundle).Node.Beating();
        tree.Node.AddGlints(0, 0, tree.Width, tree.Height, rate: 5);
        Flash(kit, middle + new Vector2(0, foot), 220);
    }

    /// <summary>From the moment when its peach is thrown.</summary>
    public IEnumerator Play_SuperWild(SuperWildData.SSuperWild square)
    {
        var middle = MiddleOf(square);
        var (width, height) = (square.Size * (int)Shape.CellWidth, square.Size * (int)Shape.CellHeight);
        yield return Wait.Frames(7);
        Flash(kit, middle, 2 * height, frames: 38);
        var peach = band.AddSprite("peach", middle.X, middle.Y, height, height, kit.Bundle);
        CWidgetTween.PlayScale(peach, 0.3f, 1.15f, 13);
        yield return Wait.Frames(13);
        peach.Node.Destroy();
        var wild = band.AddSprite("great_peach", middle.X, middle.Y, width, height, kit.Bundle).Node.Beating(1.03f);
        wild.AddGlints(0, 0, width, height, rate: 8);
    }

    public static Vector2 MiddleOf(SuperWildData.SSuperWild square) =>
        (PlaceOf(square.Cells.First()) + PlaceOf(square.Cells.Last())) / 2;

    /// <summary>A light that swells over the boards and fades.</summary>
    public static void Flash(SlotScene kit, Vector2 place, int size, int frames = 16)
    {
        var light = kit.Front.AddLight("rays", place.X, place.Y, size, "#fff0b0");
        light.Node.AddLight("glow", 0, 0, size * 3 / 4, "#ffd890");
        CWidgetTween.PlayScale(light, 0.6f, 1.4f, frames);
        CWidgetTween.PlayAlpha(light, 1, 0, frames, node => node.Destroy());
    }
}
