/*
 * Turns the activity's packets into state for the page and the dice collector, and sends the
 * page's requests. Receive stores progress and dice count whether or not a collector is there, so
 * one registered later can be filled at once. Bind gives the page its way back to the request
 * methods here.
 */
using Communication;
using Engine;
using Lobby.SnakesLadder;

namespace Lobby;

/// <summary>Snakes and ladders: spins earn dice, and the server rolls them.</summary>
public sealed class SnakeLadderPacketParse() : BoardGameParser<SnakeLadder>(EActivity.SnakeLadder)
{
    /// <summary>After it the waiting screen between two stages has a background.</summary>
    private const int LastPlainStage = 10;

    private DiceCollector? m_DiceCollector;
    private InitPacketData? m_initPacketData;

    /// <summary>The count after a bonus die, which waits for the end of its spin.</summary>
    private int? m_iBonusDiceQuantity;
    private float progress;
    private int m_iDiceQuantity;

    public override void RegisterGameObjectInGameHall(Node collector)
    {
        m_DiceCollector = collector.Need<DiceCollector>();
        // Shows the last known values, zeros at first, until the requested state arrives.
        m_DiceCollector.setProgressAndDiceQuantity(progress, m_iDiceQuantity);
        RequestState();
        ShowOrCloseCollector();
    }

    public override void OnGameScoreRunEndCall()
    {
        // The bonus is forgotten afterwards even when there was no collector to show it.
        if (m_iBonusDiceQuantity is { } dice)
            m_DiceCollector?.startGetBonusDiceAnimation(dice);
        m_iBonusDiceQuantity = null;
        base.OnGameScoreRunEndCall();
    }

    public void requestUpdateSakeLadderViewPacket() => Play(2);

    public void sendGetGridRewardPacket() => Send(3, 1);

    public void sendGetStageClearRewardPacket()
    {
        Send(3, 2);
        // Needs a state to have arrived. It is still the cleared stage's: 10 hides the background,
        // 11 does not.
        AwaitState(hidesBackground: m_initPacketData!.iStage <= LastPlainStage);
    }

    protected override void Bind(SnakeLadder page) => page.Parser = this;

    protected override void Receive(byte kind, 封包解析 data)
    {
        switch (kind)
        {
            case 1:
                m_initPacketData = new(data);
                (progress, m_iDiceQuantity) = (m_initPacketData.progress, m_initPacketData.iDiceAmount);
                m_DiceCollector?.setProgressAndDiceQuantity(progress, m_iDiceQuantity);
                // The collector is updated in any case; only the page depends on TakesState.
                if (TakesState())
                    Page?.init(m_initPacketData);
                ShowOrCloseCollector();
                break;
            case 2:
                var roll = new RollDicePacketData(data);
                if (TakesMove())
                    Page!.startRoll(roll);
                break;
            // Progress comes as a percentage: 45 becomes 0.45. The tuple reads from left to right,
            // so the byte is taken before the count.
            case 5:
                (progress, m_iDiceQuantity) = (data.Get_Byte() / 100f, data.Get_int_2());
                m_DiceCollector?.startDiceProgressAniamtion(progress, m_iDiceQuantity);
                m_DiceCollector?.setDiceQuantity(m_iDiceQuantity);
                break;
            case 6:
                // Skips one byte before the count. The collector is not told here, but in
                // OnGameScoreRunEndCall.
                data.指標移動(1);
                m_iBonusDiceQuantity = m_iDiceQuantity = data.Get_int_2();
                break;
        }
    }

    protected override void ShowOrCloseCollector()
    {
        // The pattern also fails while no state has arrived, so the collector stays closed until
        // then.
        if (HasPlaceForCollector && m_initPacketData is { iStage: > 0 })
            m_DiceCollector?.show(NowTime, EndTime);
        else
            m_DiceCollector?.close();
    }
}
