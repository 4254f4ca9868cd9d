/*
 * Plays a batch of free games between two changes of world: a notice, the spins one by one, and
 * then what they have won together. Each spin shows its icon features first, then its respin if it
 * has one, and its lines last. A batch can be just a part of the round's free games, since the
 * walk asks for them by number.
 */
using System.Collections;
using Engine;

namespace Game39;

/// <summary>The free games, over the roofs of the sleeping town. Some of them spin once more.</summary>
public sealed partial class Game39Main
{
    private const string FreeWorld = "free";
    private const string RespinName = "再轉一次";

    /// <param name="returnTo">The world in which they were won.</param>
    private IEnumerator PlayFreeGames(ResultsData[] spins, string returnTo)
    {
        if (spins.Length == 0)
            yield break;
        // Kept so that the closing notice tells what this batch has added, without what the round
        // had won earlier.
        var before = Panel.scoreMgr.EndValue;
        sounds.PlaySound("free_intro");
        freeNotice.Open(spins.Length);
        yield return Wait.Seconds(2);
        freeNotice.Close();
        yield return freeNotice.UntilGone();
        sounds.StartMusic(FreeWorld, fade: true);
        yield return TurnTo(FreeWorld, () => ShowWalk(false));
        foreach (var (played, spin) in spins.Index())
        {
            // Counts the spins still to come: of five, the first shows 4 and the last 0.
            Panel.setFreeSpinCount(spins.Length - played - 1);
            sounds.PlaySound("free_spin");
            yield return Wait.Seconds(0.5f);
            yield return PlayFreeSpin(spin);
        }
        yield return Wait.Seconds(0.4f);
        Panel.closeFreeSpinSign();
        yield return freeWin.Tell(Panel.scoreMgr.EndValue - before);
        sounds.StartMusic(returnTo == "" ? Music : returnTo, fade: true);
        yield return TurnTo(
            returnTo,
            () =>
            {
                ShowWalk(returnTo != "");
                // The free spins have left other icons on the reels, while Play still has to show
                // the features and lines of the main board.
                slotMachine.Show(Result.Main.mainResult);
            }
        );
    }

    private IEnumerator PlayFreeSpin(ResultsData spin)
    {
        yield return slotMachine.Start(isFree: true);
        yield return KeepSpinning(slotMachine.SpinFrames);
        yield return slotMachine.Stop(spin.mainResult, atOnce: IsStopPressed);
        yield return Wait.Seconds(0.4f);
        yield return specialIconManager.Play(spin, FreeWorld, FreeWorld);
        if (spin.Respin.Length > 0)
        {
            respinTitle.Open(RespinName);
            sounds.PlaySound("respin");
            yield return Wait.Seconds(0.8f);
            respinTitle.Close();
            yield return slotMachine.StartRespin(spin);
            yield return KeepSpinning(slotMachine.SpinFrames);
            yield return slotMachine.StopRespin(spin, atOnce: IsStopPressed);
        }
        yield return ShowLines(spin);
    }
}
