using System.Collections;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// The root of a slot game. It takes every round from the press of the button to the lobby: request, time-out, refusal,
/// result, comparing the count, settling. A game gives its heads and reads its messages; its view shows the round.
/// </summary>
public abstract class RoundFlow<TResult, TPanel> : GameInstance
    where TResult : RoundResult
    where TPanel : GameControlPanel
{
    /// <summary>After so many seconds no answer is to be expected any more.</summary>
    private const float Patience = 20;

    /// <summary>What ends a round, in order. A step of the game's that fails is logged, and the panel becomes free all the same.</summary>
    private readonly Signal ending = new();

    private Routine? show;
    private bool isWaiting;
    private bool isHandingOver;

    /// <summary>The server's words; none unless it has refused the bet.</summary>
    private string? refusal;

    // set by the scene

    public TPanel Panel { get; set; } = null!;

    public RoundView<TResult, TPanel> View { get; set; } = null!;

    /// <summary>Of the round that is shown, or was shown last; none while it is awaited and after a refusal.</summary>
    public TResult? Result { get; protected set; }

    protected abstract Protocol Protocol { get; }

    /// <summary>
    /// The panel runs up what the view has counted, even if the server's win differs: the difference is only logged, and
    /// the player's money comes from the server anyway.
    /// </summary>
    protected virtual bool ShowsOwnCount => false;

    /// <summary>The panel has shown the final score.</summary>
    protected abstract Signal ScoreShown { get; }

    /// <summary>Sends a message of the game's own. In a scene that runs by itself its <see cref="IOfflineSource"/> hears it.</summary>
    public void Send(params byte[] request)
    {
        if (GameControlPanel.OfflineMode)
            Node.Get<IOfflineSource>()?.Hear(request);
        else
            GameNetworkMgr.Current.send(request);
    }

    public sealed override void NetworkHandle(ref byte[] payload)
    {
        if (payload is not [var head, ..])
            return;
        OnHeard(payload);
        if (IsRefusal(payload))
            (refusal, isWaiting) = (ReadRefusal(payload), false);
        else if (head == Protocol.Result)
            OnResult(payload);
        else
            OnMessage(payload);
    }

    /// <summary>Throws if the message can't be read. The bet is booked then, and the player has to log in again.</summary>
    protected abstract TResult ReadResult(byte[] payload, int totalBet);

    /// <summary>For a game whose answer tells in a byte of its own that the bet is refused.</summary>
    protected virtual bool IsRefusal(byte[] payload) => payload[0] == Protocol.Refusal;

    /// <summary>What the player is told if his bet is refused; by default the usual words.</summary>
    protected virtual string ReadRefusal(byte[] payload) => "";

    /// <summary>Every message, before it is dealt with: the place to log it.</summary>
    protected virtual void OnHeard(byte[] payload) { }

    /// <summary>Any message but the result and the refusal.</summary>
    protected virtual void OnMessage(byte[] payload) { }

    protected virtual byte[] BetRequest(int totalBet) =>
        GameControlPanelWidget.BetByteArrayReset(Protocol.Bet, totalBet / Protocol.BetUnit);

    /// <summary>
    /// The scene runs by itself and wants a result. A game that makes its own hands one to
    /// <see cref="GameInstance.Deliver"/>, now or later.
    /// </summary>
    protected virtual void RequestOffline() => SendBet();

    protected virtual string DescribeWrongCount(long server, long client) =>
        $"The server counts a win of {server}, the client of {client}";

    /// <summary>The win is in the shown money, and the lobby is about to take over: the place for an end message.</summary>
    protected virtual void OnSettled(TResult result) { }

    /// <summary>Tells the panel that the round is over.</summary>
    protected abstract void ScoreRunEndCall();

    /// <summary>Where a result tells the player's money: he has that now, and the house hears that he has seen the round.</summary>
    protected void CloseRound(long money)
    {
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(money);
        Send(Heads.GameEnd);
    }

    /// <summary>Shows the rest of a round that the player has not seen to its end. What it wins is added to his money.</summary>
    protected void Resume(TResult result, int totalBet)
    {
        Result = result;
        Panel.SetStatePlaying();
        Panel.TotalBetValue = totalBet;
        show = View.Run(View.Resume());
        Run(Settle());
    }

    /// <summary>Waits for an answer of the server, but not for ever: look afterwards whether it has come.</summary>
    protected static IEnumerator WaitForServer(Func<bool> hasAnswered)
    {
        for (var waited = 0f; !hasAnswered(); waited += Time.Delta)
        {
            // an answer comes with the restored line or with room on the server's disk, and a tester takes his time
            if (
                GameNetworkMgr.IsReconnecting
                || XMain.instance is { IsServerStuck: true }
                || GameControlPanel.OfflineMode
            )
                waited = 0;
            if (waited >= Patience)
            {
                Log.Warn("The game's service has not answered");
                yield break;
            }
            yield return null;
        }
    }

    protected override void OnCreated()
    {
        View.Join(this);
        Panel.onBtnSpinEvent.Add(() => Run(PlayRound()));
        ScoreShown.Add(EndRound);
        ending.Add(() => OnSettled(Result!));
        ending.Add(View.OnRoundEnd);
        ending.Add(ScoreRunEndCall);
    }

    /// <summary>A scene that runs by itself has nobody else who logs the player in.</summary>
    protected override void OnStart()
    {
        if (GameControlPanel.OfflineMode)
            Send(11, 1);
    }

    private void SendBet() => Send(BetRequest(Panel.TotalBetValue));

    private IEnumerator PlayRound()
    {
        // the reels of a refused round may still be stopping
        yield return UntilShown();
        (Result, refusal, isWaiting) = (null, null, true);
        show = View.Run(View.Play());
        if (GameControlPanel.OfflineMode)
            RequestOffline();
        else
            SendBet();
        yield return WaitForServer(() => !isWaiting);
        if (Result == null)
            EndWithoutResult();
        else
            yield return Settle();
    }

    private void OnResult(byte[] payload)
    {
        if (!isWaiting)
        {
            Log.Warn("A result has come that nobody waits for");
            return;
        }
        isWaiting = false;
        try
        {
            Result = ReadResult(payload, Panel.TotalBetValue);
        }
        catch (Exception error)
        {
            Log.Error(error, $"A result of {payload.Length} bytes");
            return;
        }
        Panel.SendWinTypeToServer(Result.HasBonus, Result.HasFreeGames, Result.Win ?? 0);
    }

    /// <summary>
    /// The panel gives a refused bet back, and ends the round with the player's OK. Any other may have been booked: what
    /// he has now, only a new login tells.
    /// </summary>
    private void EndWithoutResult()
    {
        show?.Stop();
        show = View.Run(View.StopWithoutResult());
        if (refusal != null || XMain.instance is not { } root)
            Panel.OnBetFail(refusal ?? "");
        else if (isWaiting)
            Jux.ConnectTimer.RenewLogin();
        else
            root.onErrorPacket();
        isWaiting = false;
    }

    /// <summary>Also a view that has failed on the way ends here.</summary>
    private IEnumerator Settle()
    {
        yield return UntilShown();
        Panel.scoreMgr.EndAddScore();
        if (!GameControlPanel.OfflineMode && Result!.Win is { } win && win != Panel.ScoreValue)
        {
            Log.Error(DescribeWrongCount(win, Panel.ScoreValue));
            if (!ShowsOwnCount)
                Panel.ScoreValue = win;
        }
        isHandingOver = true;
        try
        {
            View.HandOver();
        }
        catch (Exception error)
        {
            Log.Error(error, "The panel may not have got the score");
            EndRound();
        }
    }

    private void EndRound()
    {
        if (!isHandingOver)
            return;
        isHandingOver = false;
        ending.Call();
    }

    private IEnumerator UntilShown() => Wait.While(() => show is { Done: false });
}

/// <summary>The root of a game with the usual panel, which adds the win to the shown money itself.</summary>
public abstract class RoundFlow<TResult> : RoundFlow<TResult, GameControlPanelWidget>
    where TResult : RoundResult
{
    protected override Signal ScoreShown => Panel.onRunScoreEnd;

    protected override void ScoreRunEndCall() => Panel.ScoreRunEndCall(checkNeedBankrupt: true);
}
