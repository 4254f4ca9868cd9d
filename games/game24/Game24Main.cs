using Games.Kit;
using Lobby;
using Public;

namespace Game24;

/// <summary>
/// The root of the scene. A round has two exchanges: the bet, which brings a prize class, and the stops that the reels
/// have come to, which bring the win.
/// </summary>
public sealed class Game24Main : RoundFlow<Game24Result>
{
    private const int TimesWithReport = 8;

    /// <summary>There only while the scene runs by itself.</summary>
    public TestMachine? Test { get; set; }

    protected override Protocol Protocol => Packets.Protocol;

    private GameView Machine => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Packets.Machine.Read(payload);
        Panel.MachineNo = machine.Number;
        Machine.EnterRoom(machine);
    }

    public override void backToSelector() => Machine.Close();

    /// <summary>The reels stand: asks what the page wins.</summary>
    public void GetGameResult(Game24CentralDogma game)
    {
        Send(Packets.WriteStops(game.Points, game.Stops));
        if (Test != null)
            Deliver(Test.Check(game));
    }

    protected override bool IsRefusal(byte[] payload) => payload is [Packets.Run] or [Packets.Run, 0, ..];

    protected override void OnMessage(byte[] payload)
    {
        if (payload is [Packets.Run, 1, ..])
            Machine.TakeRun(Packets.Game24RunPacket.Read(payload));
        else if (payload[0] == Packets.History)
            Machine.TakeHistory(Packets.ReadHistory(payload));
    }

    protected override Game24Result ReadResult(byte[] payload, int totalBet)
    {
        var check = Packets.Game24CheckPacket.Read(payload);
        return new((long)check.Points * Panel.OneBetValue, check) { HasBonus = check.BountyTimes == TimesWithReport };
    }

    protected override void RequestOffline() => Deliver(Test!.Run(Panel));

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額錯誤了唷!!我的錢:{client}正常的錢:{server}_差額:{client - server}";

    protected override void OnSettled(Game24Result result)
    {
        if (!GameControlPanel.OfflineMode)
            BasicInfo.EndRound(result.Check.Money);
    }

    protected override void ScoreRunEndCall() => Panel.ScoreRunEndCall(checkNeedBankrupt: !Panel.IsGotReplay);

    protected override void OnStart()
    {
        if (GameControlPanel.OfflineMode)
            Machine.EnterRoom(TestMachine.Login);
    }
}
