/*
 * Shows how many free games are left as a cake that slides in from below and out again. Show sets
 * tiers and number together, Blink only hides and shows the number, and the two slides move the
 * cake as a whole, so that its parts keep their places on it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game35;

/// <summary>The wedding cake of the free games: a tier for each one that is left, and their number.</summary>
public sealed class FreeBoard
{
    private const float Up = 24;
    private const float Down = -330;
    private const int SlideFrames = 15;

    private readonly Node cake;
    private readonly Node[] tiers;
    private readonly Node freegameTimes;
    private readonly AbstractSpriteNumber number;

    public FreeBoard(SlotScene kit, Node ground, float x)
    {
        cake = ground.AddNode("FreeBoard", x, Down);
        cake.LocalScale = new(1.2f, 1.2f, 1);
        tiers =
        [
            .. Enumerable
                .Range(0, GameData.FreeGameCount)
                .Select(tier => cake.AddSprite($"tier_{tier}", 0, 26 + tier * 50, atlas: kit.Bundle).Node),
        ];
        freegameTimes = cake.AddNode("Times", 0, 212);
        freegameTimes.AddSprite("heart", 0, 0, 100, 100, kit.Bundle).Node.Beating(1.06f);
        number = kit.AddNumber(freegameTimes, 0, 2, 54);
    }

    public IEnumerator setFreeBoardUp() => Slide(Down, Up);

    public IEnumerator setFreeBoardDown() => Slide(Up, Down);

    public void Show(int left)
    {
        number.SetNumber($"{left}");
        foreach (var (tier, node) in tiers.Index())
            node.Active = tier < left;
        // The number sits on top of the highest tier shown: at 212 for three left, as it is first
        // built, and at 62 for none.
        freegameTimes.LocalPosition = new(0, 62 + left * 50, 0);
    }

    /// <summary>The number goes and comes twice.</summary>
    /// <param name="ticks">When it changes, and when that is over.</param>
    public IEnumerator Blink(int[] ticks)
    {
        var clock = new TickClock();
        foreach (var (i, tick) in ticks.Index())
        {
            yield return clock.Until(tick);
            // Even entries hide the number and odd ones show it, so four ticks make it go and come
            // twice. The last entry shows it whatever its index, so it cannot stay hidden.
            freegameTimes.Active = i % 2 == 1 || i == ticks.Length - 1;
        }
    }

    private IEnumerator Slide(float from, float to) =>
        Motions.OverFrames(
            SlideFrames,
            share => cake.LocalPosition = cake.LocalPosition with { Y = float.Lerp(from, to, share) }
        );
}
