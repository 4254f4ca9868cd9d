/*
 * Makes one heart for each pair of touching cells in the constructor, and from then on just shows
 * and hides them. Whether a heart's node is Active is the record of what is tied: Tie switches it
 * on and Clear switches it off.
 */
using Engine;
using Games.Kit;

namespace Game35;

/// <summary>Hearts that tie the cards of a group to each other.</summary>
public sealed class Knots
{
    private readonly Dictionary<(int, int), Sprite> knots = [];

    public Knots(SlotScene kit)
    {
        var (shape, form) = (kit.Shape, Card.Form);
        // Looks right and down only, so no pair comes twice: on 5 by 3 cells that makes 12 side by
        // side and 10 one above the other. Each heart sits midway between its cells.
        foreach (var place in form.Places)
        foreach (var next in (Place[])[new(place.Column + 1, place.Row), new(place.Column, place.Row + 1)])
            if (form.Has(next))
                knots[(form.NumberOf(place), form.NumberOf(next))] = kit.Symbols.AddSprite(
                    "knot_0",
                    ((place.Column + next.Column) / 2f - (shape.Columns - 1) / 2f) * shape.CellWidth,
                    ((shape.Rows - 1) / 2f - (place.Row + next.Row) / 2f) * shape.CellHeight,
                    atlas: kit.Bundle
                );
        Clear();
    }

    public void Clear()
    {
        foreach (var knot in knots.Values)
            knot.Node.Active = false;
    }

    /// <summary>Those that are tied already stay as they are.</summary>
    public void Tie(List<(CResult Group, int Colour)> groups)
    {
        foreach (var ((first, second), knot) in knots)
        {
            var (group, colour) = groups.Find(it => it.Group.Cells.Contains(first) && it.Group.Cells.Contains(second));
            // Find gives a null group when no group holds both cells.
            if (group == null || knot.Node.Active)
                continue;
            (knot.SpriteName, knot.Node.Active) = ($"knot_{colour}", true);
            Tween.Value(0, 1, 0.35f, size => knot.Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(knot);
        }
    }
}
