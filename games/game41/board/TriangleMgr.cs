using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>The board: papers come down and fall away in layers from the base up, are lit and darkened, and fly off.</summary>
public sealed class TriangleMgr : Component
{
    public const float CellWidth = 106.2f;
    public const float CellHeight = 92;

    private const int TrianglesBonusDelaytime = 30;

    /// <summary>When so many fly off at once, white ones join them.</summary>
    private const int ManyCranes = 9;
    private const int WhiteCranes = 14;

    /// <summary>Cells of one orientation each, from the base up.</summary>
    private static readonly int[][] LayerData =
    [
        [24, 22, 20, 18, 16],
        [23, 21, 19, 17],
        [15, 13, 11, 9],
        [14, 12, 10],
        [8, 6, 4],
        [7, 5],
        [3, 1],
        [2],
        [0],
    ];

    /// <summary>The frames in which the layers start.</summary>
    private static readonly int[] downFrames = [0, 3, 7, 11, 15, 19, 23, 27, 31];
    private static readonly int[] awayFrames = [0, 2, 5, 8, 11, 14, 17, 20, 23];

    private readonly Triangle[] m_Triangles = new Triangle[Triangles.Count];
    private SoundHolder sounds = null!;
    private Flock flock = null!;

    /// <summary>The colours that lie there, or lay there last.</summary>
    public int[] Colors => Array.ConvertAll(m_Triangles, triangle => triangle.m_ColorIndex);

    public static TriangleMgr Create(SlotScene kit, SoundHolder sounds)
    {
        var layer = SlotScene.AddLayer(kit.Board, "Papers", 3);
        layer.AddSprite("sheet", 0, 18, atlas: kit.Bundle);
        var flock = Flock.Create(kit);
        return layer.Add<TriangleMgr>(board =>
        {
            (board.sounds, board.flock) = (sounds, flock);
            for (var cell = 0; cell < Triangles.Count; cell++)
                board.m_Triangles[cell] = Triangle.Create(
                    layer,
                    kit.Bundle,
                    PlaceOf(cell),
                    Triangles.StandsOnPoint(cell),
                    flock
                );
        });
    }

    /// <summary>The middle of a cell's picture.</summary>
    public static Vector2 PlaceOf(int cell)
    {
        var (row, position) = Triangles.PlaceOf(cell);
        return new((position - row) * CellWidth / 2, (2 - row) * CellHeight + 7);
    }

    /// <summary>A whole board comes down.</summary>
    public IEnumerator Down(int[] colors)
    {
        sounds.PlaySound("papers");
        SetColors(colors);
        return InLayers(downFrames, triangle => triangle.Down());
    }

    /// <summary>All papers fall away.</summary>
    public IEnumerator Clear()
    {
        sounds.PlaySound("clear");
        sounds.PlaySound("rustle", loop: true);
        return InLayers(awayFrames, triangle => triangle.Disappear());
    }

    public void EndRustle() => sounds.StopSound("rustle");

    public IEnumerator Darken() => this.RunAll(m_Triangles.Select(triangle => triangle.Darken()));

    public IEnumerator Darken(IEnumerable<int> cells) => this.RunAll(At(cells).Select(triangle => triangle.Darken()));

    public IEnumerator Lighten() => this.RunAll(m_Triangles.Select(triangle => triangle.Lighten()));

    public void Light(IEnumerable<int> cells)
    {
        foreach (var triangle in At(cells))
            triangle.SetColor(triangle.m_ColorIndex);
    }

    /// <summary>These papers fly off, one more in each frame, those at the base first.</summary>
    public IEnumerator Fly(bool[] cells)
    {
        sounds.PlaySound("fly");
        if (cells.Count(isLeaving => isLeaving) >= ManyCranes)
            flock.Cross(WhiteCranes);
        List<Routine> flights = [];
        foreach (var cell in LayerData.SelectMany(layer => layer).Where(cell => cells[cell]))
        {
            flights.Add(m_Triangles[cell].Run(m_Triangles[cell].Fly()));
            yield return null;
        }
        yield return Until(flights);
    }

    /// <summary>New papers come down into the gaps, one layer after the other.</summary>
    public IEnumerator Refill(int[] colors, bool[] cells)
    {
        List<Routine> falls = [];
        foreach (var cell in Enumerable.Range(0, cells.Length).Where(cell => cells[cell]))
            m_Triangles[cell].SetColor(colors[cell]);
        foreach (var layer in LayerData.Select(layer => layer.Where(cell => cells[cell]).ToArray()))
        {
            falls.AddRange(At(layer).Select(triangle => triangle.Run(triangle.Down())));
            // a layer takes as many frames as it has gaps, and each is heard
            foreach (var _ in layer)
            {
                sounds.PlaySound("refill");
                yield return null;
            }
        }
        yield return Until(falls);
    }

    /// <summary>The bonus triangles light up for a while.</summary>
    public IEnumerator ShowBonus()
    {
        sounds.PlaySound("lanterns");
        int[] cells =
        [
            .. Enumerable
                .Range(0, Triangles.Count)
                .Where(cell => m_Triangles[cell].m_ColorIndex == MainGameRoundData.BonusIndex),
        ];
        Light(cells);
        yield return Wait.Frames(TrianglesBonusDelaytime);
        yield return Darken(cells);
    }

    private void SetColors(int[] colors)
    {
        foreach (var (cell, triangle) in m_Triangles.Index())
            triangle.SetColor(colors[cell]);
    }

    private IEnumerable<Triangle> At(IEnumerable<int> cells) => cells.Select(cell => m_Triangles[cell]);

    private IEnumerator InLayers(int[] frames, Func<Triangle, IEnumerator> act)
    {
        List<Routine> running = [];
        for (var (frame, layer) = (0, 0); layer < LayerData.Length; frame++)
        {
            if (frame == frames[layer])
                running.AddRange(At(LayerData[layer++]).Select(triangle => triangle.Run(act(triangle))));
            yield return null;
        }
        yield return Until(running);
    }

    private static IEnumerator Until(List<Routine> running) =>
        Wait.While(() => running.Exists(routine => !routine.Done));
}
