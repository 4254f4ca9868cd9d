/*
 * Plays one spin as a chain of coroutines and keeps the bet locked while bulls are being
 * collected. Prepare builds the reels and effects, which InitGame then fills with the machine's
 * state. Play starts the reels, waits for the result, stops them on the base round, then adds the
 * bull's charge, the respin, the count of the win and the bonus as the result demands. The bull
 * count, their bet and the open flag are shared: SetBulls writes them together, and OnLateUpdate
 * derives the bet lock from them.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game69;

/// <summary>Shows a result: the base round with its bull and respin, and the five rounds of the bonus.</summary>
public sealed class GameView : RoundView<Game69Data>
{
    private const int m_iRunTick = 3;
    private const int m_iStopTick = 12;
    /// <summary>
    /// Serves twice: as the suspense before the third reel stops, and as the length of the middle
    /// reel's respin.
    /// </summary>
    private const int m_iDelayStopTick = 60;
    private const int m_iBonusStopTick = 30;
    private const int RollFrames = 30;
    private const int IconFrames = 29;
    private const int RestFrames = 45;

    /// <summary>Stands on the middle reel when the bull has left it.</summary>
    private const int AfterBonusIcon = 99;

    private Drums reels = null!;
    private Node[] m_StopGlow = [];
    private Node[] m_FxFrames = [];
    private Node hugeWin = null!;
    private BullAni m_BullAni = null!;
    private ShowScoreMgr m_Score = null!;
    private FeatureWin bonusWin = null!;
    /// <summary>
    /// Grows by one with each Play; its remainder by the number of tracks picks the next music.
    /// </summary>
    private int m_iRollSoundIndex;
    /// <summary>
    /// The count last given to SetBulls. Play compares it with the result's count before
    /// overwriting it.
    /// </summary>
    private int m_iBonusCount;

    /// <summary>That of the latest bull.</summary>
    private int betOfBulls;

    /// <summary>The bet was changed since then: it stays open until the next bull.</summary>
    private bool isBetOpen;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sound { get; set; } = null!;

    public Arena Arena { get; set; } = null!;

    /// <summary>
    /// Needs the reels from Prepare. The panel gets its bet before SetBulls runs, because SetBulls
    /// records whatever bet the panel shows.
    /// </summary>
    public void InitGame(Herd herd, ReelStop[] stops)
    {
        reels.Show(stops);
        Panel.ReturnToBet(herd.Bet);
        SetBulls(herd.Bulls);
        // A bet of 0 means unknown, so the panel's bet stays the reference. A known bet replaces
        // it, and if the panel shows another one, OnLateUpdate opens the bet.
        if (herd.Bet > 0)
            betOfBulls = herd.Bet;
        Arena.BonusCounter.Play(herd.Bulls);
        Sound.StartMusic(Sounds.NBG, fade: true);
    }

    protected override void Prepare()
    {
        reels = new(
            Kit,
            new(
                1,
                MainData.OuterKinds,
                icon => icon is > 1 and < MainData.WILD_BULL ? SymbolRank.High : SymbolRank.Wild
            )
            {
                Space = 70,
                Arc = 1.08f,
                Weight = new() { ShockStopSpeed = 0.62f },
            }
        );
        // The middle reel carries symbols 1 to 7, as the bull stops only there; the outer ones end
        // at 6.
        reels[1].Bar.setIconKindCount(1, MainData.WILD_BULL);
        foreach (var drum in reels.All)
            drum.Bar.IsTurbo = false;
        // One glow for each cell; StopSlotBar finds them by reel number, so cells and reels must
        // match one to one.
        m_StopGlow = [.. Kit.Shape.Cells.Select(cell => Arena.AddStopGlow(cell.X))];
        m_FxFrames =
        [
            .. Enumerable.Range(0, Drums.Count).Select(reel => Arena.AddFlames(reels.AddHalo(reel, "#ff6a10"))),
        ];
        hugeWin = reels.AddBeam("#ffb030").Node;
        (m_BullAni, m_Score) = (BullAni.Create(Kit, reels, Arena.Matador), new(Kit));
        bonusWin = new(Kit, "蠻牛狂歡", "#ff8020");
    }

    protected internal override IEnumerator Play()
    {
        var round = new TickClock();
        StartSlot();
        reels.Start();
        Sound.StartMusic(Sounds.ROLL[m_iRollSoundIndex++ % Sounds.ROLL.Count]);
        yield return round.Until(2 * m_iRunTick + 1);
        yield return UntilResult();
        // A fast result may arrive while reels are still starting; none is stopped before they
        // run.
        yield return Wait.While(() => !reels.AreRunning);
        var data = Result.m_MainDatas[0];
        yield return Roll();
        yield return StopBaseRound(data);
        // Must be compared before SetBulls changes the count. The count can stay equal despite a
        // new bull: with 1 bull at bet 100 and a spin at 200, the old one shrinks to 0 and the new
        // one makes 1, so no charge is played, yet SetBulls still records the new bet.
        var collects = data.HasBull && m_iBonusCount != Result.m_iBonusIconCount;
        if (data.HasBull)
            SetBulls(Result.m_iBonusIconCount);
        if (collects)
            yield return CollectBull();
        if (data.m_iWildBase > 1)
            yield return Respin(data);
        // With a bull, the middle symbol is the one the respin ended on, such as 9 for a
        // multiplier of 7, or the bull himself when the multiplier is 1.
        yield return Count(data, data.HasBull ? data.RespinIcon : data.m_TargetIcon[1]);
        if (Result.HasFreeGames)
            yield return PlayBonus();
    }

    /// <summary>
    /// Not an iterator itself, so the music stops at the call, before the caller steps through the
    /// returned coroutine.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        SoundHolder.StopMusic();
        Arena.StandBy = true;
        return reels.StopAsBefore();
    }

    protected internal override void HandOver()
    {
        if (Result.HasFreeGames)
            Kit.TellTotal();
        base.HandOver();
    }

    protected internal override void OnRoundEnd() => Arena.StandBy = true;

    /// <summary>
    /// Bulls lock the bet, except for a player who can't pay it: he could never spin again. When he has lowered it, he may raise
    /// it, too.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (!Panel.IsGameIdle())
            return;
        // Latches: going back to the old bet doesn't close it again; only SetBulls does.
        isBetOpen |= Panel.TotalBetValue != betOfBulls;
        var isLocked = m_iBonusCount > 0 && !isBetOpen && Panel.IsCurrentBetValueAvailable;
        Panel.BetLock = isLocked ? "收集期間不能更改押注。" : null;
        if (m_iBonusCount > 0)
            Panel.SetBtnBetEnabled(!isLocked);
    }

    /// <summary>The last one has just come, with the present bet.</summary>
    private void SetBulls(int count)
    {
        (m_iBonusCount, betOfBulls, isBetOpen) = (count, Panel.TotalBetValue, false);
        // Lifts the lock at once, since OnLateUpdate would wait until the game is idle.
        if (count == 0)
            Panel.BetLock = null;
    }

    private void StartSlot()
    {
        Arena.StandBy = false;
        Arena.Glass.Light(null);
        PlaySlotPull();
    }

    private void PlaySlotPull()
    {
        if (Arena.Lever.Pull())
            Sound.PlaySound(Sounds.Lever);
    }

    private IEnumerator Roll()
    {
        yield return KeepSpinning(RollFrames);
        PlaySlotPull();
    }

    /// <summary>
    /// Times count from the first stop. With a gap of 12 the reels stop at 0, 12 and 24; with
    /// suspense the third waits until 12 + 60 = 72. If stop is pressed beforehand the gap is 0 and
    /// suspense is skipped; a later press leaves the gap but still skips suspense that hasn't
    /// begun.
    /// </summary>
    private IEnumerator StopBaseRound(MainData data)
    {
        var (stop, gap) = (new TickClock(), IsStopPressed ? 0 : m_iStopTick);
        StopSlotBar(0, data.m_Icon[0]);
        yield return stop.Until(gap);
        StopSlotBar(1, data.m_Icon[1]);
        if (data.m_bDelayStop3 && !IsStopPressed)
        {
            yield return Wait.While(() => !reels[1].Bar.IsIdle);
            Excite(2);
            Sound.StartMusic(Sounds.FX);
            yield return stop.Until(gap + m_iDelayStopTick);
            SoundHolder.StopMusic();
        }
        yield return stop.Until(2 * gap);
        StopSlotBar(2, data.m_Icon[2]);
        yield return reels.UntilIdle();
        SoundHolder.StopMusic();
    }

    /// <summary>The reel runs blurred in a frame of flames.</summary>
    private void Excite(int reel) => reels[reel].Bar.IsTurbo = m_FxFrames[reel].Active = true;

    /// <summary>
    /// Also ends the flames and blur, which changes nothing for a reel that had none. The glow
    /// stays lit until Count.
    /// </summary>
    private void StopSlotBar(int reel, ReelStop stop)
    {
        reels[reel].Stop(stop);
        reels[reel].Bar.IsTurbo = m_FxFrames[reel].Active = false;
        m_StopGlow[reel].Active = true;
        Sound.PlaySound(Sounds.ReelStop);
    }

    private IEnumerator CollectBull()
    {
        Sound.PlaySound(Sounds.BullCharges);
        yield return m_BullAni.GetBonus();
        Sound.PlaySound(Sounds.BullLamp);
        Arena.BonusCounter.Play(m_iBonusCount);
    }

    private IEnumerator Respin(MainData data)
    {
        yield return Wait.Frames(2);
        Sound.PlaySound(Sounds.Respin);
        yield return m_BullAni.Respin();
        Excite(1);
        // Only symbols 8 to 10, which stand for the multipliers 5, 7 and 10, pass by during the
        // respin. The normal range returns once the reel is at rest.
        reels[1].Bar.setIconKindCount(8, 3);
        reels[1].Start();
        Sound.StartMusic(Sounds.FX);
        yield return Wait.Frames(m_iDelayStopTick);
        StopSlotBar(1, new(data.RespinIcon));
        SoundHolder.StopMusic();
        yield return reels.UntilIdle();
        reels[1].Bar.setIconKindCount(1, MainData.WILD_BULL);
    }

    /// <param name="middle">The symbol that celebrates on the middle reel; none where the bull stands there himself.</param>
    private IEnumerator Count(MainData data, int? middle)
    {
        // Comes before the check of the score, so that the glows also go out after a losing round.
        foreach (var glow in m_StopGlow)
            glow.Active = false;
        if (data.m_lScore < 1)
            yield break;
        int?[] shown = [data.m_TargetIcon[0], middle, data.m_TargetIcon[2]];
        foreach (var (reel, icon) in shown.Index())
        {
            reels[reel].Shown = false;
            if (icon != null)
                reels.Act(reel, icon.Value);
        }
        hugeWin.Active = data.m_bHugeWin;
        m_BullAni.Cheer();
        Arena.Celebrate(data);
        Sound.PlaySound(data.m_bHugeWin ? Sounds.HugeWin : Sounds.NormalWin);
        yield return Wait.Frames(IconFrames);
        Sound.PlaySound(Sounds.Count);
        Sound.PlaySound(Sounds.Coins);
        yield return m_Score.PlayScoreShow(data.m_lScore, RestFrames);
        // The score already contains the multiplier, so it is added as it is.
        Panel.ScoreValue += data.m_lScore;
        hugeWin.Active = false;
        reels.HideWin();
        // A reel without a symbol of its own stays hidden, because the bull still stands in its
        // place.
        foreach (var (reel, icon) in shown.Index())
            reels[reel].Shown = icon != null;
    }

    private IEnumerator PlayBonus()
    {
        SetBulls(0);
        Arena.BonusCounter.Reset();
        Sound.StartMusic(Sounds.FBG, fade: true);
        Kit.Worlds.Show(Arena.Fiesta);
        yield return Arena.SpinCounter.StartBonus(() => Sound.PlaySound(Sounds.BullEnters));
        m_BullAni.IntoBonus();
        // The first entry is the base round, which Play has already counted.
        foreach (var data in Result.m_MainDatas.Skip(1))
        {
            // The first bonus round has multiplier 1, so neither the charge nor the counter
            // appears; rounds 2 to 5 raise it by one each.
            if (data.m_iWildBase > 1)
            {
                Sound.PlaySound(Sounds.BullCharges);
                yield return m_BullAni.ChangeWild(data.m_iWildBase);
                Arena.SpinCounter.PlayRound(data.m_iWildBase);
            }
            yield return SpinOuterReels(data);
            yield return Count(data, middle: null);
        }
        // Only announces the sum of the five rounds; Count has already added each win to the
        // panel.
        yield return bonusWin.Tell(Result.m_MainDatas.Skip(1).Sum(data => data.m_lScore));
        Sound.StartMusic(Sounds.NBG, fade: true);
        Kit.Worlds.Show("");
        reels[1].Show(new(AfterBonusIcon));
        m_BullAni.Reset();
    }

    /// <summary>
    /// Leaves the middle reel alone, where the bull stands. The stop button is read between the two
    /// stops, so a press during the roll still removes the pause.
    /// </summary>
    private IEnumerator SpinOuterReels(MainData data)
    {
        StartSlot();
        foreach (var reel in (int[])[0, 2])
        {
            Excite(reel);
            reels[reel].Start();
        }
        Sound.StartMusic(Sounds.FX);
        yield return Wait.Frames(m_iRunTick + 1);
        yield return Wait.While(() => !reels[0].Bar.IsRunning || !reels[2].Bar.IsRunning);
        yield return Roll();
        StopSlotBar(0, data.m_Icon[0]);
        yield return Wait.Frames(IsStopPressed ? 0 : m_iBonusStopTick);
        StopSlotBar(2, data.m_Icon[2]);
        SoundHolder.StopMusic();
        yield return reels.UntilIdle();
    }
}
