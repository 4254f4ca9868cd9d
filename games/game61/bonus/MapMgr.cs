/*
 * Lays out the bonus board in the constructor and afterwards changes the prizes on it. One index,
 * the cell, runs through m_TragetPos, m_GridMap and prizes: the ring first, then the two golden
 * paths. Prize nodes start empty, so Init must run before they show anything, and again when the
 * bet changes; then Take hides a prize and Refill brings it back. GoldenPath must stay above
 * m_TragetPos, as static initialisers run in the order of the text.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using static Game61.CBonusData;

namespace Game61;

/// <summary>The map: a ring of tiles on clouds, and the two golden paths that cross it. A prize that is taken grows again.</summary>
public sealed class MapMgr
{
    private const int RefillFrames = 45;
    private const float Step = 75;
    private const float Bottom = -156;
    private const float Top = 108;

    /// <summary>The path from the first fork; that from the second is its mirror image, walked downwards.</summary>
    private static readonly Vector2[] GoldenPath = [new(306, -88), new(270, -30), new(208, 10), new(138, 46)];

    private readonly SlotScene kit;
    private readonly Sprite[] prizes;

    public MapMgr(SlotScene kit, Node parent)
    {
        this.kit = kit;
        for (var cell = 1; cell < RingCells; cell += 2)
            parent.AddSprite("cloud", m_TragetPos[cell].X, m_TragetPos[cell].Y - 20, 176, 76, kit.Bundle);
        var roads = parent.AddNode("Roads").Add<MeshWidget>();
        AddRoad(roads, Walk(0, RingCells), "#b8302a");
        AddRoad(roads, Walk(12, 5), "#ffd040");
        AddRoad(roads, Walk(27, 5), "#ffd040");
        foreach (var (cell, place) in m_TragetPos.Index())
            parent.AddSprite(TileOf(cell), place.X, place.Y, atlas: kit.Bundle);
        // These sprites get no picture of their own; what AddPrize puts under them appears and
        // vanishes with their Alpha.
        prizes = Array.ConvertAll(m_TragetPos, place => parent.AddNode("Prize", place.X, place.Y).Add<Sprite>());
    }

    /// <summary>The ring runs to the right below and to the left above.</summary>
    public static Vector2[] m_TragetPos { get; } =
    [
        .. Enumerable.Range(0, RingCells).Select(OnRing),
        .. GoldenPath,
        .. Enumerable.Reverse(GoldenPath).Select(place => place with { X = -place.X }),
    ];

    /// <summary>What lies on a cell of this value, around the parent's middle.</summary>
    public static void AddPrize(SlotScene kit, Node parent, int value, int bet)
    {
        if (value is > 0 and < Bomb)
        {
            parent.AddSprite("icon_27", 0, 8, 44, 44, kit.Bundle);
            // Cast before multiplying, so that a large bet cannot overflow an int.
            var amount = (long)value * bet;
            var (size, color) = StyleOf(amount);
            AddCaption(Utility.ZibUtility.ConvertNumberToShortString(amount, true), size).Color = Color.FromHex(color);
        }
        else if (value == 0)
        {
            parent.AddLabel("起點", 0, 0, 22, TextStyle.Title);
        }
        else
        {
            parent.AddSprite(PictureOf(value), 0, 5, 56, 56, kit.Bundle);
            if (value != Bomb)
                AddCaption(value > Bomb ? $"×{value - Bomb}" : "捷徑");
        }

        Label AddCaption(string text, int size = 22)
        {
            var caption = parent.AddLabel(text, 0, -17, size, TextStyle.Title, 70);
            caption.Depth = 1;
            return caption;
        }
    }

    public static void Clear(Node parent)
    {
        foreach (var part in parent.Children.ToArray())
            part.Destroy();
    }

    /// <summary>Coins are worth multiples of this bet.</summary>
    public void Init(int bet)
    {
        foreach (var (cell, prize) in prizes.Index())
        {
            Clear(prize.Node);
            AddPrize(kit, prize.Node, m_GridMap[cell], bet);
            prize.Alpha = 1;
        }
    }

    /// <summary>Forks keep their signs.</summary>
    public void Take(int cell) => prizes[cell].Alpha = m_GridMap[cell] > 0 ? 0 : 1;

    public void Refill(int cell)
    {
        // A prize that was not taken must not grow again. Alpha is set at once below, so a second
        // call during the tween ends here too.
        if (prizes[cell].Alpha > 0)
            return;
        prizes[cell].Alpha = 1;
        Tween
            .Value(0, 1, RefillFrames * Time.Delta, size => prizes[cell].Node.LocalScale = new(size, size, 1))
            .Ease(Ease.OutElastic)
            .Bind(prizes[cell]);
    }

    /// <summary>
    /// Runs anticlockwise from the lower left corner: cells 1 to 15 go from x = -525 to 525 below,
    /// and 19 to 33 come back above. Each side holds three cells; on the left 34 and 35 give
    /// heights 1 and 0, and cell 0 needs its -1 spelled out, since 35 - 0 is no height.
    /// </summary>
    private static Vector2 OnRing(int cell) =>
        cell switch
        {
            >= 1 and <= 15 => new((cell - 8) * Step, Bottom),
            >= 19 and <= 33 => new((26 - cell) * Step, Top),
            >= 16 and <= 18 => OnSide(cell - 17, 1),
            _ => OnSide(cell == 0 ? -1 : 35 - cell, -1),
        };

    /// <param name="height">-1, 0 or 1.</param>
    private static Vector2 OnSide(int height, int side) =>
        new(side * (height == 0 ? 592 : 574), (Top + Bottom) / 2 + height * 74);

    /// <summary>The more digits an amount has, the larger and warmer they are.</summary>
    private static (int Size, string Color) StyleOf(long amount) =>
        amount switch
        {
            < 1000 => (19, "#e0f4ff"),
            < 10_000 => (21, "#f0ffe0"),
            _ => (23, "#ffffff"),
        };

    /// <summary>
    /// The arms are tried from the top, so a cell on a golden path is gold whatever lies on it; on
    /// the ring, only the start and the forks are.
    /// </summary>
    private static string TileOf(int cell) =>
        m_GridMap[cell] switch
        {
            _ when cell >= RingCells => "tile_gold",
            <= 0 => "tile_gold",
            < Bomb => "tile_coin",
            Bomb => "tile_bomb",
            _ => "tile_item",
        };

    /// <summary>
    /// The place in the list, counted from 1, names the picture: 120 gives icon_S1 and Bomb
    /// icon_S6. A new multiplier has to be added to the list, as IndexOf returns -1 for a missing
    /// one and the name becomes icon_S0.
    /// </summary>
    private static string PictureOf(int value) =>
        value < 0 ? "roadsign" : $"icon_S{Array.IndexOf([120, 115, 110, 105, 103, Bomb], value) + 1}";

    private static void AddRoad(MeshWidget roads, int[] cells, string color)
    {
        var places = Array.ConvertAll(cells, cell => m_TragetPos[cell]);
        // The wider dark line goes in first and leaves an edge of (30 - 22) / 2 = 4 on both sides
        // of the coloured one.
        roads.AddLine(places, 30, Color.FromHex("#6a3008"));
        roads.AddLine(places, 22, Color.FromHex(color));
    }
}
