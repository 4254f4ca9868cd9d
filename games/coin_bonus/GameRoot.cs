using Communication;
using Engine;
using Games.Kit;
using Public;

namespace Games.CoinBonus;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and sends the view's requests.</summary>
public sealed class GameRoot : GameInstance
{
    private const byte BetReturnPacket = 20;
    private const byte BetFailPacket = 21;
    private const byte SpecialGameDataPacket = 22;

    private readonly ServerWallet wallet = new();

    // set by the scene

    public NormalView m_view { get; set; } = null!;

    public GameData m_gameData { get; set; } = null!;

    public override void gameInitialData(byte[] payload)
    {
        m_gameData.setBetValue(m_view.GetTotalBet());
        var machine = m_gameData.parseInitialDataToBoard(payload);
        if (machine.IsPending)
            wallet.Resume(machine.g_lTotalScore);
        m_view.SetStartBoard(machine);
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
            case [SpecialGameDataPacket, ..]:
                m_gameData.ParseSpecialGameData(payload);
                wallet.Take(m_gameData.GetPlayerMoney());
                break;
        }
    }

    protected override void OnCreated()
    {
        m_view.initViews(m_gameData.getInitialGameData(), m_gameData.GetCoinIconRandomMoney);
        m_view.setCallBacks(
            m_gameData.setBetValue,
            OnDataRequested,
            OnStartNextGame,
            m_gameData.GetServerGameScore,
            wallet.Settle
        );
    }

    /// <summary>A result that nobody waits for any more still tells what the player has.</summary>
    private void OnResult(byte[] payload)
    {
        try
        {
            m_gameData.parseNewGameData(payload);
        }
        catch (FormatException error)
        {
            Log.Error(error, "Result");
            m_view.OnBetFail();
            return;
        }
        wallet.Take(m_gameData.GetPlayerMoney());
        if (m_view.IsWaiting)
            m_view.receiveData(m_gameData.getRoundData());
        else
            wallet.Settle();
    }

    private static void OnDataRequested(byte[] request) => GameNetworkMgr.Current.send(request);

    private static void OnStartNextGame()
    {
        if (!GameControlPanel.OfflineMode)
            GameNetworkMgr.Current.send([SpecialGameDataPacket]);
    }
}
