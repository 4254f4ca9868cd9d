using System.Collections;
using Engine;
using Games.Kit;
using Games.OneLine;
using Jux;

namespace Game70;

/// <summary>Shows a round: three reels that stop one after another, the animals that have won, and their coins.</summary>
public sealed class GameView : OneLineView
{
    /// <summary>Frames in which the player may stop a spin that he has started by hand.</summary>
    private const int StopTickByHand = 30;

    /// <summary>Seconds before each reel's stop.</summary>
    private const float DelaySpeed = 0.15f;

    /// <summary>By status.</summary>
    private static readonly string[] SoundsOfWin =
    [
        "dog",
        "cow",
        "zebra",
        "crocodile",
        "lion",
        "vulture",
        "giraffe",
        Sounds.LINK_LOW,
        Sounds.LINK_HIGH,
    ];

    private GameSpeed_G70 m_gameSpeed = null!;

    /// <summary>Goes down with every spin, whoever has started it. Set by the scene.</summary>
    public Lever Lever { get; set; } = null!;

    /// <summary>A win begins to be shown.</summary>
    public Signal<GameAniFormat> Won { get; } = new();

    private int StopTick => Panel.IsTurbo ? m_gameSpeed.g_iGameMain_StopTickForTurbo : StopTickByHand;

    public override void Close()
    {
        AudioPlayer._instance?.ClearAudios();
        SoundHolder.StopMusic();
        base.Close();
    }

    protected override void Prepare()
    {
        base.Prepare();
        m_gameSpeed = SpeedOf<GameSpeed_G70>(Scene.Game);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dCloseWinShow = ScoreMgr.CloseWinShowByLoop;
        loop.g_dPlayLineAni = (playSound, statuses) => ShowAnimals(statuses[0], playSound);
        loop.g_dStopAllAni = Reels.HideWin;
    }

    protected internal override IEnumerator Play()
    {
        Reels.HideWin();
        Glass.Light(null);
        ScoreMgr.closeWinScore();
        Lever.Pull();
        Reels.Start();

        yield return UntilResult();
        Panel.g_loopIconAndLineEffect.SetNeedRun(Result.IsWinning);
        Panel.g_loopIconAndLineEffect.SetLineData([Result.WinningStatus], checkLoopStart: true);
        yield return Wait.Frames(m_gameSpeed.g_iGameMain_DelayStopTick);
        yield return KeepSpinning(StopTick);
        yield return Reels.Stop(ReelStop.OnLine(Result.IconsIndex), IsStopPressed ? 0 : DelaySpeed);
        if (!Result.IsWinning)
            yield break;

        ShowAnimals(Result.WinningStatus, playSound: true);
        Glass.Light(Result.WinningStatus);
        Won.Call(Result);
        yield return ScoreMgr.runLineScore(Result.lScore);
        Panel.ScoreValue = Result.lScore;
    }

    protected internal override void HandOver()
    {
        base.HandOver();
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            ScoreMgr.showWinScore(Panel.ScoreValue);
    }

    private void ShowAnimals(int status, bool playSound)
    {
        Reels.ShowWin();
        if (playSound)
            Sound.PlaySound(SoundsOfWin[status]);
    }
}
