using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game70;

/// <summary>Shows a round: three reels that stop one after another, the animals that have won, and their coins.</summary>
public sealed class MachineView : RoundView<GameAniFormat>
{
    /// <summary>Frames in which the player may stop a spin that he has started by hand.</summary>
    private const int StopTickByHand = 30;

    private GameSpeed_G70 m_gameSpeed = null!;

    /// <summary>What stands on the line, or stood there before the reels started.</summary>
    private int[] line = new int[Messages.Reels];

    // set by the scene

    public BarMgr BarMgr { get; set; } = null!;

    public ScoreMgr ScoreMgr { get; set; } = null!;

    public SoundMgr SoundMgr { get; set; } = null!;

    public PayGlass Glass { get; set; } = null!;

    /// <summary>A win begins to be shown.</summary>
    public Signal<GameAniFormat> Won { get; } = new();

    private int StopTick => Panel.IsTurbo ? m_gameSpeed.g_iGameMain_StopTickForTurbo : StopTickByHand;

    public void InitGame(int[] icons)
    {
        line = icons;
        BarMgr.SetInitIconIndex(icons);
        BarMgr.closeIconAni();
        SoundMgr.PlayMusic(SoundMgr.SoundType.BGM, SoundMgr.Bgm_Channel);
    }

    public void Close()
    {
        SoundMgr.StopAll();
        ScoreMgr.closeRightNow();
    }

    protected override void Prepare()
    {
        m_gameSpeed = (GameSpeed_G70)Flow.m_juxGameSpeedFactory.getGameSpeed(Scene.Game, Flow.m_juxGameSpeedMode)!;
        BarMgr.Init(() => SoundMgr.PlaySound(SoundMgr.SoundType.STOP));
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dCloseWinShow = ScoreMgr.CloseWinShowByLoop;
        loop.g_dPlayLineAni = (playSound, statuses) => ShowAnimals(statuses[0], playSound);
        loop.g_dStopAllAni = BarMgr.closeIconAni;
    }

    protected internal override IEnumerator Play()
    {
        BarMgr.closeIconAni();
        Glass.Light(GameProperty.LOSE_GAME_STATUS);
        ScoreMgr.closeWinScore();
        BarMgr.RunAllBar();

        yield return UntilResult();
        Panel.g_loopIconAndLineEffect.SetNeedRun(Result.IsWinning);
        Panel.g_loopIconAndLineEffect.SetLineData([Result.WinningStatus], checkLoopStart: true);
        yield return Wait.Frames(m_gameSpeed.g_iGameMain_DelayStopTick);
        line = Result.IconsIndex;
        BarMgr.SetBarAnswer(line);
        yield return KeepSpinning(StopTick);
        yield return BarMgr.StopAllBar(rightNow: IsStopPressed);
        if (!Result.IsWinning)
            yield break;

        ShowAnimals(Result.WinningStatus, playSound: true);
        Glass.Light(Result.WinningStatus);
        Won.Call(Result);
        yield return ScoreMgr.runLineScore(Result.lScore);
        Panel.ScoreValue = Result.lScore;
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        BarMgr.SetBarAnswer(line);
        return BarMgr.StopAllBar(rightNow: true);
    }

    protected internal override void HandOver()
    {
        base.HandOver();
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            ScoreMgr.showWinScore(Panel.ScoreValue);
    }

    /// <summary>Each win has the sound of its own number.</summary>
    private void ShowAnimals(int status, bool playSound)
    {
        BarMgr.ShowIconAni();
        if (playSound)
            SoundMgr.PlaySound((SoundMgr.SoundType)status);
    }
}
