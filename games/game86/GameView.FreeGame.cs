/*
 * Plays the free spins as one chain of coroutines: enter, the spins one after another, leave, then
 * the total. Each step makes its own TickClock and waits for frame marks counted from that step's
 * start, so moving one mark does not shift the later ones. Effects started with Run go on beside
 * the chain, which does not wait for them. Reels that a banana stops are left out by barMgr.Stop
 * afterwards.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game86.SoundType;

namespace Game86;

/// <summary>The five free spins, in which the ape stops reels with bananas.</summary>
public sealed partial class GameView
{
    /// <summary>The frames of each banana: it is thrown, heard in flight, hits, and the other reels may stop.</summary>
    private static readonly (int Throw, int? Fly, int Boom, int End)[] Bananas =
    [
        (1, 13, 28, 50),
        (61, 73, 85, 110),
        (121, null, 136, 167),
    ];

    /// <summary>
    /// Marks count from the start of ThrowBananas, and each End must come before the next Throw.
    /// Boom has to be more than 7 frames after Throw, the time the ape needs to let go. The third
    /// banana has no flight sound, hence the null.
    /// </summary>
    private static readonly (int Throw, int? Fly, int Boom, int End)[] TurboBananas =
    [
        (1, 13, 28, 36),
        (37, 49, 61, 69),
        (74, null, 89, 120),
    ];

    private IEnumerator PlayFreeGame()
    {
        yield return EnterFreeGame();
        // The free game icon is off the third reel for these spins and comes back before the base
        // game goes on.
        barMgr.CarryFreeGameIcon(false);
        // Entry 0 is the base spin, so the free spins start at index 1. The counter includes the
        // spin being played and ends at 1.
        for (var i = 1; i <= GameData.FreeSpins; i++)
            yield return PlayFreeSpin(Result.m_AniFormat[i], left: GameData.FreeSpins + 1 - i);
        barMgr.CarryFreeGameIcon(true);
        yield return LeaveFreeGame();
        // Without a total in the result, the sum counted up on the panel during the spins is used.
        yield return ShowTotal(Result.Win ?? Panel.ScoreValue, coinsAt: 5);
    }

    private IEnumerator EnterFreeGame()
    {
        var count = new TickClock();
        barMgr.Reels.Act(2, GameAniFormat.FreeGameIcon);
        Effects.StopStopEffect();
        Sound.PlaySound(kingkongSuccess);
        yield return count.Until(79);
        club.PlayFreeGameText();
        barMgr.Reels.HideWin();
        Effects.IsMasked = true;
        Sound.PlaySound(fgInto);
        Sound.StartMusic(fgBgm);
        yield return count.Until(89);
        club.Banana.Drop();
        yield return count.Until(110);
        // Runs beside the jump, so the ape comes in while the light grows.
        Run(club.ChangeScenery(Club.DanceFloor));
        club.Ape.PlayKKJumpIn();
        yield return count.Until(120);
        Sound.PlaySound(kingkongInto);
        yield return count.Until(130);
        Effects.isFG = true;
        Effects.Wiggle.StartWiggleRotateAnim();
        yield return count.Until(170);
        Effects.IsMasked = false;
    }

    /// <param name="left">With this one.</param>
    private IEnumerator PlayFreeSpin(GameAniFormat spin, int left)
    {
        var count = new TickClock();
        yield return count.Until(14);
        club.PlayFreeSpinText(left);
        Sound.PlaySound(fgFreeSpins);
        yield return count.Until(RollTick);
        yield return barMgr.Run(delayed: false);
        barMgr.PlayRollSound(fgRoll);
        yield return count.Until(72);
        // With bananas this waits until the last one has hit, so Stop only has the other reels
        // left. With three it stops none and just waits for rest.
        yield return spin.dkBanana == 0 ? Wait.Frames(20) : ThrowBananas(spin);
        yield return barMgr.Stop(spin, gap: 7);
        club.StopFreeSpinText();

        // A new clock, since the time taken by bananas and reels varies and the marks below count
        // from the reels' rest.
        count = new();
        if (spin.IsWinning)
        {
            club.Ape.Cheer();
            yield return Celebrate(spin, count, lineAt: 6, countFrames: 14);
        }
        // A win stays up for 62 frames and a loss for 11; the last spin gets 80 or 15 before the
        // farewell.
        var (usual, afterLast) = spin.IsWinning ? (62, 80) : (11, 15);
        yield return count.Until(left > 1 ? usual : afterLast);
        Effects.StopWinFix();
        Effects.StopStopEffect();
    }

    private IEnumerator ThrowBananas(GameAniFormat spin)
    {
        var count = new TickClock();
        foreach (var (reel, banana) in (Panel.IsTurbo ? TurboBananas : Bananas).Take(spin.dkBanana).Index())
        {
            yield return count.Until(banana.Throw);
            Sound.PlaySound(kingkongThrow);
            // The ape gets the whole time from throw to hit, 27 frames for the first banana, so it
            // bursts on the frame its reel is stopped.
            club.Ape.PlayKKThrow(reel, banana.Boom - banana.Throw);
            if (banana.Fly is { } fly)
            {
                yield return count.Until(fly);
                Sound.PlaySound(fgBananaFly[reel]);
            }
            yield return count.Until(banana.Boom);
            Sound.PlaySound(fgBananaBoom);
            barMgr.Reels[reel].Stop(spin.Stops[reel]);
            // No reel is left rolling after the third banana, so the sound ends here and not in
            // barMgr.Stop.
            if (reel == Drums.Count - 1)
                barMgr.StopRollSound();
            yield return count.Until(banana.End);
            club.StopFreeSpinText();
        }
    }

    private IEnumerator LeaveFreeGame()
    {
        var count = new TickClock();
        // Leaves out the base spin, so this sum can be smaller than the total shown afterwards.
        club.PlayGameOverAni(Result.m_AniFormat.Skip(1).Sum(spin => spin.ResultMoney));
        Sound.PlaySound(fgOut);
        yield return count.Until(14);
        Effects.Wiggle.StartWiggleRotateAnim();
        yield return count.Until(20);
        club.Ape.PlayKKJumpOut();
        yield return count.Until(25);
        Sound.PlaySound(kingkongOut);
        Effects.isFG = false;
        yield return count.Until(40);
        Run(club.ChangeScenery(""));
        yield return count.Until(70);
        // The lever accepts this pull because Drop cleared its swinging state.
        PullBanana(isBack: true);
        yield return count.Until(92);
    }
}
