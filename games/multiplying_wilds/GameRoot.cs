using Games.Kit;
using Lobby;

namespace MultiplyingWilds;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    private const int TestBetFrames = 3;

    private byte[] m_RcvData = [];
    private bool m_bTest;
    private bool isTestAnswered;
    private int timer;

    protected override Protocol Protocol => BoardMessages.Protocol;

    /// <summary>The money that the server sends with the result sets the wallet right.</summary>
    protected override bool ShowsOwnCount => true;

    private SpinView Machine => (SpinView)View;

    public override void gameInitialData(byte[] payload) => Machine.EnterRoom(GameData.ReadMachine(payload));

    public override void backToSelector() => Machine.Close();

    /// <summary>Switches the test mode, which bets as fast as the server answers and shows nothing but the money.</summary>
    public void TestDataSend() => (m_bTest, isTestAnswered, timer) = (!m_bTest, true, 0);

    protected override GameData ReadResult(byte[] payload, int totalBet) =>
        GameData.Read(m_RcvData = payload, totalBet);

    protected override string DescribeWrongCount(long server, long client) =>
        "GameData Not Match: " + string.Concat(m_RcvData.Select(value => $"{value},"));

    protected override void OnHeard(byte[] payload)
    {
        if (!m_bTest || payload[0] != Protocol.Result)
            return;
        var result = ReadResult(payload, Panel.TotalBetValue);
        Panel.SendWinTypeToServer(HasBG: false, result.HasFreeGames, result.GameScore_Server);
        (BasicInfo.Money, isTestAnswered) = (result.PlayerMoney_Server, true);
    }

    protected override void OnSettled(GameData result) => CloseRound(result.PlayerMoney_Server);

    protected override void OnUpdate()
    {
        if (!m_bTest || !Panel.IsGameIdle() || ++timer % TestBetFrames != 0)
            return;
        if (!isTestAnswered || Panel.TotalBetValue < 1)
            return;
        isTestAnswered = false;
        Send(Protocol.Bet, (byte)(Panel.TotalBetValue / Protocol.BetUnit));
        BasicInfo.Money -= Panel.TotalBetValue;
    }
}
