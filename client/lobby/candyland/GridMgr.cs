/*
 * Lays out the road, its ladders and slides, and the 26 places on it, of which index 0 is the
 * start. The constructor builds what stays the same for every board; setGridRewardSprite is called
 * with a board's rewards and replaces only those. The static getGridPos gives the position of a
 * cell from the same table, so pieces and cells agree. Light picks out one cell by switching the
 * light nodes, which AddCell stores under the cell's index.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using static Lobby.CandyLand.CandyLandViewData;
using static Lobby.CandyLand.GameRoot;

namespace Lobby.CandyLand;

/// <summary>The winding road with its cells, their rewards and their lights.</summary>
public sealed class GridMgr
{
    /// <summary>
    /// Up to here an amount is written in thousands, above it in millions.
    /// </summary>
    private const long LargestInThousands = 99_999;

    /// <summary>Of the start and the 25 cells.</summary>
    private static readonly Vector3[] Places =
    [
        .. Row(-292, 0, 1, 2, 3, 4, 5, 6, 7),
        .. Row(-152, 7.2f, 6.1f, 5.05f, 4, 3, 2, 1),
        .. Row(-12, 0.8f, 1.9f, 3, 4.05f, 5.1f, 6.2f),
        .. Row(122, 6.7f, 5.6f, 4.5f, 3.45f, 2.4f),
    ];

    private readonly string art;
    private readonly Node[] m_spArrLight = new Node[Places.Length];
    private readonly Node board;
    private Node? rewards;

    public GridMgr(Node parent, string art)
    {
        (this.art, board) = (art, parent.AddNode("Board"));
        // The castle's door is added as a last point, so that the road runs on from cell 25 to the
        // castle. Zipping the list with itself, moved by one, gives the 26 stretches between
        // neighbours.
        Vector3[] road = [.. Places, AnimationMgr.Door];
        // The edge of the whole road is added before any of its surface, not stretch by stretch.
        foreach (var layer in (string[])["road_edge", "road"])
        foreach (var (from, to) in road.Zip(road.Skip(1)))
            Join(layer, art, from, to, layer == "road" ? 46 : 62);
        // A jump to a higher cell is a ladder, to a lower one a slide. Both come from the shared
        // bundle, though the slide has a picture for each world.
        foreach (var (from, to) in GridDatas.Jumps)
            Join(to > from ? "ladder" : $"slide_{art}", Parts, Places[from], Places[to], 54);
        for (var cell = 0; cell < Places.Length; cell++)
            AddCell(cell);
    }

    /// <summary>
    /// Out of range cells are pulled to the nearest end: -1 gives the start. GridDatas.Castle must
    /// not exceed 25, the last index of the table.
    /// </summary>
    public static Vector3 getGridPos(int cell) => Places[Math.Clamp(cell, 0, GridDatas.Castle)];

    /// <summary>
    /// Examples: 1,500 gives "1.5k", 99,999 gives "99.999k" and 100,000 gives "0.1m". The invariant
    /// culture keeps the point as decimal sign on every device.
    /// </summary>
    public static string getMillionOrThousandString(long amount) =>
        amount <= LargestInThousands
            ? (amount / 1e3).ToString(CultureInfo.InvariantCulture) + "k"
            : (amount / 1e6).ToString(CultureInfo.InvariantCulture) + "m";

    public void setGridRewardSprite(IEnumerable<RewardData> all)
    {
        // Hidden before it is destroyed, so that the old rewards are out of sight whenever the
        // removal takes effect.
        rewards?.Active = false;
        rewards?.Destroy();
        rewards = board.AddNode("Rewards");
        // Rewards start at cell 1, because the start has none: the first goes to Places[1], and
        // more than 25 would run past the table. The seconds repeat as 1, 1.15, 1.3 and 1.45, so
        // neighbours do not move in step.
        foreach (var (i, reward) in all.Index())
            AddReward(rewards.AddNode("Reward", Places[i + 1].X, Places[i + 1].Y), reward, 1 + i % 4 * 0.15f);
        Light(0);
    }

    /// <summary>This cell alone; none for 0.</summary>
    public void Light(int cell)
    {
        foreach (var (i, light) in m_spArrLight.Index())
            light.Active = i == cell && cell > 0;
    }

    /// <summary>
    /// Column 0 lies at x = -246 and column 7 at 545. The sine lifts or lowers each place by at
    /// most 13, which makes the rows wind.
    /// </summary>
    private static IEnumerable<Vector3> Row(float y, params float[] columns) =>
        columns.Select(column => new Vector3(-246 + 113 * column, y + 13 * MathF.Sin(column * 1.25f + y), 0));

    private void Join(string sprite, string atlas, Vector3 from, Vector3 to, int width)
    {
        // The strip is centred between both points and turned along the line from one to the
        // other. Road strips are lengthened by their own width so that they overlap at the bends:
        // 113 becomes 159 at width 46. Ladders and slides are 30 shorter than the distance, so 200
        // becomes 170.
        var (middle, way) = ((from + to) / 2, to - from);
        var strip = board.AddSprite(
            sprite,
            middle.X,
            middle.Y,
            (int)way.Length() + (atlas == art ? width : -30),
            width,
            atlas
        );
        strip.Node.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
    }

    private void AddCell(int cell)
    {
        var sprite = cell == 0 ? "cell_start" : $"cell_{(int)GridDatas.ColorOf(cell)}";
        var node = board.AddSprite(sprite, Places[cell].X, Places[cell].Y, atlas: art).Node;
        if (GridDatas.hasTarget(cell))
            node.AddSprite(GridDatas.EndOf(cell) > cell ? "sign_up" : "sign_down", 0, 0, 44, 44).Node.Beating();
        m_spArrLight[cell] = node.AddLight("glow_ring", 0, 0, 150, "#ffffffff").Node;
    }

    /// <summary>
    /// A reward of another kind, such as None, leaves its node empty.
    /// </summary>
    private void AddReward(Node node, RewardData reward, float seconds)
    {
        switch (reward.eRewardItem)
        {
            case ERewardType.FreeSpinReward:
                node.AddSprite("prize_slots", 0, -8, 62, 62);
                node.AddLabel($"+{reward.lQuantity}", 0, 18, 26, TextStyle.Outlined);
                break;
            case ERewardType.CoinReward:
                node.AddSprite("icon_coins", 0, 24, 50, 50);
                node.AddLabel(getMillionOrThousandString(reward.lQuantity), 0, 0, 26, TextStyle.Outlined, 84);
                break;
            // Both pumpkins look the same on the road; which one it is shows only in the hint
            // window.
            case ERewardType.PumpkinTurn or ERewardType.PumpkinExtraSpin:
                node.AddSprite("pumpkin", 0, 8, 70, 70, art).Node.Bobbing(6, seconds);
                break;
            case ERewardType.Pinata50PercentOff or ERewardType.Pinata20PercentOff:
                node.AddSprite("pinata", 0, 10, 80, 80, art).Node.Swaying(9, seconds);
                break;
        }
    }
}
