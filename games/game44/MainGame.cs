/*
 * Plays one round as a coroutine, from the start of the reels to the total. Play waits for the
 * result, then stops the reels on each spin in turn: the first is the paid spin, the others are
 * free games. PlaySpin shows what a spin brought in a fixed order: full board, lines, money, hunt,
 * award of free games. The hunt and the free games change the world, the music and the signs, and
 * each restores them when it ends. The board, the count of free games and the win loop are shared
 * by these steps, so Prepare must have run before any of them.
 */
using System.Collections;
using Engine;
using Games.Kit;
using TwinWindows;
using static Game44.GameRules;

namespace Game44;

/// <summary>Shows a round: every spin with its lines, the hunt that it opens, and the free games that it awards.</summary>
public sealed class MainGame : RoundView<GameData>
{
    /// <summary>Frames that a spin runs at least.</summary>
    private const int INT_RUN_TIME = 45;

    private const int INT_FREE_DELAY = 15;

    /// <summary>For which it can be read what the hunt has brought.</summary>
    private const int HuntResultFrames = 40;

    private SoundHolder sounds = null!;
    private CSlotBarMachine m_slotBarMachine = null!;
    private CellEffects effects = null!;
    private CLineMgr m_Line = null!;
    private WinLoop wins = null!;
    private CScoreNumber m_scoreNumber = null!;
    private FreeGameTimes m_FreeGameTimes = null!;
    private Sign m_spriteBigWin = null!;
    private Sign m_spriteBonusLogo = null!;
    private CBonusGame m_BonusGame = null!;
    private FeatureWin freeWin = null!;
    private Curtain talismans = null!;

    /// <summary>What the reels show, or showed before they started.</summary>
    private int[] board = [];

    /// <summary>
    /// Free games still to be played. SetFreeGame raises it, StartFreeSpin takes one off, and
    /// EndFreeGames clears it.
    /// </summary>
    private int m_FreeGameNum;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public void EnterRoom(int[] icons)
    {
        wins.Clear();
        m_slotBarMachine.Reels.AssignTarget(board = icons);
        sounds.StartMusic("music");
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        var reels = new TwinReels(Kit, Rules, Scene.Windows);
        effects = new(Kit, Rules, reels, Scene.Windows);
        m_slotBarMachine = new(Kit, reels, effects, sounds);
        m_Line = new(Kit, Scene.Windows, sounds) { Interval = 3, HeardEvery = 4 };
        wins = new(Panel.g_loopIconAndLineEffect, m_Line, effects, Rules);
        m_scoreNumber = new(Kit);
        m_FreeGameTimes = new(Kit);
        m_spriteBigWin = new(Kit, "雙俠齊聚", "法寶滿堂");
        m_spriteBonusLogo = new(Kit, "封妖除魔");
        m_BonusGame = new(Kit, sounds, m_scoreNumber);
        freeWin = new(Kit, "免費遊戲", "#ffb070");
        talismans = Curtain.Swarm(Kit, "#1a0a04", "talisman");
    }

    protected internal override IEnumerator Play()
    {
        wins.Clear();
        m_slotBarMachine.Play();
        var frames = 0;
        // Counts the frames spent waiting for the result, as the reels are already running. They
        // are taken off the least running time: after 30 frames 15 are left, and after 60 none.
        for (; Flow.Result == null; frames++)
            yield return null;
        var spins = Result.m_MainGameDataList;
        wins.Arm(spins[0].m_LineData, spins[0].Wilds, isNeeded: spins.Length == 1);
        foreach (var (index, spin) in spins.Index())
        {
            // The reels of the first spin were started above, before the result was there; only
            // the free games have to start them here.
            if (index > 0)
                StartFreeSpin();
            yield return m_slotBarMachine.StopOn(board = spin.IconsData, Math.Max(0, INT_RUN_TIME - frames));
            yield return PlaySpin(spin);
            // A free game starts its reels with the result at hand, so it runs for the full 45
            // frames.
            frames = 0;
            if (index > 0 && index < spins.Length - 1)
                yield return Wait.Frames(INT_FREE_DELAY);
        }
        if (spins.Length > 1)
            yield return EndFreeGames();
        if (spins.Length > 1 || spins[0].m_BonusGameList.Length > 0)
            Kit.TellTotal();
    }

    /// <summary>
    /// The board is replaced only once a result has arrived, so without one the reels come back to
    /// the icons they showed before.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() => m_slotBarMachine.StopOn(board, 0);

