using Engine;
using Games.Kit;

namespace Game24;

/// <summary>The numbers beside the reels: they light up for the lines that the bet opens.</summary>
public sealed class Game24NumberMachine
{
    /// <summary>The level of each lamp, and its height in rows.</summary>
    private static readonly (int Level, float Row)[] places =
    [
        (3, 1.36f),
        (2, 0.92f),
        (1, 0),
        (2, -0.92f),
        (3, -1.36f),
    ];

    private readonly Sprite[] lamps;

    public Game24NumberMachine(SlotScene kit, float x) =>
        lamps = [
            .. places.Select(place =>
                kit.Front.AddSprite($"line_{place.Level}", x, place.Row * kit.Shape.CellHeight, atlas: kit.Bundle)
            ),
        ];

    public void setLightByBet(int level)
    {
        foreach (var (place, lamp) in places.Zip(lamps))
            lamp.SpriteName = $"line_{place.Level}{(place.Level <= level ? "" : "_off")}";
    }
}
