/*
 * Drives three short reels that cover cells 5, 9 with 10, and 14 of the board, apart from the five
 * large columns. Callers pass icons for the whole board, and ForEachCell picks out those four and
 * hands them to the right reel and row. A spin goes through Start, then Set with the result, then
 * Stop, which needs the targets in place. Fade works on the panel that holds everything, so reels
 * and rim go together.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>The three short reels of the special cells, in a golden rim over the middle of the board.</summary>
public sealed class SpecialColumns
{
    private const float FadeSeconds = 0.5f;

    private readonly SlotScene kit;
    private readonly GameSpeed_G39 speed;
    private readonly Panel layer;
    private readonly RunSpecialSlotUnit[] reels;

    public SpecialColumns(SlotScene kit, GameSpeed_G39 speed)
    {
        (this.kit, this.speed) = (kit, speed);
        layer = SlotScene.AddLayer(kit.Board, "Specials", 3).Need<Panel>();
        // over the reels, under the symbols that celebrate
        layer.Node.SiblingIndex = kit.Symbols.SiblingIndex;
        layer.Node.AddSprite("wells", 0, -SlotMachine.Shape.CellHeight / 2, atlas: kit.Bundle);
        // The first number is the reel's top cell, the second its rows.
        reels = [AddReel(5, 1), AddReel(9, 2), AddReel(14, 1)];
        SlotScene
            .AddLayer(layer.Node, "Rim", 3)
            .AddSprite("special", 0, -SlotMachine.Shape.CellHeight / 2, atlas: kit.Bundle)
            .Breathing(0.7f, 1.6f);
    }

    /// <summary>
    /// SlotMachine.Stop polls this as well, so a spin is not over before these reels stand.
    /// </summary>
    public bool AreAtRest => Array.TrueForAll(reels, reel => reel.IsStop);

    /// <param name="icons">Of the whole board.</param>
    public void Show(int[] icons) => ForEachCell(icons, (reel, row, icon) => reel.SetIcons(row, icon));

    /// <param name="icons">Of the whole board, on which they will stop.</param>
    public void Set(int[] icons) => ForEachCell(icons, (reel, row, icon) => reel.setTargets(row, icon));

    public void Start()
    {
        foreach (var reel in reels)
            reel.StartSlots();
    }

    public IEnumerator Stop()
    {
        foreach (var reel in reels)
        {
            // A trunk has come in and its upper half is drawn next; stopping in between would cut
            // a tree house in two. Reels of one row have no tree houses and go straight on.
            yield return Wait.While(() => reel.IsHalfIn);
            reel.StopSlots();
        }
        // The reels were told to stop without waiting for each to land, so they are awaited
        // together here.
        yield return Wait.While(() => !AreAtRest);
    }

    /// <summary>They give way to a feature, or come back.</summary>
    public IEnumerator Fade(bool isShown)
    {
        // Read at the call, so a fade that begins halfway, say at 0.4, goes on from there without
        // a jump.
        var from = layer.Alpha;
        return Motions.Over(FadeSeconds, share => layer.Alpha = Maths.Lerp(from, isShown ? 1 : 0, share));
    }

    private RunSpecialSlotUnit AddReel(int cell, int rows)
    {
        var (shape, place) = (SlotMachine.Shape, SlotMachine.PlaceOf(cell));
        // PlaceOf gives the middle of the top cell. Two rows need their window centred half a cell
        // lower; one row needs no shift.
        var node = layer.Node.AddNode("Special", place.X, place.Y - (rows - 1) * shape.CellHeight / 2);
        node.Add<Panel>(window =>
            (window.Depth, window.Clipping, window.BaseClip) = (
                3,
                Clipping.Soft,
                Rect.Around(default, new(shape.CellWidth, rows * shape.CellHeight))
            )
        );
        return node.Add<RunSpecialSlotUnit>(reel =>
        {
            (reel.SlotTemplate, reel.HasTreeHouses) = (new(kit.BuildCell), rows > 1);
            // The value named speed serves as the acceleration. Both settings are read once here,
            // while SlotMachine.Start renews the top speed of the large columns for each spin.
            reel.m_reelSetting.m_fAcceleration = speed.g_fRunSpecialSlotUnit_speed;
            reel.m_reelSetting.m_fMaximumSpeed = speed.g_fRunSpecialSlotUnit_maxSpeed;
            // The callbacks stay empty because landing is noticed by polling IsStop.
            reel.InitSlots(rows, shape.CellHeight, () => { }, () => { });
        });
    }

    /// <summary>
    /// A tree house fills both rows of the middle reel. When cell 10 holds TreeHouse, row 1 gets
    /// Trunk, the lower half, while row 0 takes the icon of cell 9 as it is.
    /// </summary>
    private void ForEachCell(int[] icons, Action<RunSpecialSlotUnit, int, int> set)
    {
        set(reels[0], 0, icons[5]);
        set(reels[1], 0, icons[9]);
        set(reels[1], 1, icons[10] == TreeHouse ? RunSpecialSlotUnit.Trunk : icons[10]);
        set(reels[2], 0, icons[14]);
    }
}
