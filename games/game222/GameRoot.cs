using Engine;
using Games.Kit;
using Public;

namespace Game222;

/// <summary>The root of the scene. Its panel is the canvas one: each round ends with the money that the server has told.</summary>
public sealed class GameRoot : RoundFlow<Gamedata, GameControlPanelCanvas>
{
    protected override Protocol Protocol => Messages.Protocol;

    protected override Signal ScoreShown => Panel.onFlashScoreEnd;

    public override void gameInitialData(byte[] payload)
    {
        var (board, unfinished, totalBet) = Messages.ParseInitialDataToBoard(payload);
        ((NormalView)View).EnterRoom(unfinished?.FirstBoard.g_iArrIcons ?? board);
        if (unfinished != null)
            Resume(unfinished, totalBet);
    }

    protected override Gamedata ReadResult(byte[] payload, int totalBet) =>
        Messages.ParseNewGameData(payload, totalBet);

    protected override void OnMessage(byte[] payload)
    {
        if (payload is [Heads.SpecialGame, ..] && Result != null)
            Result = Messages.PareeUpdateMoney(payload, Result);
    }

    /// <summary>A resumed round whose money was never told adds its win, and does not empty the wallet.</summary>
    protected override void ScoreRunEndCall()
    {
        var win = Result!.Win ?? 0;
        Panel.ScoreRunEndCall(win, Result.playerMoney ?? Lobby.BasicInfo.Money + win);
    }
}
