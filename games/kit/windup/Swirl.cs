using System.Collections;
using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>The icons that have won a feature leave their cells and spin to the middle, while all of them circle ever faster.</summary>
public sealed class Swirl
{
    private const int SpeedUpFrames = 15;
    private const float FirstDegrees = 10;
    private const float OwnDegrees = 14;

    private readonly Node group;
    private readonly Vector3[] cells;
    private readonly Node[] pieces;

    public Swirl(SlotScene kit, int icon)
    {
        (group, cells) = (kit.Front.AddNode("Swirl"), kit.Shape.Cells);
        pieces = [.. cells.Select((_, cell) => group.AddNode($"Ani{cell}"))];
        foreach (var piece in pieces)
        {
            piece.AddLight("glow", 0, 0, 260, "#a8e0ff");
            piece.AddSprite(SymbolNames.Picture(icon), 0, 0, 160, 160, kit.Bundle);
        }
        group.Active = false;
    }

    /// <summary>Shows the pieces on these cells.</summary>
    public void Light(bool[] shown)
    {
        (group.Active, group.LocalAngle) = (true, 0);
        foreach (var (cell, piece) in pieces.Index())
            (piece.Active, piece.LocalPosition, piece.LocalAngle) = (shown[cell], cells[cell], 0);
    }

    /// <summary>The pieces fly for so many frames, circle until so many have passed in all, and vanish.</summary>
    public IEnumerator Turn(int flight, int frames)
    {
        for (var frame = 1; frame <= frames; frame++)
        {
            group.LocalAngle += FirstDegrees + Math.Min(frame, SpeedUpFrames);
            for (var cell = 0; frame <= flight && cell < pieces.Length; cell++)
            {
                pieces[cell].LocalPosition = cells[cell] * (1 - 0.85f * frame / flight);
                pieces[cell].LocalAngle += OwnDegrees;
            }
            yield return null;
        }
        group.Active = false;
    }
}
