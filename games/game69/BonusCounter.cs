/*
 * Shows how many bulls have been collected, as a row of lamps with one for each bull that the
 * bonus needs. Every lamp is a dark picture with a lit node over it, and whether that node is
 * active is the only record of the count. Play sets the row to a given count, and Reset empties it
 * with a flight down to the reels.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game69;

/// <summary>The row of bulls over the reels, lit as they are collected.</summary>
public sealed class BonusCounter
{
    private const float Step = 104;

    private readonly Node[] m_Units;

    public BonusCounter(SlotScene kit, float y)
    {
        // Hung beside the frame, not in it, so the frame's own changes leave the rail alone.
        var rail = kit.Frame.Node.Parent!.AddSprite("lamp_rail", 0, y, atlas: kit.Bundle).Node;
        m_Units = Array.ConvertAll(
            new BoardShape(Croupier.BullsForBonus, 1, Step, 0).Cells,
            place =>
            {
                var lamp = rail.AddSprite("bull_dark", place.X, 0, atlas: kit.Bundle).Node.AddNode("Lit");
                lamp.AddLight("glow", 0, 0, 170, "#ff9020").Breathing(0.6f, 0.8f);
                lamp.AddSprite("bull_lit", atlas: kit.Bundle);
                lamp.Active = false;
                return lamp;
            }
        );
    }

    /// <summary>
    /// The count is the whole number of bulls, not the new ones. With two lamps lit, a count of 3
    /// makes only the third bounce in from 2.4 times its size; a smaller count darkens the rest at
    /// once.
    /// </summary>
    public void Play(int count)
    {
        foreach (var (i, lamp) in m_Units.Index())
        {
            if (i < count && !lamp.Active)
                Tween
                    .Value(2.4f, 1, 0.45f, size => lamp.LocalScale = new(size, size, 1))
                    .Ease(Ease.OutBounce)
                    .Bind(lamp.Children[0].Need<Sprite>());
            lamp.Active = i < count;
        }
    }

    /// <summary>The bulls leave their lamps and run down to the reels, where the bonus opens.</summary>
    public void Reset()
    {
        // A lamp stays active until its flight is done, so Play would still take it for lit during
        // these 0.8 seconds.
        foreach (var lamp in m_Units.Where(lamp => lamp.Active))
            Tween
                .Value(
                    0,
                    1,
                    0.8f,
                    way =>
                    {
                        // Taking away the dark lamp's own x brings each bull to the middle: one
                        // that hangs at 104 moves 104 to the left and 240 down. OnDone puts place
                        // and size back, ready for the next Play.
                        lamp.LocalPosition = way * new Vector3(-lamp.Parent!.LocalPosition.X, -240, 0);
                        lamp.LocalScale = new(1 + way, 1 + way, 1);
                    }
                )
                .Ease(Ease.InBack)
                .OnDone(() => (lamp.Active, lamp.LocalPosition, lamp.LocalScale) = (false, Vector3.Zero, Vector3.One))
                .Bind(lamp.Children[0].Need<Sprite>());
    }
}
