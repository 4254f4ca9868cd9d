/*
 * Directs the bonus game as coroutines that the caller must run to their end: Open once, with the
 * first act, then NextAct for each later act, then Close. They share the plate, the message and
 * the disc with the rest of the game, so Close has to undo what Open switched on. Only the locks
 * are owned here.
 */
using System.Collections;
using Games.Kit;

namespace Game28;

/// <summary>
/// The bonus game: four stars are locked into the corners, the curtain falls, and when it rises the theatre is gone. Three
/// acts are played among the stars.
/// </summary>
public sealed class Finale
{
    public const string World = "bonus";

    private const int AnnouncedTicks = 36;
    private const int BeforeNextAct = 30;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly FruitPlateMachine plate;
    private readonly CMessage message;
    private readonly Disc disc;
    private readonly Locks locks;

    public Finale(SlotScene kit, SoundHolder sounds, FruitPlateMachine plate, CMessage message, Disc disc)
    {
        (this.kit, this.sounds, this.plate, this.message, this.disc) = (kit, sounds, plate, message, disc);
        locks = new(kit);
    }

    public IEnumerator Open(int[] kinds)
    {
        // The plate is emptied first, then filled in two goes: the corners now, the inner cells
        // only after the first act is announced.
        plate.HideAll();
        message.Show(CMessage.BonusGame);
        sounds.PlaySound("locks");
        yield return plate.FillCorners();
        yield return Ticks.Wait(25);
        message.Hide();
        locks.Play();
        disc.IsBonus = true;
        yield return kit.Worlds.GoTo(World);
        sounds.StartMusic("bonus");
        yield return Announce(1);
        yield return plate.FillInner(kinds);
    }

    public IEnumerator NextAct(Step step)
    {
        yield return Ticks.Wait(BeforeNextAct);
        // Only the inner cells are cleared, so the corners stay from act to act.
        plate.HideInner();
        yield return Announce(step.Act);
        yield return plate.FillInner(step.Kinds);
    }

    /// <param name="win">Of its three acts.</param>
    public IEnumerator Close(long win)
    {
        yield return Ticks.Wait(BeforeNextAct);
        message.ShowGameOver(win);
        SoundHolder.StopMusic(fade: true);
        yield return Ticks.Wait(AnnouncedTicks);
        // The clean-up is handed over as a callback, so the change of worlds decides when the
        // message, locks and disc go back, and not this method.
        yield return kit.Worlds.GoTo(
            "",
            () =>
            {
                message.Hide();
                locks.Hide();
                disc.IsBonus = false;
            }
        );
        sounds.StartMusic("music", fade: true);
    }

    private IEnumerator Announce(int act)
    {
        message.ShowRound(act);
        yield return Ticks.Wait(AnnouncedTicks);
        message.Hide();
    }
}
