using System.Collections;
using Engine;
using Games.Kit;
using Utility;

namespace Game73;

/// <summary>An amount that is set at once or runs up or down to its value, and that can flash.</summary>
public sealed class ScoreNumber : Component
{
    private const float m_RunSpeed = 0.2f;

    private AbstractSpriteNumber m_ScoreNum = null!;

    public long Value { get; private set; }

    /// <param name="width">A longer amount shrinks to it.</param>
    public static ScoreNumber Create(SlotScene kit, Node parent, float x, float y, int height, int width)
    {
        var node = parent.AddNode("Amount", x, y);
        var digits = kit.AddNumber(node, 0, 0, height);
        node.Add<NumberFit>(fit => fit.Width = width);
        return node.Add<ScoreNumber>(number => number.m_ScoreNum = digits);
    }

    /// <summary>How near a count has to come before it jumps to its end.</summary>
    public static int GetScoreArea(long amount) => Math.Min(60, RunningScore.GetScoreArea(amount));

    public void Set(long value) => Show(Value = value);

    /// <summary>Ends five frames after the value stands there.</summary>
    /// <param name="drained">Shows what is still to come meanwhile.</param>
    public IEnumerator RunTo(long value, ScoreNumber? drained = null)
    {
        var change = value - Value;
        Value = value;
        yield return Motions.RunDown(
            change,
            GetScoreArea(Math.Abs(change)),
            m_RunSpeed,
            left =>
            {
                Show(value - left);
                drained?.Set(left);
            }
        );
        yield return Wait.Frames(5);
    }

    /// <summary>Three blinks, and three more frames.</summary>
    public IEnumerator Flash()
    {
        for (var step = 1; step <= 6; step++)
        {
            yield return Wait.Frames(3);
            m_ScoreNum.Alpha = step % 2 == 0 ? 1 : 0;
        }
        yield return Wait.Frames(3);
    }

    private void Show(long value) =>
        m_ScoreNum.SetNumber((value < 0 ? "-" : "") + ZibUtility.GetNumberWithComma(Math.Abs(value)));
}
