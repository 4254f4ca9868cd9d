using Games.Kit;
using Public;

namespace Game240;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and sends the view's requests.</summary>
public sealed class GameRoot : GameInstance
{
    private const byte BetReturnPacket = 20;
    private const byte BetFailPacket = 21;
    private const byte StartSpecialGamePacket = 22;

    private readonly ServerWallet wallet = new();

    // set by the scene

    public NormalView m_view { get; set; } = null!;

    public GameData m_gameData { get; set; } = null!;

    public override void gameInitialData(byte[] payload)
    {
        var machine = m_gameData.ParseInitialDataToBoard(payload);
        m_view.InitStartBoardData(machine);
    }

    public override void NetworkHandle(ref byte[] payload)
    {
        switch (payload)
        {
            case [BetReturnPacket, ..]:
                OnResult(payload);
                break;
            case [BetFailPacket, ..]:
                m_view.OnBetFail();
                break;
        }
    }

    protected override void OnCreated()
    {
        m_gameData.initialize();
        m_view.InitViews(m_gameData.getInitialGameData());
        m_view.setCallBacks(
            m_gameData.setBetValue,
            request => GameNetworkMgr.Current.send(request),
            OnStartNextGame,
            m_gameData.GetServerScore,
            wallet.Settle
        );
        m_view.InitLines(m_gameData.Lines);
    }

    /// <summary>A result that nobody waits for any more still tells what the player has.</summary>
    private void OnResult(byte[] payload)
    {
        if (!m_gameData.ParseNewGameData(payload))
        {
            Engine.Log.Error($"A result of {payload.Length} bytes");
            m_view.OnBetFail();
            return;
        }
        if (!GameControlPanel.OfflineMode)
            wallet.Take(m_gameData.ServerMoney);
        if (m_view.IsWaiting)
            m_view.ReceiveData(m_gameData.getRoundData());
        else
            wallet.Settle();
    }

    private static void OnStartNextGame()
    {
        if (!GameControlPanel.OfflineMode)
            GameNetworkMgr.Current.send([StartSpecialGamePacket]);
    }
}
