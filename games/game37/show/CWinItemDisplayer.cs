using System.Collections;
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>Shows what becomes of single gems: they win, burst, and slide along their ring into the gaps.</summary>
public sealed class CWinItemDisplayer : Component
{
    private const int GrowFrames = 5;
    private const int Growth = 2;
    private const int CrackFrames = 32;
    private const int FlashFrames = 13;
    private const int SparkFrames = 12;
    private const int SoundGap = 5;

    /// <summary>How far a gem has slid after each frame, in shares of 41.</summary>
    private static readonly int[] Way = [1, 5, 13, 20, 26, 31, 35, 38, 40, 41];

    private SoundHolder sounds = null!;
    private CGameRoll rings = null!;
    private CEnergyBar energyBar = null!;
    private Particles[] shards = null!;
    private Sprite[] flashes = null!;
    private long lastSound;

    /// <summary>Its node is the middle of the rings, over the frame.</summary>
    public void Build(SlotScene kit, SoundHolder sounds, CGameRoll rings, CEnergyBar energyBar)
    {
        (this.sounds, this.rings, this.energyBar) = (sounds, rings, energyBar);
        shards = [.. Enumerable.Range(0, Dial.Wild + 1).Select(gem => AddShards(kit, Node, gem))];
        flashes = [.. Enumerable.Range(0, Dial.Rings * Dial.Lines).Select(_ => Node.AddLight("flare", 0, 0, 190))];
        foreach (var flash in flashes)
            flash.Node.Active = false;
    }

    /// <summary>The gems of a line swell and shine.</summary>
    public IEnumerator showWin(LineWin win)
    {
        sounds.PlaySound("gem");
        energyBar.startGrow(2, 9);
        rings.Lines.Win(win.Line, win.Gem);
        Run(RunUp(win));
        CRollItem[] gems = [.. win.Rings.Select(ring => rings[ring][win.Line])];
        for (var frame = 0; frame < 32; frame++)
        {
            if (frame == 25)
                energyBar.endGrow(3);
            var step =
                frame < GrowFrames ? 1
                : frame is >= 25 and < 25 + GrowFrames ? -1
                : 0;
            foreach (var gem in gems)
                Swell(gem, step);
            yield return null;
        }
        rings.Lines.hideWinLine();
    }

    /// <summary>Gems that have won burst, from the middle line outwards and on each line from the eye outwards.</summary>
    /// <param name="next">The board that comes of it.</param>
    public IEnumerator explode(BoardData board, BoardData next)
    {
        sounds.PlaySound("gem");
        energyBar.startGrow(2, 9);
        var clock = new TickClock();
        var most = 0;
        for (var line = 0; line < Dial.Lines; line++)
        {
            var count = 0;
            for (var ring = 0; ring < Dial.Rings; ring++)
                if (board.Wins(ring, line))
                    Run(Burst(ring, line, 3 * Math.Abs(2 - line) + count++ * Maths.RandomInt(1, 6)));
            most = Math.Max(most, count);
        }
        yield return clock.Until(5 * most + 43);
        yield return fillHole(board, next);
    }

    /// <summary>A spark runs up the line and lights the lamp at its end.</summary>
    private IEnumerator RunUp(LineWin win)
    {
        var spark = flashes[win.Line];
        spark.Node.Active = true;
        for (var frame = 0; frame < SparkFrames + FlashFrames; frame++)
        {
            var radius = Maths.Lerp(60, CGameRoll.LampRadius, (float)frame / SparkFrames);
            spark.Node.LocalPosition = new(CGameRoll.At(CGameRoll.AngleOf(win.Line), radius), 0);
            spark.Color = CGameRoll
                .LightOf(win.Gem)
                .WithAlpha(1 - Maths.Clamp01((float)(frame - SparkFrames) / FlashFrames));
            yield return null;
        }
        spark.Node.Active = false;
    }

    private static void Swell(CRollItem gem, int step) =>
        (gem.Swell, gem.Glow) = (gem.Swell + step * Growth, gem.Glow + step * 0.2f);

