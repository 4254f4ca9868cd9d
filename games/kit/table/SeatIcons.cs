using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>
/// The people round a table in the list of tables, one for each player. The atlas draws them as "p1_0", "p1_1" ... "p3_0" ...
/// looking to the right, and each of them comes once while there are others.
/// </summary>
public sealed class SeatIcons
{
    private readonly string[] guests;
    private readonly Sprite[] m_sprPerson;

    /// <param name="places">Where they stand, in the order in which the places are taken. The table's middle is at x = 0.</param>
    public SeatIcons(Node parent, string atlas, IEnumerable<Vector2> places)
    {
        guests = [.. Atlas.Find(atlas)?.Names.Where(name => name is ['p', >= '1' and <= '3', '_', ..]) ?? []];
        m_sprPerson =
        [
            .. places.Select(at => parent.AddSprite(guests.FirstOrDefault("p1_0"), at.X, at.Y, atlas: atlas)),
        ];
        // those behind stand behind those in front, and all of them behind the table
        foreach (var (i, person) in m_sprPerson.OrderByDescending(person => person.Node.LocalPosition.Y).Index())
        {
            person.Depth = i - m_sprPerson.Length;
            person.Pivot = Pivot.Bottom;
            person.Flip = person.Node.LocalPosition.X > 0 ? Flip.Horizontal : Flip.None;
        }
        Show(0);
    }

    /// <summary>Those who stay keep their looks. More players than places fill all places.</summary>
    public void Show(int count)
    {
        foreach (var (i, person) in m_sprPerson.Index())
        {
            if (i < count && person.Alpha == 0)
                person.SpriteName = Newcomer();
            person.Alpha = i < count ? 1 : 0;
        }
    }

    private string Newcomer()
    {
        var here = m_sprPerson.Where(person => person.Alpha > 0).Select(person => person.SpriteName);
        var others = guests.Except(here).ToArray();
        return Maths.RandomOf(others.Length > 0 ? others : guests);
    }
}
