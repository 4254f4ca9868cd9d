using System.Collections;
using Engine;
using Games.Kit;

namespace Cascades;

/// <summary>A reel whose exploded icons are lifted above it and fall in again as new ones, behind those that are left.</summary>
public sealed class Bar : WindUpReel
{
    /// <summary>An icon falls by this times the square of the frames that it has been falling.</summary>
    private const float m_fDownSpeed = 5;

    /// <summary>How high it jumps back, for one frame.</summary>
    private const float Bounce = 12.4f;

    protected override float StopSpeed => m_fMaxSpeed * 0.8f;

    /// <summary>Also the places above and below the window.</summary>
    public void Fill(Face face) => m_SlotIconList.ForEach(slot => slot.Show(face));

    /// <param name="explodes">By row.</param>
    /// <param name="after">The rows after the drop.</param>
    public void SetDown(bool[] explodes, Face[] after, int liftTick, int fallTick)
    {
        if (!explodes.Contains(true))
            return;
        m_enuStatus = enuStatus.DOWN;
        Run(Drop([.. Enumerable.Range(0, explodes.Length).Where(row => explodes[row])], after, liftTick, fallTick));
    }

    private IEnumerator Drop(int[] rows, Face[] after, int liftTick, int fallTick)
    {
        yield return Wait.Frames(liftTick);
        foreach (var (above, row) in rows.Index())
        {
            var slot = this[row];
            slot.Y = RestOf(-1 - above);
            m_SlotIconList.Remove(slot);
            m_SlotIconList.Insert(0, slot);
        }
        yield return Wait.Frames(fallTick - liftTick);
        foreach (var (row, face) in after.Index())
            this[row].Show(face);
        var falls = m_SlotIconList
            .Index()
            .Where(it => it.Item.Y != RestOf(it.Index))
            .Select(it => (Slot: it.Item, Y: RestOf(it.Index)))
            .ToList();
        var airborne = falls.Count;
        foreach (var fall in falls.ConvertAll(it => Run(Fall(it.Slot, it.Y, OnLanding))))
            yield return fall;
        m_enuStatus = enuStatus.NO_ACTION;

        void OnLanding()
        {
            if (--airborne == 0)
                Landed.Call();
        }
    }

    private static IEnumerator Fall(SlotIcon slot, float rest, Action landed)
    {
        for (var tick = 1; slot.Y != rest; tick++)
        {
            yield return null;
            slot.Y = Maths.MoveTowards(slot.Y, rest, m_fDownSpeed * tick * tick);
        }
        landed();
        yield return null;
        slot.Y = rest + Bounce;
        yield return null;
        slot.Y = rest;
    }
}
