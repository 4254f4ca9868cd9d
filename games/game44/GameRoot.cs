using Engine;
using Games.Kit;

namespace Game44;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    /// <summary>What a spin draws while the scene runs by itself.</summary>
    private static readonly Croupier tester = new();

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var icons) = Messages.ReadMachine(payload);
        ((MainGame)View).EnterRoom(icons);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void OnStart()
    {
        if (Public.GameControlPanel.OfflineMode)
            gameInitialData(
                Messages.WriteMachine(Messages.ReadSpins(DrawTest("plain").Rounds[0].Cells, 1)[0].IconsData)
            );
    }

    protected override void RequestOffline() => Deliver(Messages.WriteResult(0, DrawTest("bonus game")));

    protected override GameData ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, totalBet / Protocol.BetUnit);

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額不正確 TotalGameMoney = {client} ,m_iServerReturnGetMoney = {server}";

    protected override void OnSettled(GameData result)
    {
        if (!Public.GameControlPanel.OfflineMode)
            Lobby.BasicInfo.Money = result.m_lServerPlayerMoney;
    }

    private Spin DrawTest(string deal) => tester.Draw(Maths.Dice, Panel.TotalBetValue, deal);
}
