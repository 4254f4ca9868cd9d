/*
 * Builds one row of spinning cells and, above it, an actor for each reel plus a last one for the
 * extra cell, all under scrollroot so that they move as one. Spin drives the cells; Celebrate
 * hides a winning cell's picture and lets the actor in its place perform, and Rest swaps them
 * back. SlideIn and SlideOut must be paired with the same end, since both only add offsets to the
 * position of scrollroot.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game32;

/// <summary>The four reels inside the ring, and a fifth that brings the ring's icon to either end of their line.</summary>
public sealed class InnerReels
{
    private const int CellSize = 86;

    /// <summary>Steps in which the reels make room for the fifth: half a cell in all.</summary>
    private static readonly int[] soltMovepos = [10, 10, 10, 10, 10, -12, 9, -8, 8, -4];

    private readonly GameSpeed_G32 speed;
    private readonly Node scrollroot;
    private readonly FrameMachina machine;
    /// <summary>
    /// Indexed by reel; the last, actors[^1], goes with extra and has no cell in machine.
    /// </summary>
    private readonly SymbolAnimation[] actors;
    private readonly Node extra;

    public InnerReels(SlotScene kit, Node parent, GameSpeed_G32 speed)
    {
        this.speed = speed;
        scrollroot = parent.AddNode("Reels", 0, 96);
        // over the cells, which have layers of their own
        var front = SlotScene.AddLayer(scrollroot, "Actors", 5);
        for (var reel = 0; reel < MarryByteData.Reels; reel++)
            scrollroot.AddSprite("socket", XOf(reel), 0, CellSize + 4, CellSize + 4, kit.Bundle);
        extra = scrollroot.AddNode("Extra");
        extra.AddSprite("socket", 0, 0, CellSize + 4, CellSize + 4, kit.Bundle);
        extra.AddSprite("lamp", 0, 0, CellSize + 20, CellSize + 20, kit.Bundle);
        machine = scrollroot
            .AddNode("Cells", XOf(0))
            .Add<FrameMachina>(cells =>
            {
                (cells.atlas, cells.w, cells.h, cells.deltaX, cells.textureHeight) = (
                    kit.Art,
                    MarryByteData.Reels,
                    1,
                    CellSize,
                    CellSize - 10
                );
                // Index 0 holds icon 1, so Spin takes one off each icon before it hands them to
                // the machine.
                cells.textureNames = [.. Enumerable.Range(1, MarryByteData.Icons).Select(SymbolNames.Of)];
                cells.framePrefeb = new(() =>
                    MainFrame.BuildCell(speed.g_fFrameMachine_SlotMaxSpeed * CellSize / 210, depth: 4)
                );
            });
        actors =
        [
            .. Enumerable
                .Range(0, MarryByteData.Reels + 1)
                .Select(_ => SymbolAnimation.Create(front, kit.Art, CellSize - 10)),
        ];
        // The last actor gets no place here, because SlideIn sets it together with extra.
        for (var reel = 0; reel < MarryByteData.Reels; reel++)
            actors[reel].Node.LocalPosition = new(XOf(reel), 0, 0);
        extra.Active = false;
    }

    public void ShowRandom()
    {
        foreach (var cell in machine.Cells)
            cell.SetIcon(Maths.RandomInt(0, MarryByteData.Icons));
    }

    /// <summary>Spins to these icons, and stops all four together.</summary>
    public IEnumerator Spin(int[] icons)
    {
        machine.start(1, Array.ConvertAll(icons, icon => icon - 1));
        yield return Wait.Seconds(speed.g_fFrameMachine_TimeToStopSlot);
        machine.stopAll();
    }

    /// <summary>The ring's icon slides in before the first reel or behind the last.</summary>
    public IEnumerator SlideIn(int icon, LineEnd end)
    {
        // This is no iterator: the cell is placed and shown at the call itself, and only the slide
        // waits to be stepped.
        var side = end == LineEnd.Left ? -1 : 1;
        // One cell beyond the outer reel: for the left end -215, next to -129. The slide of 43 to
        // the right then centres the five cells.
        extra.LocalPosition = actors[^1].Node.LocalPosition = new(side * CellSize * 2.5f, 0, 0);
        extra.Active = actors[^1].Shown = true;
        actors[^1].SetIcon(icon, SymbolRank.High);
        return Slide(-side);
    }

    public IEnumerator SlideOut(LineEnd end)
    {
        extra.Active = actors[^1].Shown = false;
        return Slide(end == LineEnd.Left ? -1 : 1);
    }

    /// <summary>Every reel with the line's icon acts.</summary>
    public void Celebrate(int[] icons, int winner)
    {
        foreach (var (reel, icon) in icons.Index())
        {
            if (icon != winner)
                continue;
            actors[reel].SetIcon(icon, SymbolRank.High);
            (actors[reel].Shown, machine.Cells[reel].upPic.Alpha) = (true, 0);
            actors[reel].Win();
        }
        // The extra cell isn't compared with winner; it acts whenever it is shown.
        if (extra.Active)
            actors[^1].Win();
    }

    public void Rest()
    {
        // Zip ends with the shorter sequence, so the extra actor is only put to rest below and
        // stays in view until SlideOut.
        foreach (var (actor, cell) in actors.Zip(machine.Cells))
            (actor.Shown, cell.upPic.Alpha) = (false, 1);
        actors[^1].Rest();
    }

    /// <summary>
    /// Centres four reels on 0: -129, -43, 43 and 129.
    /// </summary>
    private static float XOf(int reel) => CellSize * (reel - 1.5f);

    /// <summary>
    /// The steps are relative and add up to 43, so a slide broken off midway leaves the row
    /// displaced.
    /// </summary>
    private IEnumerator Slide(int side)
    {
        foreach (var step in soltMovepos)
        {
            scrollroot.LocalPosition += new System.Numerics.Vector3(side * step, 0, 0);
            yield return Wait.Seconds(0.05f);
        }
    }
}
