/*
 * Plays one round as a coroutine: the reels start before the result has come, land on the first
 * board, pay its ways, and then the duel or the free games follow. The duel goes first in the
 * choice, so a result that has both flags plays only the duel. Paid and free spins share Land and
 * ShowWin; they differ in the reels' free mode and in what is shown around them. The last paid
 * board stays in m_LastNormalTarget, to which the reels return after free games or when a round
 * ends without a result.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game54;

/// <summary>Shows a round: the towers and their ways, and then the duel or the free games.</summary>
public sealed class GameView : RoundView<GameData>
{
    private const int WaitToStopTickForTurbo = 20;
    private const int SCOREEND_DELAY = 30;
    private const int GAMEOVER_DELAY = 15;

    private GameSpeed_G54 speed = new();
    private FreeSpinRoundMgr m_FreeSpinRound = null!;
    private FeatureWin freeWin = null!;
    private Board m_LastNormalTarget = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public Castle Castle { get; set; } = null!;

    public SlotMgr m_SlotMgr { get; set; } = null!;

    public TransSceneAnimMgr m_TransSceneAnimMgr { get; set; } = null!;

    public BonusMgr m_BonusMgr { get; set; } = null!;

    /// <summary>What the pays are multiples of.</summary>
    private int Unit => Panel.TotalBetValue / Messages.Protocol.BetUnit;

    public void EnterRoom(Reel[] reels)
    {
        // The board is shown and remembered in one step, so that even a first round without a
        // result has a board to stop on.
        m_SlotMgr.SetSlotIcon(m_LastNormalTarget = new(reels));
        Sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        // The table is looked up by the game's number, under which Scene.BuildScene has registered
        // it.
        speed = SpeedOf<GameSpeed_G54>(Scene.Game);
        m_SlotMgr.SetGameSpeed(speed);
        m_FreeSpinRound = new(Kit, Sounds);
        freeWin = new(Kit, "免費遊戲", "#c080ff");
    }

    protected internal override IEnumerator Play()
    {
        m_SlotMgr.Effects.ResetEffect();
        m_SlotMgr.Play(isFree: false);
        Castle.Cast();
        yield return UntilResult();
        // Boards[0] is the paid spin; the boards after it are the free games, in the order in
        // which they are played.
        var board = Result.Boards[0];
        yield return Land(board, isFree: false);
        // Remembered only once it has landed: if the round breaks off earlier, the reels fall back
        // to the board before.
        m_LastNormalTarget = board;
        yield return ShowWin(board);
        if (Result.HasBonus)
            yield return PlayDuel(board);
        else if (Result.HasFreeGames)
            yield return PlayFreeGames(board);
    }

    protected internal override IEnumerator StopWithoutResult() => m_SlotMgr.StopAsBefore(m_LastNormalTarget);

    private IEnumerator Land(Board board, bool isFree)
    {
        yield return Wait.Frames(speed.g_iGameMain_WaitToSetDataTick);
        m_SlotMgr.SetSlotData(board);
        // Both ticks count from the result, and the wait for the data is already spent, so only
        // the difference is spun. A turbo stop at 20 after a data wait of 5 leaves 15 frames.
        var stopTick = Panel.IsTurbo ? WaitToStopTickForTurbo : speed.g_iGameMain_WaitToStopTick;
        yield return KeepSpinning(stopTick - speed.g_iGameMain_WaitToSetDataTick);
        yield return m_SlotMgr.Stop(board, IsStopPressed);
    }

    /// <summary>All ways at once, and their sum among coins.</summary>
    private IEnumerator ShowWin(Board board)
    {
        // Without wins there is neither a count-up nor the pause after it, so the next step
        // follows at once.
        if (board.Wins.Length == 0)
            yield break;
        var win = board.Units * Unit;
        Sounds.PlaySound("line");
        Sounds.PlaySound("ways");
        m_SlotMgr.Effects.SetSlotRunLineEffect(board);
        yield return m_TransSceneAnimMgr.Score.Run(win, isSlotGame: true);
        // The panel gets the sum only after the count-up has run to its end.
        Panel.ScoreValue += win;
        m_TransSceneAnimMgr.Score.CloseScore();
        yield return Wait.Frames(SCOREEND_DELAY);
    }

    private IEnumerator PlayDuel(Board board)
    {
        Sounds.PlaySound("scatter_3");
        yield return m_SlotMgr.Effects.SetSlotBonusIconEffect(board);
        yield return m_TransSceneAnimMgr.NormalIntoBonus(m_BonusMgr.BonusInit);
        // The duel reports its wins through the callback, which adds them to the panel as they
        // come; nothing is left to add afterwards.
        yield return m_BonusMgr.StartPlayBonusGame(Result.Duel, Unit, win => Panel.ScoreValue += win);
        yield return m_TransSceneAnimMgr.BonusIntoNormal(m_BonusMgr.ResetBonus);
        yield return Wait.Frames(GAMEOVER_DELAY);
    }

    private IEnumerator PlayFreeGames(Board trigger)
    {
        Sounds.PlaySound("scatter_3");
        yield return m_SlotMgr.Effects.SetSlotFreeIconEffect(trigger, isFreeGame: false);
        yield return m_TransSceneAnimMgr.NormalIntoFree(m_SlotMgr.SetNormalToFreeSlot);
        var added = trigger.FreeGames;
        // Skip comes before Index, so Boards[1] has number 0 and is announced as the first. The
        // boards in the result set how many spins are played; the added games are only told.
        foreach (var (number, board) in Result.Boards.Skip(1).Index())
        {
            yield return m_FreeSpinRound.ShowFreeSpinRound(added, isFirst: number == 0);
            m_SlotMgr.Effects.ResetEffect();
            m_SlotMgr.Play(isFree: true);
            Castle.Cast();
            yield return Land(board, isFree: true);
            yield return ShowWin(board);
            // Carried into the next turn, whose announcement tells it: a board with 2 more games
            // makes the next one show 2.
            added = board.FreeGames;
            if (added == 0)
                continue;
            Sounds.PlaySound("free_more");
            yield return m_SlotMgr.Effects.SetSlotFreeIconEffect(board, isFreeGame: true);
        }
        // ShowWin has already put each board's win on the panel. This is the sum of the free
        // boards alone, without the paid spin.
        yield return freeWin.Tell(Result.Boards.Skip(1).Sum(board => board.Units) * Unit);
        // The loop leaves m_LastNormalTarget as it was, so the reels come back to the board that
        // set off the free games.
        yield return m_TransSceneAnimMgr.FreeIntoNormal(() =>
        {
            m_SlotMgr.Effects.ResetEffect();
            m_FreeSpinRound.ResetFreeSpinRound();
            m_SlotMgr.SetSlotIcon(m_LastNormalTarget);
        });
        Kit.TellTotal();
        yield return Wait.Frames(GAMEOVER_DELAY);
    }
}
