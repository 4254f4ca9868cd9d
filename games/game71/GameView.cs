using System.Collections;
using Engine;
using Games.Kit;
using Games.OneLine;
using Jux;

namespace Game71;

/// <summary>Shows a round: the reels stop, a stroke of the brush or the gold warrior marks the win, and it is counted twice.</summary>
public sealed class GameView : OneLineView
{
    private const string LINK = "line";
    private const string PERFORM = "perform";

    /// <summary>Seconds before each reel's stop.</summary>
    private const float DelaySpeed = 0.16f;

    /// <summary>Seconds for which the win's box stays.</summary>
    private const float closeWinScoreTime = 1.5f;

    private readonly GameSpeed_G71 gameSpeed = new();
    private LineMgr lineMgr = null!;
    private IndependenceAniMgr goldWarrior = null!;

    protected override DrumSetting DrumSetting =>
        base.DrumSetting with
        {
            Space = 80,
            // the stroke of the brush sets the line off
            MaskColor = "#00000000",
            Weight = new()
            {
                SpeedUp = 1.3f,
                MaxSpeed = 66,
                ShockStopSpeed = 0.8f,
                ShcokPower = 0.45f,
            },
        };

    protected override bool RingsToTheEnd => true;

    protected override void Prepare()
    {
        base.Prepare();
        (lineMgr, goldWarrior) = (new(Kit), IndependenceAniMgr.Create(Kit));
        Panel.onFlashScoreEnd.Add(OnFlashed);
    }

    protected internal override IEnumerator Play()
    {
        CancelLater();
        ScoreMgr.closeWinScore();
        Glass.Light(null);
        Reels.Start();
        yield return UntilResult();
        yield return Wait.Seconds(gameSpeed.GetSpeedSetting!.waitCanStopSecond);
        yield return KeepSpinning(Time.Rate);
        yield return Reels.Stop(ReelStop.OnLine(Result.IconsIndex), IsStopPressed ? 0 : DelaySpeed);
        if (!Result.IsWinning)
            yield break;

        Glass.Light(Result.WinningStatus);
        yield return ShowLine(Result.WinningStatus);
        yield return ScoreMgr.runLineScore(Result.lScore);
        Panel.AddScore(Result.lScore);
        yield return Wait.While(() => Panel.ScoreValue != Panel.scoreMgr.EndValue);
        yield return Wait.Seconds(1);
    }

    protected internal override void OnRoundEnd() => Reels.HideWin();

    /// <summary>A lost round ends at once, without the panel's flash.</summary>
    protected internal override void HandOver()
    {
        if (Panel.ScoreValue > 0)
        {
            base.HandOver();
            return;
        }
        Flow.Send(Heads.GameEnd);
        Panel.RunScore(noRun: true, delay: 0);
    }

    /// <summary>The gold warrior has a solo in place of the line. The icons act until the round is over.</summary>
    private IEnumerator ShowLine(int status)
    {
        var isSolo = status == GameProperty.INDEPENDENCE_ANIMAL_STATUS;
        if (isSolo)
        {
            Sound.PlaySoundWithDuckOtherSound(PERFORM);
            yield return goldWarrior.RunIndependenceAni();
        }
        Reels.ShowWin();
        Kit.Won.Call(Result.lScore);
        if (isSolo)
            yield break;
        Sound.PlaySound(
            status switch
            {
                GameProperty.ANY_ANIMAL_STATUS_1 => Sounds.LINK_LOW,
                GameProperty.ANY_ANIMAL_STATUS_2 => Sounds.LINK_HIGH,
                _ => LINK,
            }
        );
        yield return lineMgr.RunLineAni();
    }

    private void OnFlashed()
    {
        Flow.Send(Heads.GameEnd);
        if (Panel.IsNeedShowSuperWin())
            return;
        ScoreMgr.showWinScore(Panel.ScoreValue);
        Later(closeWinScoreTime, ScoreMgr.closeWinScore);
    }
}
