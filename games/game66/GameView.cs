/*
 * Plays a round as nested coroutines: Play spins, waits for the result and shows Rounds[0] through
 * PlayBoard, then either arms the loop of paid ways or runs PlayBonus over the remaining rounds. A
 * respin goes through PlayBoard too, and Strike then drives the gem wheel and darkens the bar of
 * tips. Prepare has to run before the rest, since it makes the helpers that they share. Enter and
 * Leave reset reels, wheel and bar on both sides of the bonus.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game66;

/// <summary>Shows a round: the paid board, and the respins of the bonus with the gems that are struck after them.</summary>
public sealed class GameView : RoundView<GameData>
{
    /// <summary>From the result until the reels stop.</summary>
    private const int m_iStopSlotTick = 50;

    private const int BeforeCount = 9;
    private const int CountFrames = 60;

    private GameSpeed_G66 speed = new();
    private SlotBarMgr m_SlotBarMgr = null!;
    private GemWheelMgr m_GemWheelMgr = null!;
    private GemTipMgr m_GemTipMgr = null!;
    private RoundAniMgr m_RoundAniMgr = null!;
    private LuckyWin m_goLuckyWin = null!;
    private WinRun winRun = null!;
    private FeatureWin respinWin = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public void EnterRoom(int[] icons)
    {
        m_SlotBarMgr.Board.Show(icons);
        Sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        // Read before the wheel is made, which takes its turning speed from this table. Scene
        // registers the table under the same game number.
        speed = SpeedOf<GameSpeed_G66>(Scene.Game);
        m_SlotBarMgr = new(Kit, Sounds);
        m_GemTipMgr = GemTipMgr.Create(Kit);
        m_GemWheelMgr = GemWheelMgr.Create(Kit, Sounds);
        m_GemWheelMgr.m_fRotatingSpeed = speed.g_fDeleteTargetAniMgr_RotatingSpeed;
        m_RoundAniMgr = new(Kit);
        m_goLuckyWin = new(Kit);
        winRun = new(Kit);
        respinWin = new(Kit, "元素輪轉", "#c080ff");
        Kit.Worlds.Curtain = Curtain.Flash(Kit, "#c080ff");
        var loop = Panel.g_loopIconAndLineEffect;
        // The seconds are added to what the panel already holds, so a second call would lengthen
        // them again.
        loop.allAniToSingleAniSecond += 1;
        loop.showSingleSecond += 1;
        loop.g_dPlayIconAni = (cells, playSound) =>
        {
            m_SlotBarMgr.Celebrate(cells);
            if (playSound)
                Run(PlayLineSounds());
        };
        loop.g_dStopAllAni = m_SlotBarMgr.Clear;
    }

    protected internal override IEnumerator Play()
    {
        m_SlotBarMgr.Allow([]);
        m_SlotBarMgr.Start();
        yield return UntilResult();
        var paid = Result.Rounds[0];
        yield return PlayBoard(paid);
        if (Result.HasBonus)
            yield return PlayBonus(paid);
        else
            Panel.g_loopIconAndLineEffect.Arm(paid.Ways, LineData.CellsOf(paid.Ways, paid.Icons.Length));
    }

    protected internal override void HandOver()
    {
        if (Result.HasBonus)
            Kit.TellTotal();
        base.HandOver();
    }

    protected internal override IEnumerator StopWithoutResult() => m_SlotBarMgr.Stop(null, isHurried: true);

    private IEnumerator PlayBoard(SlotRoundData round, bool isLucky = false)
    {
        yield return KeepSpinning(Panel.IsTurbo ? speed.g_iGameRoot_StopSlotTickForTurbo : m_iStopSlotTick);
        yield return m_SlotBarMgr.Stop(round, IsStopPressed);
        // A board without ways ends here: no sounds, no count, no change of score, and no lucky
        // show even when isLucky is set.
        if (round.Ways.Length == 0)
            yield break;
        yield return m_SlotBarMgr.ShowWays(round.Ways);
        yield return Wait.Frames(BeforeCount);
        // Runs beside the count instead of before it. The count then lasts 180 frames rather than
        // 60, because the zoom of the win starts only after the first 60.
        if (isLucky)
            Run(ShowLuckyWin());
        var win = round.WinOf(Panel.TotalBetValue);
        Sounds.PlaySound("icons");
        Sounds.PlaySound(Kit.IsSmall(win) ? "win_small" : "win_medium");
        yield return winRun.Show(win, isLucky ? 3 * CountFrames : CountFrames);
        // Added once the count has ended, so during the bonus the score grows board by board.
        Panel.ScoreValue += win;
    }

    private IEnumerator ShowLuckyWin()
    {
        Run(m_goLuckyWin.Show(Sounds));
        yield return Wait.Frames(CountFrames);
        yield return winRun.Zoom(1.5f, 20);
    }

    private IEnumerator PlayLineSounds()
    {
        Sounds.PlaySound("line");
        yield return Wait.Frames(BeforeCount);
        Sounds.PlaySound("icons");
    }

    private IEnumerator PlayBonus(SlotRoundData paid)
    {
        Sounds.PlaySound("bonus_call");
        m_SlotBarMgr.Celebrate(paid.BonusIcons);
        yield return Wait.Frames(60);
        SoundHolder.StopMusic(fade: true);
        Sounds.PlaySound("gems_come");
        yield return Kit.Worlds.GoTo("bonus", Enter);
        Sounds.StartMusic("bonus");
        Sounds.PlaySound("gems_fly");
        yield return Wait.Frames(30);
        for (var round = 1; round < Result.Rounds.Length; round++)
        {
            Sounds.PlaySound("round");
            Run(m_RoundAniMgr.Play(round, speed.g_iRoundAniMgr_StartOuteOnesTick));
            // The kinds struck after earlier respins: none for round 1, the first two hits for
            // round 3. The hit of the current round is left out, as its gem is struck only after
            // the reels stop.
            m_SlotBarMgr.Allow(Result.Hits.Take(round - 1), hasBonus: false);
            m_SlotBarMgr.Start();
            yield return PlayBoard(Result.Rounds[round], isLucky: round == GameData.MostRespins);
            // Hits starts at the first respin while Rounds starts at the paid board, hence round -
            // 1. With four rounds, round 3 is the final one. A respin beyond the end of Hits has
            // no strike.
            if (round <= Result.Hits.Length)
                yield return Strike(Result.Hits[round - 1], isFinal: round == Result.Rounds.Length - 1);
        }
        yield return Wait.Frames(20);
        // Skips the paid board, whose win was already shown before the bonus, and tells the
        // respins' sum alone.
        yield return respinWin.Tell(Result.Rounds.Skip(1).Sum(round => round.WinOf(Panel.TotalBetValue)));
        Sounds.PlaySound("bonus_end");
        yield return Kit.Worlds.GoTo("", () => Leave(paid));
        Sounds.StartMusic("music", fade: true);
    }

    private IEnumerator Strike(int kind, bool isFinal)
    {
        yield return Wait.Frames(20);
        m_SlotBarMgr.Clear();
        // The callback darkens the tip when the gems fly off. On the final blow the wheel returns
        // before calling it, so KillAll below darkens whatever is still lit.
        yield return m_GemWheelMgr.PlayDeleteGem(kind, isFinal, () => m_GemTipMgr.Kill(kind));
        if (!isFinal)
            yield break;
        m_GemTipMgr.KillAll();
        yield return m_GemWheelMgr.PlayGameOver();
    }

    private void Enter()
    {
        m_SlotBarMgr.Clear();
        m_GemWheelMgr.Reset();
        m_GemTipMgr.Open();
    }

    private void Leave(SlotRoundData paid)
    {
        m_SlotBarMgr.Clear();
        // The respins have left other symbols on the reels, so the board that opened the bonus is
        // put back.
        m_SlotBarMgr.Board.Show(paid.Icons);
        m_GemWheelMgr.Reset();
        m_GemTipMgr.Close();
    }
}
