/*
 * Builds the stage of the bonus and moves it. Rows, marker and sparks hang on one wall, so ClimbTo
 * scrolls them together by shifting the wall, while the odds hang on the fixed node and stay put.
 * Celebrate takes its height from the marker, so ClimbTo must have set the row before it. All of
 * this needs initBounsGame to have run first.
 */
using Engine;
using Game.Tool;
using Games.Kit;

namespace Games.PickRows;

/// <summary>What the bonus is made of. Its rows are higher than the window, which climbs with the player.</summary>
public partial class BonusGameController
{
    /// <summary>Over the scenery, under the bars.</summary>
    private const int Depth = 1;
    private const int lanternWidthBettwn = 120;

    /// <summary>The window climbs no further than to show the last row here.</summary>
    private const float TopRowY = 226;

    /// <summary>So many rows that have been played stay in view.</summary>
    private const int RowsBelow = 1;

    /// <summary>
    /// First index the row, 0 at the bottom; second the place within it, 0 at the lowest x.
    /// </summary>
    private Lantern[][] m_arrLanternGroups = [];
    private Node wall = null!;
    private Node m_tfSelectPanel = null!;
    private ScoreText m_winScoreText = null!;
    private ScoreText m_winOddsText = null!;
    private Particles sparks = null!;
    private Tween? climb;

    protected SlotScene Kit { get; private set; } = null!;

    /// <summary>From one row to the next.</summary>
    protected virtual float m_fFixSelectPanelPosY => 100;

    /// <summary>Where in the window the first row stands at first.</summary>
    protected virtual float FirstRowY => -185;

    public virtual void initBounsGame(SlotScene kit, LanternLook look)
    {
        // Set before anything is built, because BuildRow and BuildOdds read it.
        Kit = kit;
        Node.Add<Panel>(panel => panel.Depth = Depth);
        wall = Node.AddNode("Wall");
        var moves = look.BuildMoves();
        m_arrLanternGroups =
        [
            .. Enumerable.Range(0, BonusData.MaxLanternCount).Select(row => BuildRow(row, look, moves)),
        ];
        var marker = wall.AddSprite("row_marker", atlas: kit.Bundle).Breathing(0.55f, 0.7f);
        (marker.Depth, m_tfSelectPanel) = (1, marker.Node);
        sparks = wall.AddSparks(Color.FromHex(look.Light));
        (sparks.Depth, sparks.Speed, sparks.Size) = (10, (100, 700), (0.2f, 0.7f));
        BuildOdds(look.Light);
        Show(false);
    }

    /// <summary>Sparks fly from odds, and from the whole row of a blessing.</summary>
    protected void Celebrate(Lantern lantern, BonusData row)
    {
        if (row.g_LanterState == ELanternState.GameOver)
            return;
        var isBlessing = row.g_LanterState == ELanternState.FU;
        var x = isBlessing ? 0 : lantern.Node.LocalPosition.X;
        // Marker and sparks both hang on the wall, so the marker's local position gives the height
        // of the row, and only x has to change.
        sparks.Node.LocalPosition = m_tfSelectPanel.LocalPosition with { X = x };
        sparks.Spread = new(isBlessing ? BonusData.MaxLanternCount * lanternWidthBettwn : 30, 30);
        sparks.Emit(isBlessing ? 70 : 12);
        // The odds are widened to long before the product, so large bets do not overflow an int:
        // odds of 5 at a bet of 10,000 report 50,000.
        Kit.Won.Call((long)row.WonOdds * Kit.Panel.TotalBetValue);
    }

    private Lantern[] BuildRow(int row, LanternLook look, AnimatorController moves)
    {
        var node = wall.AddSprite("row", 0, row * m_fFixSelectPanelPosY, atlas: Kit.Bundle).Node;
        var lanterns = new Lantern[BonusData.MaxLanternCount];
        // A foreach variable is new in each pass, so each click handler keeps its own position.
        // The counter of a for loop would be shared, and every lantern would report the final
        // value.
        foreach (var position in Enumerable.Range(0, lanterns.Length))
        {
            // Centres the row on 0: seven lanterns stand from -360 to 360. Dividing by 2f keeps
            // the half step that an even number would need.
            var x = (position - (lanterns.Length - 1) / 2f) * lanternWidthBettwn;
            lanterns[position] = Lantern.Build(Kit, node.AddNode(Lantern.Name, x), look, moves);
            lanterns[position].Click.Add(() => onLanternClick(position));
        }
        return lanterns;
    }

    private void BuildOdds(string light)
    {
        const float x = 540;
        const float totalY = 130;
        Node.AddRays(x, totalY, 340, light);
        Node.AddSprite("round", x, totalY, 168, 168, Kit.Bundle);
        Kit.AddWord(Node, "總倍數", x, totalY + 84, 66, 180);
        (m_winScoreText, m_winOddsText) = (AddOdds("Total", totalY, "digit_x"), AddOdds("RowOdds", -30, "digit_plus"));
        m_winOddsText.m_tfEndPoint = m_winScoreText.Node;
        // The total's callback clears isCounting; the row's odds get no callback, so their own end
        // does not.
        m_winScoreText.init(null, () => isCounting = false);
        m_winOddsText.init(null, null);

        ScoreText AddOdds(string name, float y, string sign)
        {
            var group = Node.AddNode(name, x, y).Add<Sprite>();
            var place = group.Node.AddNode("Odds", 0, -10).Add<NumberFit>(fit => fit.Width = 120).Node;
            group.Node.AddSprite(sign, 0, 36, 34, 42, Kit.Bundle);
            return group.Node.Add<ScoreText>(label =>
                (label.m_uiwParent, label.m_spriteNumber) = (group, Kit.AddNumber(place, 0, 0, 84))
            );
        }
    }

    /// <summary>
    /// With seven rows and the default values, the wall stays at -185 for rows 0 and 1, goes to
    /// -285 for row 2, and stops at -374 from row 3 on, where the last row stands at 226. An
    /// override must keep the lowest height at or below FirstRowY, or Math.Clamp throws.
    /// </summary>
    private void ClimbTo(int row, float seconds)
    {
        var step = m_fFixSelectPanelPosY;
        m_tfSelectPanel.LocalPosition = new(0, row * step, 0);
        var lowest = TopRowY - (BonusData.MaxLanternCount - 1) * step;
        var y = Math.Clamp(FirstRowY - (row - RowsBelow) * step, lowest, FirstRowY);
        // Two running climbs would both set the wall's height, so the old one ends and the new one
        // starts from wherever the wall is.
        climb?.Kill();
        climb = Tween
            .Value(wall.LocalPosition.Y, y, seconds, height => wall.LocalPosition = new(0, height, 0))
            .Ease(Ease.InOutCubic)
            .Bind(this);
        if (seconds == 0)
            climb.Complete();
    }
}
