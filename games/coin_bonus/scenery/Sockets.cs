/*
 * Build lays a socket and an unlit glow in each cell and adds one spark emitter that all cells
 * share. Hold then takes the full set of coin cells, not just the new ones, and matches the glows
 * to it. A glow's index is its cell number, and its active state is the record of what was caught
 * before.
 */
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>The board of the coin bonus: a dark socket for each cell, which lights up when it has caught a coin.</summary>
public sealed class Sockets : Component
{
    /// <summary>Under the symbols of the reels.</summary>
    private const int Depth = -10;

    private Sprite[] lights = [];
    private Particles sparks = null!;

    public static Sockets Build(SlotScene kit, Node reels, string light) =>
        reels.Add<Sockets>(sockets =>
        {
            foreach (var cell in kit.Shape.Cells)
                reels.AddSprite("socket", cell.X, cell.Y, atlas: kit.Bundle).Depth = Depth;
            sockets.lights = Array.ConvertAll(
                kit.Shape.Cells,
                cell => reels.AddLight("glow", cell.X, cell.Y, 230, light)
            );
            foreach (var glow in sockets.lights)
                (glow.Breathing(0.55f, Maths.RandomFloat(0.7f, 1.2f)).Depth, glow.Node.Active) = (Depth + 1, false);
            sockets.sparks = kit.Front.AddSparks(Color.FromHex(light));
            (sockets.sparks.Spread, sockets.sparks.Speed, sockets.sparks.Life) = (
                new(50, 50),
                (120, 480),
                (0.4f, 0.8f)
            );
            (sockets.sparks.Size, sockets.sparks.Node.LocalPosition) = ((0.15f, 0.5f), Vector3.Zero);
        });

    public void Hold(int[] coins)
    {
        foreach (var (cell, light) in lights.Index())
        {
            // Has to be asked before Active is set below: only a cell that was dark until now
            // throws sparks, so a coin held through several calls does so once.
            if (coins.Contains(cell) && !light.Node.Active)
                sparks.EmitAt(light.Node.LocalPosition, 14);
            light.Node.Active = coins.Contains(cell);
        }
    }
}
