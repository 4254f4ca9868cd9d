/*
 * Shows the time left on a small board. Build makes the label, init starts the countdown and must
 * follow it, and OnUpdate drives the countdown, which hands its text to setLabelTime.
 */
using Engine;

namespace Lobby.GameQuest;

/// <summary>How long the journey still runs; yellow on its last day.</summary>
public sealed class GameQuestTimeTick : Component
{
    private const string TEXT_LEFT = " Left";

    private readonly CountDownTime m_CountDownTime;
    private Label m_lbTimerTick = null!;
    private int m_iDay;

    public GameQuestTimeTick() => m_CountDownTime = new(onCountDown: setLabelTime);

    public static GameQuestTimeTick Build(Node board)
    {
        board.AddSprite("icon_clock", -72, 1, 38, 38);
        return board.Add<GameQuestTimeTick>(time =>
            time.m_lbTimerTick = board.AddLabel("", 20, 1, 24, TextStyle.Outlined, 130)
        );
    }

    public void init(DateTime now, DateTime end)
    {
        // Whole days only: 29 hours give 1 and white text with the suffix, 23 hours give 0 and
        // plain yellow text.
        m_iDay = (end - now).Days;
        m_CountDownTime.registerCountDownTime(now, end);
        // Fills the label at once instead of leaving it empty until the countdown first reports.
        setLabelTime(m_CountDownTime.getDateTimeFormat());
    }

    protected override void OnUpdate() => m_CountDownTime.doTick();

    private void setLabelTime(string text) =>
        (m_lbTimerTick.Text, m_lbTimerTick.Color) =
            m_iDay >= 1 ? (text + TEXT_LEFT, Color.White) : (text, Color.FromHex("#ffeb04"));
}
