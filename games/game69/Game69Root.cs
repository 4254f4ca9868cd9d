using Games.Kit;

namespace Game69;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game69Root : ResultDataRoot<Game69Data>
{
    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void InitMainGame(int[] cells)
    {
        var (herd, stops) = Game69Data.ReadMachine(cells);
        ((GameView)View).InitGame(herd, stops);
    }

    protected override Game69Data ReadResult(byte[] payload, int totalBet) => Game69Data.Read(payload, totalBet);

    protected override string DescribeWrongCount(long server, long client) => "Money error!!!!!!!";
}
