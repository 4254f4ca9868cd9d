/*
 * Runs a draw as a chain of phases, one step per frame: Play starts DOWN, then come PLAY, AWARD
 * and UP, and Reset returns to IDLE. All waits and speeds are counted in frames, not seconds. The
 * digits report their stop through a callback that raises m_iCount, which is what ends PLAY. The
 * lights blink beside the phases for as long as m_iLights is set.
 */
using System.Numerics;
using Engine;

/// <summary>
/// A draw: the board drops into view, ten digits spin and stop one after the other, the lights flash, and the board
/// rises away again.
/// </summary>
public class LotteryAwardMgr : Component
{
    public delegate void Delegate();

    public enum enuStatus
    {
        IDLE,
        DOWN,
        PLAY,
        AWARD,
        UP,
    }

    private const int Digits = 10;
    private const int Lights = 6;
    private const float FinalY = 190;
    private const float OriginalY = 400;
    private const float FastestMove = 15;
    private const string AwardHead = "即將開出";

    public Delegate? Finish;

    private readonly Sprite[] m_Lights = new Sprite[Lights];
    private readonly bool[] dimming = new bool[Lights];
    private readonly LotteryNumber[] m_NumberList = new LotteryNumber[Digits];
    private Node m_BG = null!;
    private Label m_Award = null!;
    private LotteryShine m_Shine = null!;
    /// <summary>
    /// Frames spent in PLAY or AWARD; their first frame finds it at 0 and does the setting up, so
    /// it must be cleared on entering either.
    /// </summary>
    private int m_iTimer;
    private int m_iCount;
    /// <summary>
    /// The board's units per frame in DOWN and UP, but the lights' change of alpha per frame in
    /// PLAY and AWARD. Each change of phase has to set it anew.
    /// </summary>
    private float m_fSpeed;

    /// <summary>Goes on from draw to draw, so that no two bounce alike.</summary>
    private float m_fSHMDegree;

    private bool bouncing;
    private bool m_iLights;

    public enuStatus m_enuStatus { get; private set; }

    /// <summary>The number needs ten characters, one for each digit.</summary>
    public void Play(string number, string award)
    {
        // Checked before Reset, so a number that is too short leaves a running draw untouched.
        // Characters after the tenth are ignored.
        if (number.Length < Digits)
            throw new ArgumentException($"A draw has {Digits} digits, not '{number}'", nameof(number));
        // Breaks off a draw still running, without calling its Finish.
        Reset();
        (m_Award.Text, m_Award.Alpha) = (AwardHead + award, 1);
        for (var i = 0; i < Digits; i++)
            m_NumberList[i].SetTarget(number[i]);
        SetLights(0);
        m_BG.Active = true;
        (m_fSpeed, bouncing, m_enuStatus) = (1, false, enuStatus.DOWN);
    }

    /// <summary>Hides the board at once.</summary>
    public void Reset()
    {
        (m_enuStatus, m_iTimer, m_iCount, m_iLights) = (enuStatus.IDLE, 0, 0, false);
        m_Award.Alpha = 0;
        foreach (var digit in m_NumberList)
            digit.Clear();
        m_Shine.StopShine();
        MoveTo(OriginalY);
        m_BG.Active = false;
    }

    protected override void OnCreated()
    {
        m_BG = Node.Find("BG")!;
        m_Award = m_BG.Find("Award")!.Need<Label>();
        m_Shine = new(m_BG.Find("Shine")!.Need<Sprite>());
        for (var i = 0; i < Lights; i++)
            m_Lights[i] = m_BG.Find($"Lights/Light{i}")!.Need<Sprite>();
        for (var i = 0; i < Digits; i++)
            m_NumberList[i] = new(m_BG.Find($"Number/Num{i}")!.Need<Label>(), () => m_iCount++);
        Reset();
    }

    protected override void OnUpdate()
    {
        switch (m_enuStatus)
        {
            case enuStatus.DOWN:
                Drop();
                break;
            case enuStatus.PLAY:
                Spin();
                break;
            case enuStatus.AWARD:
                ShowAward();
                break;
            case enuStatus.UP:
                Rise();
                break;
        }
        // Comes after the phase, so a phase that switches the lights on or off decides for this
        // same frame.
        if (m_iLights)
            Blink();
    }

