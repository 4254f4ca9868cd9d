/*
 * Shows a win as falling figures and adds it to the panel's score after a delay. Counts may
 * overlap, so pending holds how many are still running, and UntilCounted waits for it to reach
 * zero.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game35;

/// <summary>Shows what has been won, and counts it into the panel a little later.</summary>
public sealed class Bounties(SlotScene kit, SoundHolder sounds, GameSpeed_G35 speed)
{
    private const int SoundFrame = 9;

    private readonly CNumberDisplayer numberDisplayer = CNumberDisplayer.Create(kit);
    private int pending;

    public void Show(long amount, float y = CNumberDisplayer.Board, float size = 1)
    {
        numberDisplayer.upFallen(amount, y, size);
        kit.Won.Call(amount);
        if (amount > 0)
            kit.Panel.Run(Count(amount));
    }

    public IEnumerator UntilCounted() => Wait.While(() => pending > 0);

    private IEnumerator Count(long amount)
    {
        pending++;
        yield return Wait.Frames(SoundFrame);
        sounds.PlaySound("WIN");
        // The sound's frames are taken off, so a setting of 60 adds the score 60 frames after the
        // start, not 69.
        yield return Wait.Frames(speed.g_iCGame35Main_BountyDelayTick - SoundFrame);
        kit.Panel.AddScore(amount);
        pending--;
    }
}
