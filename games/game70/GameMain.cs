using Games.Kit;

namespace Game70;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameMain : RoundFlow<GameAniFormat>
{
    /// <summary>There only while the scene runs by itself.</summary>
    public DemoGameMain? Demo { get; set; }

    protected override Protocol Protocol => ResultMessages.Protocol;

    private GameView Machine => (GameView)View;

    public override void gameInitialData(byte[] payload) => Machine.InitGame(Messages.ReadMachine(payload));

    public override void backToSelector() => Machine.Close();

    protected override GameAniFormat ReadResult(byte[] payload, int totalBet)
    {
        var (win, icons) = Messages.ReadResult(payload);
        return GameLogic.getGameAnswer(icons, totalBet, win);
    }

    protected override void RequestOffline() => Demo?.onSpinStart();
}
