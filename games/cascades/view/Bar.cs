using System.Collections;
using Engine;
using Games.Kit;

namespace Cascades;

/// <summary>A reel whose icons carry multipliers. Those that explode make room for new ones, which fall in behind the others.</summary>
public sealed class Bar : WindUpReel
{
    /// <summary>An icon falls by this times the square of the frames that it has been falling.</summary>
    private const float m_fDownSpeed = 5;

    /// <summary>How high it jumps back, for one frame.</summary>
    private const float Bounce = 12.4f;

    /// <summary>What runs by in the base game.</summary>
    public static readonly int[] NormalIconsArray = [0, 1, 2, 3, 4, 5, 9, 10];

    /// <summary>The multipliers that run by in the bonus game.</summary>
    private static readonly int[] m_Base = [1, 1, 1, 1, 1, 1, 2, 2, 3];

    public Bar() => Fillers = NormalIconsArray;

    /// <summary>Icons run by with multipliers.</summary>
    public bool m_bHasBase { get; set; }

    /// <summary>What peeps in from above when the reel has stopped; left to chance without one.</summary>
    public Face? Last { get; set; }

    /// <summary>The picture of a multiplier.</summary>
    public static string MarkerOf(int multiplier) => $"times_{multiplier}";

    /// <summary>What stands on an icon: only a multiplier above 1.</summary>
    public static string TextOf(Face face) => face.Base > 1 ? MarkerOf(face.Base) : "";

    /// <summary>An icon with its marker.</summary>
    public static Node BuildCell(SlotScene kit)
    {
        var cell = kit.BuildCell();
        cell.AddSprite("", 34, -40, 66, 54, kit.Bundle).Depth = 1;
        return cell;
    }

    /// <summary>Also the places above and below the window.</summary>
    public void Fill(int icon)
    {
        for (var row = 0; row < VisibleSlots; row++)
            SetIcons(row, icon);
        ShowOutside(icon, icon);
    }

    /// <summary>Of the icons and their markers.</summary>
    public void SetAlpha(float alpha)
    {
        for (var row = 0; row < VisibleSlots; row++)
            CellAt(row).Alpha = alpha;
    }

    public void HideMarkers()
    {
        for (var row = 0; row < VisibleSlots; row++)
            Dress(CellAt(row), GetIconType(row), text: "");
    }

    /// <param name="explodes">By row; at least one does.</param>
    /// <param name="after">The rows after the drop.</param>
    /// <param name="landed">The last icon has come down.</param>
    public IEnumerator Drop(bool[] explodes, Face[] after, int liftTick, int fallTick, Action landed)
    {
        yield return Wait.Frames(liftTick);
        int[] left = [.. Enumerable.Range(0, VisibleSlots).Where(row => !explodes[row])];
        foreach (var row in Enumerable.Range(0, VisibleSlots).Except(left))
            DisableSloat(row);
        yield return Wait.Frames(fallTick - liftTick);
        EnableAllSloat();
        // the new ones wait in the rows above the window
        int[] from = [.. Enumerable.Range(left.Length - VisibleSlots, VisibleSlots - left.Length), .. left];
        var rowHeight = HeightOf(0) - HeightOf(1);
        List<Routine> falls = [];
        foreach (var (row, face) in after.Index().Where(it => it.Index > from[it.Index]))
        {
            SetIcons(row, face.Icon, TextOf(face));
            // none falls deeper than the first one
            falls.Add(Run(Fall(CellAt(row).Node, (row - from[row]) * rowHeight, row == 0 ? landed : null)));
        }
        foreach (var fall in falls)
            yield return fall;
    }

    protected override float StopSpeedFrom(float speed) => 0.8f * m_reelSetting.m_fMaximumSpeed;

    protected override string TextOfFiller(int icon) => m_bHasBase ? TextOf(new(icon, Maths.RandomOf(m_Base))) : "";

    protected override void Dress(Sprite cell, int icon, string text) =>
        cell.Node.Children[0].Need<Sprite>().SpriteName = text;

    protected override void OnLanded()
    {
        var above = Last ?? new(DrawFiller());
        ShowOutside(above.Icon, DrawFiller());
        Dress(CellAt(-1), above.Icon, TextOf(above));
    }

    private static IEnumerator Fall(Node cell, float height, Action? landed)
    {
        var rest = cell.LocalPosition.Y;
        Place(rest + height);
        for (var tick = 1; cell.LocalPosition.Y != rest; tick++)
        {
            yield return null;
            Place(Maths.MoveTowards(cell.LocalPosition.Y, rest, m_fDownSpeed * tick * tick));
        }
        landed?.Invoke();
        yield return null;
        Place(rest + Bounce);
        yield return null;
        Place(rest);

        void Place(float y) => cell.LocalPosition = new(0, y, 0);
    }

    private float HeightOf(int row) => CellAt(row).Node.LocalPosition.Y;
}
