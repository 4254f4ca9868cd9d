/*
 * Keeps a background sprite and a NumberDisplay beside each edge cell, in the order of
 * EdgeBoard.Edges. Show stores the multipliers and changes the numbers, and Flash reads them back
 * to choose which of the hit edges light up.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace EdgeRuns;

/// <summary>The numbers beside the edges of the board. One that multiplies by 1 is not shown.</summary>
public sealed class RateMachina
{
    /// <summary>From an edge cell's middle to its number.</summary>
    private const float Distance = 94;

    private const int Height = 42;

    private readonly SoundHolder sounds;
    private readonly Sprite[] m_background;
    private readonly NumberDisplay[] rates;
    /// <summary>
    /// Show keeps the caller's array itself, so later changes to that array count in Flash too.
    /// </summary>
    private int[] shown = new int[EdgeBoard.Edges.Length];

    public RateMachina(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        var layer = SlotScene.AddLayer(kit.Board, "Rates", 3);
        var cells = kit.Shape.CellsByColumns;
        // CopySign moves each place outwards: a cell at x = -200 gets its number at -294, one at
        // 200 at 294.
        var places = Array.ConvertAll(
            EdgeBoard.Edges,
            cell => cells[cell] + new Vector3(MathF.CopySign(Distance, cells[cell].X), 0, 0)
        );
        m_background = Array.ConvertAll(places, place => layer.AddSprite("edge", place.X, place.Y, atlas: kit.Bundle));
        rates = Array.ConvertAll(places, place => NumberDisplay.Create(layer, kit.Bundle, place.X, place.Y, Height));
    }

    public void Show(int[] ratios)
    {
        shown = ratios;
        foreach (var (place, ratio) in ratios.Index())
        {
            var text = ratio < 2 ? "" : $"x{ratio}";
            m_background[place].SpriteName = "edge";
            // The lambda runs once the old signs are gone, so the background changes together with
            // the number.
            rates[place].Show(text, () => m_background[place].SpriteName = text == "" ? "edge" : "edge_rate");
        }
    }

    public void Clear() => Show(new int[rates.Length]);

    /// <summary>Those beside cells that are hit.</summary>
    public void Flash(bool[] hit)
    {
        // The flags go by cell, but the sprites and multipliers by position among the edges, hence
        // the translation.
        var flashing = EdgeBoard.Edges.Index().Where(edge => hit[edge.Item]).Select(edge => edge.Index).ToArray();
        foreach (var place in flashing.Where(place => shown[place] > 1))
        {
            m_background[place].SpriteName = "edge_hit";
            rates[place].Flash();
        }
        // Depends on the hit edges alone, so it sounds even if none of them shows a number.
        if (flashing.Length > 0)
            sounds.PlaySound("edges");
    }
}
