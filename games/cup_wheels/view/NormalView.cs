using System.Collections;
using Engine;
using Games.Kit;
using Games.StayingWilds;
using Public;
using static Games.StayingWilds.FlowControlTimer;

namespace Games.CupWheels;

/// <summary>
/// Shows a spin: the reels, the tiles that break and their cups, the win, the wheel game, and then the free games. Each
/// game has its own ways into and out of the two features.
/// </summary>
public abstract partial class NormalView : BoardView
{
    private TimedNotice wheelNotice = null!;

    // set by the scene

    public Tiles Tiles { get; set; } = null!;

    public CupCollector m_cupCollector { get; set; } = null!;

    /// <summary>Told when a line wins over a tile that doesn't break.</summary>
    public string WhyTileStays { get; set; } = "";

    protected abstract SoundSetting Sounds { get; }

    /// <summary>Music that auto play starts goes on where the last one stood.</summary>
    protected abstract bool AutoPlayKeepsMusicTime { get; }

    private CupResult Spin => (CupResult)Result;

    /// <summary>Puts on the machine what the player has left there.</summary>
    public void InitStartBoardData(CupResult spin, bool isUnfinished)
    {
        EnterRoom(spin.Rounds[0]);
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
        Board.Set(round);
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
        Board.Set(Spin.Rounds[0]);
        Panel.ScoreValue = Spin.g_lFirstRoundScore;
        return PlayFeatures();
    }

    protected override void Prepare()
    {
        base.Prepare();
        wheelNotice = AddNotice(new("輪盤遊戲結束") { Button = "返回", Sum = Notice.WholeRound });
        Board.Reels.ColumnStopped.Add(_ => Play(Sounds.ReelStop));
        Panel.g_loopIconAndLineEffect.g_dPlayIconAni += PlayReplayAudio;
    }

    protected void Play(params string[] sounds)
    {
        foreach (var sound in sounds)
            m_soundMgr.PlaySound(sound);
    }

    private IEnumerator PlayFeatures()
    {
        if (Spin.Wheel.Count > 0)
            yield return PlayWheelGame();
        yield return PlayFreeGames();
        yield return Wait.Frames(Tempo.End);
    }

    /// <summary>Auto play runs to the music of the free games.</summary>
    private void PlayNgBgm()
    {
        if (!GameControlPanel.IsAutoPlay)
            m_soundMgr.StartMusic("music", fade: true, keepPlace: true);
        else if (!IsMusicPlaying)
            m_soundMgr.StartMusic("free", fade: true, AutoPlayKeepsMusicTime);
    }

    private IEnumerator DestroyTile()
    {
        yield return null;
        if (Tiles.StandingOf(Spin.g_barrActiveTile) is { Length: > 0 } breaking)
        {
            Play(Sounds.TileRupture);
            yield return Tiles.playTileAnimation(breaking);
            Play(Sounds.FlyToGathering);
            yield return m_cupCollector.CupMove(breaking, PlayCupMoveFinishSound);
        }
        if (Tiles.StandingOf(Spin.Rounds[0].g_bArrAnimatingStatus).Length > 0)
            m_cupCollector.m_Hint.Tell(WhyTileStays);
    }

    private void PlayCupMoveFinishSound(int stillFlying)
    {
        // each cup cuts off the sound of the one before, or a full board would use up all voices
        foreach (var sound in Sounds.EachCup)
            m_soundMgr.StopSound(sound);
        Play(Sounds.EachCup);
        if (stillFlying == 0)
            Play(Sounds.GatheringLight);
    }

    private IEnumerator Counting(RoundData round)
    {
        yield return Wait.Frames(Tempo.BeforeIcons);
        if (!round.g_bHasAni)
        {
            yield return null;
            yield break;
        }
        ShowLines(round);
        Play(Sounds.WinReplayNormalImage);
        yield return Wait.Frames(Tempo.Icons);
    }

    private void PlayReplayAudio(bool[] cells, bool playSound)
    {
        if (playSound && Sounds.WinReplay is [_, ..] sounds && Array.IndexOf(cells, true) is >= 0 and var cell)
            Play(sounds[Math.Min(Board.Icons[cell], sounds.Length - 1)]);
    }

    /// <summary>The button of a feature's last notice has been pressed.</summary>
    private IEnumerator GoBack(TimedNotice notice)
    {
        SoundHolder.StopMusic(fade: true);
        Board.Release();
        return notice.UntilGone();
    }
}
