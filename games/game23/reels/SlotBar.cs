using Engine;
using Games.Kit;
using Public;

namespace Game23;

/// <summary>
/// One reel. Pieces come in at the top in the order in which they were fed; when none is left it asks for more, or stops
/// if it has been told to. So giants that span reels stay whole as long as the reels run in step.
/// </summary>
public sealed class SlotBar
{
    private const int m_nVisibleIconNum = 4;
    private const float m_nAddSpeed = 3;

    /// <summary>Half a cell a frame: faster, and the eye sees flicker.</summary>
    private const float m_nMaxSpeed = 52;

    private const float BlurSpeed = 30;

    private readonly int height;
    private readonly IconPiece[] m_arrSlotIcons;
    private readonly Queue<Piece> coming = [];
    private readonly RollStop_ReboundByAniCurve rebound;
    private State m_eState;
    private float m_fCurrentHead;
    private float m_fCurrentSpeed;
    private Piece[]? ending;
    private Piece[] afterwards = [];
    private bool isEnding;
    private string? stopSound;

    public SlotBar(SlotScene kit, int column)
    {
        height = (int)kit.Shape.CellHeight;
        var node = kit.Reels.AddNode($"Reel{column}", kit.Shape.MiddleOfColumn(column).X, 0);
        m_arrSlotIcons = [.. Enumerable.Range(0, m_nVisibleIconNum + 2).Select(_ => IconPiece.Create(node, kit))];
        rebound = new(RollStopSetting.Heavy, height);
        FixPosition();
    }

    private enum State
    {
        Idle,
        RunUpEffect,
        Run,
        Stop,
        Shake,
    }

    /// <summary>Gives the next rows of the strip, from the top.</summary>
    public required Func<Piece[]> NeedMore { get; init; }

    /// <summary>It has reached its stop, and bounces. Told the sound that it was given.</summary>
    public required Action<string> Landed { get; init; }

    public bool IsIdle => m_eState == State.Idle;

    /// <summary>The rest of what stood above the last board has run in, and random pieces follow.</summary>
    public bool RunsFreely { get; private set; }

    private bool IsBlurred => !isEnding && m_fCurrentSpeed >= BlurSpeed;

    /// <summary>Shows a board's column at once.</summary>
    /// <param name="above">Its lowest piece waits above the window; the others come in when the reel starts.</param>
    public void Set(Piece[] above, Piece[] column, Piece[] below)
    {
        Piece[] shown = [above[^1], .. column, below[0]];
        for (var i = 0; i < shown.Length; i++)
            m_arrSlotIcons[i].Show(shown[i]);
        coming.Clear();
        Feed(above[..^1]);
    }

    public void StartRun()
    {
        (m_eState, m_fCurrentHead, m_fCurrentSpeed) = (State.RunUpEffect, 0, 1);
        (RunsFreely, ending, isEnding) = (false, null, false);
        Refill();
    }

    /// <summary>Stops on a column, as soon as the pieces that are on their way have come in.</summary>
    /// <param name="sound">None if another reel makes it.</param>
    public void Stop(Piece[] above, Piece[] column, Piece[] below, string? sound) =>
        (ending, afterwards, stopSound) = ([above[^1], .. column, .. below], above[..^1], sound);

    public void RunUpdate()
    {
        switch (m_eState)
        {
            case State.Idle:
                return;
            case State.RunUpEffect:
                Accelerate();
                m_fCurrentHead += m_fCurrentSpeed;
                if (m_fCurrentHead >= height / 2f)
                    m_eState = State.Run;
                break;
            case State.Run:
                Accelerate();
                m_fCurrentHead -= m_fCurrentSpeed;
                if (m_fCurrentHead <= 0)
                    ChangeIcon();
                break;
            case State.Stop:
                m_fCurrentHead -= m_fCurrentSpeed;
                if (m_fCurrentHead > 0)
                    break;
                (m_eState, m_fCurrentHead) = (State.Shake, 0);
                rebound.resetEffect();
                if (stopSound != null)
                    Landed(stopSound);
                break;
            case State.Shake when rebound.doEffect(ref m_fCurrentHead):
                (m_eState, m_fCurrentHead) = (State.Idle, 0);
                break;
        }
        FixPosition();
    }

    private void Accelerate() => m_fCurrentSpeed = Math.Min(m_fCurrentSpeed + m_nAddSpeed, m_nMaxSpeed);

    /// <summary>All pieces move down by a cell, and the next one comes in.</summary>
    private void ChangeIcon()
    {
        m_fCurrentHead += height;
        for (var i = m_arrSlotIcons.Length - 1; i > 0; i--)
            m_arrSlotIcons[i].Show(m_arrSlotIcons[i - 1].Piece, IsBlurred);
        m_arrSlotIcons[0].Show(coming.Dequeue(), IsBlurred);
        Refill();
    }

    private void Refill()
    {
        if (coming.Count > 0)
            return;
        RunsFreely = true;
        if (isEnding)
        {
            m_eState = State.Stop;
            Feed(afterwards);
        }
        else if (ending != null)
        {
            isEnding = true;
            Feed(ending);
        }
        else
        {
            Feed(NeedMore());
        }
    }

    private void Feed(Piece[] rows)
    {
        for (var row = rows.Length - 1; row >= 0; row--)
            coming.Enqueue(rows[row]);
    }

    private void FixPosition()
    {
        for (var i = 0; i < m_arrSlotIcons.Length; i++)
            m_arrSlotIcons[i].Node.LocalPosition = new(0, m_fCurrentHead + (2.5f - i) * height, 0);
    }
}
