using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>A race track of twenty-six cells round the inner reels. A burning skull races over them, and they light up behind it.</summary>
public sealed class LightRing : Component
{
    private const int Step = 72;
    private const int Columns = 7;
    private const int Rows = 6;

    /// <summary>Alpha a second that a cell loses behind the light.</summary>
    private const float Fading = 4;

    private readonly List<Sprite> lamps = [];
    private SoundHolder sounds = null!;
    private Node racer = null!;
    private int nowPos;
    private long lastTick;

    public static LightRing Create(SlotScene kit, Node parent, SoundHolder sounds)
    {
        var node = parent.AddNode("Ring");
        return node.Add<LightRing>(ring =>
        {
            ring.sounds = sounds;
            node.AddSprite("track", atlas: kit.Bundle);
            foreach (var (cell, icon) in Marry.item.Index())
            {
                var place = PlaceOf(cell);
                node.AddSprite("socket", place.X, place.Y, atlas: kit.Bundle);
                var sprite = icon == MarryByteData.Exit ? "exit" : SymbolNames.Of(icon);
                node.AddSprite(sprite, place.X, place.Y, 56, 56, kit.Bundle);
            }
            ring.lamps.AddRange(
                Marry.item.Select(
                    (_, cell) => node.AddSprite("lamp", PlaceOf(cell).X, PlaceOf(cell).Y, atlas: kit.Bundle)
                )
            );
            ring.lamps.ForEach(lamp => lamp.Alpha = 0);
            ring.racer = node.AddNode("Racer", PlaceOf(0).X, PlaceOf(0).Y);
            ring.racer.Add<Sprite>().Alpha = 0;
            ring.racer.AddLight("glow", 0, 0, 200, "#8aff30");
            ring.racer.AddSprite("flame", 0, 18, 74, 92, kit.Bundle).Node.Beating(1.2f);
            ring.racer.AddSprite("skull", 0, 0, 56, 56, kit.Bundle);
        });
    }

    /// <summary>The cell on which the light stands.</summary>
    public Vector2 Place => PlaceOf(nowPos);

    /// <summary>Runs on to one of the cells with this icon.</summary>
    /// <param name="seconds">At full speed, before it looks for its goal.</param>
    public IEnumerator RunTo(int icon, float seconds)
    {
        int[] goals = [.. Enumerable.Range(0, Marry.item.Length).Where(cell => Marry.item[cell] == icon)];
        TweenAlpha.Begin(racer, 0.2f, 1);
        yield return new RingRun(Marry.item.Length)
        {
            Start = [6, 5, 4, 3, 2],
            Frames = (int)(seconds * Time.Rate),
            Brakes = [(18, 2), (12, 3), (9, 4), (7, 5), (5, 6), (4, 12), (3, 18), (2, 24), (1, 30)],
        }.Run(nowPos, Maths.RandomOf(goals), Light);
        TweenAlpha.Begin(racer, 0.3f, 0);
    }

    /// <summary>The light blinks three times where it has stopped, and stays.</summary>
    public IEnumerator Blink()
    {
        for (var blink = 0; blink < 3; blink++)
        {
            yield return Motions.Over(1 / 3f, share => lamps[nowPos].Alpha = 1 - share);
            lamps[nowPos].Alpha = 1;
        }
    }

    /// <summary>The whole ring flashes, and the light is back where it was.</summary>
    public IEnumerator Shine()
    {
        yield return Motions.Over(0.5f, share => lamps.ForEach(lamp => lamp.Alpha = 1 - share));
        lamps[nowPos].Alpha = 1;
    }

    protected override void OnUpdate()
    {
        racer.LocalPosition = Vector3.Lerp(racer.LocalPosition, new(Place, 0), 0.35f);
        foreach (var (cell, lamp) in lamps.Index())
            if (cell != nowPos)
                lamp.Alpha = Math.Max(0, lamp.Alpha - Fading * Time.Delta);
    }

    /// <summary>Clockwise from the upper left corner.</summary>
    private static Vector2 PlaceOf(int cell)
    {
        var (column, row) = cell switch
        {
            <= Columns => (cell, 0),
            <= Columns + Rows => (Columns, cell - Columns),
            <= 2 * Columns + Rows => (2 * Columns + Rows - cell, Rows),
            _ => (0, 2 * (Columns + Rows) - cell),
        };
        return new Vector2(column - Columns / 2f, Rows / 2f - row) * Step;
    }

    private void Light(int place)
    {
        nowPos = place;
        lamps[place].Alpha = 1;
        // at full speed single steps can't be heard
        if (Time.Frame - lastTick < 3)
            return;
        lastTick = Time.Frame;
        sounds.PlaySound("tick");
    }
}
