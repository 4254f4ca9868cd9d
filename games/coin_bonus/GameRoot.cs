using Engine;
using Games.Kit;
using Public;

namespace Games.CoinBonus;

/// <summary>The root of the scene: it reads the messages of the game's service. The kit takes the round from there.</summary>
public class GameRoot : RoundFlow<SpinResult>
{
    /// <summary>There only while the scene runs by itself.</summary>
    public FakeServer? m_fakeServer { get; set; }

    // set by the scene

    public GameData m_gameData { get; set; } = null!;

    public FakeBoards TestBoards { get; set; } = null!;

    /// <summary>Test boards come in any order; otherwise always those of the mode.</summary>
    public bool m_bRendomMode { get; set; } = true;

    public int m_iMode { get; set; }

    protected override Protocol Protocol => BoardMessages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        m_gameData.setBetValue(Panel.TotalBetValue);
        var unfinished = m_gameData.parseInitialDataToBoard(payload);
        ((NormalView)View).SetStartBoard(isPending: unfinished != null);
        if (unfinished != null)
            Resume(unfinished, m_gameData.m_iTotalBetValue);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet) => m_gameData.parseNewGameData(payload);

    protected override void OnMessage(byte[] payload)
    {
        if (payload is [Heads.SpecialGame, ..] && Result != null)
            Result = Result with { Win = GameData.ParseSpecialGameData(payload) };
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"與伺服器計算金額錯誤\r\nClinet_{client}_ServerScore_{server}";

    protected override void RequestOffline()
    {
        if (m_bRendomMode)
            m_iMode = Maths.RandomInt(0, FakeServer.Modes);
        m_fakeServer!.generateGameBoard(m_iMode);
    }

    protected override void OnStart()
    {
        if (!GameControlPanel.OfflineMode)
            return;
        m_fakeServer = new(TestBoards, gameInitialData, Deliver);
        m_fakeServer.generateInitialBoard();
    }
}
