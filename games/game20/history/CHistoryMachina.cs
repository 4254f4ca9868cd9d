using Engine;
using Games.Kit;
using Public;

namespace Game20;

/// <summary>
/// The strip of a round's wins, which grows row by row: the newest comes to rest at the lower end and pushes the others up.
/// Each row adds its amount to the panel's score.
/// </summary>
public sealed class CHistoryMachina : Component
{
    private const int Rows = 5;
    private const int Width = 290;
    private const float Seconds = 0.8f;

    /// <summary>So many leave the chef behind them to be seen; behind more he would only peep out.</summary>
    private const int RowsBelowChef = 2;

    /// <summary>The first of the texts for a round that begins, a board at rest, and a round without a win.</summary>
    private const int FirstText = 120001;

    private readonly List<Node> m_listDisplayer = [];
    private SlotScene kit = null!;
    private Character chef = null!;
    private Label m_txtHistoryStatus = null!;
    private ScrollView m_ScrollView = null!;
    private Node group = null!;
    private Tween? m_tween;
    private Tween? chefLeaves;

    /// <summary>Set by the view.</summary>
    public GameControlPanelWidget Panel { get; set; } = null!;

    public static CHistoryMachina Create(SlotScene kit, float x, float y)
    {
        var place = SlotScene.AddLayer(kit.Root, "history", 3);
        place.LocalPosition = new(x, y, 0);
        place.AddSprite("order_board", 0, 16, atlas: kit.Bundle);
        var chef = Character.Create(place, kit.Bundle, "chef", 256, 0, -176);
        var window = SlotScene.AddLayer(place, "historyScroll", 4);
        var panel = window.Need<Panel>();
        (panel.Clipping, panel.Softness) = (Clipping.Soft, new(0, 10));
        panel.BaseClip = Rect.Around(default, new(Width, Rows * CHistoryUnit.Height));
        var scroll = window.Add<ScrollView>(view => view.ContentOrigin = Pivot.Bottom);
        var touch = place.AddNode("Touch");
        touch.Add<Sprite>().SetSize(Width, Rows * CHistoryUnit.Height);
        touch.Add<DragScroll>(drag => drag.ScrollView = scroll);
        return place.Add<CHistoryMachina>(it =>
        {
            (it.kit, it.chef, it.m_ScrollView, it.group) = (kit, chef, scroll, window.AddNode("historyTween"));
            it.m_txtHistoryStatus = place.AddLabel("", 0, 106, 30, TextStyle.Outlined, Width - 30);
        });
    }

    /// <param name="message">0 a round begins, 1 the board rests, 2 nothing was won. Others only clear the strip.</param>
    public void SetText(int message)
    {
        clearAllRecord();
        if (message is >= 0 and <= 2)
            m_txtHistoryStatus.Text = Utility.ZibUtility.GetSystemMsg(FirstText + message);
    }

    public void clearText() => m_txtHistoryStatus.Text = "";

    /// <param name="plates">The colours of those that were taken away for it.</param>
    public void pushRecord(Win win, int singleBet, params int[] plates)
    {
        ShowNewest();
        var money = (long)win.Pay * singleBet;
        var row = CHistoryUnit.Create(kit, group, -CHistoryUnit.Height * m_listDisplayer.Count, win, money, plates);
        m_listDisplayer.Add(row);
        if (m_listDisplayer.Count == RowsBelowChef + 1)
            chefLeaves = Tween.Value(1, 0, Seconds / 2, alpha => chef.Alpha = alpha).Bind(this);
        var rest = CHistoryUnit.Height * (m_listDisplayer.Count - 1 - (Rows - 1) / 2f);
        m_tween?.Kill();
        m_tween = Tween
            .Value(rest - CHistoryUnit.Height, rest, Seconds, y => group.LocalPosition = new(0, y, 0))
            .Bind(this);
        Panel.ScoreValue += money;
    }

    private void clearAllRecord()
    {
        foreach (var row in m_listDisplayer)
            row.Destroy();
        m_listDisplayer.Clear();
        chefLeaves?.Kill();
        chef.Alpha = 1;
        ShowNewest();
    }

    /// <summary>Takes back what the player has scrolled.</summary>
    private void ShowNewest()
    {
        m_ScrollView.DisableSpring();
        (m_ScrollView.Momentum, m_ScrollView.Node.LocalPosition, m_ScrollView.Panel.ClipOffset) = (
            default,
            default,
            default
        );
    }
}
