/*
 * Draws one tile per cell and plays the breaking of some of them. The sprite name of a tile is the
 * only record of whether it is broken, so laying a level makes all tiles whole again, and broken
 * ones have to be marked after that. The break animation is a coroutine that advances one step a
 * frame and changes that same sprite name midway.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CupWheels;

/// <summary>A tile behind the symbol of every cell. One that breaks trembles, flares and bursts into shards.</summary>
public sealed class Tiles
{
    private const string Broken = "tile_broken";
    private const int BreakFrames = 32;
    private const int BurstFrame = 14;
    private const int ShardsOfTile = 9;

    private readonly Sprite[] tiles;
    private readonly Sprite[] flares;
    private readonly Particles shards;
    private readonly Vector3[] cells;

    /// <param name="offset">From the middles of the cells.</param>
    public Tiles(SlotScene kit, Vector2 offset)
    {
        cells = kit.Shape.Cells;
        Node = kit.Board.AddNode(nameof(Tiles), offset.X, offset.Y);
        tiles = Array.ConvertAll(cells, cell => Node.AddSprite("tile_1", cell.X, cell.Y, atlas: kit.Bundle));
        // Flares and shards sit at the middles of the cells; the offset moves only the tiles,
        // through their parent node.
        flares = Array.ConvertAll(cells, cell => kit.Front.AddLight("flare", cell.X, cell.Y, 230, "#ffe0a000"));
        shards = kit
            .Front.AddNode("Shards")
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Spread) = (kit.Art, ["shard"], new(80, 70));
                (bits.Life, bits.Speed, bits.Gravity) = ((0.5f, 0.9f), (120, 460), 1100);
                (bits.Size, bits.Rotation, bits.Spin) = ((0.3f, 0.8f), (0, 360), (-500, 500));
                bits.AlphaOverLife = new((0, 1), (0.7f, 1), (1, 0));
            });
    }

    /// <summary>Hiding it puts the tiles away, and keeps which of them are broken.</summary>
    public Node Node { get; }

    /// <summary>Lays all tiles of a level.</summary>
    public void ResetTileAnimation(int level)
    {
        foreach (var tile in tiles)
            tile.SpriteName = $"tile_{level}";
    }

    public void SetTileAnimationActive(bool[] broken)
    {
        // Only adds breaks: a false flag leaves a broken tile broken.
        for (var i = 0; i < tiles.Length; i++)
            if (broken[i])
                tiles[i].SpriteName = Broken;
    }

    /// <summary>Those of the flagged cells whose tile is whole.</summary>
    public int[] StandingOf(bool[] flags) =>
        [.. Enumerable.Range(0, tiles.Length).Where(i => flags[i] && tiles[i].SpriteName != Broken)];

    public IEnumerator playTileAnimation(int[] breaking)
    {
        // An empty list still takes all 32 frames.
        for (var frame = 1; frame <= BreakFrames; frame++)
        {
            var strain = Maths.InverseLerp(0, BurstFrame, frame);
            var gone = Maths.InverseLerp(BurstFrame, BreakFrames, frame);
            foreach (var cell in breaking)
            {
                // Adding the cell number shifts the phase, so neighbours tremble out of step. The
                // swing grows to 3 degrees at frame 7, and from frame 14 the tile lies straight.
                tiles[cell].Node.LocalAngle = frame < BurstFrame ? 6 * strain * MathF.Sin(frame * 2 + cell) : 0;
                flares[cell].Alpha = strain * (1 - gone);
                // Equality makes each tile burst once, just when its flare is brightest. Until
                // then it still counts as standing.
                if (frame == BurstFrame)
                    Burst(cell);
            }
            yield return null;
        }
    }

    private void Burst(int cell)
    {
        tiles[cell].SpriteName = Broken;
        shards.EmitAt(cells[cell], ShardsOfTile);
    }
}
