/*
 * Acts out a spin's wins with the board's icons, the lines and a falling amount. ShowLineEffect
 * takes the wins in turn, each through ShowFull, ShowLine or ShowWildRun, and clears up after
 * each, since lines add up on the sheet until they are cleared. ShowFull and ShowLine also book
 * what the win pays. PlayLoopAni shows wins without their amounts, in a routine that is kept in
 * loop so that Clear can stop it.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game32;

/// <summary>Shows one win after another: the line between its two exhausts, its icons, and its amount.</summary>
public sealed class WinShow
{
    /// <summary>Frames for which an icon acts.</summary>
    private const int Acting = 24;

    /// <summary>Frames in which a wild burns to another icon, and back.</summary>
    private const int Burning = 48;
    private const int BurningBack = 36;

    private readonly SlotScene kit;
    private readonly MainFrame board;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G32 speed;
    private readonly LineFires lines;
    private readonly ScoreShow scoreShow;
    private readonly Banner full;
    private Routine? loop;

    public WinShow(SlotScene kit, MainFrame board, SoundHolder sounds, GameSpeed_G32 speed)
    {
        (this.kit, this.board, this.sounds, this.speed) = (kit, board, sounds, speed);
        lines = new(kit);
        scoreShow = ScoreShow.Create(kit, kit.Amounts, kit.AmountY, speed);
        full = new(kit, "車庫齊全", "刺青滿背");
    }

    /// <summary>First what the board pays, then the runs of wilds that open the ring.</summary>
    public IEnumerator ShowLineEffect(LineData[] wins, int lineBet)
    {
        if (wins.Length > 0)
            yield return Wait.Seconds(speed.m_fMain_ShowLineDelayTime);
        foreach (var win in wins.Where(win => !win.IsWildRun))
        {
            sounds.PlaySound("line");
            yield return win.full ? ShowFull(win, lineBet) : ShowLine(win, lineBet);
            yield return Wait.Seconds(speed.g_fMain_OneLineEndDelayTime);
            Clear();
        }
        foreach (var run in wins.Where(win => win.IsWildRun))
        {
            yield return ShowWildRun(run);
            Clear();
        }
        // A spin without wins skips the first wait, but not this one.
        yield return Wait.Seconds(speed.g_fMain_AllLineEndDelayTime);
    }

    /// <summary>Between two spins.</summary>
    public void PlayLoopAni(LineData[] wins, bool needSound)
    {
        if (needSound)
            sounds.PlaySound("line");
        // A full board gets no line; its cells still act in the routine started below.
        foreach (var win in wins.Where(win => !win.full))
            lines.Show(win.linePosition);
        board.Run(lines.FadeIn(1.25f));
        loop = board.Run(PlayLoopIconAni(wins, needSound));
    }

    public void Clear()
    {
        // Stops only the routine that PlayLoopAni keeps; ShowLineEffect runs in its caller, and
        // has to be ended there.
        loop?.Stop();
        lines.Clear();
        // Uncovers the cells' own icons, which burning never changes, so wilds are wilds again
        // wherever the show broke off.
        board.Clear();
        scoreShow.HidenAll();
    }

    private IEnumerator PlayLoopIconAni(LineData[] wins, bool needSound)
    {
        // Wilds burn only for a single win that is no run of wilds. Several wins can share a wild,
        // so then all their cells act together, a shared one just once.
        if (wins is not [{ IsWildRun: false } win])
        {
            board.Celebrate(wins.SelectMany(win => win.Cells).Distinct());
            yield break;
        }
        var wilds = WildsOf(win);
        yield return Burn(wilds, win.destination, Burning, needSound);
        board.Celebrate(win.Cells);
        yield return Wait.Frames(Acting * 2);
        yield return Burn(wilds, Judge.Wild, BurningBack, needSound);
    }

    private IEnumerator ShowFull(LineData win, int lineBet)
    {
        board.Celebrate(win.Cells);
        sounds.PlaySound("win_large");
        // Not awaited: the banner grows while the figures fall, and is closed after 1.5 seconds.
        // The text must be one of the two given to the constructor.
        full.Open(win.destination == Judge.FullGarage ? "車庫齊全" : "刺青滿背");
        scoreShow.ShowNum(win.score * lineBet);
        yield return Wait.Seconds(1.5f);
        full.Close();
        AddWin(win, lineBet);
        // the whole gang fires its exhausts
        sounds.PlaySound("exhaust");
        for (var line = 0; line < Judge.Lines; line++)
            lines.Fire(line);
        yield return Wait.Seconds(3);
        // Clear follows as soon as this ends, and would cut off an amount that is still shown.
        yield return Wait.While(() => !scoreShow.CheckAllEnd);
    }

    private IEnumerator ShowLine(LineData win, int lineBet)
    {
        var wilds = WildsOf(win);
        lines.Show(win.linePosition);
        scoreShow.ShowNum(win.score * lineBet);
        Fire(win);
        board.Run(lines.FadeIn());
        // The wilds stay out until they have burned.
        board.Celebrate(win.Cells.Except(wilds));
        yield return Burn(wilds, win.destination, Burning, withSound: true);
        // Transform has marked the burned wilds as shown, so Celebrate leaves them their new icon;
        // otherwise it would set them from board.Icons, as wilds.
        board.Celebrate(win.Cells);
        yield return Wait.Frames(Acting);
        yield return Wait.Seconds(1);
        AddWin(win, lineBet);
        yield return Wait.While(() => !scoreShow.CheckAllEnd);
        // Without wilds the burning back below ends at once, so this wait gives the line its time
        // instead.
        if (wilds.Length == 0)
            yield return Wait.Seconds(speed.g_fMain_NoSkeletonSoundDelayTime);
        board.Run(lines.FadeOut());
        yield return Burn(wilds, Judge.Wild, BurningBack, withSound: true);
    }

    /// <summary>
    /// Shows no amount and books none. Both fades are awaited here, so the line stands at full
    /// strength for 48 frames and 1.5 seconds.
    /// </summary>
    private IEnumerator ShowWildRun(LineData run)
    {
        sounds.PlaySound("line");
        lines.Show(run.linePosition);
        Fire(run);
        board.Celebrate(run.Cells);
        sounds.PlaySound("skull");
        yield return lines.FadeIn();
        yield return Wait.Frames(Burning);
        yield return Wait.Seconds(1.5f);
        yield return lines.FadeOut();
    }

    private void Fire(LineData win)
    {
        sounds.PlaySound("exhaust");
        lines.Fire(win.linePosition);
    }

    /// <summary>
    /// Looks the cells up in board.Icons, so the board must still hold the result that the win came
    /// from. A win that pays for wilds as such has none to burn, as they would only become
    /// themselves.
    /// </summary>
    private int[] WildsOf(LineData win) =>
        win.destination == Judge.Wild ? [] : Array.FindAll(win.Cells, cell => board.Icons[cell] == Judge.Wild);

    /// <summary>
    /// With no wilds it takes no time and makes no sound, so callers need not check.
    /// </summary>
    private IEnumerator Burn(int[] wilds, int icon, int frames, bool withSound)
    {
        if (wilds.Length == 0)
            yield break;
        if (withSound)
            sounds.PlaySound("skull");
        board.Transform(wilds, icon);
        yield return Wait.Frames(frames);
    }

    /// <summary>
    /// The score counts line bets: 25 at a line bet of 4 adds 100. PlayLoopAni does not come here,
    /// so a win that is shown again adds nothing.
    /// </summary>
    private void AddWin(LineData win, int lineBet)
    {
        kit.Won.Call(win.score * lineBet);
        kit.Panel.ScoreValue += win.score * lineBet;
    }
}
