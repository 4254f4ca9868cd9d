using Games.Kit;
using Public;

namespace Game78;

/// <summary>The root of the scene: it turns the service's messages into spins for the view.</summary>
public sealed class GameMain : ResultDataRoot<GameData>
{
    private readonly CreateDATA m_DataCreate = new(new());

    /// <summary>Of the offline results.</summary>
    public TestMode TestMode { get; set; } = TestMode.Random;

    protected override void InitMainGame(int[] cells) =>
        ((PondView)View).InitGame([
            .. FillUp(cells, Round.CellCount, cells.Length == 0 ? (int)Icon.貓頭鷹 : 0).Cast<Icon>(),
        ]);

    protected override byte[] BetRequest(int totalBet) => [.. base.BetRequest(totalBet), 0, 0];

    /// <summary>A result that the client counts otherwise is not played.</summary>
    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var (money, win, bytes) = ResultMessages.ReadResult(payload);
        var spin = new GameData(GameData.Read(bytes, totalBet), win, money);
        if (spin.TotalMoney != win && !GameControlPanel.OfflineMode)
            throw new InvalidDataException(
                $"Error Money, Client Win Score: {spin.TotalMoney}, Server Win Score: {win}"
            );
        return spin with { HasFreeGames = spin.AllRound.Any(round => round.HasFreeGame) };
    }

    protected override long? MoneyOf(GameData result) => result.Money;

    protected override void RequestOffline() => Deliver(m_DataCreate.Create(TestMode, Panel.TotalBetValue));
}
