using Engine;

namespace Game24;

/// <summary>Lets its sprite blink in a rhythm of frames.</summary>
public sealed class GSpriteAniCtrl : Component
{
    private Sprite m_sprite = null!;
    private STATE m_State;
    private int ShowTime;
    private int TimeCount;
    private int ShineCount;
    private int ShineMAXCount;
    private int SetBackTime;
    private STATE SetBackState;

    public enum STATE
    {
        NO_ACTION,

        /// <summary>Without end.</summary>
        ShineAnim_1,

        /// <summary>So many times, and then as it has been told to go on.</summary>
        ShineAnim_2,

        /// <summary>So many times, and then it stays lit.</summary>
        ShineAnim_3,
    }

    public static GSpriteAniCtrl Create(Sprite sprite) =>
        sprite.Node.Add<GSpriteAniCtrl>(blinker => (blinker.m_sprite, sprite.Alpha) = (sprite, 0));

    /// <param name="showTime">Frames from dark to light, and from light to dark.</param>
    public void ResetSetTimeShowState(
        int showTime,
        STATE state,
        int setCount = 0,
        int setbackTime = 0,
        STATE setbackState = STATE.NO_ACTION
    )
    {
        (TimeCount, ShineCount, m_sprite.Alpha) = (0, 0, 0);
        (ShowTime, ShineMAXCount, m_State) = (showTime, setCount, state);
        (SetBackTime, SetBackState) = (setbackTime, setbackState);
    }

    public void Reset() => ResetSetTimeShowState(0, STATE.NO_ACTION);

    protected override void OnUpdate()
    {
        if (m_State == STATE.NO_ACTION)
            return;
        TimeCount++;
        if (TimeCount == ShowTime)
        {
            ShineCount++;
            if (m_State != STATE.ShineAnim_1 && ShineCount == ShineMAXCount)
                GoOn();
            m_sprite.Alpha = 1;
        }
        else if (TimeCount == 2 * ShowTime)
            (m_sprite.Alpha, TimeCount) = (0, 0);
    }

    private void GoOn()
    {
        if (m_State == STATE.ShineAnim_2)
            ResetSetTimeShowState(SetBackTime, SetBackState);
        else
            m_State = STATE.NO_ACTION;
    }
}
