using Games.Kit;
using Games.StayingWilds;

namespace Game240;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<SpinResult>
{
    // set by the scene

    public GameData m_gameData { get; set; } = null!;

    protected override Protocol Protocol => BoardMessages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        Engine.Log.Info(string.Join(',', payload));
        var machine = BoardMessages.ReadMachine(payload, GameData.CellCount);
        var rounds = m_gameData.ProcessByteToRoundData(machine.Boards, machine.TotalBet);
        ((NormalView)View).EnterRoom(rounds[0]);
        if (!machine.IsUnfinished)
            return;
        // the first board is not counted again, though a server may have it in its total
        var hasFirstWin = machine.Win == rounds.Sum(round => round.g_lScore);
        Resume(new(machine.Win - (hasFirstWin ? rounds[0].g_lScore : 0), rounds), machine.TotalBet);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var (win, boards) = BoardMessages.ReadResult(payload, GameData.CellCount);
        var rounds = m_gameData.ProcessByteToRoundData(boards, totalBet);
        return new(win, rounds) { HasFreeGames = rounds[0].g_bHasFreeGame };
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額錯誤 Server;{server}_Clien;{client}";
}
