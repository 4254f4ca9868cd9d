using Games.Kit;

namespace Games.OneLine;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public abstract class OneLineRoot : RoundFlow<GameAniFormat>
{
    protected override Protocol Protocol => ResultMessages.Protocol;

    private OneLineView Machine => (OneLineView)View;

    public override void gameInitialData(byte[] payload) => Machine.InitGame(Messages.ReadMachine(payload));

    public override void backToSelector() => Machine.Close();

    protected override GameAniFormat ReadResult(byte[] payload, int totalBet)
    {
        var (win, icons) = Messages.ReadResult(payload);
        return GameLogic.getGameAnswer(icons, totalBet, win);
    }
}
