/*
 * Plays a round from the boards of Result. Play waits for the result, then walks through the
 * boards: one that bursts goes to PlayBurst, another to the turn of the ring. PlayBurst first runs
 * PlayBonus if the board has bonus cubes, so the second board is over before this one pays. Both
 * boards report their wins through ShowCombo, which adds them to the panel. Apart from the rounds,
 * EnterRoom lays out the first icons and starts the loop that brings the water back.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game22;

/// <summary>Conducts a round: bursts and the turn of the ring on the first board, and the second one whenever it opens.</summary>
public sealed class Game22Center : RoundView<CubeData>
{
    private const int LogoFrames = 60;

    private GameSpeed_G22 speed = new();
    private Title BG_LogoAnim = null!;
    private FeatureWin grottoWin = null!;
    /// <summary>
    /// Index of the next entry in Result.Bonuses. It goes up before PlayBonus runs, so a value
    /// above 0 also tells ShowCombo that a bonus has opened in this round.
    /// </summary>
    private int m_IntoBonus;
    private int ComboNum;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundMgr m_SoundMgr { get; set; } = null!;

    public CubesMgr m_CubeMgr { get; set; } = null!;

    public CubesBonusMgr m_CubeBonusMgr { get; set; } = null!;

    public CubeIntoBonusMgr m_IntoBonusMgr { get; set; } = null!;

    public BonusRollerMgr m_RollerMgr { get; set; } = null!;

    public SceneMgr m_SceneMgr { get; set; } = null!;

    public ScoreAnimMgr m_ScoreAnim { get; set; } = null!;

    public void EnterRoom(int[] icons)
    {
        m_CubeMgr.SetInitGridIcon(icons);
        m_SoundMgr.PlaySound(0);
        m_SoundMgr.PlayMusic(0);
        m_SoundMgr.PlayMusic(2);
        Run(KeepWaterFalling());
    }

    protected override void Prepare()
    {
        // The three managers get the same object, so the mode that Play sets in each round reaches
        // them too.
        speed = SpeedOf<GameSpeed_G22>(Scene.Game);
        (m_CubeMgr.Speed, m_CubeBonusMgr.Speed, m_IntoBonusMgr.Speed) = (speed, speed, speed);
        BG_LogoAnim = new(Kit, Scene.Grotto);
        grottoWin = new(Kit, Scene.Grotto, "#60e0ff");
    }

    protected internal override IEnumerator Play()
    {
        m_ScoreAnim.CloseScoreNums();
        speed.SettingSpeedMode(Panel.IsTurbo ? EGameSpeedMode.X2 : Flow.m_juxGameSpeedMode);
        m_SoundMgr.WaterFallMusic_Weak();
        yield return UntilResult();
        (m_IntoBonus, ComboNum) = (0, 0);
        var boards = Result.Boards;
        // The first board without a burst is the turn. With boards that burst, burst, turn, burst
        // and rest, it is 2: rounds 0 and 3 are fresh, round 1 is not. Without such a board it is
        // -1, and every round is fresh.
        var turn = boards.FindIndex(board => !board.Bursts);
        m_CubeMgr.Ground.SetGroundData_N(boards);
        yield return m_CubeMgr.StartTopPanelBoom(boards[0].Cubes);
        for (var round = 0; round < boards.Count; round++)
            if (boards[round].Bursts)
                yield return PlayBurst(boards[round], isFresh: round == 0 || round > turn);
            else
                yield return m_CubeMgr.StartRotateOutside(isNextBoom: round + 1 < boards.Count);
        if (Panel.ScoreValue > 0)
            m_SoundMgr.PlaySound(21);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        m_SoundMgr.WaterFallMusic_Normal();
        yield break;
    }

    protected internal override void OnRoundEnd()
    {
        if (!GameControlPanel.IsAutoPlay)
            m_SoundMgr.WaterFallMusic_Normal();
        m_SoundMgr.ChangeBackMusicLevel(2);
    }

    /// <summary>The lobby silences the machine when it opens an event, which may be any kind of window.</summary>
    private IEnumerator KeepWaterFalling()
    {
        for (; ; )
        {
            // Waits for a window to open, then for it to be closed and the game idle, so the water
            // starts once after a window and not in the middle of a round.
            yield return Wait.While(() => !Overlay.IsWindowShown);
            yield return Wait.While(() => Overlay.IsWindowShown || !Panel.IsGameIdle());
            m_SoundMgr.LetWaterFall();
        }
    }

    private IEnumerator PlayBurst(NormalBoard board, bool isFresh)
    {
        if (board.BonusCubes.Length > 0)
        {
            yield return PlayBonus(board.BonusCubes, Result.Bonuses[m_IntoBonus++]);
            m_CubeMgr.Ground.SetGroundData_N(Result.Boards);
            yield return Wait.Frames(speed.g_iGame22Center_Updtae_NGReadyPlayTime);
        }
        m_SoundMgr.PlaySound(isFresh ? 2 : 3);
        ComboNum++;
        yield return m_CubeMgr.CheckNormalGameWin(board, () => ShowCombo(board.Win, ComboNum));
    }

    private void ShowCombo(long win, int combo)
    {
        Panel.ScoreValue += win;
        m_ScoreAnim.SetScoreShow(win, combo);
        // Combos of the second board start from 1 as well, but m_IntoBonus is above 0 by then, so
        // they leave the music level alone.
        if (combo == 1 && m_IntoBonus == 0)
            m_SoundMgr.ChangeBackMusicLevel(1);
    }

    private IEnumerator PlayBonus(int[] bonusCubes, List<BonusBoard> boards)
    {
        // The panel already holds what the first board has won, and the grotto tells its own part:
        // 500 before and 1,700 after make 1,200.
        var before = Panel.ScoreValue;
        m_SoundMgr.PlaySound(7);
        m_SoundMgr.StopMusic(0);
        m_SoundMgr.StopMusic(2);
        m_SoundMgr.StopMusic(5);
        yield return m_CubeMgr.StartBonus(bonusCubes);
        m_SoundMgr.PlaySound(25);
        BG_LogoAnim.Open(Scene.Grotto);
        yield return Wait.Frames(LogoFrames + 15);
        BG_LogoAnim.Close();
        yield return Wait.Frames(15);
        m_CubeBonusMgr.SetBonusCubeIcon();
        yield return m_SceneMgr.StartBonusAnim();
        yield return Wait.Frames(speed.g_iGame22Center_Updtae_BGReadyPlayTime);
        m_SoundMgr.PlaySound(8);
        m_CubeBonusMgr.Ground.SetGroundData_B(boards);
        yield return m_CubeBonusMgr.BoomTopPannel(boards[0].Cubes);
        foreach (var (round, board) in boards.Index())
        {
            // The hidden game comes before the test for a burst, so a board that has one plays it
            // even if the loop then ends there.
            if (board.Hidden is { } game)
                yield return PlayHidden(game);
            if (!board.Bursts)
                break;
            m_SoundMgr.PlaySound(9);
            m_CubeBonusMgr.Ground.SetGroundData_B(boards.Skip(round));
            yield return m_CubeBonusMgr.CheckNormalGameWin(board, () => ShowCombo(board.Win, round + 1));
        }
        yield return Wait.Frames(speed.g_iCubesBonusMgr_Update_BonusGameOverDelay01);
        m_SoundMgr.PlaySound(19);
        // Both delays count from the end of the loop, so here the difference is waited: 30 - 15 =
        // 15 frames, or 15 - 7 = 8 at the faster pace.
        yield return Wait.Frames(
            speed.g_iCubesBonusMgr_Update_BonusGameOverDelay02 - speed.g_iCubesBonusMgr_Update_BonusGameOverDelay01
        );
        yield return grottoWin.Tell(Panel.ScoreValue - before);
        m_SoundMgr.StopMusic(3);
        m_SoundMgr.StopMusic(4);
        m_IntoBonusMgr.Clear();
        yield return m_SceneMgr.StartIntoNormalAnim();
    }

    private IEnumerator PlayHidden(HiddenGame game)
    {
        m_CubeBonusMgr.StartHGPlay(game);
        yield return m_IntoBonusMgr.StartIntoHG(game);
        yield return m_RollerMgr.Play(game, speed.g_iCubesBonusMgr_Update_HGaStartDelay);
        yield return Wait.Frames(speed.g_iCubesBonusMgr_Update_HGaRollerOverDelay);
        yield return m_CubeBonusMgr.SetIconTranMission(game);
    }
}
