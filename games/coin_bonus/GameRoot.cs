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

    /// <summary>What a spin costs where nobody pays.</summary>
    private const int OfflineBet = 30000;

    private readonly ServerWallet wallet = new();

    /// <summary>There only while the scene runs by itself.</summary>
    private FakeServer? m_fakeServer;

    // set by the scene

    public NormalView m_view { get; set; } = null!;

    public GameData m_gameData { get; set; } = null!;

    public FakeBoards TestBoards { get; set; } = null!;

    /// <summary>Test boards come in any order; otherwise always those of the mode.</summary>
    public bool m_bRendomMode { get; set; } = true;

    public int m_iMode { get; set; }

    public override void gameInitialData(byte[] payload)
    {
        m_gameData.setBetValue(m_view.GetTotalBet());
        var machine = m_gameData.parseInitialDataToBoard(payload);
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
            totalBet => m_gameData.setBetValue(m_fakeServer == null ? totalBet : OfflineBet),
            OnDataRequested,
            OnStartNextGame,
            m_gameData.GetServerGameScore,
            wallet.Settle
        );
        if (GameControlPanel.OfflineMode)
            m_fakeServer = new(TestBoards, gameInitialData, result => NetworkHandle(ref result));
    }

    protected override void OnStart() => m_fakeServer?.generateInitialBoard();

    /// <summary>A result that nobody waits for any more still tells what the player has.</summary>
    private void OnResult(byte[] payload)
    {
        Log.Info($"GetPackage_\r\n{string.Join(',', payload)}");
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
        if (!m_view.IsWaiting)
        {
            wallet.Settle();
            return;
        }
        m_view.SetGameResult(m_gameData.HasBonusGame(), m_gameData.HasFreeGame(), m_gameData.GetServerGameScore());
        m_view.receiveData(m_gameData.getRoundData());
    }

    private void OnDataRequested(byte[] request)
    {
        if (m_fakeServer == null)
            GameNetworkMgr.Current.send(request);
        else
            OnTestDataRequested(m_fakeServer);
    }

    private void OnTestDataRequested(FakeServer server)
    {
        if (m_bRendomMode)
            m_iMode = Maths.RandomInt(0, FakeServer.Modes);
        server.generateGameBoard(m_iMode);
    }

    private void OnStartNextGame()
    {
        if (m_fakeServer == null)
            GameNetworkMgr.Current.send([SpecialGameDataPacket]);
    }
}
