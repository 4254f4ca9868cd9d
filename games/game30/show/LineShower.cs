/*
 * Lays one ribbon over each winning line, taken from a list that grows on demand. Show may be
 * called for several lines in turn; Hide clears them all and lets the next call start again with
 * the first ribbon.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>Rings of ribbon round the balls that win together.</summary>
public sealed class LineShower(SlotScene kit)
{
    private const float Grow = 0.25f;

    private readonly Node layer = kit.Front.AddNode("Lines");
    private readonly List<Sprite> aLineContent = [];
    private int m_iIndex;

    public void Show(Line line)
    {
        if (m_iIndex == aLineContent.Count)
            aLineContent.Add(layer.AddSprite("loop", 0, 0, atlas: kit.Bundle));
        var ribbon = aLineContent[m_iIndex++];
        int[] cells = [.. line.Cells];
        var (from, to) = (kit.Shape.Cells[cells[0]], kit.Shape.Cells[cells[^1]]);
        var way = to - from;
        ribbon.Color = Color.Lerp(Scraps.Colors[line.m_iColor], Color.White, 0.35f);
        ribbon.Node.LocalPosition = (from + to) / 2;
        ribbon.Node.LocalAngle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        ribbon.Node.Active = true;
        // The ribbon grows from its middle, from a square of 84 to the distance between the outer
        // cells plus 84, so it reaches 42 beyond each centre.
        Tween
            .Value(0, 1, Grow, share => ribbon.SetSize((int)(way.Length() * share) + 84, 84))
            .Ease(Ease.OutCubic)
            .Bind(ribbon);
    }

    public void Hide()
    {
        foreach (var ribbon in aLineContent)
            ribbon.Node.Active = false;
        m_iIndex = 0;
    }
}
