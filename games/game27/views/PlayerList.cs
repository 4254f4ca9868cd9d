using Engine;

namespace Game27;

/// <summary>The window of the players at the table. A click on one opens his profile.</summary>
public sealed class PlayerList
{
    private const int RowHeight = 74;
    private const int m_nOnePageItemNum = 6;

    /// <summary>Each is the name by which the lobby asks for him and the name that is shown, with a colon between.</summary>
    private readonly List<string> entries = [];

    private readonly ScrollList list;

    public PlayerList(Node parent)
    {
        Window = Scene.AddWindow(parent, "同桌玩家", 560, 580);
        Window.Body.AddSprite("panel_inset", 0, -14, 486, 470);
        list = new(Window.Body, -14, -14, 430, m_nOnePageItemNum * RowHeight);
        Window.Closed.Add(list.View.ResetPosition);
    }

    public Popup Window { get; }

    public int Count => entries.Count;

    public void add(string entry) => Replace([.. entries, entry]);

    public void remove(string entry) => Replace([.. entries.Where(other => other != entry)]);

    public void Replace(string[] all)
    {
        entries.Clear();
        entries.AddRange(all.Distinct());
        list.Fill(entries, RowHeight, AddEntry);
    }

    private static void AddEntry(Node cell, string entry)
    {
        var names = entry.Split(':');
        var shown = names.ElementAtOrDefault(1) ?? names[0];
        var row = cell.AddRow(420, RowHeight - 4, own: shown == Lobby.BasicInfo.playerName).Node;
        row.AddSprite("sign_players", -168, 0, 36, 36, Scene.Art);
        row.AddLabel(shown, -132, 0, 26, TextStyle.Outlined, 280, Align.Left).Encoded = false;
        row.AddSprite("sign_next", 176, 0, 28, 28);
        row.Add<DragScroll>();
        Touch.On(row).Click.Add(_ => XMain.instance?.lobby?.OpenPlayerInfo(names[0]));
    }
}
