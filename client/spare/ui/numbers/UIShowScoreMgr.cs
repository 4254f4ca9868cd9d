using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>
/// Shows a win on its own: the number runs up while coins burst, rests, and flies off to a target with the coins after it.
/// </summary>
public class UIShowScoreMgr : Component
{
    public delegate void Delegate(int number);

    private enum Step
    {
        Rest,
        CountUp,
        Idle,
        FlyOff,
    }

    private const float CoinLife = 2;

    /// <summary>Coins with less life left are drawn to the target.</summary>
    private const float m_fTransTime = 0.8f;

    /// <summary>The share of its way that a coin is drawn each frame.</summary>
    private const float m_v2Vector = 0.3f;

    /// <summary>The count has reached the number.</summary>
    public Delegate? onScoreNumShowIdle;

    /// <summary>Everything has flown off.</summary>
    public Delegate? onScoreShowEnd;

    public Particles m_Coins = null!;
    public Node m_Target = null!;

    /// <summary>Holds the digits; it is scaled and moved as a whole.</summary>
    public Node m_NumParent = null!;

    /// <summary>The height at which coins bounce.</summary>
    public int m_iPlanePosY;

    /// <summary>The most digits that it can show.</summary>
    public int m_iNumberDigit;

    /// <summary>One digit: a sprite, whose width parts the digits.</summary>
    public Template m_NumberTemplate = null!;

    public int m_iNumberPosY;

    /// <summary>The middle of the row.</summary>
    public int m_iNumberPosOffsetX;

    public string m_sNumPrefix = "";

    /// <summary>The first two sound while the number runs up.</summary>
    public Sound?[] m_Clips = [];

    private readonly List<Sprite> m_NumberList = [];
    private readonly SoundSource?[] m_Music = new SoundSource?[2];
    private Vector3 m_NumsInitPos;
    private Step m_iStep;
    private int m_iNumIdleTick;
    private int m_iNumber = -1;
    private int m_iTotalNumber;
    private int m_iTimer;
    private float m_fTempNumber;
    private float m_fVelocity;
    private float m_fSmoothTime;
    private bool m_bIsMoveToTarget;

    /// <param name="idleFrames">How long the number rests before it flies off; less than 1 keeps it there.</param>
    public void PlayScoreShow(int number, int idleFrames)
    {
        Reset();
        (m_iTotalNumber, m_iNumIdleTick, m_iStep) = (number, idleFrames, Step.CountUp);
        (m_fTempNumber, m_fVelocity) = (0, 0);
        m_fSmoothTime = Text(number).Length <= 5 ? 0.15f : 0.1f;
        ThrowCoins(number);
        PlayMusic(0, 0);
        PlayMusic(1, 1);
    }

    public void Reset()
    {
        (m_iStep, m_iNumber, m_iTimer, m_bIsMoveToTarget) = (Step.Rest, -1, 0, false);
        foreach (var digit in m_NumberList)
            digit.Alpha = 0;
        (m_NumParent.LocalScale, m_NumParent.LocalPosition) = (Vector3.One, m_NumsInitPos);
        m_Coins.Node.Active = false;
        m_Coins.Clear();
    }

    public void SetNum(int number)
    {
        if (number == m_iNumber)
            return;
        m_iNumber = number;
        var text = Text(number);
        for (var i = 0; i < m_NumberList.Count; i++)
        {
            var digit = m_NumberList[i];
            digit.Alpha = i < text.Length ? 1 : 0;
            if (i >= text.Length)
                continue;
            var x = m_iNumberPosOffsetX + digit.Width * i - digit.Width * (text.Length - 1) / 2;
            digit.Node.LocalPosition = new(x, m_iNumberPosY, 0);
            digit.SpriteName = GlyphNames.Of(m_sNumPrefix, text[i]);
        }
    }

    protected override void OnCreated()
    {
        m_NumsInitPos = m_NumParent.LocalPosition;
        for (var i = 0; i < m_iNumberDigit; i++)
            m_NumberList.Add(m_NumberTemplate.Create<Sprite>(m_NumParent));
        Reset();
    }

    protected override void OnUpdate()
    {
        m_iTimer++;
        switch (m_iStep)
        {
            case Step.Rest:
                return;
            case Step.CountUp:
                CountUp();
                break;
            case Step.Idle when m_iTimer == m_iNumIdleTick:
                (m_iStep, m_iTimer) = (Step.FlyOff, 0);
                StopMusic();
                break;
            case Step.FlyOff:
                FlyOff();
                break;
        }
        if (m_bIsMoveToTarget)
            CoinBurst.DrawIn(m_Coins, m_Target, m_fTransTime, m_v2Vector);
    }

    protected override void OnDestroyed() => StopMusic();

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void ThrowCoins(int number)
    {
        CoinBurst.Of(number).Throw(m_Coins);
        (m_Coins.Life, m_Coins.Floor) = (CoinLife, m_iPlanePosY);
    }

    private void PlayMusic(int clip, int channel)
    {
        if (clip >= m_Clips.Length || m_Clips[clip] is not { } sound || AudioPlayer._instance is not { } player)
            return;
        player.PlaySound(sound);
        m_Music[channel] = player.GetTargetSound(sound);
    }

    private void StopMusic()
    {
        foreach (var source in m_Music)
            source?.Stop();
        Array.Clear(m_Music);
    }

    private void CountUp()
    {
        m_fTempNumber = Maths.SmoothDamp(m_fTempNumber, m_iTotalNumber, ref m_fVelocity, m_fSmoothTime, Time.Delta);
        var shown = (int)MathF.Ceiling(m_fTempNumber);
        if (shown < m_iTotalNumber)
        {
            SetNum(shown);
            return;
        }
        SetNum(m_iTotalNumber);
        (m_iStep, m_iTimer) = (Step.Idle, 0);
        StopMusic();
        onScoreNumShowIdle?.Invoke(m_iTotalNumber);
    }

    /// <summary>The number swells, then shrinks towards the target.</summary>
    private void FlyOff()
    {
        switch (m_iTimer)
        {
            case 1:
                m_bIsMoveToTarget = true;
                m_Coins.Floor = null;
                m_Coins.Stop();
                break;
            case <= 4:
                Scale(1.1f);
                break;
            case <= 14:
                m_NumParent.LocalPosition = Maths.MoveTowards(
                    m_NumParent.LocalPosition,
                    m_Target.LocalPosition,
                    m_iTimer * m_iTimer
                );
                Scale(0.75f);
                break;
            default:
                var number = m_iNumber;
                Reset();
                onScoreShowEnd?.Invoke(number);
                break;
        }
    }

    private void Scale(float by) => m_NumParent.LocalScale *= new Vector3(by, by, 1);
}
