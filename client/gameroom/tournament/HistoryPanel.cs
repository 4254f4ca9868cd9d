/*
 * Opens the list of earlier results and feeds it: the slider panel is told only how many entries
 * there are, and gets each row's content through repaintAsk. Init must run before the first
 * ShowHistory, as it makes this panel the slider's data source.
 */
using Engine;

namespace Game251;

/// <summary>The player's results in earlier tournaments.</summary>
public sealed class HistoryPanel : Component, ScrolledPanelDataCenter
{
    private HistoryData[] historyDatas = [];

    public SliderPanel sliderPanel { get; set; } = null!;

    public Node noHistoryHint { get; set; } = null!;

    public Signal m_onDoCloseButtonEvent { get; } = new();

    public void Init() => sliderPanel.SetDataCenter(this);

    public void ShowHistory(HistoryData[] entries)
    {
        Node.Active = true;
        // Replaced before the count, because repaintAsk indexes this array by the new count.
        historyDatas = entries;
        sliderPanel.SetItemCount(entries.Length, true);
        noHistoryHint.Active = entries.Length == 0;
    }

    public void repaintAsk(int dataIndex, Node displayer) =>
        displayer.Need<HistoryInfo>().SetData(historyDatas[dataIndex]);

    public void OnClickClose()
    {
        Node.Active = false;
        m_onDoCloseButtonEvent.Call();
    }
}
