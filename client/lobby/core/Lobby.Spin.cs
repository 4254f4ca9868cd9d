using System.Collections;
using Engine;
using Public;

namespace Lobby;

/// <summary>What the lobby does between two spins of a game.</summary>
public sealed partial class Lobby
{
    /// <summary>Boxes that wait for the end of a round.</summary>
    private readonly Queue<Action> heldBoxes = [];

    /// <summary>The steps between the end of a round and the next spin, automatic or not: see <see cref="RoundEndSteps"/>.</summary>
    public EventChainMgr g_beforeAutoBetEventMgr { get; } = new();

    /// <summary>A table repeats the player's bets by itself.</summary>
    public bool IsTableOnAuto { get; set; }

    /// <summary>The running game's show of great wins.</summary>
    public ASuperWinControl? GreatWin { private get; set; }

    /// <summary>The running game's. While it is out of the player's reach he can't stop a series.</summary>
    public PlayController? SpinButton { private get; set; }

    /// <summary>Asks the running game whether the player can't pay his bet, but a lower one, and may choose it.</summary>
    public Func<bool>? LowerBetHelps { private get; set; }

    /// <summary>
    /// The next round still belongs to the running game's feature. Whatever greets the player between two rounds, such as a
    /// new level, waits for its end.
    /// </summary>
    public bool IsFeatureOpen { get; set; }

    /// <summary>For what comes by itself and would cover a great win.</summary>
    public bool IsGreatWinShowing => GreatWin is { IsShowing: true };

    /// <summary>For a step that would cover a great win: acts when the player has seen it, or has clicked it away.</summary>
    public static void AfterGreatWin(Action then)
    {
        if (XMain.instance?.lobby is { GreatWin: { } show } lobby)
            show.WhenSeen(() => lobby.g_beforeAutoBetEventMgr.Contain(then));
        else
            then();
    }

    /// <summary>
    /// For a box that comes by itself, and not as an answer to the player: it doesn't lie over a running round, and no bet is
    /// made under it.
    /// </summary>
    public static void BetweenSpins(Action showBox)
    {
        if (XMain.instance is { IsInGame: true, lobby: { } lobby } && !BasicInfo.BackEnabled)
        {
            lobby.heldBoxes.Enqueue(showBox);
            lobby.Run(lobby.ShowBoxesAfterRound());
        }
        else
            showBox();
    }

    /// <summary>
    /// The player looks for coins elsewhere. If he comes back to his slot game without enough, he is told whether a lower bet
    /// helps, and no more: where coins are to be had he has just seen.
    /// </summary>
    public void TellIfStillShortOfMoney()
    {
        Run(AwaitReturn());

        IEnumerator AwaitReturn()
        {
            yield return Wait.While(() => IsSpinButtonCovered || BasicInfo.IsExpectingCoins);
            if (SpinButton != null)
                TellShortOfMoney();
        }
    }

    /// <summary>Goes to another game, from the hall or out of the running one.</summary>
    public void LeaveForGame(int game)
    {
        if (!Root.IsInGame)
        {
            GameSelectHandler.changeToGameHall(game, true);
            return;
        }
        Root.ClearScene();
        goToGameID = game;
        Root.loadingMgr.SetLoadingToGameSetting(Tutorials.DoingNewPlayerTutorial, game);
        Root.loadingMgr.addLoadingEvent(LoadingMgr.ELoadingType.LOBBY_TO_GAME, false, true);
        ScreenMgr.DoAllScreenEvent();
    }

    /// <param name="continueGame">Lets the game go on; runs after the last step.</param>
    public void ScoreRunEndCall(Action? continueGame)
    {
        // the steps are about this round: its news must be in before they run
        XMain.instance?.CheckEventStatus4MissionAchieve();
        g_beforeAutoBetEventMgr.StartEvent(continueGame);
        if (!g_beforeAutoBetEventMgr.HasSteps)
            g_beforeAutoBetEventMgr.OnEventEnd();
        // whatever the steps wait for
        m_AchievementPopupMgr?.OnGameScoreRunEndCall();
        g_BankruptPacketParse.OnGameScoreRunEndCall();
    }

    private bool IsSpinHeldBack => UIMsgBox.IsShow || PlayController.IsAutoPlay && IsSpinButtonCovered;

    private bool IsSpinButtonCovered =>
        Root.loadingMgr.IsLoading || SpinButton is { } button && Overlay.Covers(button.m_btnPlay.Node);

    /// <summary>
    /// The step between two spins. Also a box that couldn't wait, such as an error's, holds the next bet back, and a series
    /// waits for the windows that its player has opened.
    /// </summary>
    private void ShowBoxesBeforeSpin()
    {
        if (heldBoxes.Count > 0)
            AfterGreatWin(() =>
            {
                ShowHeldBoxes();
                Run(AwaitOk());
            });
        else if (IsSpinHeldBack)
            Run(AwaitOk());
        else
            g_beforeAutoBetEventMgr.EndStep(RoundEndSteps.Boxes);

        IEnumerator AwaitOk()
        {
            yield return Wait.While(() => IsSpinHeldBack);
            g_beforeAutoBetEventMgr.EndStep(RoundEndSteps.Boxes);
        }
    }

    /// <summary>A round may also end without the steps: the player is put out of the game, or his bet is refused.</summary>
    private IEnumerator ShowBoxesAfterRound()
    {
        yield return Wait.While(() => Root.IsInGame && !BasicInfo.BackEnabled);
        ShowHeldBoxes();
    }

    private void ShowHeldBoxes()
    {
        while (heldBoxes.TryDequeue(out var showBox))
            showBox();
    }
}
