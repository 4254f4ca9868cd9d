/*
 * Draws a won amount as one number sprite per character, so that digits and commas can fly
 * separately. setNumber clears the old amount, lays the characters out round the middle and sends
 * them up; stopNumber lets them drop, and hide removes them at once. The sprites stay in a list
 * that grows with the longest amount, and shown tells how many, from the front, are in use.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game33;

/// <summary>A win whose figures leap out of the deep, land side by side on the board's lower edge, and fall into the panel.</summary>
public sealed class ScoreDisplay
{
    private const float LeapSeconds = 10f / 60;
    private const float FallSeconds = 14f / 60;
    private const float Depth = -300;
    private const int Step = 46;
    private const int CommaStep = 24;

    /// <summary>A wider amount is drawn smaller.</summary>
    private const int Widest = 560;

    private readonly SlotScene kit;
    private readonly Node place;
    private readonly Sprite shade;
    private readonly List<AbstractSpriteNumber> m_NumberJump = [];
    private int shown;

    public ScoreDisplay(SlotScene kit)
    {
        this.kit = kit;
        place = kit.Amounts.AddNode("Score", 0, kit.AmountY);
        shade = place.AddSprite("glow");
        shade.Color = Color.FromHex("#020c28e0");
        hide();
    }

    public void setNumber(long score)
    {
        hide();
        var text = $"{score:N0}";
        shown = text.Length;
        while (m_NumberJump.Count < shown)
            m_NumberJump.Add(kit.AddNumber(place, 0, 0, 66));
        // Digits take 46 and commas 24: 1,234,567 is 370 wide and keeps its size, while
        // 12,345,678,901 is 578 wide and is scaled by 560 / 578, about 0.97.
        var width = text.Sum(StepOf);
        var size = Math.Min(1, (float)Widest / width);
        place.LocalScale = new(size, size, 1);
        shade.Node.Active = true;
        shade.SetSize(width + 240, 190);
        var x = -width / 2f;
        for (var i = 0; i < shown; i++)
        {
            m_NumberJump[i].SetNumber(text[i..(i + 1)]);
            // x is the left edge of the figure and the target its middle: two digits are 92 wide,
            // start from -46 and land at -23 and 23.
            Fly(m_NumberJump[i], new(x + 90, Depth), new(x + StepOf(text[i]) / 2f, 0), 60, LeapSeconds);
            x += StepOf(text[i]);
        }
        kit.Won.Call(score);
    }

    /// <summary>The figures fall into the panel.</summary>
    public void stopNumber()
    {
        shade.Node.Active = false;
        foreach (var digit in m_NumberJump[..shown])
        {
            var from = digit.Node.LocalPosition;
            Fly(digit, new(from.X, from.Y), new(from.X / 3, Depth), 90, FallSeconds)
                .OnDone(() => digit.Node.Active = false);
        }
        // With none counted as shown, a second call moves nothing, while the falling figures still
        // switch themselves off.
        shown = 0;
    }

    public void hide()
    {
        shade.Node.Active = false;
        foreach (var digit in m_NumberJump)
            digit.Node.Active = false;
        shown = 0;
    }

    private static int StepOf(char figure) => figure == ',' ? CommaStep : Step;

    /// <summary>Along an arc, turning once.</summary>
    private static Tween Fly(AbstractSpriteNumber digit, Vector2 from, Vector2 to, float arc, float seconds)
    {
        digit.Node.Active = true;
        return Tween
            .Value(
                0,
                1,
                seconds,
                share =>
                {
                    var way = Vector2.Lerp(from, to, share);
                    // 4 * share * (1 - share) is 0 at both ends and 1 halfway, so arc is the
                    // greatest height above the straight way.
                    digit.Node.LocalPosition = new(way.X, way.Y + arc * 4 * share * (1 - share), 0);
                    digit.Node.LocalAngle = 360 * share;
                }
            )
            .Bind(digit);
    }
}
