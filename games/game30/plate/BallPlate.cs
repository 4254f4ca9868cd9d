using System.Collections;
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>The 36 balls, and all that happens to them.</summary>
public sealed class BallPlate : Component
{
    /// <summary>From the first ball that drops until lines are looked for.</summary>
    private const int DropFrames = 51;

    /// <summary>From one diagonal of a burst to the next.</summary>
    private const int WaveFrames = 2;
    private const int ScrapFrames = 28;
    private const int SplashFrames = 26;

    /// <summary>A splash hides its line so soon.</summary>
    private const int HideLineFrames = 6;

    /// <summary>Colours that change faster would flicker.</summary>
    private const int AttractFrames = 30;
    private const float GhostAlpha = 0.15f;

    private readonly BallUnit[] aBallGroup = new BallUnit[Step.Cells];

    /// <summary>The ordinary plate, as it shines through that of the bonus game.</summary>
    private readonly Sprite[] aTakeBall = new Sprite[Step.Cells];
    private SoundHolder sounds = null!;
    private Scraps scraps = null!;
    private BonusBall dBonusBall = null!;
    private Routine? attraction;

    /// <summary>The lines are in the way of what bursts.</summary>
    public Signal HideLine { get; } = new();

    private static IEnumerable<int> Cells => Enumerable.Range(0, Step.Cells);

    public static BallPlate Create(SlotScene kit, SoundHolder sounds)
    {
        // full balls are larger than their cells
        kit.Reels.Need<Panel>().BaseClip = Rect.Around(default, kit.Shape.Size + new System.Numerics.Vector2(16, 16));
        return kit.Reels.Add<BallPlate>(plate =>
        {
            (plate.sounds, plate.scraps) = (sounds, new(kit));
            var (ghosts, balls) = (kit.Reels.AddNode("Ghosts"), kit.Reels.AddNode("Balls"));
            foreach (var (cell, place) in kit.Shape.Cells.Index())
            {
                var ghost = ghosts.AddSprite(SymbolNames.Of(0), place.X, place.Y, atlas: kit.Bundle);
                (ghost.Alpha, ghost.Node.Active) = (GhostAlpha, false);
                (plate.aTakeBall[cell], plate.aBallGroup[cell]) = (ghost, new(kit, balls, place));
            }
            plate.dBonusBall = new(kit, sounds, plate.scraps);
        });
    }

    /// <summary>Colours run over the plate until the first round.</summary>
    public void InitialScreen() => attraction = Run(Attract());

    public void ShowDark()
    {
        foreach (var ball in aBallGroup)
            ball.IsDark = true;
    }

    /// <summary>All balls of the last round fly off.</summary>
    public IEnumerator Clear()
    {
        attraction?.Stop();
        return this.RunAll(aBallGroup.Select(ball => ball.FlyOff()));
    }

    /// <summary>Balls are blown up one a frame, in any order. It takes the same time for a few.</summary>
    public IEnumerator Drop(int[] colors, Func<int, bool> isDropped)
    {
        var clock = new TickClock();
        int[] aOrderBall = [.. Cells.Where(isDropped)];
        Maths.Dice.Shuffle(aOrderBall);
        sounds.PlaySound("pump");
        foreach (var cell in aOrderBall)
        {
            Run(aBallGroup[cell].Drop(colors[cell]));
            yield return null;
        }
        yield return clock.Until(DropFrames);
    }

    /// <summary>Balls in lines swell, and burst in a wave from the lower right. Ends when the first one is gone.</summary>
    public IEnumerator Burst(bool[] marks)
    {
        int[] cells = [.. Cells.Where(cell => marks[cell]).OrderBy(SplashOrder)];
        sounds.PlaySound("swell");
        yield return this.RunAll(cells.Select(cell => aBallGroup[cell].Swell()));
        Routine[] bursts = [.. cells.Select(cell => Run(BurstInWave(cell, isFirst: cell == cells[0])))];
        yield return Wait.While(() => !Array.Exists(bursts, burst => burst.Done));
    }

    /// <summary>What has not burst grows. Full balls burst too, but a white one flies off.</summary>
    public IEnumerator GrowBall(Step step)
    {
        int[] full = [.. Cells.Where(step.IsFull)];
        var white = step.OpensBonus ? Array.Find(full, cell => step.Colors[cell] == Step.White) : -1;
        var first = Array.Find(full, cell => cell != white);
        sounds.PlaySound(full.Length > 0 ? "swell" : "pump");
        yield return this.RunAll(
            Cells
                .Where(cell => !step.Burst[cell])
                .Select(cell =>
                    !step.IsFull(cell) ? aBallGroup[cell].Grow()
                    : cell == white ? Launch(cell)
                    : BurstByItself(cell, isFirst: cell == first)
                )
        );
    }

    /// <summary>Empties the plate for the bonus game, but leaves a trace of what lies there.</summary>
    public void RecordBall(Step? last)
    {
        foreach (var cell in Cells)
        {
            var (ball, ghost) = (aBallGroup[cell], aTakeBall[cell]);
            (ghost.SpriteName, ghost.Node.Active) = (SymbolNames.Of(ball.Color), last?.IsGap(cell) == false);
            ball.IsGlowing = true;
        }
        HideBall();
    }

    /// <summary>Puts back what lay there before the bonus game.</summary>
    public void GetRecordBall(Step? last)
    {
        HideBall();
        foreach (var cell in Cells)
        {
            aBallGroup[cell].IsGlowing = aTakeBall[cell].Node.Active = false;
            if (last?.IsGap(cell) == false)
                aBallGroup[cell].Show(last.Colors[cell], last.Stages[cell] + 1);
        }
    }

    public void HideBall()
    {
        foreach (var ball in aBallGroup)
            ball.Hide();
    }

    private static int SplashOrder(int cell) => 11 - cell / Step.Side - cell % Step.Side;

    private IEnumerator BurstInWave(int cell, bool isFirst)
    {
        yield return Wait.Frames(WaveFrames * SplashOrder(cell));
        yield return Pop(cell, isFirst);
        yield return Wait.Frames(HideLineFrames);
        HideLine.Call();
        yield return Wait.Frames(SplashFrames - HideLineFrames);
    }

    private IEnumerator BurstByItself(int cell, bool isFirst)
    {
        yield return aBallGroup[cell].Grow();
        yield return aBallGroup[cell].Rest();
        yield return Pop(cell, isFirst);
        yield return Wait.Frames(SplashFrames);
    }

    private IEnumerator Pop(int cell, bool isFirst)
    {
        var ball = aBallGroup[cell];
        yield return ball.Strain();
        if (isFirst)
            sounds.PlaySound("burst");
        ball.Hide();
        scraps.Burst(ball.Color, ball.Place);
        yield return Wait.Frames(ScrapFrames);
        scraps.Splash(ball.Place);
    }

    private IEnumerator Launch(int cell)
    {
        var ball = aBallGroup[cell];
        yield return ball.Grow();
        yield return ball.Rest();
        yield return ball.Strain();
        ball.Hide();
        yield return dBonusBall.Fly(cell, ball.Place);
    }

    private IEnumerator Attract()
    {
        for (var first = 0; ; first++)
        {
            foreach (var (cell, ball) in aBallGroup.Index())
                ball.Show(1 + (cell % 4 + first) % Step.Colours, 1);
            yield return Wait.Frames(AttractFrames);
        }
    }
}
