/*
 * Shows copies of the settled symbols above the turning reels during a respin. All copies are
 * built once and only switched on or off. SlotMachine calls Lock before the reels start, and Open
 * after they have landed on a board that keeps the settled icons, so the same symbols appear when
 * the copies vanish.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>The cells that stay while the others spin again: each lies over its reel behind a golden lock.</summary>
public sealed class HeldCells
{
    private const float OpenSeconds = 0.4f;

    private readonly Node layer;
    private readonly Dictionary<int, (Node Cell, Sprite Icon, Sprite Lock)> cells = [];

    public HeldCells(SlotScene kit)
    {
        layer = SlotScene.AddLayer(kit.Board, "Held", 3);
        // Takes the index of the symbol layer, to lie over the reels but under the symbols that
        // celebrate.
        layer.SiblingIndex = kit.Symbols.SiblingIndex;
        foreach (var cell in RegularCells)
        {
            var place = SlotMachine.PlaceOf(cell);
            var node = layer.AddNode("Held", place.X, place.Y);
            node.AddSprite("well", atlas: kit.Bundle);
            var icon = node.AddSprite("symbol_00", 0, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
            var rim = node.AddSprite("lock", atlas: kit.Bundle);
            cells[cell] = (node, icon, rim);
            node.Active = false;
        }
    }

    /// <param name="icons">By cell.</param>
    public void Lock(int[] icons, bool[] settled)
    {
        foreach (var (cell, (node, icon, rim)) in cells)
        {
            // Set for each cell, so one that was held earlier but is not settled now disappears.
            node.Active = settled[cell];
            icon.SpriteName = SymbolNames.Of(icons[cell]);
            // Open leaves the locks transparent and half as large again; alpha is restored here
            // and the tween brings the scale back to 1.
            rim.Alpha = 1;
            if (settled[cell])
                Tween
                    .Value(1.5f, 1, 0.35f, size => rim.Node.LocalScale = new(size, size, 1))
                    .Ease(Ease.OutBounce)
                    .Bind(rim);
        }
    }

    public IEnumerator Open()
    {
        yield return Motions.Over(
            OpenSeconds,
            share =>
            {
                foreach (var (_, _, rim) in cells.Values)
                    (rim.Alpha, rim.Node.LocalScale) = (1 - share, new(1 + share / 2, 1 + share / 2, 1));
            }
        );
        Clear();
    }

    /// <summary>
    /// Hides the copies at once and leaves the look of the locks to the next Lock.
    /// </summary>
    public void Clear()
    {
        foreach (var (node, _, _) in cells.Values)
            node.Active = false;
    }
}
