/*
 * Leads a round from the click to the final score. Prepare builds the boards and hooks sounds to
 * the reels; Play runs the paid spin, then the free games and the coin flip if the result has
 * them, and Resume takes up an unfinished round at one of the two. Both the paid spin and the free
 * games go through StartReels and then PlayRound, which sets the icons, stops the reels and shows
 * the win. The fields round and readyBoxIndex tell the reel handlers what is being played, so they
 * must be set before the reels stop.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Game222.FlowControlTimer;
using static Game222.SoundMgr;

namespace Game222;

/// <summary>Shows a round: the paid spin, the free games on their boards, and then the coin flip.</summary>
public sealed partial class NormalView : RoundView<Gamedata, GameControlPanelCanvas>
{
    private Board ngBoard = null!;
    private FGReelGameMgr fgReelGameMgr = null!;
    private BonusGameMgr bonusGameMgr = null!;
    private WinShow winShow = null!;
    private SoundMgr soundMgr = null!;

    /// <summary>On which the reels stand or will stop; none while a result is awaited.</summary>
    private RoundData? round;
    /// <summary>
    /// The reel from which the ready box shows, or -1 for none. Play sets it from the result, and
    /// StopReels clears it when the boards have come to rest.
    /// </summary>
    private int readyBoxIndex = -1;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public World FreeWorld { get; set; } = null!;

    public World BonusWorld { get; set; } = null!;

    public MessageMgr messageMgr { get; set; } = null!;

    public void EnterRoom(int[] board) => ngBoard.Show(board);

    protected override void Prepare()
    {
        soundMgr = new(Kit);
        soundMgr.FadeTo(ngBGM);
        ngBoard = new(Kit, isFree: false);
        (fgReelGameMgr, bonusGameMgr) = (new(Kit, FreeWorld), new(Kit));
        // Gets a function and not the number, because the index changes with each spin while this
        // object is made once.
        var readyBoxMgr = ReadyBoxMgr.Create(Kit, () => readyBoxIndex);
        ngBoard.Reels.ColumnStopped.Add(readyBoxMgr.SetFrameAniState);
        ngBoard.Reels.ColumnStopped.Add(PlayReadyBoxSound);
        // the boards of the free games land together, so the first one sounds for all
        foreach (var board in (Board[])[ngBoard, fgReelGameMgr.First])
            board.Reels.ColumnLanded.Add(reel =>
                soundMgr.PlaySound(round?.HasFreeGameIcon(reel) == true ? reelStopFgIcon : reelStopNgIcon)
            );
        winShow = new(Kit);
        var loop = Panel.g_loopIconAndLineEffect;
        ngBoard.Repeat(loop);
        loop.g_dPlayLineAni = SetLoopLineAni;
    }

    protected internal override IEnumerator Play()
    {
        (round, readyBoxIndex) = (null, -1);
        // Clears what the loop may still be showing of the last spin's lines before the reels run.
        CloseLineAndAni([ngBoard]);
        soundMgr.PlaySound(clickSpin);
        yield return StartReels([ngBoard]);
        // From here on the result is read, so this must stay behind the wait for the reels.
        ArmLoop();
        // Must be set before PlayRound, as the stopping times and the sound of the ready box
        // depend on it.
        readyBoxIndex = Result.startShowReadyBoxIndex;
        yield return PlayRound([ngBoard], Result.g_listRoundData[0]);
        if (Result.g_hasFreeGame)
        {
            yield return Wait.Seconds(delayToStartIconAnimation);
            ngBoard.Celebrate(Result.FirstBoard.g_bFreeGameIconLocations);
            soundMgr.PlaySound(ngGetFgIcon);
            // The first wait is taken off, so that both together last IconAnimationEndTick from
            // the stop of the reels.
            yield return Wait.Seconds(IconAnimationEndTick - delayToStartIconAnimation);
            yield return ShowScoreAndParticle(Result.g_listRoundData[0].FGScore);
            yield return PlayFreeGames();
        }
        yield return PlayEnd(showsCoins: true);
    }

    /// <summary>The paid spin stands on the reels, and its win in the panel.</summary>
    protected internal override IEnumerator Resume()
    {
        // Puts back the score that had been reached. At the coin flip that is the first round plus
        // the free games; before the free games it is the first round alone, since PlayRound adds
        // each of their wins as it is shown.
        ngBoard.SetData(Result.FirstBoard);
        var isAtBonus = Result.startType == InitialStartGameType.BG;
        Panel.ScoreValue = Result.g_lFirstRoundScore + (isAtBonus ? Result.g_lFreeGameTotalScore : 0);
        if (!isAtBonus)
            yield return PlayFreeGames();
        yield return PlayEnd(showsCoins: !isAtBonus);
    }

    protected internal override IEnumerator StopWithoutResult() => StopReels([ngBoard]);

    protected internal override void HandOver() => Panel.RunScoreAfterFlash();

    /// <summary>
    /// Half a second at 60 frames a second would be 30 frames.
    /// </summary>
    private static int FramesOf(float seconds) => (int)MathF.Round(seconds * Time.Rate);

    private static void CloseLineAndAni(IReadOnlyList<Board> boards)
    {
        foreach (var board in boards)
            board.Clear();
    }

    /// <summary>
    /// Without a coin flip just the pause before the final score remains.
    /// </summary>
    private IEnumerator PlayEnd(bool showsCoins)
    {
        if (Result.HasBonus)
            yield return PlayBonus(showsCoins);
        yield return Wait.Seconds(delayToRunFinalScore);
    }

    /// <summary>
    /// Not an iterator itself: the sound and the reels start at the call, and what it returns is
    /// only the wait that follows.
    /// </summary>
    private IEnumerator StartReels(IReadOnlyList<Board> boards)
    {
        soundMgr.PlaySound(reelRun, loop: true);
        foreach (var board in boards)
            board.Start();
        return KeepSpinning(FramesOf(reelSpinDuration));
    }

    /// <summary>
    /// Stops the reels from left to right, each one on all boards at the same moment. A reel's wait
    /// depends on the ready box, so the index is cleared last.
    /// </summary>
    private IEnumerator StopReels(IReadOnlyList<Board> boards)
    {
        for (var reel = 0; reel < GameData.Width; reel++)
        {
            yield return Wait.Seconds(GetStopReelTime(reel, readyBoxIndex));
            if (reel == 0)
                StopLoopSound();
            foreach (var board in boards)
                board.Reels.StopTargetReel(reel);
        }
        // Being told to stop is not yet standing still; the win may be shown only when every board
        // is at rest.
        yield return Wait.While(() => !boards.All(board => board.IsAtRest));
        readyBoxIndex = -1;
    }

    /// <summary>Stops the running reels on a round, and shows what its lines win.</summary>
    private IEnumerator PlayRound(IReadOnlyList<Board> boards, RoundData next)
    {
        round = next;
        // Pairs each board with its data by position, so the shown boards and the round's boards
        // must be in the same order.
        var shown = boards.Zip(next.g_listBoardDatas).ToList();
        shown.ForEach(pair => pair.First.SetData(pair.Second));
        yield return StopReels(boards);
        // Without a win no icons or lines have been shown, and there is nothing to clear.
        if (next.TotalScore == 0)
            yield break;
        yield return Wait.Seconds(delayToStartIconAnimation);
        shown.ForEach(pair => pair.First.Celebrate(pair.Second.g_bArrAnimatingStatus));
        soundMgr.PlaySound(next.HasWildIcon ? winWild : winIcon);
        yield return Wait.Seconds(delayToStartLineAnimation);
        shown.ForEach(pair => pair.First.DrawLines(pair.Second.LineIndexes));
        yield return Wait.Seconds(iconAniamtionDuration);
        yield return ShowScoreAndParticle(next.TotalScore);
        CloseLineAndAni(boards);
    }

    /// <summary>Follows the icons' show: an amount counts up and flies to the panel.</summary>
    private IEnumerator ShowScoreAndParticle(long win)
    {
        // The icons' show has already used up IconAnimationEndTick of the delay, so only the
        // remainder is passed on.
        yield return winShow.Show(win, delayToMoveScore - IconAnimationEndTick);
        Panel.ScoreValue += win;
    }

    /// <summary>
    /// The opening sound plays at the call. On the click the button sounds first and then the
    /// feature's handler runs, as delegates run in the order in which they are joined.
    /// </summary>
    private IEnumerator OpenMessage(MessageType type, string sound, Action onClick, long score = 0)
    {
        soundMgr.PlaySound(sound);
        Action click = () => soundMgr.PlaySound(messageBtn);
        return messageMgr.OpenMessage(type, click + onClick, score);
    }

    /// <summary>A feature's world takes the place of the board.</summary>
    private void ShowWorld(World world)
    {
        // The paid spin's board belongs to the home world and is hidden in the others.
        Kit.Worlds.Show(world.Name, seconds: 0.5f);
        Kit.ShowBoard(world == Kit.Home);
    }

    private void PlayReadyBoxSound(int stoppedReel)
    {
        // Sounds when the next reel is one with a ready box. With index 3, the stop of reel 1 is
        // silent and that of reel 2 sounds; the last reel has no next one and stays silent.
        if (readyBoxIndex >= 0 && stoppedReel + 1 >= readyBoxIndex && stoppedReel + 1 < GameData.Width)
            soundMgr.PlaySound(readyBoxStart);
    }

    /// <summary>The lines of a spin without features are shown again until the next one.</summary>
    private void ArmLoop()
    {
        // A spin with a feature is left out, because its board gives way to another world.
        var board = Result.FirstBoard;
        if (!Result.HasBonus && !Result.HasFreeGames)
            Panel.g_loopIconAndLineEffect.Arm([.. board.g_listLineData], board.g_bArrAnimatingStatus);
    }

    /// <summary>
    /// Called by the panel's loop with the lines to draw now. The wild sound is chosen if one of
    /// just these lines holds a wild, not if there is one elsewhere on the board.
    /// </summary>
    private void SetLoopLineAni(bool playSound, int[] lines)
    {
        ngBoard.DrawLines(lines);
        var board = Result.FirstBoard;
        if (playSound)
            soundMgr.PlaySound(
                board.g_listLineData.Any(line => lines.Contains(line.g_iLineIndex) && board.HasWild(line))
                    ? winWild
                    : winIcon
            );
    }
}
