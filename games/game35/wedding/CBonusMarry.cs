using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game35;

/// <summary>Thirty seats round the banquet table. A light runs past them and stops at the card that is to marry.</summary>
public sealed class CBonusMarry
{
    private const int Seats = 30;
    private const float Width = 740;
    private const float Height = 422;

    /// <summary>Seats on the longer sides, with those at the corners, and rows.</summary>
    private const int Columns = 11;
    private const int Rows = 6;

    /// <summary>When the rows light up, from the lowest to the highest and back.</summary>
    private static readonly int[] IntroTicks = [0, 2, 5, 8, 11, 14, 17, 20, 23, 26, 29];

    /// <summary>How long a seat stays lit when the light takes its last two steps, and all those before.</summary>
    private static readonly int[] FadeFrames = [35, 25, 10];

    /// <summary>The card of each seat, clockwise from the second one of the upper side. Bouquets sit at the corners.</summary>
    private static readonly int[] indexMap =
    [
        0,
        26,
        1,
        25,
        2,
        24,
        3,
        23,
        4,
        27,
        22,
        5,
        21,
        6,
        13,
        14,
        12,
        15,
        11,
        16,
        10,
        17,
        9,
        18,
        13,
        8,
        19,
        7,
        20,
        27,
    ];

    private readonly SoundHolder sounds;
    private readonly Component runner;
    private readonly CMarryField[] fields;
    private Routine? intro;

    public CBonusMarry(Node table, string art, SoundHolder sounds)
    {
        (this.sounds, runner) = (sounds, table.Need<Panel>());
        fields = [.. indexMap.Select((card, seat) => new CMarryField(table, art, card, PlaceOf(seat)))];
    }

    public void reset()
    {
        intro?.Stop();
        foreach (var field in fields)
            field.reset();
    }

    /// <summary>A wave of light goes up the table and comes back.</summary>
    public void showOff()
    {
        sounds.PlaySound("MARRY_SPREAD");
        intro = runner.Run(Spread());
    }

    /// <returns>The seat at which the light will stop; a bouquet has two.</returns>
    public CMarryField FindSeat(int card)
    {
        CMarryField[] seats = Array.FindAll(fields, field => field.Card == card);
        // a ring has none
        return seats.Length == 0 ? fields[0] : Maths.RandomOf(seats);
    }

    public IEnumerator run(CMarryField goal, GameSpeed_G35 speed)
    {
        intro?.Stop();
        sounds.PlaySound("MARRY_RUN_F", loop: true);
        var (clock, last) = (new TickClock(), 0);
        yield return new RingRun(Seats)
        {
            Start = [],
            Frames = speed.g_iCBonusMarry_AniType02_animateCount02,
            Brakes = speed.BonusMarry_Brakes,
        }.Run(Maths.Dice.Next(13, 24), Array.IndexOf(fields, goal), Light);
        sounds.StopSound("MARRY_RUN_F");
        goal.fixThenFlash();

        void Light(int seat)
        {
            var frames = clock.Now - last;
            last = clock.Now;
            var fromEnd = speed.BonusMarry_Brakes.Reverse().TakeWhile(brake => brake.Frames > frames).Count();
            fields[seat].touch(FadeFrames[Math.Min(fromEnd, FadeFrames.Length - 1)]);
            if (frames < speed.BonusMarry_TickFrom)
                return;
            sounds.StopSound("MARRY_RUN_F");
            sounds.PlaySound("MARRY_RUN_S");
        }
    }

    private IEnumerator Spread()
    {
        var clock = new TickClock();
        foreach (var (step, tick) in IntroTicks.Index())
        {
            yield return clock.Until(tick);
            var row = Rows - 1 - Math.Abs(Rows - 1 - step);
            foreach (var field in fields)
                if (RowOf(field.Place) == row)
                    field.touch(FadeFrames[1]);
        }
    }

    private static int RowOf(Vector2 place) => (int)MathF.Round((place.Y / Height + 0.5f) * (Rows - 1));

    private static Vector2 PlaceOf(int seat)
    {
        // counted from the upper left corner
        var way = (seat + 1) % Seats;
        var (right, down) = way switch
        {
            < Columns => (way, 0),
            < Columns + Rows - 1 => (Columns - 1, way - Columns + 1),
            < 2 * Columns + Rows - 2 => (2 * Columns + Rows - 3 - way, Rows - 1),
            _ => (0, Seats - way),
        };
        return new((right / (Columns - 1f) - 0.5f) * Width, (0.5f - down / (Rows - 1f)) * Height);
    }
}