    private void Drop()
    {
        foreach (var digit in m_NumberList)
            digit.ShowRandom();
        if (!bouncing)
        {
            // Grows by a fifth each frame, 1.2, 1.44 and so on, and reaches the limit of 15 in the
            // 15th. The fall of 210 units takes 24 frames.
            m_fSpeed = Math.Min(m_fSpeed * 1.2f, FastestMove);
            MoveTo(Math.Max(FinalY, m_BG.LocalPosition.Y - m_fSpeed));
            bouncing = m_BG.LocalPosition.Y <= FinalY;
            return;
        }
        // The swing dies away from 15 to below 0.1 in 15 frames, while its angle goes on by one
        // radian a frame. The board is then within 0.15 of FinalY.
        m_fSpeed *= 0.7f;
        m_fSHMDegree++;
        MoveTo(FinalY - 2 * m_fSpeed * MathF.Cos(m_fSHMDegree));
        if (m_fSpeed >= 0.1f)
            return;
        // Random brightness at the start keeps the lights out of step with each other.
        for (var i = 0; i < Lights; i++)
            (m_Lights[i].Alpha, dimming[i]) = (Maths.RandomFloat(), false);
        (m_iLights, m_fSpeed, m_iTimer, m_enuStatus) = (true, 0.03f, 0, enuStatus.PLAY);
    }

    private void Spin()
    {
        // The second value rises by 3 for the first six digits, from 3 to 18, and then leaps to
        // 93, 122, 155 and 192.
        if (m_iTimer++ == 0)
            for (var i = 0; i < Digits; i++)
                // the last few keep everybody waiting
                m_NumberList[i].Play(1, i * 3 + 3 + (i < 6 ? 0 : 2 * i * i));
        foreach (var digit in m_NumberList)
            digit.NumberUpdate();
        // Needs exactly one report from each digit; Reset has set the count to 0 before the draw.
        if (m_iCount == Digits)
            (m_iTimer, m_enuStatus) = (0, enuStatus.AWARD);
    }

    private void ShowAward()
    {
        switch (m_iTimer++)
        {
            case 0:
                m_Shine.PlayShine(false);
                SetLights(1);
                // All lights start full and dim together, so here they flash in unison, unlike in
                // PLAY.
                Array.Fill(dimming, true);
                m_fSpeed = 0.05f;
                break;
            case 29:
                m_Shine.StopShine();
                break;
            // The 90th frame ends the phase. The lights are switched off for good, and the speed
            // goes back to 1 for the climb.
            case 89:
                SetLights(0);
                (m_iLights, m_fSpeed, m_enuStatus) = (false, 1, enuStatus.UP);
                break;
        }
        m_Shine.ShineUpdate();
    }

    private void Rise()
    {
        m_fSpeed = Math.Min(m_fSpeed * 1.2f, FastestMove);
        MoveTo(m_BG.LocalPosition.Y + m_fSpeed);
        if (m_BG.LocalPosition.Y <= OriginalY)
            return;
        // Reset goes first, so that Finish may call Play at once; the other way round it would
        // wipe out the new draw.
        Reset();
        Finish?.Invoke();
    }

    private void Blink()
    {
        for (var i = 0; i < Lights; i++)
        {
            m_Lights[i].Alpha += dimming[i] ? -m_fSpeed : m_fSpeed;
            // Turns at full brightness and again at 0.1, where the light drops straight to 0
            // before it brightens.
            if (!dimming[i] && m_Lights[i].Alpha >= 1)
                dimming[i] = true;
            else if (dimming[i] && m_Lights[i].Alpha <= 0.1f)
                (m_Lights[i].Alpha, dimming[i]) = (0, false);
        }
    }

    private void MoveTo(float y) => m_BG.LocalPosition = new Vector3(m_BG.LocalPosition.X, y, 0);

    private void SetLights(float alpha)
    {
        foreach (var light in m_Lights)
            light.Alpha = alpha;
    }
}
