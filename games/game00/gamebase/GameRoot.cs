/*
 * Connects GameData, which reads the messages, with a BoardView, which shows what was read.
 * OnCreated prepares both; then gameInitialData puts up the first board, SendServerData sends a
 * bet, and NetworkHandle passes the answer's rounds on. A message without whole boards goes to
 * Report instead of the view.
 */
using Engine;

namespace GameBase;

/// <summary>The root of either sample: it turns the service's messages into rounds for the view, and sends its bets.</summary>
public sealed class GameRoot : GameInstance
{
    private const byte BetReturnPacket = 20;

    // set by the scene

    public BoardView m_view { get; set; } = null!;

    public GameData m_gameData { get; set; } = null!;

    public override void gameInitialData(byte[] payload)
    {
        if (m_gameData.ParseInitialDataToBoard(payload) is { } machine)
            m_view.SetSlotIcons(machine);
        else
            Report(payload);
    }

    public override void NetworkHandle(ref byte[] payload)
    {
        if (payload is not [BetReturnPacket, ..])
            return;
        if (m_gameData.ParseNewGameData(payload))
            m_view.ReceiveData(m_gameData.Rounds, m_gameData.ServerWin, m_gameData.ServerMoney);
        else
            Report(payload);
    }

    /// <summary>
    /// The bet travels in units of 100: a total of 500 is sent as 5.
    /// </summary>
    public void SendServerData(int iTotalBetValue) =>
        SendBetToServer(BetReturnPacket, iTotalBetValue / GameData.BetUnit);

    protected override void OnCreated()
    {
        // Must come first, as GetInitialGameData takes its lines from the rules that are built
        // here.
        m_gameData.Initialize();
        m_view.InitViews(m_gameData.GetInitialGameData(), m_gameData.SetBetValue);
    }

    private static void Report(byte[] payload)
    {
        Log.Error($"A message of {payload.Length} bytes holds no boards");
        XMain.instance?.onErrorPacket();
    }
}
