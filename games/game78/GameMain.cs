using Games.Kit;
using Public;

namespace Game78;

/// <summary>The root of the scene: it turns the service's messages into spins for the view.</summary>
public sealed class GameMain : ResultDataRoot<GameData>
{
    private const int SmallestOfflineBet = 100;

    private readonly CreateDATA m_DataCreate = new(new());

    /// <summary>Of the offline results.</summary>
    public TestMode TestMode { get; set; } = TestMode.Random;

    protected override void InitMainGame(int[] cells) =>
        ((GameView)View).EnterRoom([
            .. FillUp(cells, Round.CellCount, cells.Length == 0 ? (int)Icon.貓頭鷹 : 0).Cast<Icon>(),
        ]);

    protected override byte[] BetRequest(int totalBet) => [.. base.BetRequest(totalBet), 0, 0];

    /// <summary>A result that the client counts otherwise is reported like any other, but not played.</summary>
    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var (money, win, bytes) = ResultMessages.ReadResult(payload);
        var rounds = GameData.Read(bytes, totalBet);
        var spin = new GameData(rounds, win, money) { HasFreeGames = rounds.Any(round => round.HasFreeGame) };
        if (spin.TotalMoney == win || GameControlPanel.OfflineMode)
            return spin;
        Panel.SendWinTypeToServer(spin.HasBonus, spin.HasFreeGames, win);
        throw new InvalidDataException($"Error Money, Client Win Score: {spin.TotalMoney}, Server Win Score: {win}");
    }

    protected override long? MoneyOf(GameData result) => result.Money;

    protected override void RequestOffline() =>
        Deliver(
            Panel.TotalBetValue < SmallestOfflineBet
                ? [Protocol.Refusal!.Value]
                : m_DataCreate.Create(TestMode, Panel.TotalBetValue)
        );
}
