using System.Collections;
using Engine;

namespace Game23;

/// <summary>A wheel with eight places, whose prizes stay upright while it turns.</summary>
public sealed class WheelObj
{
    private const float SingleAngle = 360f / WheelLayout.Places;
    private const float TopSpeed = 15;

    /// <summary>It slows down for so many degrees.</summary>
    private const float BrakeWay = 120;

    private readonly Node table;
    private readonly int m_Direction;
    private readonly PrizeSlot[] slots;
    private Prizes prizes = new(new int[WheelLayout.Places], 0);

    /// <param name="addPrize">Puts a prize on a node, and returns what shows another one there.</param>
    public WheelObj(Sprite wheel, float radius, bool m_bClockWise, Func<Node, Action<int>> addPrize)
    {
        (table, m_Direction) = (wheel.Node, m_bClockWise ? -1 : 1);
        slots = [.. Enumerable.Range(0, WheelLayout.Places).Select(AddSlot)];

        PrizeSlot AddSlot(int place)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(90 - SingleAngle * place));
            var whole = table.AddNode($"Place{place}", cos * radius, sin * radius).Add<Sprite>();
            return new(whole, addPrize(whole.Node.AddNode("Prize")));
        }
    }

    /// <summary>Shows other prizes at once.</summary>
    public void Set(Prizes next)
    {
        prizes = next;
        for (var place = 0; place < slots.Length; place++)
            slots[place].Set(next.Places[place]);
    }

    /// <summary>The prizes change one after the other, round the wheel.</summary>
    public IEnumerator Change(Prizes next, float step)
    {
        prizes = next;
        for (var place = 0; place < slots.Length; place++)
            slots[place].Change(next.Places[place], place * step);
        yield return Wait.Seconds(slots.Length * step + PrizeSlot.ChangeSeconds);
    }

    /// <summary>Darkens all but the places under so many pointers.</summary>
    public void ShowMask(int pointers)
    {
        for (var place = 0; place < slots.Length; place++)
            slots[place].Dim(!prizes.IsHit(place, pointers));
    }

    public void HideMask() => Array.ForEach(slots, slot => slot.Dim(false));

    public void Reset() => Turn(0);

    /// <summary>Turns so many times, and on until the prizes stand under their pointers.</summary>
    public IEnumerator Spin(int turns)
    {
        var distance = turns * 360 + m_Direction * SingleAngle * prizes.Stop;
        var angle = (table.LocalAngle % 360 + 360) % 360;
        for (var speed = 1f; m_Direction * angle < distance; )
        {
            speed =
                m_Direction * angle > distance - BrakeWay
                    ? Math.Max(speed * 0.9f, 1)
                    : Math.Min(speed * 1.1f, TopSpeed);
            Turn(angle += speed * m_Direction);
            yield return null;
        }
        Turn(SingleAngle * prizes.Stop);
    }

    private void Turn(float angle)
    {
        table.LocalAngle = angle;
        foreach (var slot in slots)
            slot.Whole.Node.LocalAngle = -angle;
    }
}
