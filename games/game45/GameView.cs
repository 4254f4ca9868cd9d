/*
 * Stages a round of game 45. Play resets the archer and the hit counter, lets the base class run
 * the round, and then reports the best icon to the archer. ShowLines looses the arrows, while
 * Strike and Burst show a single cell being hit and blown up. PlayBonus swaps the board for the
 * plate behind the iris, plays the turns and swaps back. Prepare builds the helpers, but Archer
 * has to be set from outside before Play.
 */
using System.Collections;
using EdgeRuns;
using Engine;
using Games.Kit;
using Jux;

namespace Game45;

/// <summary>The archer's rounds: an arrow strikes each cell that wins, and the boxes open the plate in the tavern.</summary>
public sealed class GameView : EdgeRunsView
{
    private CArrowEffectMgr m_ArrowEffect = null!;
    private MessageShower shower = null!;
    private HitSign sign = null!;
    /// <summary>
    /// The highest icon index on a winning line so far in this round, over its boards; -1 stands
    /// for no win and makes Archer.Report play the failure.
    /// </summary>
    private int best;

    /// <summary>Set by the scene.</summary>
    public Charactor Archer { get; set; } = null!;

    protected override EdgeRunsSpeed Speed => speed;

    private GameSpeed_G45 speed => SpeedOf<GameSpeed_G45>(Scene.Game);

    protected override void Prepare()
    {
        base.Prepare();
        m_ArrowEffect = new(Kit);
        shower = new(Kit);
        sign = new(Kit);
    }

    protected internal override IEnumerator Play()
    {
        Archer.Start();
        best = -1;
        sign.Clear();
        yield return base.Play();
        Archer.Report(best);
    }

    protected internal override void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0.3f);

    protected override IEnumerator ShowLines(NormalGameData board)
    {
        var clock = new TickClock();
        Sounds.PlaySound("volley");
        Celebrate(Enumerable.Range(0, board.m_IsExplode.Length).Where(cell => board.m_IsExplode[cell]));
        Rates.Flash(board.m_IsExplode);
        if (board.m_LineData.Length > 0)
        {
            // Max throws on an empty sequence, which the length check rules out.
            best = Math.Max(best, board.m_LineData.Max(line => line.m_Icon));
            yield return clock.Until(speed.g_GameControler_StartShowScoreTick);
            Sounds.PlaySound("score");
            Score.SetShowScore(board.m_lTotalLineScore);
            // The shot leaves one flight before the strike: 61 - 12 = 49. The flight waited for
            // below then ends at 61.
            yield return clock.Until(speed.g_GameControler_StartShootEffectTick - CArrowEffectMgr.Flight);
        }
        Archer.Shoot();
        m_ArrowEffect.Loose(board.m_IsExplode);
        // Covers a single flight. Arrows for later places in the sweep start later and are still
        // in the air when this ends.
        yield return Wait.Frames(CArrowEffectMgr.Flight);
    }

    protected override void Strike(int cell)
    {
        m_ArrowEffect.PlayEffect(cell);
        sign.Add();
    }

    protected override void Burst(int cell) => m_ArrowEffect.PlayBoom(cell);

    protected override void OnSweepEnd() => Sounds.PlaySound("refilled");

    protected override IEnumerator PlayBonus(NormalGameData board)
    {
        Sounds.PlaySound("boxes");
        Celebrate(board.m_BonusIconsData);
        Archer.WinBonus();
        yield return Wait.Frames(59);
        yield return shower.Show("獎金遊戲", () => ShowPlate(true));
        foreach (var (number, turn) in board.m_BonusData.Index())
        {
            // An unplayable turn is skipped, yet it still serves as the next one of the turn
            // before it, so its level can be shown.
            if (turn.IsPlayable)
                yield return PlayTurn(turn, board.m_BonusData.ElementAtOrDefault(number + 1));
        }
        yield return TellPlateWin(board);
        Sounds.StartMusic("leave");
        yield return shower.Show("遊戲結束", () => ShowPlate(false));
    }

    private IEnumerator PlayTurn(BonusData turn, BonusData? next)
    {
        yield return Plate.PlayOneScene(turn);
        if (turn.Score > 0)
        {
            Sounds.PlaySound("score_plate");
            Score.SetShowScore(turn.Score * Panel.TotalBetValue);
            Archer.Win(turn.Score * Panel.TotalBetValue);
        }
        if (next == null)
            yield break;
        var clock = new TickClock();
        // A new level is shown at 23 after a score, or at once without one. The turn then ends at
        // 59, or at 35 if the level changed without a score.
        if (next.m_iLevel != turn.m_iLevel)
        {
            yield return clock.Until(turn.Score > 0 ? 23 : 0);
            Sounds.PlaySound(next.m_iLevel == BonusData.TopLevel ? "top_level" : "level");
            Run(Plate.ChangeLevel(next.m_iLevel));
        }
        yield return clock.Until(next.m_iLevel != turn.m_iLevel && turn.Score == 0 ? 35 : 59);
    }

    /// <summary>
    /// Runs while the iris is closed, so that the exchange of music, board, world and plate is not
    /// seen.
    /// </summary>
    private void ShowPlate(bool isShown)
    {
        Rest();
        Sounds.StartMusic(isShown ? "plate" : "music");
        Kit.ShowBoard(!isShown);
        Kit.Worlds.Show(isShown ? "plate" : "", 0);
        Plate.Node.Active = isShown;
        if (isShown)
            Plate.ResetPlate();
    }
}
