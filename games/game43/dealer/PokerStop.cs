/*
 * Draws the discard pile as a stack of sprites, all created at the start, of which Show enables as
 * many as the used cards call for.
 */
using System.Numerics;
using Engine;

namespace Game43;

/// <summary>The discard pile, which grows as the shoe is played.</summary>
public sealed class PokerStop
{
    private readonly Sprite[] layers;

    public PokerStop(Node table)
    {
        var tray = table.AddArt("tray", Place.X, Place.Y).Node;
        layers = [.. Enumerable.Range(0, LayersOf(Shoe.Size)).Select(i => tray.AddArt("pile", 0, 2 + 1.8f * i))];
    }

    public static Vector3 Place { get; } = new(-186, 116, 0);

    /// <summary>
    /// Whole-number division: the first card already gives a layer, a full shoe 22.
    /// </summary>
    public static int LayersOf(int usedCards) => usedCards <= 0 ? 0 : usedCards * 21 / Shoe.Size + 1;

    public void Show(int usedCards)
    {
        foreach (var (i, layer) in layers.Index())
            layer.Enabled = i < LayersOf(usedCards);
    }
}
