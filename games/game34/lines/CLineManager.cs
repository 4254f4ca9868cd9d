/*
 * Plays the wins of a board as coroutines, over the reels rather than on them: each cell has an
 * overlay that acts in its place, and each inner reel has a long snake for the bonus rounds.
 * SetIcon must bring the board first, since the cells that act are looked up in it. Showing an
 * overlay hides the reel's own cell, which stays hidden until ChangeBack or Clear hands it back.
 * PlayLine goes through a win once, symbol by symbol, while PlayRepeat drops what is running and
 * starts a shorter show.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>Shows what a board wins: its horses, and its lines symbol by symbol, for which the snakes change their shape.</summary>
public sealed class CLineManager : Component
{
    private CBarManager reels = null!;
    private SoundHolder sounds = null!;
    private GameSpeed_G34 speed = null!;
    private LineLayer layer = null!;
    private CAniSlot[] m_listAniSlot = [];

    /// <summary>By reel; the outer ones have none.</summary>
    private Dictionary<int, CBonusSnake> m_listBonusSnake = [];

    private int[] icons = [];
    private bool m_bBonus;
    private bool isHeard = true;

    /// <summary>The cells stay empty until the reels bring new symbols.</summary>
    private bool isSwallowed;

    public static CLineManager Create(SlotScene kit, CBarManager reels, GameSpeed_G34 speed, SoundHolder sounds) =>
        kit.Front.Add<CLineManager>(lines =>
        {
            (lines.reels, lines.speed, lines.sounds, lines.layer) = (
                reels,
                speed,
                sounds,
                new(kit.Front, reels.PlaceOf)
            );
            lines.m_listAniSlot = [.. Enumerable.Range(0, Board.Cells).Select(_ => CAniSlot.Create(kit))];
            // With six reels the keys run from 1 to 4. The reels must be built by now, as each
            // snake takes its size and its window from one.
            lines.m_listBonusSnake = Enumerable
                .Range(1, Board.Reels - 2)
                .ToDictionary(reel => reel, reel => new CBonusSnake(kit, reels.Reels[reel]));
        });

    /// <summary>Ends all that is shown, and gives the cells back to the reels.</summary>
    public void Clear()
    {
        StopRoutines();
        layer.ClearLine();
        isHeard = true;
        foreach (var (cell, overlay) in m_listAniSlot.Index())
        {
            overlay.Reset();
            if (!isSwallowed)
                reels.SetSlotEnabled(cell, true);
        }
    }

    public void SetIcon(int[] board, bool isBonus)
    {
        // Clear has to run while isSwallowed still holds its old value: with the flag reset first,
        // it would show the swallowed cells again.
        Clear();
        (icons, m_bBonus, isSwallowed) = (board, isBonus, false);
    }

    public IEnumerator PlayHorse() => Celebrate(CellsOf(Board.Horse), Board.Horse);

    /// <summary>Every cell acts as this symbol.</summary>
    public IEnumerator PlayAllSlot(int symbol) => Celebrate(Enumerable.Range(0, Board.Cells), symbol);

    /// <param name="addScore">Gets the win of each line as it is drawn.</param>
    public IEnumerator PlayLine(LineData[] lines, Action<long>? addScore = null)
    {
        if (lines.Length == 0)
            yield break;
        // A base board turns its snake cells into the symbol of each group, whereas a bonus round
        // covers whole reels instead, so at least one of the two lists is empty.
        int[] snakes = m_bBonus ? [] : CellsOf(Board.Snake);
        var covered = m_listBonusSnake.Keys.Where(reel => m_bBonus && Board.IsSnakeReel(icons, reel)).ToArray();
        if (covered.Length > 0)
            sounds.PlaySound("snake_fire", loop: true);
        yield return this.RunAll(covered.Select(reel => m_listBonusSnake[reel].FadeIn(speed)));

        for (var rest = lines; rest.Length > 0; )
        {
            // Only neighbours are grouped, so lines of one symbol must stand together: symbols 3,
            // 3, 5 make two groups, but 3, 5, 3 would make three.
            var group = rest.TakeWhile(line => line.iconType == rest[0].iconType).ToArray();
            rest = rest[group.Length..];
            yield return Change(snakes, group[0].iconType);
            // The cells act while the lines are drawn one by one. Waiting for this routine further
            // down keeps the snakes in their new shape until both are done.
            var acting = Run(Celebrate(group, covered));
            foreach (var line in group)
            {
                addScore?.Invoke(line.iScore);
                yield return Walk(line);
            }
            if (rest.Length == 0)
                layer.ShowBigPurpleLine(group[^1..]);
            yield return acting;
            if (snakes.Length > 0)
                yield return this.RunAll([layer.FadeOut(), ChangeBack(snakes)]);
        }

        sounds.StopSound("snake_fire");
        if (covered.Length > 0)
            sounds.PlaySound("snake_leaves");
        yield return this.RunAll([layer.FadeOut(), .. covered.Select(reel => m_listBonusSnake[reel].FadeOut(speed))]);
    }

    public void PlayBecomBonus()
    {
        isSwallowed = true;
        foreach (var (cell, icon) in icons.Index())
            Overlay(cell).PlayBonus(reels.PlaceOf(cell), icon);
    }

    /// <summary>One step of the loop between spins.</summary>
    public void PlayRepeat(LineData[] lines, bool showsHorses, bool showsSnakes, bool playSound)
    {
        Clear();
        // Clear turns the sound on again, so the choice is stored after it. It mutes only what
        // goes through Play.
        isHeard = playSound;
        if (showsHorses)
            Run(PlayHorse());
        // Only the snakes within the first line change, and they take that line's symbol.
        if (lines.Length > 0)
            Run(Repeat(lines, showsSnakes ? [.. CellsOf(Board.Snake).Intersect(lines[0].listSlotLoc)] : []));
    }

    private IEnumerator Repeat(LineData[] lines, int[] snakes)
    {
        yield return Change(snakes, lines[0].iconType);
        var acting = Run(Celebrate(lines, []));
        yield return Walk(lines);
        layer.ShowBigPurpleLine(lines);
        yield return acting;
        yield return ChangeBack(snakes);
    }

    private IEnumerator Walk(params LineData[] lines) => layer.Walk(lines, m_bBonus, () => Play("step"));

    private IEnumerator Celebrate(LineData[] lines, int[] coveredReels)
    {
        // Neither overload is an iterator, so the overlays start during these calls. The waits
        // they return are dropped, because one wait is enough for all that start together.
        foreach (var line in lines)
            Celebrate(line.listSlotLoc.Where(cell => !coveredReels.Contains(Board.ReelOf(cell))), line.iconType);
        return Wait.Frames(CAniSlot.Frames);
    }

    private IEnumerator Celebrate(IEnumerable<int> cells, int symbol)
    {
        foreach (var cell in cells)
            Overlay(cell).Play(reels.PlaceOf(cell), symbol);
        return Wait.Frames(CAniSlot.Frames);
    }

    private IEnumerator Change(int[] snakes, int symbol)
    {
        if (snakes.Length == 0)
            yield break;
        Play("snake_in");
        foreach (var cell in snakes)
            Overlay(cell).PlayChange(reels.PlaceOf(cell), symbol);
        yield return Wait.Frames(CAniSlot.Frames);
    }

    private IEnumerator ChangeBack(int[] snakes)
    {
        if (snakes.Length == 0)
            yield break;
        Play("snake_out");
        Array.ForEach(snakes, cell => m_listAniSlot[cell].PlayReversion());
        yield return Wait.Frames(CAniSlot.ReversionFrames);
        // The reel's cells return only when the reversion has played; earlier they would show
        // together with the overlays.
        foreach (var cell in snakes)
        {
            m_listAniSlot[cell].Reset();
            reels.SetSlotEnabled(cell, true);
        }
    }

    private int[] CellsOf(int symbol) => [.. Enumerable.Range(0, Board.Cells).Where(cell => icons[cell] == symbol)];

    /// <summary>Takes the place of the reel's own cell.</summary>
    private CAniSlot Overlay(int cell)
    {
        reels.SetSlotEnabled(cell, false);
        return m_listAniSlot[cell];
    }

    private void Play(string sound)
    {
        if (isHeard)
            sounds.PlaySound(sound);
    }
}
