/*
 * Plays one result from the first reel to the total. Play runs Spin(0), which waits for the
 * result, then for each winning round shows the win, counts it into the panel, moves the ship and
 * spins the round after it. The first win opens the respins, later ones open a chest, and
 * ShowTotalWin ends the play whether or not anything was won. Prepare must have built the reels,
 * animations, route, score and overlay before this, from the Kit and Sound that the scene has set.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Game82.eSound;

namespace Game82;

/// <summary>Shows a result: the base spin by day, and after a win the respins by night, a chest for each that wins.</summary>
public sealed class GameView : RoundView<GameData>
{
    private const int StartDelayTick = 6;
    private const int RollTick = 30;
    private const int StopDelayTick = 15;
    private const int ReadyHandTick = 60;
    private const int IconAnimTick = 45;
    private const int RunScoreTick = 30;
    private const int ShowReSpinMsgDelayTick = 30;
    private const int ShowReSpinMsgTick = 45;
    private const int RGShowScoreTick = 30;
    private const int RGOddsAnimTick = 15;
    private const int RGRunScoreTick = 30;
    private const int OverlayTick = 5;
    private const float StopSoundDelay = 0.24f;

    private Drums reels = null!;
    private Game82SlotAnimMgr anims = null!;
    private ReSpinAnimMgr route = null!;
    private Game82ShowScoreMgr score = null!;
    private NewWinShowMgr overlay = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sound { get; set; } = null!;

    /// <summary>The total, times the bet.</summary>
    private float Ratio => (float)Result.m_lTotalWin_Client / Panel.TotalBetValue;

    public void EnterRoom(ReelStop[] stops)
    {
        Sound.StartMusic(eS_NG_BGM);
        reels.Show(stops);
    }

    public void Close()
    {
        overlay.SetVisible(false);
        SoundHolder.StopMusic();
    }

    protected override void Prepare()
    {
        reels = new(
            Kit,
            new(1, Game82WinLineRule.Kinds, icon => Game82WinLineRule.IsWild(icon) ? SymbolRank.Wild : SymbolRank.Low)
            {
                IconSize = 150,
                Space = 70,
                Arc = 1.08f,
                Weight = new() { MaxSpeed = 100, ShockStopSpeed = 0.58f },
                MaskColor = "#04142a90",
            }
        );
        (anims, route) = (Game82SlotAnimMgr.Create(Kit, reels), new(Kit, Sound));
        // the panel has the fanfares of great wins, so the pop-up only adds drums to them
        overlay = Kit.AddWinOverlay(name => Kit.FindSound(name == "win_large" ? "win_small" : "drums"));
        score = new(Kit, Sound);
    }

    protected internal override IEnumerator Play()
    {
        overlay.FadeOut(OverlayTick);
        // The last play may still have the base music waiting on its delay. It is started now and
        // the pending call cancelled, or it would cut in later, perhaps over the night music.
        if (IsDue(BringMusicBack))
        {
            CancelLater(BringMusicBack);
            BringMusicBack();
        }
        yield return Spin(0);
        // Read only now, since Spin(0) is what waits for the result. Winners leaves out the last
        // round, so Spin(index + 1) below has a round to show: of 3 rounds at most 2 are winners,
        // and the last spin shows round 2.
        var winners = Result.Winners.ToArray();
        foreach (var (index, round) in winners.Index())
        {
            anims.showIconsWinAnim(round, isBaseGame: index == 0);
            Sound.PlaySound(eS_NG_WinIcon);
            yield return Wait.Frames(IconAnimTick);
            anims.stopIconsWinAnim(isBaseGame: index == 0);
            yield return index == 0 ? EnterReSpin(round) : OpenChest(round, index);
            route.Sail();
            if (route.Chests.IsAtIsland)
                anims.GoAshore();
            yield return Spin(index + 1);
        }
        if (winners.Length > 0)
            yield return LeaveReSpin();
        ShowTotalWin();
    }

    /// <summary>
    /// The body runs at once when called, as it has no yield of its own; the caller only waits on
    /// what the reels return.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        Sound.StopSound(eS_Roll);
        anims.stopRudderAnim();
        return reels.StopAsBefore();
    }

    private IEnumerator Spin(int index)
    {
        anims.playRudderAnim();
        Sound.PlaySound(eS_Roll, loop: true);
        yield return Wait.Frames(StartDelayTick);
        anims.Glass.Light(null);
        reels.Start();
        yield return UntilResult();
        yield return KeepSpinning(RollTick);

        // The gap is fixed at this moment, and both waits below use one clock. The third reel is
        // due at 15 + 15 = 30 ticks, or 15 + 60 = 75 on a ready hand; after a press at 0, or 60 on
        // a ready hand.
        var (round, stop, gap) = (Result.Rounds[index], new TickClock(), IsStopPressed ? 0 : StopDelayTick);
        stopSlotBar(0, round);
        yield return stop.Until(gap);
        stopSlotBar(1, round);
        if (round.IsReadyHand)
        {
            yield return Wait.While(() => !reels[1].Bar.IsIdle);
            anims.playReadyHandAnim();
            Sound.PlaySound(eS_NG_Forecast, delay: 1, volume: 3);
        }
        yield return stop.Until(gap + (round.IsReadyHand ? ReadyHandTick : gap));
        stopSlotBar(2, round);
        Sound.StopSound(eS_Roll);
        Sound.StopSound(eS_RG_ChestJump);
        anims.stopRudderAnim();
        yield return reels.UntilIdle();
    }

    /// <summary>Of reels that stop together only the last is heard, and their wilds make no show.</summary>
    private void stopSlotBar(int reel, Round round)
    {
        var isOrderly = !IsStopPressed || round.IsReadyHand;
        // After a press reels 0 and 1 stop together, and reel 2 with them unless a ready hand
        // holds it back. Only then is reel 1 heard too, as the last of its pair; reel 0 stays
        // silent.
        var isHeard = !IsStopPressed || reel == 2 || (reel == 1 && round.IsReadyHand);
        if (isHeard)
            Sound.PlaySound(round.HasEffect(reel) ? eS_SpecialIcon[reel] : eS_RollStop, delay: StopSoundDelay);
        if (round.HasEffect(reel) && isOrderly)
            anims.showHighScoreEffect(reel);
        reels[reel].Stop(round.Stops[reel]);
    }

    private IEnumerator EnterReSpin(Round round)
    {
        // The count runs alongside, and the wait below has the same 30 ticks, so the panel takes
        // the sum as the count ends.
        Run(score.Run(round.Score, RunScoreTick, eS_NG_Win00Run));
        yield return Wait.Frames(RunScoreTick);
        Panel.ScoreValue += round.Score;
        yield return Wait.Frames(ShowReSpinMsgDelayTick);
        Sound.StartMusic(eS_RG_BGM);
        Sound.PlaySound(eS_RG_VRespin);
        route.showReSpinMsg();
        anims.transitionIn();
        yield return Wait.Frames(ShowReSpinMsgTick);
    }

    private IEnumerator OpenChest(Round round, int index)
    {
        Run(score.ZoomIn(round.BaseScore));
        Sound.PlaySound(eS_RG_Win01Jump);
        yield return Wait.Frames(Panel.IsTurbo ? 1 : RGShowScoreTick);
        route.Chests.openBox(round.Odds);
        if (route.Chests.IsAtIsland)
            anims.Erupt();
        // Index 0 is the base win, so 1 to 5 are the chests on the way, and from 6 on the win is
        // celebrated at the island.
        Sound.PlaySound(
            (index >= GameData.Chests, Panel.IsTurbo) switch
            {
                (false, false) => eS_RG_Win02ChestOpen,
                (false, true) => eS_RG_Win02ChestOpen_Turbo,
                (true, false) => eS_RG_Win02Celebrate,
                (true, true) => eS_RG_Win02Celebrate_Turbo,
            }
        );
        yield return Wait.Frames(30);
        Sound.PlaySound(eS_RG_Win03Combine);
        yield return route.Chests.openBox2(score.Number.Node);
        // Counts from the line's win to the multiplied one, such as 200 to 500 at odds of 2.5,
        // over 15 + 30 = 45 ticks. The panel then gets the whole Score, because BaseScore was
        // shown but not added.
        yield return score.Run(round.Score, RGOddsAnimTick + RGRunScoreTick, eS_RG_Win04Run, from: round.BaseScore);
        Panel.ScoreValue += round.Score;
    }

    private IEnumerator LeaveReSpin()
    {
        route.Chests.stopShakingBox();
        SoundHolder.FadeOutMusic(Ratio > NewWinShowNumber.SmallMulti ? 0.33f : 0.45f);
        Sound.StopSound(eS_RG_InIsland);
        return anims.transitionOut();
    }

    private void ShowTotalWin()
    {
        var (total, bet) = (Result.m_lTotalWin_Client, Panel.TotalBetValue);
        overlay.CheckWinShowBGM(Ratio);
        // The delay grows with the win, and a bound itself belongs to the step below: a ratio of
        // 49 gives 1, of 100 gives 11.5. Without a win the respins were not entered, so their
        // music needs no replacing.
        if (total > 0)
            Later(
                Ratio switch
                {
                    > 999 => 18.5f,
                    > 99 => 11.5f,
                    > 49 => 7.5f,
                    _ => 1,
                },
                BringMusicBack
            );
        // greater wins are left to the panel's show
        if (total > 0 && total < (long)GameControlPanel.BigWinBet * bet)
            overlay.FadeIn(Panel.IsTurbo, OverlayTick, total, bet, null);
        route.backToStart();
    }

    private void BringMusicBack() => Sound.StartMusic(eS_NG_BGM, fade: true);
}
