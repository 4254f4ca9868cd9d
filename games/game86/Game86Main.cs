using Engine;
using Games.Kit;

namespace Game86;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game86Main : ResultDataRoot<GameData>
{
    /// <summary>There only while the scene runs by itself.</summary>
    public TestMgr? TestMgr { get; set; }

    private GameView Party => (GameView)View;

    public override void backToSelector() => Party.ResetSlot();

    protected override void InitMainGame(int[] cells) => Party.InitGame(GameData.ReadMachine(cells));

    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var result = GameData.Read(payload, totalBet);
        // compared here, since the end of the free spins shows the server's total and hides a difference
        if (result.m_AniFormat.Sum(spin => spin.ResultMoney) is var sum && sum != result.Win)
            Log.Error($"Round 1: wrong! {sum} / {result.Win}");
        return result;
    }

    protected override long? MoneyOf(GameData result) => result.playerMoney;

    protected override void RequestOffline() => Deliver(GameData.Write(0, TestMgr!.CreateTestData()));
}
