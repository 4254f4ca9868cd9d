using System.Globalization;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// Shows a win that counts up and, when the game asks, swells, shrinks and flies to its end point.
/// </summary>
public abstract class GameRunScore : Component
{
    private const float MoveTime = 0.5f;

    /// <summary>The part of the move in which the number swells.</summary>
    private const float ScaleTime = 0.16f;
    private const float DelayTime = 0.16f;

    private static readonly Vector3 startScale = Vector3.One;
    private static readonly Vector3 maxScale = new(1.5f, 1.5f, 1);
    private static readonly Vector3 minScale = new(0.1f, 0.1f, 1);

    private STATE m_State;
    private int tick;
    private float logTime;
    private Vector3? originalVec;
    private bool isRunOver_Move;
    private RunScoreTool? runScoreTool;
    private int overIndex;

    public enum STATE
    {
        IDLE,
        ScoreMove,
        DelayStart,
        RunScore,
    }

    // set by the game's scene

    public Node EndPoint { get; set; } = null!;

    /// <summary>Shares of the win over seconds, up to 1.</summary>
    public Curve addScoreCurve { get; set; } = null!;

    /// <summary>The number has flown off; tells the index of the show.</summary>
    public Signal<int> m_funOverMove { get; } = new();

    /// <summary>The number has counted up.</summary>
    public Signal<int> m_fuRunOver_Add { get; } = new();

    /// <summary>Where the number stands before it flies.</summary>
    public Vector3 OriginalPosition => originalVec ??= Node.LocalPosition;

    /// <summary>Progress of the flight.</summary>
    protected float timeLerp { get; private set; }

    private RunScoreTool Tool => runScoreTool ??= new(addScoreCurve);

    public virtual void Reset()
    {
        Tool.Reset();
        SetScoreAlpha(0);
        Node.LocalScale = new(1, 1, Node.LocalScale.Z);
        Node.LocalPosition = OriginalPosition;
        (m_State, tick, logTime, isRunOver_Move) = (STATE.IDLE, 0, 0, false);
    }

    public abstract void SetScoreAlpha(float alpha);

    public abstract void UpdateScoreText(string text);

    public virtual void UpdateScoreText(long score) => UpdateScoreText(score.ToString(CultureInfo.InvariantCulture));

    public void SetScore(long target, int index)
    {
        Tool.SetScore(target);
        overIndex = index;
    }

    public void AddScoreToOrigin(long add) => Tool.AddScoreToOrigin(add);

    /// <param name="delayed">The number appears a moment later.</param>
    public void StartShow(bool delayed)
    {
        if (delayed)
        {
            m_State = STATE.DelayStart;
            return;
        }
        (tick, logTime) = (0, 0);
        ShowScore();
    }

    public void ShowScore()
    {
        UpdateScoreText(Tool.CurrentScore);
        SetScoreAlpha(1);
        m_State = STATE.RunScore;
    }

    /// <summary>Lets the number fly off.</summary>
    public void SetScoreMove() => m_State = STATE.ScoreMove;

    public void SetScoreMove(int index)
    {
        (tick, overIndex) = (0, index);
        SetScoreMove();
    }

    public bool IsRunOver_Add() => runScoreTool?.IsRunOver_Add ?? false;

    public bool IsRunOver_Move() => isRunOver_Move;

    /// <summary>The next place of the flight: ever faster towards the end point.</summary>
    protected virtual Vector3 GetMovePos() =>
        Maths.MoveTowards(Node.LocalPosition, EndPoint.LocalPosition, tick * tick);

    /// <summary>The way from home to the end point, for displays whose speed follows a curve.</summary>
    protected Vector3 PlaceOnWay(float share) => Maths.Lerp(OriginalPosition, EndPoint.LocalPosition, share);

    protected override void OnCreated() => Reset();

    protected override void OnUpdate()
    {
        switch (m_State)
        {
            case STATE.RunScore:
                CountUp();
                break;
            case STATE.DelayStart:
                logTime += Time.Delta;
                if (logTime < DelayTime)
                    return;
                logTime = 0;
                ShowScore();
                break;
            case STATE.ScoreMove:
                Move();
                break;
        }
    }

    private void CountUp()
    {
        UpdateScoreText(Tool.UpdateScore());
        if (!Tool.IsRunOver_Add)
            return;
        (m_State, logTime) = (STATE.IDLE, 0);
        m_fuRunOver_Add.Call(overIndex);
    }

    private void Move()
    {
        tick++;
        logTime += Time.Delta;
        if (logTime > MoveTime)
        {
            (tick, logTime, m_State, isRunOver_Move) = (0, 0, STATE.IDLE, true);
            SetScoreAlpha(0);
            m_funOverMove.Call(overIndex);
            return;
        }
        if (logTime <= ScaleTime)
        {
            Node.LocalScale = Vector3.Lerp(startScale, maxScale, logTime / ScaleTime);
            return;
        }
        timeLerp = Maths.InverseLerp(ScaleTime, MoveTime, logTime);
        Node.LocalPosition = GetMovePos();
        Node.LocalScale = Vector3.Lerp(maxScale, minScale, timeLerp);
        SetScoreAlpha(Maths.Lerp(1, 0.3f, timeLerp));
    }
}
