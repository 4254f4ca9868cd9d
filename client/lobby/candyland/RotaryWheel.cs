/*
 * Turns the wheel to a given colour and marks the colours that reach the castle. The colour is
 * decided before the spin, so startRotary only computes the way there from the angle where the
 * wheel last stopped. initWheel is independent of the angle, because the marks are children of the
 * wheel and turn with it.
 */
using System.Collections;
using Engine;
using static Lobby.CandyLand.CandyLandViewData;
using static Lobby.CandyLand.GameRoot;

namespace Lobby.CandyLand;

/// <summary>The wheel of five colours. It rests where it has stopped.</summary>
public sealed class RotaryWheel
{
    private const float m_fCircleDegree = 360;
    /// <summary>
    /// With five colours this is 72 degrees.
    /// </summary>
    private const float Sector = m_fCircleDegree / GridDatas.Colours;
    private const int m_iRotaryCount = 4;
    private const float m_fRotaryDuration = 2.4f;

    private readonly Node m_tfRotary;
    private readonly Node pointer;
    private readonly Node[] m_arrSpWheelFinish;
    private float m_fCurrentWheelAngel;

    public RotaryWheel(Node parent, string art)
    {
        m_tfRotary = parent.AddSprite($"wheel_{art}", atlas: Parts).Node;
        m_arrSpWheelFinish = [.. Enumerable.Range(0, GridDatas.Colours - 1).Select(AddMark)];
        parent.AddSprite("wheel_rim", atlas: art);
        // Turn tilts it by up to 22.4 degrees when a border, halfway between two colours, is under
        // it. The tilt fades to 0 within 14 degrees, so at rest on a colour it is straight.
        pointer = parent.AddSprite("pointer", 0, 146, atlas: Parts).Node;

        Node AddMark(int color)
        {
            var arm = m_tfRotary.AddNode("Mark");
            // The opposite of the angle at which the wheel stops for this colour: colour 2 is
            // marked at -144, and the wheel stops at 144, which brings the mark to the top.
            arm.LocalAngle = -Sector * color;
            arm.AddSprite("castle", 0, 96, 58, 58, art);
            return arm;
        }
    }

    /// <summary>Marks the colours that lead from this cell straight to the castle.</summary>
    public void initWheel(int cell)
    {
        foreach (var (color, mark) in m_arrSpWheelFinish.Index())
            mark.Active = color < GridDatas.PassedColours(cell);
    }

    public IEnumerator startRotary(EColor color)
    {
        var (from, to) = (m_fCurrentWheelAngel, Sector * (int)color);
        // From colour 1 at 72 to colour 3 at 216 the way is 216 + 1440 - 72 = 1584 degrees. Four
        // turns are added, so the wheel runs forward even to a smaller angle.
        var distance = to + m_iRotaryCount * m_fCircleDegree - from;
        yield return Motions.Over(m_fRotaryDuration, t => Turn(from + distance * Ease.OutCubic.At(t)));
        // The spin ends at 216 + 1440, and storing plain 216 shows the same picture while keeping
        // the angle from growing with each turn.
        Turn(m_fCurrentWheelAngel = to);
    }

    /// <summary>The pointer gives way to each border that passes under it.</summary>
    private void Turn(float degrees) =>
        (m_tfRotary.LocalAngle, pointer.LocalAngle) = (
            degrees,
            -1.6f * Math.Max(0, 14 - Math.Abs(degrees % Sector - Sector / 2))
        );
}
