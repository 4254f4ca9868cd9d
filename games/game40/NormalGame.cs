/*
 * Runs a round of the slot as a coroutine and joins the parts that draw it: reels, wild fires,
 * lamps, count-up, wheel and pool sign. EnterRoom shows the first board; after that, Play takes a
 * round from the old fires going out, through the result, the spin and the wins, to the wheel. The
 * array of lit reels outlives the round, because the next Play needs it to put out the fires of
 * the last. Prepare has to run before either of them, as it builds the parts.
 */
using System.Collections;
using Games.Kit;
using Jux;

namespace Game40;

/// <summary>Shows a round: the fire on full reels, the spin, the win of each symbol by itself, and the wheel.</summary>
public sealed class NormalGame : RoundView<GameData>
{
    /// <summary>Frames that a spin runs, unless auto play has started it.</summary>
    private const int m_iStopSlotTick = 50;

    private SoundHolder sounds = null!;
    private GameSpeed_G40 m_juxGameSpeed = null!;
    private SlotBars m_SlotBar = null!;
    private WinDisplay m_WinDisplay = null!;
    private NumberShow m_ScoreShow = null!;
    private LED m_LED = null!;
    private BonusGame m_BonusGame = null!;
    private bool[] lit = new bool[GameData.Reels];

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public PoolSign Pool { get; set; } = null!;

    public void EnterRoom(int[] icons)
    {
        m_SlotBar.Show(icons);
        lit = GameData.LitReels(icons);
        m_WinDisplay.ShowWildLight(lit);
        m_LED.InitLED(lit);
        sounds.StartMusic("music");
    }

    /// <summary>
    /// Built in the order of their needs: the speeds and sounds first, then the reels, which the
    /// win display takes, and last the wheel, which takes nearly all of them.
    /// </summary>
    protected override void Prepare()
    {
        m_juxGameSpeed = SpeedOf<GameSpeed_G40>(Scene.Game);
        sounds = new(Kit);
        m_SlotBar = new(Kit, m_juxGameSpeed, sounds);
        m_WinDisplay = new(Kit, m_SlotBar, sounds) { m_bQuickWildSopt = m_juxGameSpeed.g_bWinDisplay_QuickWildSopt };
        m_ScoreShow = new(Kit, m_juxGameSpeed, sounds);
        m_LED = LED.Create(Kit, sounds, m_juxGameSpeed.g_iLed_SkipStartState);
        m_BonusGame = new(Kit, m_SlotBar, m_WinDisplay, m_ScoreShow, Pool, sounds);
    }

    protected internal override IEnumerator Play()
    {
        m_WinDisplay.CloseLine();
        if (lit.Contains(true))
            yield return m_WinDisplay.EndWildLight(lit);
        // A new array, not a cleared one, as the old one may belong to the last result.
        lit = new bool[GameData.Reels];
        m_LED.Wait();
        yield return UntilResult();
        Pool.Show(Result.JP);
        lit = Result.isChangeAllWild;
        yield return m_LED.ShowLightLED(lit);
        if (lit.Contains(true))
            yield return m_WinDisplay.ClimbWildLight(lit);
        m_SlotBar.Start(Result.m_Icons, lit);
        m_LED.startRoll();
        yield return KeepSpinning(Panel.IsTurbo ? m_juxGameSpeed.g_iNormalGame_StopSlotTickForTurbo : m_iStopSlotTick);
        if (lit.Contains(true))
            yield return m_WinDisplay.StopWildLoop(lit);
        yield return m_SlotBar.Stop(m_juxGameSpeed.g_iNormalGame_StopToCountingStateTick);
        // Each symbol has a line, with a score of 0 where it wins nothing; those are passed over.
        foreach (var line in Result.Lines.Where(line => line.Score > 0))
            yield return ShowLine(line);
        if (Result.HasBonus)
        {
            yield return m_BonusGame.Play(Result);
            // The result carried the pool as the spin had found it, so the lone head byte then
            // asks the server for its present value.
            Kit.TellTotal();
            ((GameRoot)Flow).Send(Messages.PoolHead);
        }
    }

    /// <summary>The reels wait for the result, so they stand still.</summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        m_LED.Rest();
        yield break;
    }

    protected internal override void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0);

    protected internal override void OnRoundEnd() => m_LED.Rest();

    /// <summary>The wilds that have helped turn into the symbol for as long as its win is shown.</summary>
    private IEnumerator ShowLine(SymbolLine line)
    {
        if (line.Wilds.Length > 0)
            yield return m_WinDisplay.ChangeWild(line.Wilds, line.Symbol);
        m_WinDisplay.OpenLine(line.Cells);
        Kit.Won.Call(line.Score);
        yield return m_ScoreShow.Show(line.Score);
        // The fire comes back before the next line starts, since that one may use the same wilds.
        m_WinDisplay.CloseLine();
        if (line.Wilds.Length > 0)
            yield return m_WinDisplay.ChangeWildBack(line.Wilds);
    }
}
