using Engine;

namespace Game251;

/// <summary>Builds the list of earlier results.</summary>
internal static class TournamentHistoryScene
{
    private const int Width = 760;
    private const int Height = 380;
    private const int RowHeight = 84;
    private const int Depth = 24;

    public static HistoryPanel Build(Node root)
    {
        var window = root.AddNode("History");
        window.Active = false;
        window.Add<Panel>(layer => layer.Depth = Depth);
        UITextureWithBlackBG.Create(window).SetMaskAlphaValue(170);
        window.AddSprite("panel_gold", 0, 0, 900, 520).Node.Add<HitArea>();
        window.AddSprite("panel_title", 0, 248, 380, 80);
        window.AddLabel("歷史戰績", 0, 254, 32, TextStyle.Gold);
        var view = window.AddScrollArea(-12, -12, Width, Height);
        view.Panel.Depth = Depth + 1;
        var none = window.AddLabel("還沒有比賽紀錄，快去挑戰吧！", 0, 0, 28, TextStyle.Outlined).Node;
        var list = window
            .AddNode("List")
            .Add<SliderPanel>(l =>
            {
                (l.m_Panel, l.m_ScrollView, l.m_SliderBar) = (view.Panel, view, view.VerticalBar);
                l.m_Container = view.Node.AddNode("Rows").Add<Sprite>();
                l.m_ItemTemplate = new(BuildRow);
            });
        var history = window.Add<HistoryPanel>(h => (h.sliderPanel, h.noHistoryHint) = (list, none));
        var close = window.AddButton("round_red", "", 430, 234);
        close.Node.AddSprite("sign_close", 0, 2);
        close.Click.Add(history.OnClickClose);
        return history;
    }

    private static Node BuildRow()
    {
        var row = new Node("Row");
        row.Add<Sprite>(size => size.SetSize(Width, RowHeight));
        row.Add<DragScroll>();
        row.AddSprite("row", 0, 0, Width - 10, RowHeight - 6);
        row.AddSprite("icon_trophy1", -216, 0, 44, 44);
        row.AddSprite("icon_coin", -70, 0, 36, 36);
        row.Add<HistoryInfo>(info =>
        {
            info.gameLogo = row.AddSprite("Game00", -320, 0, 68, 68, "gamelogo");
            info.rank = row.AddLabel("", -158, 0, 28, TextStyle.Amount, 70);
            info.prize = row.AddLabel("", 50, 0, 28, TextStyle.Gold, 190);
            info.date = row.AddLabel("", 270, 0, 22, TextStyle.Outlined, 170);
        });
        return row;
    }
}
