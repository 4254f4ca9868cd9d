/*
 * Spreads a board over the podium, a scrolling list and the player's own row. Show stores the
 * board's rows and type, fills the podium and the own row, and gives the SliderPanel the number of
 * rows left. The panel calls back repaintAsk for the rows it displays, which reads the stored
 * fields, so these must be set before the panel is touched. Photo clicks from all three places
 * leave through m_dOnClickPhoto.
 */
using Engine;
using Lobby;

namespace Rank;

/// <summary>The selected board: its first three on a podium, the others in a list, and under it the player's own row.</summary>
internal sealed class RankPlayerDataMgr : ScrolledPanelDataCenter
{
    private const int Top = RewardData.TopRows;
    /// <summary>
    /// Rows in view at once. It sets the height of the view and the range that Show scrolls over.
    /// </summary>
    private const int m_iSliderShowItemCount = 5;

    private readonly RankPlayerDataItem[] m_top3PlayerData = new RankPlayerDataItem[Top];
    private readonly RankPlayerDataItem m_selfPlayerDataItem;
    private readonly SliderPanel m_sliderPanel;
    private readonly Node m_gobNoPlayerText;
    private List<RankPlayerData> rows = [];
    private RankType type;

    public RankPlayerDataMgr(Node body)
    {
        var stage = body.AddSprite("stage", -338, 6, atlas: RankMgr.Art).Node;
        stage.AddRays(0, 100, 330);
        // Besides placing the step on the stage, y also decides how tall OnPodium makes it.
        foreach (var (place, x, y) in new[] { (2, -134, 24), (3, 134, 4), (1, 0, 56) })
            m_top3PlayerData[place - 1] = RankPlayerDataItem.OnPodium(
                stage.AddNode($"Place{place}", x, y),
                place,
                OnPhoto
            );
        var (width, height) = (RankPlayerDataItem.Width, RankPlayerDataItem.Height);
        var view = body.AddScrollArea(190, 4, width, height * m_iSliderShowItemCount);
        m_sliderPanel = body.AddNode("List")
            .Add<SliderPanel>(list =>
            {
                (list.m_Panel, list.m_ScrollView, list.m_SliderBar) = (view.Panel, view, view.VerticalBar);
                (list.m_Container, list.m_DataCenter) = (view.Node.AddNode("Rows").Add<Sprite>(), this);
                // Nodes made here come back as the displayer in repaintAsk, which needs the
                // RankPlayerDataItem on them.
                list.m_ItemTemplate = new(() => RankPlayerDataItem.InRow(new Node("Row"), OnPhoto).Node);
                (list._iItemWidth, list._iItemHeight) = (width, height);
            });
        m_gobNoPlayerText = body.AddLabel("還沒有人上榜，快來搶第一！", 190, 4, 28, TextStyle.Outlined).Node;
        m_selfPlayerDataItem = RankPlayerDataItem.InRow(body.AddNode("Own", 190, -230), OnPhoto);
    }

    public Action<string>? m_dOnClickPhoto { get; set; }

    /// <param name="resetScroll">Scrolls to the player's row.</param>
    public void Show(RankPlayerDataSet? set, bool resetScroll)
    {
        (rows, type) = (set?.m_rankPlayerDatas ?? [], set?.m_eRankType ?? RankType.Null);
        // A place nobody holds gets a blank row, so nobody from the previous board stays on the
        // podium.
        foreach (var (index, item) in m_top3PlayerData.Index())
            item.SetData(rows.ElementAtOrDefault(index) ?? new(), type);
        // Gives -1 for a player who is not on the board. The lookup below then yields null, and
        // AsPlayer makes a row from the score alone.
        var own = rows.FindIndex(row => row.DisplayName != "" && row.DisplayName == BasicInfo.playerName);
        m_selfPlayerDataItem.SetData(AsPlayer(rows.ElementAtOrDefault(own), set?.m_lMyScore ?? 0), type);
        var items = Math.Max(0, rows.Count - Top);
        m_gobNoPlayerText.Active = rows.TrueForAll(row => row.IsNull);
        m_sliderPanel.SetItemCount(items, resetScroll);
        var range = items - m_iSliderShowItemCount;
        // The amount runs from 0 to 1 over the rows that do not fit. With Top at 3 and 100 rows,
        // range is 97 - 5 = 92, and own index 50 gives 47 / 92, about 0.51. A player on the podium
        // or off the board clamps to 0. A range of zero or less needs no scrolling and would not
        // do as a divisor.
        if (resetScroll && range > 0)
            m_sliderPanel.m_ScrollView!.SetDragAmount(0, Math.Clamp((float)(own - Top) / range, 0, 1), true);
        m_sliderPanel.UpdateItemData();
    }

    /// <summary>
    /// dataIndex starts after the podium: 0 is rows[Top], the fourth player when Top is 3. A
    /// displayer past the end is hidden.
    /// </summary>
    public void repaintAsk(int dataIndex, Node displayer)
    {
        displayer.Active = Top + dataIndex < rows.Count;
        if (displayer.Active)
            displayer.Need<RankPlayerDataItem>().SetData(rows[Top + dataIndex], type);
    }

    /// <summary>
    /// Writes the player's current profile into the row. A row found on the board is changed in
    /// place, so the list shows these values too.
    /// </summary>
    private static RankPlayerData AsPlayer(RankPlayerData? row, long score)
    {
        row ??= new() { lScore = score, Score = $"{score:N0}" };
        (row.DisplayName, row.FacebookID, row.QueryName) = (BasicInfo.playerName, BasicInfo.FBID, BasicInfo.SSName);
        (row.ImageIndex, row.CountryIndex) = (BasicInfo.ImageIndex, BasicInfo.CountryIndex);
        return row;
    }

    private void OnPhoto(string queryName) => m_dOnClickPhoto?.Invoke(queryName);
}
