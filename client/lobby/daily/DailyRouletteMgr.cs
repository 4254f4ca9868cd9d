/*
 * Runs the daily bonus as one routine: the wheel, then the ladder, then the bar. showDailyRoulette
 * hands all three their data before Play starts. OnClickSkip stops Play and puts each part into
 * its end state, so both ways arrive at the bar's buttons. From there the bar starts the fade of
 * m_taFinishedAni, whose end calls onFinished.
 */
using System.Collections;
using Engine;
using Utility;

namespace Lobby.DailyBonus;

/// <summary>The daily bonus from its beginning to its end: the wheel, the ladder of days, and the bar that adds them up.</summary>
public sealed class DailyRouletteMgr : Component
{
    private SoundMgr sound = null!;

    public RotaryWheel m_RotaryWheel { get; set; } = null!;

    public ConsecutiveLoginPanel m_ConsecutiveLoginPanel { get; set; } = null!;

    public BonusBar m_BonusBar { get; set; } = null!;

    public TweenAlpha m_taFinishedAni { get; set; } = null!;

    /// <summary>Moves the wheel aside for the ladder and the bar.</summary>
    public TweenPosition makeRoom { get; set; } = null!;

    public Node skipBtn { get; set; } = null!;

    public void initMember(Action onFinished, SoundMgr sounds)
    {
        sound = sounds;
        m_taFinishedAni.Finished.Set(onFinished);
    }

    public void showDailyRoulette(DailyPrize prize)
    {
        var ladder = ZibUtility.GetSystemMsg(DailyPrize.LadderText).Split('/');
        // A wrong count is only logged, and the show goes on; the ladder leaves blocks without an
        // amount empty.
        if (ladder.Length != DailyPrize.Steps)
            Log.Error("連續登入獎勵資料有誤!!!");
        m_RotaryWheel.initMember(prize.Wheel, sound, DailyPrize.Amounts(ZibUtility.GetSystemMsg(DailyPrize.WheelText)));
        m_ConsecutiveLoginPanel.initMember(prize, ladder, sound);
        // The bar closes the skip button as soon as its own buttons appear, so a skip can't follow
        // a finished count.
        m_BonusBar.InitMember(prize, m_taFinishedAni.PlayForward, CloseSkipBtn, sound);
        skipBtn.Active = true;
        Run(Play());
    }

    public void OnClickSkip()
    {
        CloseSkipBtn();
        // Comes before the parts are skipped, or Play would go on moving what already stands at
        // its end.
        StopRoutines();
        m_RotaryWheel.Skip();
        makeRoom.PlayForward();
        m_ConsecutiveLoginPanel.Skip();
        m_BonusBar.SkipBonusBar();
        LogEventMgr.instance?.TrackerLogEvent("Click DailyBonus Skip");
    }

    private IEnumerator Play()
    {
        yield return m_RotaryWheel.showRotaryWheel();
        makeRoom.PlayForward();
        yield return m_ConsecutiveLoginPanel.showConsecutiveLogin();
        yield return m_BonusBar.ShowBonusBar();
    }

    private void CloseSkipBtn() => skipBtn.Active = false;
}
