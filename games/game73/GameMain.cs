using System.Collections;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>The root of the scene. Beside bet and result it has three questions for the server, which the view asks.</summary>
public sealed class GameMain : ResultDataRoot<GameData>
{
    private byte[]? answer;
    private byte? awaited;

    /// <summary>There only while the scene runs by itself.</summary>
    public CreateData? m_CreateData { get; set; }

    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>The wallet is set to the server's money after the round.</summary>
    protected override bool ShowsOwnCount => true;

    protected override Signal ScoreShown => Machine.Rested;

    private GameView Machine => (GameView)View;

    public override void backToSelector() => Machine.Close();

    /// <summary>Sends a request and hands on its answer. Ends without one after a time-out, or if it can't be read.</summary>
    public IEnumerator Ask(byte[] request, Action<byte[]> read)
    {
        (awaited, answer) = (request[0], m_CreateData?.Answer(request));
        Send(request);
        yield return WaitForServer(() => answer != null);
        awaited = null;
        try
        {
            if (answer != null)
                read(answer);
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            Log.Error(error, $"The answer to {request[0]}");
        }
    }

    /// <summary>Takes the win, and learns what it has come to in the end.</summary>
    public IEnumerator CloseRound()
    {
        // the double-up may have changed it
        Result = Result! with
        {
            Win = null,
        };
        return Ask(
            [Messages.GameEndData],
            payload =>
            {
                var (money, win) = Messages.ReadAmounts(payload);
                Result = Result with { Win = win, PlayerGold = money };
            }
        );
    }

    protected override (int Number, int[] Cells) ReadMachine(byte[] payload) => Messages.ReadMachine(payload);

    protected override void InitMainGame(int[] cells) =>
        Machine.EnterRoom(FillUp(cells, GameData.Cells, (int)enuRatioKind.Bar));

    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var (win, board) = Messages.ReadResult(payload);
        return new(win, board, GameData.CheckSlotGame(board, totalBet));
    }

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] == awaited)
            answer = payload;
    }

    protected override void RequestOffline() => Deliver(m_CreateData!.CreateNext(Panel.TotalBetValue));

    protected override string DescribeWrongCount(long server, long client) => $"C: {client} ,S:{server}";

    protected override long? MoneyOf(GameData result) => result.PlayerGold;
}
