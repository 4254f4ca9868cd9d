/*
 * Draws the history of a shoe as a bead road, a big road and three derived roads. Each call of
 * parseAllRoadData takes the whole history, builds a new RoadRecord from it and redraws each view,
 * so no state is carried from hand to hand except the ask signs. Those show what a banker or
 * player win would add to each derived road, and resetAllRoadData clears them.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game43;

/// <summary>The board of the five roads, with its counters and the marks that the next hand would bring.</summary>
public sealed class RoadPanel
{
    /// <summary>Red and blue, of the big eye, small and cockroach road.</summary>
    private static readonly string[][] MarkSprites =
    [
        ["s3", "s4"],
        ["s1", "s2"],
        ["s5", "s6"],
    ];

    private readonly Node m_Panel;
    private readonly Label[] m_txtCounts;

    /// <summary>For a banker win and for a player win, one of each derived road.</summary>
    private readonly Sprite[][] m_sprAskRoads;

    /// <param name="onClose">The close button has been pressed.</param>
    public RoadPanel(Node parent, Action onClose)
    {
        m_Panel = SlotScene.AddLayer(parent, "Roads", SlotPanelScene.Depth + 2);
        m_Panel.LocalPosition = new(0, 124, 0);
        m_Panel.AddArt("window", 0, 0, 980, 350).Node.Add<HitArea>();
        // Columns times cell width must fit between the left edges: 13 times 23 is 299, which ends
        // at -149, just before the big road at -142. The derived roads are about 292 wide and
        // stand 302 apart.
        m_uiBeadRoad = new(m_Panel, -448, 134, 13, 23, 23);
        m_uiBigRoad = new(m_Panel, -142, 134, 25, 23.6f, 23);
        m_uiDerivedRoads =
        [
            .. Enumerable.Range(0, 3).Select(i => new RoadView(m_Panel, -448 + 302 * i, -12, 23, 12.7f, 12)),
        ];

        var footer = m_Panel.AddNode("Footer", 0, -112);
        // Paired by position with RoadRecord.Counts, so the area names must come in that order:
        // banker, player, tie, banker pair, player pair.
        m_txtCounts = [.. Art.AreaNames.Select((name, i) => AddCounter(footer, name, -446 + 86 * i))];
        remainCardNumber = AddCounter(footer, "餘牌", 0);
        // The position in this array is cast to eResultType in DrawDerivedRoad, so banker must
        // stay before player.
        m_sprAskRoads = [AddAskRoad(footer, "莊問路", 190), AddAskRoad(footer, "閒問路", 364)];
        var close = m_Panel.AddRoundButton("red", "close", 478, 140, 56);
        close.Node.Name = "btnCloseRoad";
        close.Click.Set(onClose);
    }

    public RoadView m_uiBeadRoad { get; }

    public RoadView m_uiBigRoad { get; }

    public RoadView[] m_uiDerivedRoads { get; }

    /// <summary>
    /// Nothing in this class updates it after construction; its text is left to the caller.
    /// </summary>
    public Label remainCardNumber { get; }

    public bool IsShown
    {
        get => m_Panel.Active;
        set => m_Panel.Active = value;
    }

    public void resetAllRoadData()
    {
        parseAllRoadData([]);
        // Parsing an empty history draws no ask marks but leaves the old sprites in place, hence
        // this separate step.
        foreach (var sign in m_sprAskRoads.SelectMany(signs => signs))
            sign.SpriteName = "";
    }

    public void parseAllRoadData(byte[] roadData)
    {
        var record = RoadRecord.Of(roadData);
        foreach (var (label, count) in m_txtCounts.Zip(record.Counts))
            label.Text = $"{count}";
        m_uiBeadRoad.Redraw(
            (column, row) =>
            {
                // Hands fill the columns from top to bottom: column 2, row 3 holds hand 15,
                // counted from 0. Past the end there is null and the cell stays empty.
                if (record.BeadRoad.ElementAtOrDefault(column * RoadView.Rows + row) is { } hand)
                    m_uiBeadRoad.draw(column, row, hand);
            }
        );
        // the last column stays free for the next streak
        var scrolled = Math.Max(0, record.BigRoad.ColumnCount - m_uiBigRoad.Columns + 1);
        m_uiBigRoad.Redraw(
            (column, row) =>
            {
                // With 25 columns in view and 30 in use, scrolled is 6 and the newest column lands
                // in the last but one. A tie can be an entry only before the first win of a shoe,
                // and is not drawn.
                if (record.BigRoad[scrolled + column, row] is { ResultType: not eResultType.eTie } entry)
                    m_uiBigRoad.draw(column, row, entry);
            }
        );
        for (var road = 0; road < m_uiDerivedRoads.Length; road++)
            DrawDerivedRoad(record, road);
    }

    /// <summary>
    /// The mark's number less one picks the sprite. Empty grid cells arrive as the enum's default,
    /// so eNone has to be 0.
    /// </summary>
    private static string? SpriteOf(eSmallRoadMark mark, int road) =>
        mark == eSmallRoadMark.eNone ? null : MarkSprites[road][(int)mark - 1];

    private static Label AddCounter(Node footer, string name, float x)
    {
        footer.AddLabel(name, x + 42, 0, 20, TextStyle.Outlined, align: Align.Right);
        return footer.AddLabel("0", x + 48, 0, 22, TextStyle.Gold, align: Align.Left);
    }

    private static Sprite[] AddAskRoad(Node footer, string name, float x)
    {
        var plate = footer.AddArt("ask", x, 0).Node;
        plate.AddLabel(name, -42, 0, 20).Color = Color.FromHex("#3a2408");
        return [.. Enumerable.Range(0, 3).Select(i => plate.AddArt("", 8 + 26 * i, 0, 20, 20))];
    }

    private void DrawDerivedRoad(RoadRecord record, int road)
    {
        var (view, grid) = (m_uiDerivedRoads[road], record.DerivedRoads[road]);
        // No column is kept free here: 25 in use and 23 in view skip the first 2.
        var scrolled = Math.Max(0, grid.ColumnCount - view.Columns);
        view.Redraw(
            (column, row) =>
            {
                if (SpriteOf(grid[scrolled + column, row], road) is { } sprite)
                    view.draw(column, row, sprite);
            }
        );
        foreach (var (winner, signs) in m_sprAskRoads.Index())
            if (SpriteOf(record.getAskRoadResult((eResultType)winner, road), road) is { } sprite)
                signs[road].SpriteName = sprite;
    }
}
