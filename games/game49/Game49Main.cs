/*
 * Plays a round as a chain of coroutines. Prepare builds the machine, the effects and the stages
 * and wires them together. Play then spins, waits for the result, stops the reels and runs the
 * win, the bonus and the free games in that order, each only if the result has it. ShowScore adds
 * a win to the panel's score and is also handed to the free games. The field lines holds the main
 * board's wins, from which the panel's loop picks those to light.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game49;

/// <summary>Shows a round: the spin with its near win and its wins, then the chain of pearls, then the free games.</summary>
public sealed class Game49Main : RoundView<GameData>
{
    private const string Music = "music";
    /// <summary>
    /// Names both the music and the world, so a change must suit StartMusic and Worlds.GoTo alike;
    /// ChainWorld is used the same way.
    /// </summary>
    private const string FreeWorld = "free";
    private const string ChainWorld = "chain";

    /// <summary>From the start of the reels until they run.</summary>
    private const int StartFrames = 15;

    private SoundHolder sounds = null!;
    private GameSpeed_G49 speed = null!;
    private CBarMachine m_NormalMachine = null!;
    private CFrameAniMain m_FrameAniMain = null!;
    private CountedWin m_Score = null!;
    private CFreeGame m_FreeGame = null!;
    private ChainStage chain = null!;
    private CBonusGame m_bonusGame = null!;
    private TotalWin totalWin = null!;
    private TimedNotice m_FreeInGame = null!;
    private TimedNotice m_BonusInGame = null!;
    private FeatureWin freeWin = null!;
    private CWinLineItem[] lines = [];

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public Phoenix Phoenix { get; set; } = null!;

    public void EnterRoom(int[] board)
    {
        m_NormalMachine.Show(board);
        sounds.StartMusic(Music, fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        speed = SpeedOf<GameSpeed_G49>(Scene.Game);
        m_NormalMachine = new(Kit, sounds, speed);
        m_FrameAniMain = new(Kit, m_NormalMachine);
        m_Score = CountedWin.Create(Kit, sounds);
        m_FreeGame = new(Kit, sounds, speed, m_NormalMachine)
        {
            Frames = m_FrameAniMain,
            Phoenix = Phoenix,
            ShowScore = ShowScore,
        };
        chain = new(Kit, sounds);
        m_bonusGame = new(Kit, sounds, speed, chain);
        totalWin = new(Kit, sounds, m_Score.Shower);
        m_FreeInGame = new(
            Kit,
            new("免費遊戲")
            {
                Text = "金框裡的百搭會留下，骷髏則結束免費遊戲",
                Symbols = [CMissionList.IWILD_ICON, CMissionList.IDEAD_ICON],
                Light = "#ff9a50",
            }
        );
        m_BonusInGame = new(
            Kit,
            new("珠鏈獎金")
            {
                Text = "鳳爪取珠，四珠同色孵出金蛋加成",
                Symbols = [CMissionList.IBONUS_ICON],
                Light = "#60e0c8",
            }
        );
        freeWin = new(Kit, "免費遊戲", "#ff9a50");
        var loop = Panel.g_loopIconAndLineEffect;
        // The loop hands over indices, which are looked up in lines only when it plays, so it
        // follows each round's wins without being wired again.
        loop.g_dPlayLineAni = (_, shown) => ShowLines(shown.Select(line => lines[line]));
        loop.g_dStopAllAni = m_FrameAniMain.StopLine;
    }

    protected internal override IEnumerator Play()
    {
        m_FrameAniMain.Reset();
        sounds.PlaySound("reel", loop: true);
        m_NormalMachine.Play(atOnce: Panel.IsTurbo);
        yield return Wait.Frames(StartFrames);
        // No step above this wait reads Result, since the reels start before the outcome is there.
        yield return UntilResult();
        yield return KeepSpinning(Panel.IsTurbo ? 20 : 25);
        var board = Result.Main;
        m_NormalMachine.SetTarget(board.Board);
        // A near win names a place, and Expect then stops the reels itself; without one they stop
        // directly, told whether stop was pressed.
        yield return board.ExpectIndex is { } place ? Expect(board, place) : m_NormalMachine.Stop(IsStopPressed);
        sounds.StopSound("reel");
        lines = board.Wins;
        if (board.Win > 0)
            yield return ShowWin(board);
        if (Result.HasBonus)
            yield return PlayBonus(board);
        if (Result.HasFreeGames)
            yield return PlayFreeGames(board);
        // The lines go on lighting only after a round without features. Three wins give the
        // indices 0, 1 and 2.
        var staysLit = lines.Length > 0 && !Result.HasBonus && !Result.HasFreeGames;
        Panel.g_loopIconAndLineEffect.SetNeedRun(staysLit);
        Panel.g_loopIconAndLineEffect.SetLineData([.. Enumerable.Range(0, lines.Length)], true);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        // Play silences the reel loop only once a result has come, so it has to be silenced here
        // when none does.
        yield return m_NormalMachine.Stop(together: true);
        sounds.StopSound("reel");
    }

    /// <summary>One more icon would open a feature: the rest of the nest keeps the player waiting.</summary>
    private IEnumerator Expect(CMissionList board, int place)
    {
        // The stop runs alongside the effects and is awaited below, so the near sound lasts until
        // the reels have stopped.
        var stop = Run(m_NormalMachine.StopExpecting(place, isHurried: IsStopPressed));
        // At place 4, with stop not pressed, this is 24 + 4 + 13 = 41 frames, which Frames cuts to
        // 20 when its ratio is 2.
        yield return Wait.Frames(speed.Frames(24 + place + (IsStopPressed ? 11 : 13)));
        sounds.PlaySound("near");
        m_FrameAniMain.Expect(board);
        yield return stop;
        sounds.StopSound("near");
        m_FrameAniMain.StopExpecting();
    }

    private IEnumerator ShowWin(CMissionList board)
    {
        yield return Wait.Frames(15);
        sounds.PlaySound("line");
        ShowLines(board.Wins);
        yield return ShowScore(board.Win);
        m_FrameAniMain.StopLine();
    }

    /// <summary>
    /// Lines can share cells, and Distinct passes each cell once. The cells refer to the main
    /// board, also when the panel's loop calls.
    /// </summary>
    private void ShowLines(IEnumerable<CWinLineItem> shown) =>
        m_FrameAniMain.PlayLine(Result.Main.Board, shown.SelectMany(line => line.Cells).Distinct());

    /// <summary>A win counts up and flies to the panel.</summary>
    private IEnumerator ShowScore(long win)
    {
        // A win of exactly fifty total bets still counts as small. The factor 50L makes the
        // product a long, which keeps high bets from overflowing an int.
        sounds.PlaySound(win > 50L * Panel.TotalBetValue ? "win_large" : "win_small");
        m_Score.Count(win);
        yield return Wait.Frames(60);
        yield return Wait.While(() => !m_Score.IsRunOver_Add());
        yield return m_Score.FlyOff(coinsAfter: 10);
        Panel.ScoreValue += win;
    }

    private IEnumerator PlayBonus(CMissionList board)
    {
        yield return Announce(board, CMissionList.IBONUS_ICON, "bonus_intro", m_BonusInGame);
        sounds.StartMusic(ChainWorld);
        yield return Kit.Worlds.GoTo(
            ChainWorld,
            () =>
            {
                Kit.ShowBoard(false);
                chain.Open();
            }
        );
        yield return m_bonusGame.Play(Result.Chain);
        yield return totalWin.Play(Result.ChainWin);
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("bonus_end");
        yield return Kit.Worlds.GoTo(
            "",
            () =>
            {
                chain.Close();
                Kit.ShowBoard(true);
            }
        );
        sounds.StartMusic(Music, fade: true);
        yield return Wait.Frames(15);
    }

    private IEnumerator PlayFreeGames(CMissionList board)
    {
        yield return Announce(board, CMissionList.IWILD_ICON, "free_intro", m_FreeInGame);
        sounds.StartMusic(FreeWorld);
        yield return Kit.Worlds.GoTo(FreeWorld, m_NormalMachine.setInFreeIcon);
        // Taken after the base win and the bonus. ShowScore raises the panel's score during the
        // free games, so the difference is their share alone.
        var before = Panel.ScoreValue;
        yield return m_FreeGame.Play(Result.Free);
        yield return freeWin.Tell(Panel.ScoreValue - before);
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("free_end");
        yield return Kit.Worlds.GoTo(
            "",
            () =>
            {
                // The free games ran on this same machine, so it is cleared first and then given
                // the base board again.
                m_FrameAniMain.Reset();
                m_NormalMachine.Reset();
                m_NormalMachine.Show(board.Board);
            }
        );
        sounds.StartMusic(Music, fade: true);
        Kit.TellTotal();
    }

    /// <summary>The icons that open a feature celebrate, and a notice tells what it is about.</summary>
    private IEnumerator Announce(CMissionList board, int icon, string sound, TimedNotice notice)
    {
        // The music ends here, and the caller starts that of its world afterwards. The waits add
        // up to 30 + 60 + 120 = 210 frames, before the notice's own closing.
        yield return Wait.Frames(30);
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound(sound);
        m_FrameAniMain.PlayLine(board.Board, board.CellsWith(icon));
        yield return Wait.Frames(60);
        m_FrameAniMain.StopLine();
        notice.Open();
        yield return Wait.Frames(120);
        notice.Close();
        yield return notice.UntilGone();
    }
}
