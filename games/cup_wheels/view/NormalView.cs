using System.Collections;
using Engine;
using Game240;
using Games.Kit;
using Public;

namespace Games.CupWheels;

/// <summary>
/// Shows a spin: the reels, the tiles that break and their cups, the win, the wheel game, and then the free games. Each
/// game has its own ways into and out of the two features.
/// </summary>
public abstract partial class NormalView : BoardView
{
    protected const int g_iNgBgm = 0;
    protected const int g_iFgBgm = 1;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public Tiles Tiles { get; set; } = null!;

    public CupCollector m_cupCollector { get; set; } = null!;

    protected abstract SoundSetting Sounds { get; }

    /// <summary>Music that auto play starts goes on where the last one stood.</summary>
    protected abstract bool AutoPlayKeepsMusicTime { get; }

    private CupResult Spin => (CupResult)Result;

    private MessageMgr Notices => (MessageMgr)m_messageMgr;

    /// <summary>Puts on the machine what the player has left there.</summary>
    public void InitStartBoardData(CupResult spin, bool isUnfinished)
    {
        ShowBoard(spin.Rounds[0]);
        if (!isUnfinished)
            m_cupCollector.m_Hint.Open();
        m_cupCollector.InitialCupStatus(spin.g_iCupCollectorLevel, spin.g_barrActiveTile.Count(isBroken => isBroken));
        Tiles.ResetTileAnimation(spin.g_iCupCollectorLevel);
        Tiles.SetTileAnimationActive(spin.g_barrActiveTile);
    }

    protected internal override IEnumerator Play()
    {
        InitGame();
        m_cupCollector.m_Hint.Close();
        PlayNgBgm();
        yield return SpinReels();
        var round = Spin.Rounds[0];
        if (Spin.Rounds.Count + Spin.Wheel.Count == 1)
            ArmLineLoop(round);
        SetRoundData(round);
        m_cupCollector.CurrentLevel = Spin.g_iCupCollectorLevel;
        yield return StopReels();
        if (round.g_lScore != 0)
            yield return DestroyTile();
        yield return Counting(round);
        yield return RunScore(round.g_lScore);
        yield return PlayFeatures();
    }

    protected internal override IEnumerator Resume()
    {
        InitGame();
        SetRoundData(Spin.Rounds[0]);
        Panel.ScoreValue = Spin.g_lFirstRoundScore;
        return PlayFeatures();
    }

    protected override void Prepare()
    {
        base.Prepare();
        m_reelMgr.ColumnStopped.Add(_ => Play(Sounds.ReelStop));
        Panel.g_loopIconAndLineEffect.g_dPlayIconAni += PlayReplayAudio;
    }

    protected void Play(params string[] sounds)
    {
        foreach (var sound in sounds)
            AudioPlayer._instance?.PlaySound(Kit.FindSound(sound));
    }

    private IEnumerator PlayFeatures()
    {
        if (Spin.Wheel.Count > 0)
            yield return PlayWheelGame();
        yield return PlayFreeGames();
        yield return Wait.Frames(Timer.g_iFinalScoreStartTick);
    }

    /// <summary>Auto play runs to the music of the free games.</summary>
    private void PlayNgBgm()
    {
        if (!GameControlPanel.IsAutoPlay)
            m_soundMgr.PlayMusic(g_iNgBgm, bLoop: true, bNeedFade: true, bKeepTimeSamples: true);
        else if (!m_soundMgr.IsPlayingMusic())
            m_soundMgr.PlayMusic(g_iFgBgm, bLoop: true, bNeedFade: true, AutoPlayKeepsMusicTime);
    }

    private IEnumerator DestroyTile()
    {
        yield return null;
        var breaking = Tiles.StandingOf(Spin.g_barrActiveTile);
        if (breaking.Length == 0)
            yield break;
        Play(Sounds.TileRupture);
        yield return Tiles.playTileAnimation(breaking);
        Play(Sounds.FlyToGathering);
        yield return m_cupCollector.CupMove(breaking, PlayCupMoveFinishSound);
    }

    private void PlayCupMoveFinishSound(int stillFlying)
    {
        // each cup cuts off the sound of the one before, or a full board would use up all voices
        foreach (var sound in Sounds.EachCup)
            AudioPlayer._instance?.StopSound(Kit.FindSound(sound));
        Play(Sounds.EachCup);
        if (stillFlying == 0)
            Play(Sounds.GatheringLight);
    }

    private IEnumerator Counting(RoundData round)
    {
        yield return Wait.Frames(Timer.g_iIconAnimationStartTick);
        if (!round.g_bHasAni)
        {
            yield return null;
            yield break;
        }
        ShowLines(round);
        Play(Sounds.WinReplayNormalImage);
        yield return Wait.Frames(Timer.g_iIconAniamtionDuration);
    }

    private void PlayReplayAudio(bool[] cells, bool playSound)
    {
        if (playSound && Sounds.WinReplay is [_, ..] sounds && Array.IndexOf(cells, true) is >= 0 and var cell)
            Play(sounds[Math.Min(m_currentRoundData!.g_iArrIcons[cell], sounds.Length - 1)]);
    }

    /// <summary>Waits for the button of a feature's last notice, and until the notice has gone.</summary>
    private IEnumerator AwaitBackButton()
    {
        yield return Wait.While(() => Notices.AwaitsButton);
        m_soundMgr.StopMusic(bNeedFade: true);
        m_iconAnimation.CloseAndStopAllAni();
        ClearBoard();
        yield return Wait.While(() => Notices.IsShowing);
    }
}
