using System.Collections;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// Slides one object between two local positions along a curve, one step a frame, and calls back when it is there.
/// The machine is free again before the callback runs, so the callback may start the next motion.
/// </summary>
public class MoveMachine : Component
{
    public enum EPlayType
    {
        NORMAL_PLAY,
        PLAY_BACK,
    }

    public delegate void MoveCompleteCallBack();

    /// <summary>What one motion needs: signed curve time a frame, where on the curve it begins, and the way to go.</summary>
    public record struct Paramater(float fUpdateTime, float fAniCurveStartTime, float fXGap, float fYGap);

    /// <summary>Curve time to fraction of the way; values outside 0 to 1 overshoot.</summary>
    public Curve m_animationCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Curve time added a frame; every start gives it the sign of its direction.</summary>
    public float m_fUpdateTime;

    private readonly MoveParamaterFactory m_paramaterFactory = new();
    private Node? m_trMoveObj;
    private Routine? m_corMove;
    private MoveCompleteCallBack? m_moveCompleteCallBack;
    private float m_fStartTime;
    private float m_fStopTime;

    public Vector3 startPosition { get; set; }

    public Vector3 targetPosition { get; set; }

    /// <summary>Binds the object to move and puts it on the start position.</summary>
    public void init(Node moved)
    {
        m_trMoveObj = moved;
        moved.LocalPosition = startPosition;
        m_fStartTime = m_animationCurve.FirstTime;
        m_fStopTime = m_animationCurve.LastTime;
    }

    /// <summary>Takes the first step before it returns; ignored while a motion runs or the machine is hidden.</summary>
    public void startMove(EPlayType direction, MoveCompleteCallBack? complete = null)
    {
        if (m_corMove != null || m_trMoveObj == null || !Node.ActiveInTree)
            return;
        var motion = m_paramaterFactory.createMoveParamater(getFactoryFormat(direction));
        m_moveCompleteCallBack = complete;
        m_fUpdateTime = motion.fUpdateTime;
        m_corMove = Run(Move(m_trMoveObj, motion));
    }

    /// <summary>Leaves the object where it is and calls nobody. Needed, too, after the machine's object was hidden in mid-motion.</summary>
    public void stopMove()
    {
        m_corMove?.Stop();
        m_corMove = null;
    }

    public MoveParamaterFactory.Format getFactoryFormat(EPlayType direction) =>
        new(m_fUpdateTime, m_fStopTime, m_fStartTime, startPosition, targetPosition, direction);

    private IEnumerator Move(Node moved, Paramater motion)
    {
        var time = motion.fAniCurveStartTime;
        do
        {
            time += m_fUpdateTime;
            var way = m_animationCurve.At(time);
            moved.LocalPosition = startPosition + new Vector3(way * motion.fXGap, way * motion.fYGap, 0);
            yield return null;
        } while (time < m_fStopTime && time > m_fStartTime);
        m_corMove = null;
        m_moveCompleteCallBack?.Invoke();
    }
}
