/*
 * Moves and changes the icons of the duel's grid. Cells are numbered down each bar and then on to
 * the next one, so a cell divided by Grid.Slots gives its bar and the remainder its slot, with
 * slot 0 on top. SetBonusGameState must come before a grid is shown, because the fighter it stores
 * decides the number of bars, their places and some of the icons. Several methods are no iterators
 * themselves: they set icons and play sounds at the call, and return only the wait.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>
/// The grid of the duel: five, six or seven bars in the frame of whoever fights. Each method shows one thing that
/// happens on it, and ends when the next may follow.
/// </summary>
public sealed class BonusGrid : Component
{
    private const int MostBars = 7;
    private const int BarHeight = 420;
    /// <summary>
    /// The speed grows by a factor of 1.6 a frame, 1.6, 2.56, 4.1 and so on, until this limit holds
    /// it from the ninth step on.
    /// </summary>
    private const float m_fRunSpeed = 46;
    private const float m_fSpeedUp = 1.6f;
    private const float m_fShockStopSpeed = 0.78f;
    private const float m_fShcokPower = 0.7f;
    private const int FadeFrames = 10;
    private const int ReverseDelay = 10;
    private const int ReverseInterval = 6;
    private const int BurnFrames = 58;

    /// <summary>
    /// Made once for the widest grid. A fighter with fewer bars leaves the last ones inactive, and
    /// cell numbers mean the same place in the array for everyone.
    /// </summary>
    private readonly BonusUnit[] units = new BonusUnit[MostBars * Grid.Slots];
    private readonly Sprite[] bars = new Sprite[MostBars];
    /// <summary>
    /// The x of each bar, set for the present fighter; moving the bars, placing cells and
    /// scattering bits all read it.
    /// </summary>
    private readonly float[] places = new float[MostBars];
    private SoundHolder sounds = null!;
    private Sprite frame = null!;
    private Particles bits = null!;
    private Fighter fighter = Fighter.Wizard;

    public static BonusGrid Create(SlotScene kit, SoundHolder sounds, Node stage)
    {
        var node = stage.AddNode("Grid", 0, DuelStage.GridY);
        return node.Add<BonusGrid>(grid =>
        {
            grid.sounds = sounds;
            grid.frame = node.AddSprite("grid_1", atlas: kit.Bundle);
            var window = SlotScene.AddLayer(node, "Window", DuelStage.GridDepth);
            window.Need<Panel>().Clipping = Clipping.Soft;
            window.Need<Panel>().BaseClip = Rect.Around(
                default,
                new(MostBars * BonusUnit.Size + 90, 6 * BonusUnit.Size + 4)
            );
            for (var bar = 0; bar < MostBars; bar++)
            {
                grid.bars[bar] = window.AddNode($"BonusBar{bar}").Add<Sprite>();
                for (var slot = 0; slot < Grid.Slots; slot++)
                    grid.units[bar * Grid.Slots + slot] = new(kit, grid.bars[bar].Node, slot);
            }
            grid.bits = kit.AddBurst(SlotScene.AddLayer(node, "Bits", DuelStage.EffectDepth), "spark", "shard");
            // Nothing streams by itself; the bits come only in bursts from Scatter.
            grid.bits.Stop();
        });
    }

    /// <summary>The middle of a cell, in the space of the stage.</summary>
    public Vector2 PlaceOf(int cell) =>
        new(places[cell / Grid.Slots], (2.5f - cell % Grid.Slots) * BonusUnit.Size + DuelStage.GridY);

    /// <summary>Lays the bars out for a fighter, and waits above the window with them.</summary>
    public void SetBonusGameState(Fighter state)
    {
        (fighter, frame.SpriteName) = (state, $"grid_{(int)state}");
        frame.MakePixelPerfect();
        var count = Grid.BarsOf(state);
        for (var bar = 0; bar < MostBars; bar++)
        {
            (bars[bar].Node.Active, bars[bar].Alpha) = (bar < count, 1);
            // Centres the bars: five stand at -2 to 2 cell widths, six at -2.5 to 2.5.
            places[bar] = (bar - (count - 1) / 2f) * BonusUnit.Size;
            Move(bar, BarHeight);
        }
    }

    /// <summary>A new grid rolls in from above.</summary>
    public IEnumerator RunIn(IReadOnlyList<int> icons)
    {
        SetIcons(icons);
        sounds.PlaySound("grid_in");
        // The lambda is needed because Drop has optional parameters, which a bare method name
        // can't fill in.
        return All(bar => Drop(bar));
    }

    /// <summary>The gold swords come bar by bar.</summary>
    public IEnumerator RunInSwords(int[] swords)
    {
        // Goes over all units, so whatever the last grid left in the other cells is emptied too.
        foreach (var (cell, unit) in units.Index())
            unit.SetIcon(swords.Contains(cell) ? "cell_8" : null);
        yield return Wait.Frames(ReverseDelay);
        // Each bar starts 6 frames after the one to its left, the fourth after 18. Only bars that
        // hold a sword ring as they land.
        yield return All(bar => Drop(bar, bar * ReverseInterval, swords.Any(cell => cell / Grid.Slots == bar)));
    }

    /// <summary>
    /// Each bar ends above the window again, where the next grid can roll in.
    /// </summary>
    public IEnumerator RunOut() => All(RollOut);

    /// <summary>Fire eats every bar from below.</summary>
    public IEnumerator Burn()
    {
        sounds.PlaySound("burn");
        for (var slot = Grid.Slots - 1; slot >= 0; slot--)
        {
            foreach (var cell in Grid.CellsOf(fighter).Where(cell => cell % Grid.Slots == slot))
                units[cell].Play(BonusUnit.Burn);
            yield return Wait.Frames(4);
        }
        // The loop has already used 4 frames for each slot. With six slots that is 24, and 34 are
        // left of the 58.
        yield return Wait.Frames(BurnFrames - 4 * Grid.Slots);
    }

    public IEnumerator Medal(int[] cells, int icon)
    {
        const int turned = 24;
        sounds.PlaySound("medal");
        Play(cells, BonusUnit.Medal);
        yield return Wait.Frames(turned);
        // The icon changes in the middle of the clip, at frame 24; the wait after it is only what
        // remains of the clip.
        Array.ForEach(cells, cell => units[cell].Wear(NameOf(icon)));
        yield return Wait.Frames(BonusUnit.MedalFrames - turned);
    }

    /// <param name="onStrike">The fighter's blow, a moment before the icons fly apart.</param>
    /// <param name="onBlast">They do.</param>
    /// <param name="areBalls">Crystal balls go a little sooner.</param>
    public IEnumerator Boom(int[] cells, Action onStrike, Action onBlast, bool areBalls = false)
    {
        // Balls have their own strike and end, but share the blast frame. The waits below are
        // differences between these marks, so the strike may not lie after the blast, nor the
        // blast after the end.
        var (strike, end) = areBalls
            ? (BonusUnit.BallStrikeFrame, BonusUnit.BallBoomFrames)
            : (BonusUnit.StrikeFrame, BonusUnit.BoomFrames);
        sounds.PlaySound($"boom_{(int)fighter}");
        Play(cells, BonusUnit.Boom);
        yield return Wait.Frames(strike);
        onStrike();
        yield return Wait.Frames(BonusUnit.BlastFrame - strike);
        onBlast();
        Array.ForEach(cells, cell => Scatter(cell, 5));
        yield return Wait.Frames(end - BonusUnit.BlastFrame);
        // Hidden only when the clip is over; the cells then stay empty until they get new icons.
        Array.ForEach(cells, cell => units[cell].Hide());
    }

    /// <summary>One cell is struck, and is empty from now on.</summary>
    public void Strike(int cell)
    {
        // Doesn't wait, so that it can serve as the callback for a missile or a pounce that hits.
        units[cell].Play(BonusUnit.Hit);
        Scatter(cell, 8);
    }

    /// <summary>New icons for the cells that are empty.</summary>
    public IEnumerator FillGrid(IEnumerable<int> cells, IReadOnlyList<int> icons)
    {
        sounds.PlaySound("fill");
        foreach (var cell in cells)
        {
            // The list covers the whole grid and is read by cell number, not by position among the
            // empty cells.
            units[cell].SetIcon(NameOf(icons[cell]));
            units[cell].Play(BonusUnit.Fill);
        }
        return Wait.Frames(BonusUnit.FillFrames);
    }

    public IEnumerator CrystalBall(int[] cells)
    {
        sounds.PlaySound("ball_calls");
        Play(cells, BonusUnit.Ball);
        return Wait.Frames(BonusUnit.BallFrames);
    }

    /// <summary>Shows a grid without its running in.</summary>
    public IEnumerator FadeIn(IReadOnlyList<int> icons)
    {
        SetIcons(icons);
        // The bars may still wait above the window after SetBonusGameState, so they are put in
        // their resting place here.
        for (var bar = 0; bar < MostBars; bar++)
            Move(bar, 0);
        return Fade(0, 1);
    }

    /// <summary>
    /// Leaves the bars at alpha 0. Rolling in doesn't change that, so FadeIn or SetBonusGameState
    /// must come before they can be seen again.
    /// </summary>
    public IEnumerator FadeOut() => Fade(1, 0);

    public void Hide(int cell) => units[cell].Hide();

    /// <summary>
    /// In the grid's own space, unlike PlaceOf, which adds the grid's height on the stage. Slot 0
    /// lies 2.5 cells above the middle, slot 5 as far below.
    /// </summary>
    public void Scatter(int cell, int number) =>
        bits.EmitAt(new(places[cell / Grid.Slots], (2.5f - cell % Grid.Slots) * BonusUnit.Size, 0), number);

    /// <summary>
    /// The special icon looks different for the lion and the mouse, so the name depends on the
    /// fighter at the time of the call.
    /// </summary>
    private string NameOf(int icon) => icon == Grid.Special && fighter != Fighter.Wizard ? "cell_6" : $"cell_{icon}";

    private void SetIcons(IReadOnlyList<int> icons)
    {
        foreach (var (cell, icon) in icons.Index())
            units[cell].SetIcon(icon == Grid.Hole ? null : NameOf(icon));
    }

    private void Play(int[] cells, Clip clip) => Array.ForEach(cells, cell => units[cell].Play(clip));

    private void Move(int bar, float head) => bars[bar].Node.LocalPosition = new(places[bar], head, 0);

    private IEnumerator All(Func<int, IEnumerator> move)
    {
        // The array starts each bar once and at the same time; a lazy sequence would start them
        // anew at each check. The wait ends when the slowest bar is done.
        var moves = Enumerable.Range(0, Grid.BarsOf(fighter)).Select(bar => Run(move(bar))).ToArray();
        return Wait.While(() => Array.Exists(moves, bar => !bar.Done));
    }

    private IEnumerator Drop(int bar, int delay = 0, bool rings = false)
    {
        Move(bar, BarHeight);
        yield return Wait.Frames(delay);
        var speed = 1f;
        // The speed grows before it is first used, so the bar stands at 420, 418.4, 415.84 and so
        // on.
        for (float head = BarHeight; head > 0; head -= speed)
        {
            Move(bar, head);
            yield return null;
            speed = Math.Min(m_fRunSpeed, speed * m_fSpeedUp);
        }
        if (rings)
            sounds.PlaySound("sword_lands");
        // A fading swing about the resting place: each frame keeps 78 % of the speed as its width.
        // From 46 the bar goes to about -35.9, -21.4, -3.7 and then up to 8.6, and after 15 frames
        // the width falls below 1.
        for (var swing = 0f; (speed *= m_fShockStopSpeed) >= 1; swing += m_fShcokPower)
        {
            Move(bar, -speed * MathF.Cos(swing));
            yield return null;
        }
        // The swing breaks off wherever it is, so the exact place is set at the end.
        Move(bar, 0);
    }

    private IEnumerator RollOut(int bar)
    {
        var speed = 1f;
        for (var head = 0f; head > -BarHeight; head -= speed)
        {
            Move(bar, head);
            yield return null;
            speed = Math.Min(m_fRunSpeed, speed * m_fSpeedUp);
        }
        // Jumps from below to above the window, ready for the next grid.
        Move(bar, BarHeight);
    }

    private IEnumerator Fade(float from, float to)
    {
        // Counts from 1, so the first step already shows a tenth of the way and the last one lands
        // exactly on the goal.
        for (var frame = 1; frame <= FadeFrames; frame++)
        {
            foreach (var bar in bars)
                bar.Alpha = float.Lerp(from, to, (float)frame / FadeFrames);
            yield return null;
        }
    }
}