    private IEnumerator PlaySpin(MainGameData spin)
    {
        m_FreeGameTimes.Dim();
        // No picture belongs to None, so the type is one ahead of the sign's index: type 1 shows
        // picture 0.
        if (spin.m_iFullType != FullBoard.None)
            yield return m_spriteBigWin.Show((int)spin.m_iFullType - 1, fadeIn: 15, rest: 25);
        if (spin.m_LineData.Length > 0)
        {
            effects.PlayEffect(spin.Wilds, WildIconIndex);
            yield return m_Line.Play(spin.m_LineData);
        }
        // The number on show is GameMoney, together with the free game flag, whereas the panel's
        // score grows by WinMoney.
        if (spin.GameMoney > 0)
        {
            Kit.Won.Call(spin.WinMoney);
            yield return m_scoreNumber.Show(spin.GameMoney, spin.IsFreeGame);
            Panel.ScoreValue += spin.WinMoney;
        }
        // The hunt comes before the award. A paid spin that brings both returns to the ordinary
        // world first, and only then opens the free games.
        if (spin.m_BonusGameList.Length > 0)
            yield return Hunt(spin);
        if (spin.FreeGameNum > 0)
            yield return SetFreeGame(spin);
    }

    private IEnumerator Hunt(MainGameData spin)
    {
        // the hunt has a world of its own, which hides that of the free games
        var wasFree = m_FreeGameTimes.IsOpen;
        wins.Clear();
        sounds.PlaySound("bonus_intro");
        sounds.StartMusic("hunt");
        effects.PlayEffect(TwinBoard.CellsOf(spin.IconsData, BonusIconIndex), BonusIconIndex);
        yield return Wait.Frames(15);
        yield return m_spriteBonusLogo.Show(0, fadeIn: 15, rest: 20);
        // The worlds change only while the talismans hide the window, here and again on the way
        // back, so that the player doesn't see the switch.
        yield return Cover();
        effects.Idle();
        m_BonusGame.Open();
        m_FreeGameTimes.ShowSign(false);
        yield return Wait.Frames(30);
        yield return m_BonusGame.Play(spin, Panel.TotalBetValue);
        yield return Wait.Frames(HuntResultFrames);
        yield return Cover();
        m_BonusGame.Close(wasFree ? FreeGameTimes.World : "");
        m_FreeGameTimes.ShowSign(wasFree);
        yield return Wait.Frames(30);
        sounds.StartMusic(wasFree ? "free" : "music");
    }

    /// <summary>Ends when a storm of talismans hides the window.</summary>
    private IEnumerator Cover()
    {
        var isCovered = false;
        // The storm starts as soon as Cover is called, since this method isn't an iterator itself.
        // The callback sets the captured flag, which ends the wait.
        talismans.Play(() => isCovered = true);
        return Wait.While(() => !isCovered);
    }

    private IEnumerator SetFreeGame(MainGameData spin)
    {
        wins.Clear();
        sounds.PlaySound("free_intro");
        sounds.StartMusic("free");
        effects.PlayEffect(Rules.FreeCells(spin.IconsData), FreeIconIndex);
        m_slotBarMachine.Reels.m_bFreeMode = true;
        // Added, not assigned, so that free games won during free games extend the run.
        m_FreeGameNum += spin.FreeGameNum;
        m_FreeGameTimes.Open();
        m_FreeGameTimes.Flash(spin.FreeGameNum);
        yield return Wait.Frames(60);
    }

    private void StartFreeSpin()
    {
        wins.Clear();
        // The count is shown before this game is taken off: with 3 left it flashes 3 and keeps 2.
        m_FreeGameTimes.Flash(m_FreeGameNum);
        m_FreeGameNum = Math.Max(0, m_FreeGameNum - 1);
        m_slotBarMachine.Play();
    }

    private IEnumerator EndFreeGames()
    {
        wins.Clear();
        // Skips the paid spin, whose win isn't part of the free games, but includes what hunts
        // within the free games have paid.
        yield return freeWin.Tell(
            Result.m_MainGameDataList.Skip(1).Sum(spin => spin.WinMoney + spin.HuntMoney(Panel.TotalBetValue))
        );
        m_FreeGameNum = 0;
        m_slotBarMachine.Reels.m_bFreeMode = false;
        sounds.StartMusic("music");
        m_FreeGameTimes.Close();
        yield return Wait.Frames(20);
    }
}
