using Communication;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>The client's side of the history board.</summary>
public static class HistoryBoard
{
    /// <summary>The board, and a button that opens it; by default on the left, above the panel.</summary>
    /// <param name="y">From the upper edge of the panel.</param>
    public static CHistoricalInfo AddHistory(this SlotScene kit, float x = -592, float y = 44)
    {
        var history = HistoryScene.Build(kit.Root, hasNoBonusRounds: true);
        // over the panel, whose swipe area would take the clicks, and under the great wins
        var layer = SlotScene.AddLayer(kit.Root, "HistoryButton", SlotPanelScene.Depth + 1);
        layer.SiblingIndex = 0;
        var button = layer
            .AddEdge("Edge", bottom: SlotPanelScene.Height)
            .AddButton("round", "", x, y, 64, 64, kit.Bundle);
        button.Node.Name = "btnHistory";
        button.Node.AddSprite("sign_clock", 0, 1, 34, 34);
        button.Click.Add(() => HistoryScene.Open(history));
        // a new day's table waits for the end of the round that it counts already; a refused bet is no round
        kit.Panel.onBtnSpinEvent.Add(() => history._bPlaying = true);
        kit.Panel.onBetFail.Add(() => history._bPlaying = false);
        return history;
    }

    /// <summary>Takes the messages of a <see cref="MachineHistory"/>, and ignores all others.</summary>
    public static void Hear(this CHistoricalInfo history, byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        if (payload[0] == MachineHistory.HistoryHead)
        {
            history.setNoBonusRounds(data, 2);
            history.setHistoricalData(data);
        }
        else if (payload[0] == MachineHistory.NextDayHead)
        {
            history.recvHistoricalData(data);
        }
    }
}
