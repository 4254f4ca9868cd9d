using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>Shows a round: the base board, and after three bonus symbols the cards, the wheels and the free games.</summary>
public abstract partial class NormalView : RoundView<SpinResult>
{
    /// <summary>The symbols' times are those of winning lines, jackpots and bonuses alike.</summary>
    private static readonly Rhythm rhythm = new()
    {
        BeforeIcons = 1,
        Icons = 58,
        End = 4,
    };

    private CampBoard board = null!;
    private WinRun winRun = null!;
    private MessagePage m_MessagePage = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public CampRouletteGame Game { get; set; } = null!;

    public JackpotAwardPool m_JackpotAwardPool { get; set; } = null!;

    /// <summary>For the cards and the wheels: over the board, under the pools.</summary>
    public Node BonusLayer { get; set; } = null!;

    protected SoundMgr m_SoundMgr { get; private set; } = null!;

    public void RcvInitGameData(int[] icons, bool isUnfinished)
    {
        board.Show(icons);
        m_SoundMgr.playMusic(isUnfinished ? ESound.BONUS_GAME_BGM : ESound.NORMAL_GAME_BGM, fade: false);
    }

    protected override void Prepare()
    {
        m_SoundMgr = new(Kit, Game.Sounds);
        board = new(Kit, Game);
        board.Reels.ColumnLanded.Add(PlayStopSlotSound);
        board.Repeat(Panel.g_loopIconAndLineEffect);
        winRun = new(Kit);
        m_MessagePage = new(Kit, Game, m_SoundMgr);
        PrepareBonus();
    }

    protected internal override IEnumerator Play()
    {
        Panel.g_loopIconAndLineEffect.CancelLoop();
        Panel.SetCanStop(false);
        StartReels();
        yield return UntilResult();
        var round = Result.Rounds[0];
        InitLoopIconAndLineEffect(round);
        yield return PlayBoard(round);
        if (!Result.HasBonus)
        {
            yield return Wait.Frames(rhythm.End);
            yield break;
        }
        yield return CelebrateBonusIcons(round);
        Panel.disableSomeFeature();
        m_SoundMgr.playMusic(ESound.BONUS_GAME_BGM, fade: true);
        yield return PlayBonus();
        yield return PlayFreeGames();
    }

    protected internal override IEnumerator StopWithoutResult() => board.StopInPairs();

    /// <summary>Shows a notice in the game's own way.</summary>
    /// <param name="show">Opens it, and gives the routine that lasts until it has gone.</param>
    protected abstract IEnumerator Announce(Func<IEnumerator> show);

    /// <summary>The symbols of a jackpot begin to celebrate on the reels.</summary>
    protected abstract void PlayJackpotIconSound();

    private void StartReels()
    {
        board.Clear();
        board.Start();
        m_SoundMgr.playSound(ESound.ROLLING);
    }

    private void PlayStopSlotSound(int column) =>
        m_SoundMgr.playSound(
            board.HasBonusIcon(column) ? ESound.STOP_SLOT_WITH_BONUS_ICON : ESound.STOP_SLOT_WITH_NORMAL_ICON
        );

    /// <summary>From running reels until the board's lines and jackpots are in the panel's score.</summary>
    private IEnumerator PlayBoard(RoundData round)
    {
        board.Set(round.g_iArrIcon);
        yield return KeepSpinning(rhythm.Spin);
        yield return board.StopInPairs();
        if (round.g_listLineData.Length > 0)
        {
            yield return Celebrate(round.g_bArrAnimationLocation, () => m_SoundMgr.playSound(ESound.NORMAL_ICON_ANI));
            yield return Wait.Frames(rhythm.BeforeCount);
            yield return winRun.Show(round.g_lNormalScore, rhythm.Count);
            Panel.ScoreValue += round.g_lNormalScore;
        }
        if (round.g_JackpotData is not { } jackpot)
            yield break;
        yield return Celebrate(round.g_bArrJPLocation, PlayJackpotIconSound);
        yield return ShowJackpot(jackpot);
    }

    private IEnumerator CelebrateBonusIcons(RoundData round) =>
        Celebrate(round.g_bArrBonusLocation, () => m_SoundMgr.playSound(ESound.BONUS_ICON_ANI));

    private IEnumerator Celebrate(bool[] cells, Action playSound)
    {
        yield return Wait.Frames(rhythm.BeforeIcons);
        board.Celebrate(cells);
        playSound();
        yield return Wait.Frames(rhythm.Icons);
    }

    private IEnumerator ShowJackpot(JackpotData jackpot)
    {
        yield return m_JackpotAwardPool.doJackpotAni(jackpot, Panel.TotalBetValue);
        Panel.closeFreeSpinSign();
        m_SoundMgr.stopSound(ESound.JACKPOT_ICON_ANI);
        yield return Announce(() => m_MessagePage.showJPScore(jackpot));
        Panel.ScoreValue += jackpot.g_lScore;
    }

    /// <summary>The lines of a round without a bonus are shown one by one until the next spin.</summary>
    private void InitLoopIconAndLineEffect(RoundData round)
    {
        if (!Result.HasBonus)
            Panel.g_loopIconAndLineEffect.Arm(round.g_listLineData, round.g_bArrAnimationLocation);
    }
}
