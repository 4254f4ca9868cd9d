/*
 * Runs two independent animations from OnUpdate, each behind its own flag: arrow sprites that loop
 * over a button, and a text that rises and then waits. doButtonAnimation and moveText raise the
 * flags and show the nodes. Each animation ends itself after its time, and closeMaxBetAnimation
 * ends the arrows early without touching the text.
 */
using Engine;

namespace Public;

/// <summary>
/// Greets a higher bet: arrows run up the button of the highest bet, and a text rises from it and stays a while.
/// </summary>
public class MaxBetAni : Component
{
    private bool m_bMovingMaxBetUp;
    private bool m_bAnimatingMaxBetButton;
    /// <summary>
    /// Time within the present run of arrows; m_iButtonDurationTick counts across runs and decides
    /// when the animation closes.
    /// </summary>
    private float m_iButtonTick;
    private float m_iButtonDurationTick;
    private float m_iTextTick;
    private int m_iCurrentSpriteIndex;

    /// <summary>The rising text.</summary>
    public Node m_goMaxBetUpText { get; set; } = null!;

    /// <summary>The arrows over the button.</summary>
    public Sprite maxBetButtonAni { get; set; } = null!;

    public void initAnimation()
    {
        MoveText(0);
        SetArrow(0);
        maxBetButtonAni.Node.Active = m_goMaxBetUpText.Active = false;
    }

    /// <summary>
    /// No counter is reset here, so a call while the arrows run neither restarts nor prolongs them.
    /// </summary>
    public void doButtonAnimation() => m_bAnimatingMaxBetButton = maxBetButtonAni.Node.Active = true;

    public void moveText() => m_bMovingMaxBetUp = m_goMaxBetUpText.Active = true;

    public void closeMaxBetAnimation()
    {
        m_bAnimatingMaxBetButton = false;
        (m_iButtonTick, m_iButtonDurationTick) = (0, 0);
        SetArrow(0);
        maxBetButtonAni.Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (m_bAnimatingMaxBetButton)
            StepArrows();
        if (m_bMovingMaxBetUp)
            moveMaxBetUp();
    }

    private void StepArrows()
    {
        m_iButtonTick += Time.Delta;
        m_iButtonDurationTick += Time.Delta;
        if (m_iButtonDurationTick > MaxBetButtonAnimation.g_iCloseTick)
        {
            closeMaxBetAnimation();
            return;
        }
        // Sprite 0 is due at 0.5 s, sprite 12 at 0.5 + 12 * 0.067 = 1.304 s. Then index and run
        // time go back to 0, and sprite 12 stays through the next pause. The close at 2.267 s cuts
        // the second run short. One update advances by at most one sprite.
        if (m_iButtonTick < MaxBetButtonAnimation.ChangePoint(m_iCurrentSpriteIndex))
            return;
        SetArrow(m_iCurrentSpriteIndex);
        if (++m_iCurrentSpriteIndex == MaxBetButtonAnimation.Frames)
            (m_iCurrentSpriteIndex, m_iButtonTick) = (0, 0);
    }

    private void moveMaxBetUp()
    {
        var height = m_goMaxBetUpText.LocalPosition.Y;
        // From 0 to 80 in steps of 10 takes eight updates, whatever the frame rate; the 4.5 s of
        // waiting are counted after that.
        if (height < MaxBetUpText.g_fFinalYValue)
        {
            MoveText(height + MaxBetUpText.g_fMoveSpeed);
            return;
        }
        m_iTextTick += Time.Delta;
        if (m_iTextTick < MaxBetUpText.g_iCloseTick)
            return;
        m_iTextTick = 0;
        m_bMovingMaxBetUp = m_goMaxBetUpText.Active = false;
        // Without this the next moveText would find the text at full height and skip the rise.
        MoveText(0);
    }

    private void MoveText(float height) =>
        m_goMaxBetUpText.LocalPosition = m_goMaxBetUpText.LocalPosition with { Y = height };

    private void SetArrow(int index)
    {
        m_iCurrentSpriteIndex = index;
        maxBetButtonAni.SpriteName = string.Format(MaxBetButtonAnimation.m_stSpriteNameFormat, index.ToString("00"));
    }

    /// <summary>In seconds.</summary>
    private static class MaxBetButtonAnimation
    {
        public const string m_stSpriteNameFormat = "btn_maxbet_arrow_{0}";
        public const int Frames = 13;
        public const float g_iCloseTick = 2.267f;
        private const float g_iPauseTick = 0.5f;
        private const float g_iFrameTick = 0.067f;

        public static float ChangePoint(int frame) => g_iPauseTick + g_iFrameTick * frame;
    }

    private static class MaxBetUpText
    {
        public const float g_fFinalYValue = 80;

        /// <summary>In units a frame.</summary>
        public const float g_fMoveSpeed = 10;
        public const float g_iCloseTick = 4.5f;
    }
}
