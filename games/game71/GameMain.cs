using Game70;
using Games.Kit;

namespace Game71;

/// <summary>The root of the scene. It speaks and counts like game 70; its view sends the end of each round.</summary>
public sealed class GameMain : RoundFlow<GameAniFormat>
{
    protected override Protocol Protocol => ResultMessages.Protocol;

    private GameView Dojo => (GameView)View;

    public override void gameInitialData(byte[] payload) => Dojo.InitGame(Messages.ReadMachine(payload));

    public override void backToSelector() => Dojo.Close();

    protected override GameAniFormat ReadResult(byte[] payload, int totalBet)
    {
        var (win, icons) = Messages.ReadResult(payload);
        return GameLogic.getGameAnswer(icons, totalBet, win);
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"結果與SERVER不合 AniFormat.iScore:{client} format.GameScore_Server:{server} icon:{string.Join(' ', Result!.IconsIndex)} Status:{Result.WinningStatus}";
}
