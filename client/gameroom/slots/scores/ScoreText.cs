using System.Globalization;
using System.Numerics;
using Engine;
using Utility;

namespace Game.Tool;

/// <summary>
/// A win in digit sprites that counts up in whole steps, long numbers in larger ones, and then flies to its end point
/// when the game asks. Everything is counted in frames.
/// </summary>
public sealed class ScoreText : Component
{
    /// <summary>For numbers of so many characters and more, the shares of the rest that are added.</summary>
    private static readonly Dictionary<EScoreStatus, Pace> Paces = new()
    {
        [EScoreStatus.RunScore_Under10000] = new(1001, 0.04f, 0.006f),
        [EScoreStatus.RunScore_Under100000] = new(10001, 0.04f, 0.01f),
        [EScoreStatus.RunScore_Under1000000] = new(100001, 0.06f, 0.015f),
        [EScoreStatus.RunScore_Under10000000] = new(1000001, 0.06f, 0.018f),
        [EScoreStatus.RunScore_Under100000000] = new(10000001, 0.06f, 0.021f),
    };

    private EScoreStatus m_eState;

    /// <summary>What is still to be added.</summary>
    private long m_iGetScore;
    private string m_sScore = "";
    private long m_iRunScore;
    private int m_iTick;
    private bool m_bCanRun;
    private Vector3 m_v3OriginalPosition;
    private float scale = 1;
    private DEndEvent? m_onRunScoreEnded;
    private DEndEvent? m_onAddScoreEnded;

    public delegate void DEndEvent();

    /// <summary>The steps of the count are chosen by the length of the number.</summary>
    private enum EScoreStatus
    {
        IDLE,
        ScoreMove,
        RunScore_Under10,
        RunScore_Under100,
        RunScore_Under1000,
        RunScore_Under10000,
        RunScore_Under100000,
        RunScore_Under1000000,
        RunScore_Under10000000,
        RunScore_Under100000000,
    }

    // set by the scene

    public Node m_tfEndPoint { get; set; } = null!;

    /// <summary>Moves and fades with the number.</summary>
    public Widget m_uiwParent { get; set; } = null!;

    public AbstractSpriteNumber m_spriteNumber { get; set; } = null!;

    public bool m_bNeedComma { get; set; }

    public ScoreFlowControl m_scoreFlowControl { get; set; } = new();

    /// <summary>Told the whole win when it begins to count.</summary>
    public Signal<long> Started { get; } = new();

    public void init(DEndEvent? flownOff, DEndEvent? counted)
    {
        (m_onRunScoreEnded, m_onAddScoreEnded) = (flownOff, counted);
        m_v3OriginalPosition = m_uiwParent.Node.LocalPosition;
        reset();
    }

    public void reset()
    {
        m_uiwParent.Alpha = 0;
        m_uiwParent.Node.LocalPosition = m_v3OriginalPosition;
        SetScale(1);
        (m_eState, m_iGetScore, m_bCanRun, m_iTick, m_iRunScore) = (EScoreStatus.IDLE, 0, false, 0, 0);
    }

    public void setScore(long score) => (m_iGetScore, m_sScore) = (score, TextOf(score));

    public void startShow()
    {
        m_iTick = 0;
        m_eState = m_sScore.Length is >= 1 and <= 7
            ? EScoreStatus.RunScore_Under10 + m_sScore.Length - 1
            : EScoreStatus.RunScore_Under100000000;
        Started.Call(m_iGetScore);
    }

    /// <summary>Lets the number fly off.</summary>
    public void setScoreMove() => m_eState = EScoreStatus.ScoreMove;

    public void SetScoreNumber() => ShowScoreNumber(m_iRunScore);

    public void ShowScoreNumber(long score) => m_spriteNumber.SetNumber(TextOf(score));

    /// <summary>Until the number is reset; it flies off from this size.</summary>
    public void SetScale(float size)
    {
        scale = size;
        m_uiwParent.Node.LocalScale = new(scale, scale, 1);
    }

    protected override void OnUpdate()
    {
        if (m_eState == EScoreStatus.ScoreMove)
            Move();
        else if (m_eState != EScoreStatus.IDLE)
            Count();
    }

    protected override void OnDestroyed() => (m_onRunScoreEnded, m_onAddScoreEnded) = (null, null);

    private string TextOf(long score) =>
        m_bNeedComma ? ZibUtility.GetNumberWithComma(score) : score.ToString(CultureInfo.InvariantCulture);

    private void Count()
    {
        if (!m_bCanRun)
        {
            if (m_iTick++ == 0)
            {
                (m_bCanRun, m_iRunScore, m_iTick) = (true, 0, 0);
                SetScoreNumber();
                m_uiwParent.Alpha = 1;
            }
            return;
        }
        if (m_iGetScore < 1)
        {
            (m_iTick, m_eState) = (0, EScoreStatus.IDLE);
            m_onAddScoreEnded?.Invoke();
            return;
        }
        m_iTick++;
        var step = Math.Min(NextStep(), m_iGetScore);
        m_iGetScore -= step;
        m_iRunScore += step;
        SetScoreNumber();
    }

    /// <summary>The steps grow with time and shrink with what is left.</summary>
    private long NextStep()
    {
        var rest = m_iGetScore;
        return m_eState switch
        {
            EScoreStatus.RunScore_Under10 => 1,
            EScoreStatus.RunScore_Under100 => rest > 10 ? rest / 10 : 1,
            EScoreStatus.RunScore_Under1000 => rest > 100 ? Share(0.07f)
            : rest > 10 ? rest / 10
            : rest,
            _ when rest <= 50 => rest,
            _ when rest <= 100 => rest / 2,
            _ => Share(rest >= Paces[m_eState].LargeFrom ? Paces[m_eState].Large : Paces[m_eState].Middle),
        };

        long Share(float rate) => (long)(rest * rate * m_iTick);
    }

    private void Move()
    {
        if (m_iTick >= m_scoreFlowControl.g_iScoreMoveDuration)
        {
            (m_iTick, m_eState) = (0, EScoreStatus.IDLE);
            m_uiwParent.Alpha = 0;
            m_onRunScoreEnded?.Invoke();
            return;
        }
        if (m_iTick < m_scoreFlowControl.g_iScoreMagnifyDuration)
        {
            SetScale(scale * 1.1f);
        }
        else
        {
            var node = m_uiwParent.Node;
            node.LocalPosition = Maths.MoveTowards(node.LocalPosition, m_tfEndPoint.LocalPosition, m_iTick * m_iTick);
            SetScale(scale * 0.75f);
            m_uiwParent.Alpha *= 0.9f;
        }
        m_iTick++;
    }

    /// <summary>Lengths of the flight in frames.</summary>
    public sealed class ScoreFlowControl
    {
        public int g_iScoreMoveDuration { get; set; } = 15;

        /// <summary>The part in which the number swells.</summary>
        public int g_iScoreMagnifyDuration { get; set; } = 5;
    }

    /// <param name="LargeFrom">A rest from here on is counted at the large share.</param>
    private readonly record struct Pace(int LargeFrom, float Large, float Middle);
}
