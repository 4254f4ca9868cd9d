using Communication;
using Games.Kit;
using Lobby;
using Public;

namespace Game35;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class CGame35Main : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    private CNormalGameMachina Machine => (CNormalGameMachina)View;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var cards) = Messages.ReadMachine(payload);
        Machine.EnterRoom(cards);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    /// <summary>The rounds between weddings: all of them, or the oldest alone.</summary>
    protected override void OnMessage(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        if (payload[0] == Messages.Gaps)
            for (var i = 0; i < Gaps.Count && data.HasNextByte; i++)
                Machine.Gaps[i] = data.Get_UShort_2();
        else if (payload[0] == MachineHistory.HistoryHead)
            Machine.Gaps[Gaps.Count - 1] = data.Get_UShort_2();
    }

    protected override void OnSettled(GameData result)
    {
        if (!GameControlPanel.OfflineMode)
            BasicInfo.EndRound(result.FinalMoney);
    }
}
