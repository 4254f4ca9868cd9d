/*
 * Turns a direction into a signed curve step and a starting time, so that one curve serves both
 * ways.
 */
using System.Numerics;
using static Public.MoveMachine;

namespace Public;

/// <summary>Works out the parameters of one motion from a machine's settings and a direction.</summary>
public class MoveParamaterFactory
{
    public record struct Format(
        float fUpdateTime,
        float fStopTime,
        float fStartTime,
        Vector3 v3StartPos,
        Vector3 v3TargetPos,
        EPlayType ePlayType
    );

    /// <summary>
    /// The gaps run from start to target in both directions; playing back walks the curve from its
    /// end instead.
    /// </summary>
    public Paramater createMoveParamater(Format format) =>
        new(
            getPlayTime(format),
            getAniCurveTime(format),
            format.v3TargetPos.X - format.v3StartPos.X,
            format.v3TargetPos.Y - format.v3StartPos.Y
        );

    public float getAniCurveTime(Format format) =>
        format.ePlayType == EPlayType.PLAY_BACK ? format.fStopTime : format.fStartTime;

    /// <summary>
    /// The machine stores the signed step and passes it in again, so the old sign is dropped first:
    /// -0.05 played forward becomes 0.05.
    /// </summary>
    public float getPlayTime(Format format) =>
        format.ePlayType == EPlayType.PLAY_BACK ? -MathF.Abs(format.fUpdateTime) : MathF.Abs(format.fUpdateTime);
}
