using Engine;
using Games.CoinMeter;
using Games.Kit;
using Public;

namespace Games.WeeklyMeter;

/// <summary>A meter that is emptied when its countdown ends. That begins anew then, and after each bonus.</summary>
public abstract class WeeklyCollector : MeterCollector
{
    private CountDownTime? m_countDownTimer;
    private AbstractSpriteNumber m_coinAward = null!;
    private Label m_lbTimer = null!;

    /// <summary>All that is seen of it. The countdown goes on while that is hidden.</summary>
    public Node Picture { get; protected set; } = null!;

    /// <summary>Less than a second starts no countdown.</summary>
    public void InitTimer(long seconds)
    {
        // a scene that runs by itself has not downloaded the text for days
        if (GameControlPanel.OfflineMode)
            seconds = Math.Min(seconds, TimeSpan.SecondsPerDay - 1);
        m_countDownTimer = seconds < 1 ? null : new(ResetMeter, SetLabelTime);
        m_countDownTimer?.registerCountDownTime(int.CreateSaturating(seconds));
        SetLabelTime(m_countDownTimer?.getDateTimeFormat() ?? "");
    }

    public override void ResetMeter()
    {
        base.ResetMeter();
        InitTimer(WeeklyCroupier.START_TIMER_TIME);
    }

    public void OpenCollector() => Picture.Active = true;

    public void CloseCollector()
    {
        Picture.Active = false;
        m_hint.Close();
    }

    protected void AddAwardSign(SlotScene kit, float x, float y, int width)
    {
        var sign = Picture.AddSprite("sign", x, y, width, 60, kit.Bundle);
        sign.Kind = SpriteKind.Sliced;
        m_coinAward = kit.AddNumber(
            sign.Node.AddNode("Award").Add<NumberFit>(fit => fit.Width = width - 44).Node,
            0,
            1,
            38
        );
    }

    protected void AddTimerSign(SlotScene kit, float x, float y)
    {
        var sign = Picture.AddSprite("sign", x, y, 150, 52, kit.Bundle).Node;
        sign.AddSprite("icon_clock", -48, 0, 30, 30);
        m_lbTimer = sign.AddLabel("", 14, 0, 21, TextStyle.Amount, 90);
    }

    protected override void UpdateMeter() => m_coinAward.SetNumber($"${Meter.Award:N0}");

    protected override void OnUpdate() => m_countDownTimer?.doTick();

    private void SetLabelTime(string time) =>
        (m_lbTimer.Text, m_hint.m_lb.Text) = (time, time == "" ? "" : $"距離清空還有 {time}");
}
