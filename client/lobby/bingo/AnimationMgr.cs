/*
 * Keeps up to six ball nodes on the rack, in the order they were drawn. The game calls init to lay
 * out the balls of a card already begun, then runs play for each new ball. The list changes only
 * at the end of play, so one run must finish before the next starts, or both would aim for the
 * same place.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Lobby.Bingo.BingoGameRoot;

namespace Lobby.Bingo;

/// <summary>The rack of the latest balls. A new one rises out of the drum and rolls up to the others.</summary>
public sealed class AnimationMgr(Node rack, Vector3 drum)
{
    private const string BALLS_SPRITE_NAME = "bingo_balls_";
    private const int BALLS_MAX_SHOW = 6;
    private const int Colours = 5;
    private const float Pitch = 66;

    /// <summary>The oldest first, which lies furthest from the drum.</summary>
    private readonly List<Node> m_goArrBalls = [];

    /// <summary>The first of the numbers is the free cell's, which never was a ball.</summary>
    public void init(IEnumerable<int> drawn)
    {
        foreach (var old in rack.Children.ToArray())
            old.Destroy();
        m_goArrBalls.Clear();
        foreach (var number in drawn.Skip(1).TakeLast(BALLS_MAX_SHOW))
            m_goArrBalls.Add(AddBall(number));
    }

    /// <summary>
    /// Also used for the drum's balls; the number's size follows the ball's, so 64 gives 25.
    /// </summary>
    public static Node AddBall(Node parent, int number, int color, int size)
    {
        var ball = parent.AddSprite(BALLS_SPRITE_NAME + color, 0, 0, size, size, Art).Node;
        var style = TextStyle.Plain with { Weight = FontWeight.Black };
        ball.AddLabel($"{number}", 0, 1, size * 2 / 5, style).Color = Color.FromHex("#281430");
        return ball;
    }

    public IEnumerator play(int number)
    {
        var ball = AddBall(number);
        // The point straight above the drum at the rack's height, where the rise turns into the
        // roll.
        var mouth = new Vector3(drum.X, 0, 0);
        yield return Motions.Over(
            0.45f,
            t =>
                (ball.LocalPosition, ball.LocalScale) = (
                    Vector3.Lerp(drum, mouth, t * t),
                    Vector3.One * (0.6f + 0.4f * t + MathF.Sin(t * MathF.PI))
                )
        );
        // With three balls the new one goes to place 3; with six it takes place 5, which the
        // others free by moving up.
        var goal = PlaceOf(Math.Min(m_goArrBalls.Count, BALLS_MAX_SHOW - 1));
        var leaving = m_goArrBalls.Count == BALLS_MAX_SHOW ? m_goArrBalls[0] : null;
        yield return Motions.Over(
            0.6f,
            t =>
            {
                var way = Ease.OutQuad.At(t);
                (ball.LocalPosition, ball.LocalAngle) = (Vector3.Lerp(mouth, goal, way), 720 * (1 - way));
                if (leaving == null)
                    return;
                // Shrinks to 0.001 rather than to zero at the end.
                leaving.LocalScale = Vector3.One * (1.001f - t);
                // Each ball slides one place on, the oldest from 0 to -1, off the rack.
                foreach (var (place, other) in m_goArrBalls.Index())
                    other.LocalPosition = PlaceOf(place - way);
            }
        );
        m_goArrBalls.Add(ball);
        if (leaving == null)
            yield break;
        m_goArrBalls.Remove(leaving);
        leaving.Destroy();
    }

    /// <summary>
    /// Centres six places on the rack: index 0 lies at 165 and index 5 at -165. Fractions are
    /// allowed, for the sliding.
    /// </summary>
    private static Vector3 PlaceOf(float index) => new((2.5f - index) * Pitch, 0, 0);

    private Node AddBall(int number)
    {
        var count = m_goArrBalls.Count;
        // Colours go round while the rack fills, 1 to 5 and then 1 again; on a full rack they are
        // random.
        var color = 1 + (count < BALLS_MAX_SHOW ? count % Colours : Maths.RandomInt(0, Colours));
        var ball = AddBall(rack, number, color, 64);
        ball.LocalPosition = PlaceOf(count);
        return ball;
    }
}
