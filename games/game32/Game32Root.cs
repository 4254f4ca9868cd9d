using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game32;

/// <summary>The root of the scene. Beside the bet it asks the server for the coin's side, and to close every round.</summary>
public sealed class Game32Root : RoundFlow<Round>
{
    /// <summary>What every spin brings while the scene runs by itself.</summary>
    private static readonly int[] TestBoard = [7, 7, 7, 7, 7, 7, 7, 7, 1, 7, 7, 7, 1, 1, 1];

    private byte? awaited;
    private byte[]? answer;

    /// <summary>The wallet when the result came.</summary>
    private long crutifyStartMoney;

    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>The wallet is set to the server's money after the round.</summary>
    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((Game32Main)View).Initial(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    /// <summary>Tosses the coin. No answer comes if the line is lost for good.</summary>
    /// <param name="shown">Told whether it shows its left side.</param>
    public IEnumerator Guess(bool left, Action<bool> shown)
    {
        yield return Ask(left ? Messages.GuessLeft : Messages.GuessRight, Messages.GameBoundsPacket);
        // by itself the left side always wins
        if (GameControlPanel.OfflineMode)
            shown(true);
        else if (answer is [_, var side, ..])
            shown(side != 0);
    }

    /// <summary>Takes the win, and learns what the player has now.</summary>
    public IEnumerator CloseRound()
    {
        Result = Result! with { Win = null };
        yield return Ask(Messages.GameEndPacket, Messages.GameEndPacket);
        if (answer is not { Length: >= 7 })
            yield break;
        var money = Messages.ReadFinalMoney(answer);
        // a gift may have changed the wallet meanwhile; then it doesn't tell what the round has won
        var isUntouched = Lobby.BasicInfo.Money == crutifyStartMoney;
        Result = Result with { FinalMoney = money, Win = isUntouched ? money - crutifyStartMoney : null };
    }

    protected override Round ReadResult(byte[] payload, int totalBet)
    {
        crutifyStartMoney = Lobby.BasicInfo.Money;
        return Messages.ReadResult(payload);
    }

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] == awaited)
            answer = payload;
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"算錯:  server:{server}, client:{client}";

    protected override void OnSettled(Round result)
    {
        if (result.FinalMoney is { } money)
            Lobby.BasicInfo.EndRound(money);
    }

    protected override void OnStart()
    {
        if (GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine([.. TestBoard.Select(_ => Maths.RandomInt(1, Judge.Icons))]));
    }

    protected override void RequestOffline() => Deliver(Messages.WriteResult(0, TestBoard, []));

    private IEnumerator Ask(byte request, byte head)
    {
        (awaited, answer) = (head, null);
        if (GameControlPanel.OfflineMode)
            yield break;
        Send(request);
        yield return WaitForServer(() => answer != null);
        awaited = null;
    }
}
