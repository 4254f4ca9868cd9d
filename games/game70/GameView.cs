using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game70;

/// <summary>Shows a round: three reels that stop one after another, the animals that have won, and their coins.</summary>
public sealed class GameView : RoundView<GameAniFormat>
{
    /// <summary>Frames in which the player may stop a spin that he has started by hand.</summary>
    private const int StopTickByHand = 30;

    /// <summary>Seconds before each reel's stop.</summary>
    private const float DelaySpeed = 0.15f;

    private GameSpeed_G70 m_gameSpeed = null!;
    private Drums reels = null!;
    private ScoreMgr ScoreMgr = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sound { get; set; } = null!;

    public PayGlass Glass { get; set; } = null!;

    /// <summary>Goes down with every spin, whoever has started it.</summary>
    public Lever Lever { get; set; } = null!;

    /// <summary>A win begins to be shown.</summary>
    public Signal<GameAniFormat> Won { get; } = new();

    private int StopTick => Panel.IsTurbo ? m_gameSpeed.g_iGameMain_StopTickForTurbo : StopTickByHand;

    public static SymbolRank RankOf(int icon) =>
        icon == GameProperty.INDEPENDENCE_ANIMAL_STATUS ? SymbolRank.Scatter : SymbolRank.High;

    public void InitGame(int[] icons)
    {
        reels.Show(ReelStop.OnLine(icons));
        reels.HideWin();
        Sound.StartMusic(Sounds.BGM, fade: true);
    }

    public void Close()
    {
        AudioPlayer._instance?.ClearAudios();
        SoundHolder.StopMusic();
        ScoreMgr.closeRightNow();
    }

    protected override void Prepare()
    {
        m_gameSpeed = SpeedOf<GameSpeed_G70>(Scene.Game);
        reels = new(Kit, new(0, GameProperty.ICON_COUNT, RankOf));
        foreach (var drum in reels.All)
            drum.Landed.Add(() => Sound.PlaySound(Sounds.STOP));
        ScoreMgr = new(Kit, Sound);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dCloseWinShow = ScoreMgr.CloseWinShowByLoop;
        loop.g_dPlayLineAni = (playSound, statuses) => ShowAnimals(statuses[0], playSound);
        loop.g_dStopAllAni = reels.HideWin;
    }

    protected internal override IEnumerator Play()
    {
        reels.HideWin();
        Glass.Light(null);
        ScoreMgr.closeWinScore();
        Lever.Pull();
        reels.Start();

        yield return UntilResult();
        Panel.g_loopIconAndLineEffect.SetNeedRun(Result.IsWinning);
        Panel.g_loopIconAndLineEffect.SetLineData([Result.WinningStatus], checkLoopStart: true);
        yield return Wait.Frames(m_gameSpeed.g_iGameMain_DelayStopTick);
        yield return KeepSpinning(StopTick);
        yield return reels.Stop(ReelStop.OnLine(Result.IconsIndex), IsStopPressed ? 0 : DelaySpeed);
        if (!Result.IsWinning)
            yield break;

        ShowAnimals(Result.WinningStatus, playSound: true);
        Glass.Light(Result.WinningStatus);
        Won.Call(Result);
        yield return ScoreMgr.runLineScore(Result.lScore);
        Panel.ScoreValue = Result.lScore;
    }

    protected internal override IEnumerator StopWithoutResult() => reels.StopAsBefore();

    protected internal override void HandOver()
    {
        base.HandOver();
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            ScoreMgr.showWinScore(Panel.ScoreValue);
    }

    private void ShowAnimals(int status, bool playSound)
    {
        reels.ShowWin();
        if (playSound)
            Sound.PlaySound(Sounds.OfWin[status]);
    }
}
