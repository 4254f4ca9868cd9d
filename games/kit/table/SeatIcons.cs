using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>The people round a table in the list of tables: one of the sprites "p1", "p2" and "p3" for each player.</summary>
public sealed class SeatIcons
{
    private static readonly string[] Looks = ["p1", "p2", "p3", "p3"];

    private readonly Sprite[] m_sprPerson;

    /// <param name="places">In the order in which they are taken.</param>
    public SeatIcons(Node parent, string atlas, IEnumerable<Vector2> places, int size)
    {
        m_sprPerson = [.. places.Select(at => parent.AddSprite(Looks[0], at.X, at.Y, size, size, atlas))];
        Show(0);
    }

    public int Shown => m_sprPerson.Count(person => person.Alpha > 0);

    /// <summary>Those who stay keep their looks. More players than places fill all places.</summary>
    public void Show(int count)
    {
        foreach (var (i, person) in m_sprPerson.Index())
        {
            if (i < count && person.Alpha == 0)
                person.SpriteName = Maths.RandomOf(Looks);
            person.Alpha = i < count ? 1 : 0;
        }
    }
}