    private static Particles AddShards(SlotScene kit, Node front, int gem)
    {
        var shards = kit.AddBurst(front, $"shard_{gem}");
        (shards.Speed, shards.Drag, shards.Gravity, shards.Size) = ((60, 360), 2.2f, 260, (0.35f, 1));
        return shards;
    }

    /// <summary>It trembles in a growing light, and is gone.</summary>
    private IEnumerator Burst(int ring, int line, int delay)
    {
        yield return Wait.Frames(delay);
        var gem = rings[ring][line];
        for (var frame = 0; frame < CrackFrames; frame++)
        {
            gem.Glow = (float)frame / CrackFrames * Maths.RandomFloat(0.6f, 1);
            gem.Swell = Maths.RandomFloat(-3, 3) + 10f * frame / CrackFrames;
            yield return null;
        }
        PlayBurst();
        var place = shards[0].Node.ToLocal(gem.Place.Position);
        shards[gem.itemIndex].EmitAt(place, 22);
        var flash = flashes[ring * Dial.Lines + line];
        (flash.Node.LocalPosition, flash.Node.Active) = (place, true);
        var colour = Color.Lerp(CGameRoll.LightOf(gem.itemIndex), Color.White, 0.4f);
        (gem.itemIndex, gem.Glow, gem.Swell) = (CRollItem.Gap, 0, 0);
        for (var frame = 0; frame < FlashFrames; frame++)
        {
            flash.Color = colour.WithAlpha(1 - (float)frame / FlashFrames);
            yield return null;
        }
        flash.Node.Active = false;
    }

    /// <summary>Many burst together: their sounds keep a little distance.</summary>
    private void PlayBurst()
    {
        if (Time.Frame < lastSound + SoundGap)
            return;
        lastSound = Time.Frame;
        sounds.PlaySound("burst");
    }

    /// <summary>On each ring the gems before a gap move on, one frame after the other, and new ones follow.</summary>
    private IEnumerator fillHole(BoardData board, BoardData next)
    {
        rings.EndShade();
        List<(CRollItem Gem, int Delay, float Slide)> moving = [];
        for (var ring = 0; ring < Dial.Rings; ring++)
        {
            var count = 0;
            for (var place = 0; place <= Dial.PlaceOf(ring, Dial.Lines - 1); place++)
            {
                var gem = rings[ring].At(place);
                gem.itemIndex = next.rollItem[ring][place];
                if (place - CameFrom(board, ring, place) is > 0 and var steps)
                    moving.Add((gem, count++, -steps * CGameRoll.LineGap / (ring + 1)));
            }
        }
        foreach (var (gem, _, slide) in moving)
            gem.Slide = slide;
        var frames = moving.Max(it => it.Delay) + 34;
        for (var frame = 1; frame <= frames; frame++)
        {
            if (frame == 1)
                sounds.PlaySound("gems_rise");
            else if (frame == 7)
                sounds.PlaySound("gems_slide");
            else if (frame == 25)
                energyBar.endGrow(3);
            foreach (var (gem, delay, slide) in moving)
                Slide(gem, frame - delay, slide);
            yield return null;
        }
    }

    private static void Slide(CRollItem gem, int frame, float slide)
    {
        if (frame is > 0 and <= 7)
            gem.Swell++;
        else if (frame is > 26 and <= 33)
            gem.Swell--;
        else if (frame is > 12 and <= 23)
            gem.Slide = slide * (1 - Way[Math.Min(frame - 13, Way.Length - 1)] / 41f);
    }

    /// <summary>The place where a gem stood before those in front of it burst; below 0 for a new one.</summary>
    private static int CameFrom(BoardData board, int ring, int place)
    {
        for (var line = Dial.Lines - 1; line >= 0; line--)
            if (board.Wins(ring, line) && place <= Dial.PlaceOf(ring, line))
                place--;
        return place;
    }
}
