using Games.Kit;
using Public;

namespace Game82;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game82Root : ResultDataRoot<GameData>
{
    private byte[] latest = [];

    /// <summary>There only while the scene runs by itself.</summary>
    public QATestPanel? TestPanel { get; set; }

    private GameView Voyage => (GameView)View;

    public override void backToSelector() => Voyage.Close();

    protected override void InitMainGame(int[] cells) =>
        Voyage.EnterRoom(
            ReelStop.FromPairs(
                GameControlPanel.OfflineMode ? [0, 2, 0, 2, 0, 2]
                : cells.Length < 2 * Drums.Count ? [3, 2, 7, 8, 5, 2]
                : cells
            )
        );

    protected override GameData ReadResult(byte[] payload, int totalBet) => GameData.Read(latest = payload, totalBet);

    protected override long? MoneyOf(GameData result) => result.m_lPlayerGold;

    protected override void RequestOffline() => TestPanel?.OnSpin();

    protected override string DescribeWrongCount(long server, long client) =>
        $"TotalWin_Server and TotalWin_Client are not same. Server: {server} Client: {client},Data: {string.Join(',', latest)},";
}
