using System.Collections;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>The root of a game that speaks <see cref="ResultMessages"/>.</summary>
public abstract class ResultDataRoot<TResult> : RoundFlow<TResult>
    where TResult : RoundResult
{
    private const int OfflineMachine = 9527;

    protected override Protocol Protocol => ResultMessages.Protocol;

    /// <summary>The win is the player's, but the round goes on until the end of a show.</summary>
    protected virtual bool IsStillShowing => false;

    public sealed override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var cells) = ReadMachine(payload);
        InitMainGame(cells);
    }

    /// <summary>A whole board of what the server has told, with this icon in the cells that it has left out.</summary>
    protected static int[] FillUp(int[] cells, int count, int icon) =>
        [.. cells.Concat(Enumerable.Repeat(icon, count)).Take(count)];

    protected virtual (int Number, int[] Cells) ReadMachine(byte[] payload) => ResultMessages.ReadMachine(payload);

    /// <param name="cells">As many as the server has told; none in a scene that runs by itself.</param>
    protected abstract void InitMainGame(int[] cells);

    /// <summary>What the wallet is set to after the round; none in a game that doesn't read the server's money.</summary>
    protected virtual long? MoneyOf(TResult result) => null;

    protected override void ScoreRunEndCall()
    {
        // newer news of the money comes out now, and not at the end of the show
        if (!GameControlPanel.OfflineMode && MoneyOf(Result!) is { } money)
            Lobby.BasicInfo.EndRound(money);
        Run(EndWhenShown());
    }

    protected override void OnStart()
    {
        if (!GameControlPanel.OfflineMode)
            return;
        Panel.MachineNo = OfflineMachine;
        InitMainGame([]);
    }

    private IEnumerator EndWhenShown()
    {
        yield return Wait.While(() => IsStillShowing);
        Send(Heads.GameEnd);
        base.ScoreRunEndCall();
    }
}
