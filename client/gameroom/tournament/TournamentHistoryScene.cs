/*
 * Builds the hidden window of earlier results: a scroll area, a note for the empty list, a slider
 * panel and the HistoryPanel that drives them. The window appears when HistoryPanel.ShowHistory
 * activates it, which also decides between rows and note. TournamentLobbyScene adds the overlay
 * that closes it on Back.
 */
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
        window.AddFrame(900, 520);
        window.AddTitle("歷史戰績", 0, 238, 380);
        var view = window.AddScrollArea(-12, -12, Width, Height);
        var none = window.AddEmptyNote("還沒有比賽紀錄，快去挑戰吧！", 830, 440, "prize_trophy");
        var list = window
            .AddNode("List")
            .Add<SliderPanel>(l =>
            {
                (l.m_Panel, l.m_ScrollView, l.m_SliderBar) = (view.Panel, view, view.VerticalBar);
                l.m_Container = view.Node.AddNode("Rows").Add<Sprite>();
                // BuildRow is handed over, not called here; each row it makes must carry a
                // HistoryInfo, because HistoryPanel.repaintAsk needs one.
                l.m_ItemTemplate = new(BuildRow);
            });
        // Comes after the list and the note, which it takes, and before the close button, whose
        // handler it owns.
        var history = window.Add<HistoryPanel>(h => (h.sliderPanel, h.noHistoryHint) = (list, none));
        window.AddRoundButton("red", "close", 428, 238, onClick: history.OnClickClose);
        return history;
    }

    /// <summary>
    /// Places everything from the row's centre: the width of 760 gives x from -380 to 380, so the
    /// logo at -320 is near the left edge and the date at 270 near the right.
    /// </summary>
    private static Node BuildRow()
    {
        var row = new Node("Row");
        row.Add<Sprite>(size => size.SetSize(Width, RowHeight));
        row.Add<DragScroll>();
        row.AddSprite("row", 0, 0, Width - 10, RowHeight - 6);
        var medal = row.AddSprite("icon_trophy1", -216, 0, 44, 44);
        row.AddSprite("icon_coin", -70, 0, 36, 36);
        row.Add<HistoryInfo>(info =>
        {
            // This picture and the medal's are only a start; HistoryInfo.SetData replaces both.
            info.gameLogo = row.AddSprite("Game00", -320, 0, 68, 68, "gamelogo");
            (info.medal, info.rank) = (medal, row.AddLabel("", -158, 0, 28, TextStyle.Amount, 70));
            info.prize = row.AddLabel("", 50, 0, 28, TextStyle.Gold, 190);
            info.date = row.AddLabel("", 270, 0, 22, TextStyle.Outlined, 170);
        });
        return row;
    }
}
