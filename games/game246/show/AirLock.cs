/*
 * Hides a change of scene behind two doors that slide in from the sides, with a seal that carries
 * one of two texts. The constructor builds everything once and leaves it inactive; Show then moves
 * the doors in, grows the seal, calls onCovered and runs the same motions backwards. Its frame
 * counts are read from one clock that starts with the coroutine, so the time the doors take to
 * close is part of them.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game246;

/// <summary>The station's air lock: two toothed doors close, tell what comes, and open on another scene.</summary>
public sealed class AirLock
{
    /// <summary>From the middle of the window to that of a closed door.</summary>
    private const int Closed = 405;

    private const int Open = Closed + 960;
    private const float Seconds = 0.45f;
    private const int OpensAt = 84;

    private readonly Node node;
    private readonly (Node Door, int Side)[] doors;
    private readonly Node seal;
    private readonly Dictionary<string, Node> words;

    public AirLock(SlotScene kit)
    {
        node = kit.Notices.AddNode("AirLock");
        doors = [AddDoor("lock_left", -1), AddDoor("lock_right", 1)];
        seal = node.AddNode("Seal");
        seal.AddLight("glow", 0, 0, 900, "#b090ffa0").Breathing(0.5f, 0.3f);
        seal.AddSprite("hero", 0, 120, 260, 260, kit.Bundle).Node.Swaying(4, 0.8f);
        seal.AddSprite("plaque", 0, -60, 620, 270, kit.Bundle);
        // Built beforehand and looked up by text: Show with a text that is not a key here leaves
        // the plaque without a word.
        words = ((string[])["獎金遊戲", "遊戲結束"]).ToDictionary(
            text => text,
            text => kit.AddWord(seal, text, 0, -60, 130, 480)
        );
        node.Active = false;

        (Node, int) AddDoor(string sprite, int side)
        {
            var door = node.AddSprite(sprite, 0, 0, atlas: kit.Bundle);
            door.AnchorTo(null, bottom: -20, top: -20);
            return (door.Node, side);
        }
    }

    /// <param name="coveredAt">The frame in which the scene changes behind the doors.</param>
    public IEnumerator Show(string text, int coveredAt, Action onCovered)
    {
        var clock = new TickClock();
        foreach (var (name, word) in words)
            word.Active = name == text;
        (node.Active, seal.LocalScale) = (true, default);
        yield return Motions.Over(Seconds, Move, Ease.OutBounce);
        var pop = Tween.Value(0, 1, 0.25f, Resize).Ease(Ease.OutBack).Bind(doors[0].Door.Need<Sprite>());
        yield return clock.Until(coveredAt);
        onCovered();
        yield return clock.Until(OpensAt);
        // The growth has to end first, or it and the shrinking below would both set the seal's
        // scale.
        pop.Complete();
        yield return Motions.Over(0.2f, share => Resize(1 - share), Ease.InBack);
        yield return Motions.Over(Seconds, share => Move(1 - share), Ease.InCubic);
        node.Active = false;

        void Resize(float size) => seal.LocalScale = new(size, size, 1);

        void Move(float share)
        {
            // Share 0 puts the doors 1365 from the middle, share 1 at 405. Only X changes, so the
            // height the anchors gave them stays.
            foreach (var (door, side) in doors)
                door.LocalPosition = door.LocalPosition with { X = side * float.Lerp(Open, Closed, share) };
        }
    }
}
