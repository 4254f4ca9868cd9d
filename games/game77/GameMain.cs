using Games.Kit;
using Public;

namespace Game77;

/// <param name="Money">The player's, after the spin.</param>
public sealed record SpinResult(long Money, long? Win, GameData Data) : RoundResult(Win);

/// <summary>The root of the scene: it turns the service's messages into spins for the view.</summary>
public sealed class GameMain : ResultDataRoot<SpinResult>
{
    private const int GoldenMan = 2;
    private const int OfflineFreeRounds = 4;

    private readonly CreateData m_CreateData = new(new());

    /// <summary>The rocks that the next offline spin breaks: one more each time.</summary>
    public int OfflineLevel { get; set; }

    protected override bool IsStillShowing => Temple.IsInStandByDelay;

    private GameView Temple => (GameView)View;

    protected override void InitMainGame(int[] cells)
    {
        var board = FillUp(cells, Ways.CellCount, GameControlPanel.OfflineMode ? 0 : GoldenMan);
        Temple.EnterRoom(GameData.WithoutMarkers(board, () => 0));
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var (money, win, bytes) = ResultMessages.ReadResult(payload);
        var data = GameData.Read(bytes, totalBet);
        if (data.TotalMoney != win)
            XMain.instance?.onErrorPacket();
        return new(money, win, data) { HasFreeGames = data.FreeGameCount > 0 };
    }

    protected override long? MoneyOf(SpinResult result) => result.Money;

    protected override void RequestOffline()
    {
        Deliver(m_CreateData.Create(OfflineLevel, Panel.TotalBetValue, OfflineFreeRounds));
        OfflineLevel = (OfflineLevel + 1) % (GameData.BaseRounds + 1);
    }
}
