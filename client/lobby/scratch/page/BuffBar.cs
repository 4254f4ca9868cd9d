using System.Numerics;
using Engine;

namespace Lobby.Scratch;

/// <summary>A cell for each card that counts towards the multiplier, and a marker at each of its steps.</summary>
public sealed class BuffBar
{
    private const int Interval = DataFactory.buffInterval;

    /// <summary>Of the markers behind the next one.</summary>
    private static readonly Color Ahead = Color.FromHex("#c4b6bc");

    private readonly List<Sprite> barFill = [];
    private readonly List<Sprite> buffThresholds = [];
    private readonly Node arrow;
    private readonly Node pointer;

    /// <param name="place">Of a cell; the last of each five is the marker.</param>
    private BuffBar(Node parent, ScratchSkin skin, Func<int, Vector2> place, int size)
    {
        for (var i = 0; i < DataFactory.maximumTotalCardsAmount; i++)
            barFill.Add(parent.AddSprite("cell_off", place(i).X, place(i).Y, size, size, skin.CollectorArt));
        foreach (var cells in barFill.Chunk(Interval))
            buffThresholds.Add(cells[^1].Node.AddSprite("marker", 0, 0, size * 7 / 4, size * 7 / 4, skin.CollectorArt));
        arrow = parent.AddNode("Arrow");
        arrow.AddLight("glow", 0, 0, size * 3, "#ffe070").Node.Beating();
        pointer = arrow.AddSprite("sign_down", 0, size * 0.6f, 28, 28).Node.Bobbing(6, 0.4f);
        arrow.Active = false;
    }

    public static BuffBar OnPage(Node board, ScratchSkin skin)
    {
        // numbers over the markers, and for one event also under them
        var y = skin.IsNationalDay ? -12 : 2;
        board.AddSprite("progress_back", 0, y, 1080, 20);
        var bar = new BuffBar(board, skin, i => new(i * 55 - 530, y), 42);
        foreach (var (i, marker) in bar.buffThresholds.Index())
        {
            // the arrow reads "and more"
            var name = skin.IsNationalDay ? skin.NameOf(i + 1) : $"{skin.NameOf(i + 1)}↑";
            marker.Node.AddLabel(name, 0, 44, 24, TextStyle.Title);
            var cards = i + 1 < bar.buffThresholds.Count ? $"{(i + 1) * Interval}" : $"{(i + 1) * Interval}↑";
            if (!skin.IsNationalDay)
                marker.Node.AddLabel(cards, 0, -46, 22, TextStyle.Outlined);
        }
        return bar;
    }

    /// <summary>A row for each step.</summary>
    public static BuffBar InDrawer(Node drawer, ScratchSkin skin)
    {
        var bar = new BuffBar(
            drawer,
            skin,
            i => new(i % Interval * 15 - 39 + (i % Interval == 4 ? 9 : 0), 40 - i / Interval * 26),
            14
        );
        foreach (var (i, marker) in bar.buffThresholds.Index())
            marker.Node.AddLabel(skin.NameOf(i + 1), 0, -8, 11, TextStyle.Outlined);
        return bar;
    }

    public void SetBarValue(int cards)
    {
        foreach (var (i, cell) in barFill.Index())
            cell.SpriteName = i < cards ? "cell_on" : "cell_off";
        foreach (var (i, marker) in buffThresholds.Index())
            marker.Color = cards >= i * Interval ? Color.White : Ahead;
    }

    /// <summary>Points at the card that is scratched next, or at none.</summary>
    public void SetArrow(int? card)
    {
        arrow.Active = card != null;
        // a marker has its multiplier there
        pointer.Active = (card + 1) % Interval != 0;
        arrow.LocalPosition = barFill[card ?? 0].Node.LocalPosition;
    }
}
