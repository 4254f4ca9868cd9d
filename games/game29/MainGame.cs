/*
 * Plays one round from the first reel movement to the last win. Prepare builds the helpers once,
 * and EnterRoom and Play rely on them. Play starts the reels before the result is known, stops
 * them on the main board, shows its lines, and then either runs the turntable or hands the lines
 * to the panel's loop. PlayBonus gives CBonusGame callbacks for counting a win, playing free games
 * and fighting in vain, so the turntable drives the order while this class keeps the board, the
 * score and the music. ShowWin is the common path by which line wins and turntable wins reach the
 * panel.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game29;

/// <summary>Shows a round: the spin with the wins of both sides, then the turntable, whose free games are fought for.</summary>
public sealed partial class MainGame : RoundView<Round>
{
    private const string Music = "music";

    /// <summary>For which the reels run on when the result is there.</summary>
    private const int m_iNormalStopRool = 25;

    /// <summary>From here on the coins ring as long as the speed table says.</summary>
    private const int GreatWin = 20_000;

    private SoundHolder sounds = null!;
    private GameSpeed_G29 speed = null!;
    private BarMachine m_Bar = null!;
    private WinLines m_Lines = null!;
    private CountedWin m_Score = null!;
    private CSkeleton m_CharSkeleton = null!;
    private CBonusGame BonusGame = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public CBtnBetControl m_btnControl { get; set; } = null!;

    /// <summary>
    /// Taken anew at each read: a turbo round uses the speed table, any other uses 25.
    /// </summary>
    private int NormalStopRoolTick => Panel.IsTurbo ? speed.g_iMainGame_NormalStopRoolForTurbo : m_iNormalStopRool;

    /// <summary>
    /// Needs Prepare to have run, because the reels and the sounds are built there.
    /// </summary>
    public void EnterRoom(int[] board)
    {
        m_Bar.Board.Show(board);
        m_btnControl.InitDefaultBet();
        sounds.StartMusic(Music, fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        speed = SpeedOf<GameSpeed_G29>(Scene.Game);
        // Has to exist before the fighters, who keep it to sway it and to let it fall to a side.
        border = new(Kit);
        m_Bar = new(Kit, sounds, speed);
        m_Lines = new(Kit, sounds);
        m_Score = CountedWin.Create(Kit, sounds);
        m_CharSkeleton = new(Kit, sounds, border);
        BonusGame = new(Kit, sounds);
        freeWin = new(Kit, "免費遊戲");
        m_Lock = new() { [Side.Dark] = new(Kit, sounds, Side.Dark), [Side.Light] = new(Kit, sounds, Side.Light) };
        // The panel repeats the wins by itself and knows only these three delegates. Clear serves
        // it as well as Play, so both wipe icons and lines in the same way.
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (cells, _) => m_Bar.Board.Celebrate(cells);
        loop.g_dPlayLineAni = (isHeard, lines) => m_Lines.Draw(lines, isHeard);
        loop.g_dStopAllAni = Clear;
    }

    protected internal override IEnumerator Play()
    {
        Clear();
        yield return m_Bar.Start();
        yield return UntilResult();
        // Result may be read from here on. The reels already turn, and this wait keeps them
        // turning even when the result came at once.
        yield return KeepSpinning(NormalStopRoolTick);
        var shown = Result.Main;
        yield return m_Bar.Stop(
            shown.Board,
            speed.g_iMainGame_NormalTick,
            IsStopPressed,
            shown.NearWin,
            NormalStopRoolTick
        );
        yield return ShowLines(shown);
        // The repeating loop is armed only without awards, since with them PlayBonus clears the
        // lines and takes over the board.
        if (Result.Awards.Length > 0)
            yield return PlayBonus();
        else
            Panel.g_loopIconAndLineEffect.Arm(LinesOf(shown), WinnersOf(shown));
    }

    protected internal override IEnumerator StopWithoutResult() => m_Bar.StopWithoutResult();

    private static LineData[] LinesOf(MissionList shown) =>
        Array.ConvertAll(shown.Lines, line => new LineData(WinLines.NumberOf(line), line.Icon, 0, line.Cells));

    /// <summary>
    /// One flag for each cell of the board, true where a winning line passes, so the mask has to be
    /// as long as the board.
    /// </summary>
    private static bool[] WinnersOf(MissionList shown) => LineData.CellsOf(LinesOf(shown), shown.Board.Length);

    private void Clear()
    {
        m_Bar.Board.Clear();
        m_Lines.Reset();
    }

    private IEnumerator ShowLines(MissionList shown)
    {
        // Without a line there is no wait, no cheer and no count, and Play goes straight on.
        if (shown.Lines.Length == 0)
            yield break;
        yield return Wait.Frames(speed.g_iMainGame_Update_SCORE_ScoreStep00Tick02);
        if (shown.WinType != WinType.None)
            sounds.PlaySound($"won_{(int)shown.WinType}");
        m_Bar.Board.Celebrate(WinnersOf(shown));
        sounds.PlaySound("icons");
        // A side cheers once however many lines it has: two dark lines and a light one give two
        // calls.
        foreach (var side in shown.Lines.Select(line => line.Side).Distinct())
            m_CharSkeleton.Cheer(side);
        yield return Wait.Frames(speed.g_iMainGame_Update_SCORE_ScoreStep01Tick01);
        m_Lines.Draw(shown.Lines.Select(WinLines.NumberOf), isHeard: true);
        // The table gives moments counted from the start of the step, not lengths, so the wait is
        // a difference: moments 10 and 30 would give 20 frames. ShowWin goes on from the second
        // moment.
        yield return Wait.Frames(
            speed.g_iMainGame_Update_SCORE_ScoreStep01Tick02 - speed.g_iMainGame_Update_SCORE_ScoreStep01Tick01
        );
        yield return ShowWin(shown.Score);
    }

    /// <summary>A win counts up, flies to the panel, and is added there.</summary>
    private IEnumerator ShowWin(long win)
    {
        sounds.PlaySound(Kit.IsSmall(win) ? "win_small" : "win_medium");
        // Set before each count, so a great win leaves nothing behind for the next: 20,000 gets
        // the timed shower, 19,999 gets null.
        m_Score.Shower.Ticks = win >= GreatWin ? (1, speed.g_iCParticleEffect_StopTick_Over100000) : null;
        m_Score.Count(win);
        yield return Wait.Frames(
            speed.g_iMainGame_Update_SCORE_ScoreStep01Tick03 - speed.g_iMainGame_Update_SCORE_ScoreStep01Tick02
        );
        // The table's wait may end before the number has run up; flying off has to wait for both.
        yield return Wait.While(() => !m_Score.IsRunOver_Add());
        yield return m_Score.FlyOff(
            coinsAfter: speed.g_iMainGame_Update_SCORE_ScoreStep02Tick01,
            coinsFor: speed.g_iMainGame_Update_SCORE_ScoreStep03Tick01
        );
        // Added only after the flight. CBonusGame finds the bonus total by comparing this value
        // before and after, so each win has to pass here.
        Panel.ScoreValue += win;
    }

    /// <summary>The scales announce the turntable. When it is over, the board is back as it was.</summary>
    private IEnumerator PlayBonus()
    {
        Clear();
        m_Bar.Board.Celebrate([.. Result.Main.Board.Select(icon => icon == Icons.Bonus)]);
        sounds.PlaySound("bonus_icons");
        sounds.StartMusic("bonus", fade: true);
        yield return Wait.Frames(speed.g_iMainGame_Update_BONUSGAME_Tick02);
        Clear();
        BonusGame.Announce();
        yield return Wait.Frames(speed.g_iMainGame_Update_BONUSGAME_Tick04 - speed.g_iMainGame_Update_BONUSGAME_Tick02);
        yield return BonusGame.Play(Result, ShowAward, PlayFreeGames, m_CharSkeleton.FightInVain);
        // CBonusGame hides the board when it opens and doesn't show it again when it closes, so
        // that is done here, with the main result put back.
        Kit.ShowBoard(true);
        m_Bar.Dress(Side.None);
        m_Bar.Board.Show(Result.Main.Board);
        sounds.StartMusic(Music, fade: true);

        // No iterator itself: both sides cheer at the moment of the call, and only the count is
        // left to be stepped through. Both cheer because a turntable win is paid on the total of
        // both bets.
        IEnumerator ShowAward(long win)
        {
            m_CharSkeleton.Cheer(Side.Dark);
            m_CharSkeleton.Cheer(Side.Light);
            return ShowWin(win);
        }
    }
}
