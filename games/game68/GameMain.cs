using Games.Kit;

namespace Game68;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameMain : ResultDataRoot<GameData>
{
    protected override bool IsStillShowing => Machine.IsShowingTotal;

    private GameView Machine => (GameView)View;

    protected override void InitMainGame(int[] cells) =>
        Machine.EnterRoom(FillUp(cells, GameData.Reels * GameData.Rows, (int)enuIconKind.SevenRed));

    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var (_, win, bytes) = ResultMessages.ReadResult(payload);
        var data = GameData.Read(bytes, totalBet, win);
        return data with { HasBonus = data.IsBonus };
    }

    /// <summary>This game has no source of results of its own.</summary>
    protected override void RequestOffline() => Deliver([Protocol.Refusal!.Value]);
}
