/*
 * Turns the packets of candy land into view data, hands it to the page and to the collector in the
 * lobby, whichever of them exists, and sends the page's requests. Page and parser normally share
 * one view data object: kind 1 replaces it, while kinds 2 and 4 change it in place. A spin leaves
 * through requestUpdateCandyLandViewPacket, and a packet of kind 2 starts the turn on the page.
 */
using Communication;
using Engine;
using Lobby.CandyLand;

namespace Lobby;

/// <summary>Candy land: spins earn turns of a colour wheel. All three worlds speak as the first.</summary>
public sealed class CandyLandPacketParser() : BoardGameParser<GameRoot>(EActivity.CandyLand)
{
    private CandyLandViewData m_viewData = new();
    private CandyCollector? m_candyCollector;

    public override void RegisterGameObjectInGameHall(Node collector)
    {
        m_candyCollector = collector.Need<CandyCollector>();
        // Shows what is known so far, which is an empty state before the first packet; a packet of
        // kind 1 fills it in again.
        m_candyCollector.setProgressAndRollQuantity(m_viewData.fCollectorProgress, m_viewData.iRotaryTimes);
        RequestState();
        ShowOrCloseCollector();
    }

    public void requestUpdateCandyLandViewPacket() => Play(2, 1);

    public void sendSuccessRotaryWheel() => Send(2, 2);

    public void sendGetGridRewardPacket() => Send(3, 1);

    public void sendWatchADPacket() => Send(3, 2);

    public void sendGetClearRewardPacket() => Send(3, 3);

    protected override void Bind(GameRoot page) => page.Parser = this;

    protected override void Receive(byte kind, 封包解析 data)
    {
        switch (kind)
        {
            case 1:
                m_viewData = CandyLandViewData.parseInitViewData(data);
                if (TakesState())
                    Page?.initGame(m_viewData);
                m_candyCollector?.setProgressAndRollQuantity(m_viewData.fCollectorProgress, m_viewData.iRotaryTimes);
                ShowOrCloseCollector();
                break;
            case 2:
                m_viewData.parseUpdateViewData(data);
                if (TakesMove())
                    Page!.onClickSpinBtn(m_viewData);
                m_candyCollector?.setRollQuantity(m_viewData.iRotaryTimes);
                break;
            case 3:
                Page?.checkCanWatchAD(data.Get_Byte());
                break;
            // Two bytes, read from left to right: 45 and 3 give a progress of 0.45 and 3 turns.
            case 4:
                (m_viewData.fCollectorProgress, m_viewData.iRotaryTimes) = (data.Get_Byte() / 100f, data.Get_Byte());
                m_candyCollector?.playSpinEffect(m_viewData.fCollectorProgress, m_viewData.iRotaryTimes);
                break;
        }
    }

    protected override void ShowOrCloseCollector()
    {
        if (HasPlaceForCollector)
            m_candyCollector?.show(NowTime, m_viewData.endTime);
        else
            m_candyCollector?.close();
    }
}
