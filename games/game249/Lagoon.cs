/*
 * Dresses the game's home scene and a second world, named by the free argument, and places the
 * hero with a burst of notes. The constructor does this once; afterwards the scenery moves by the
 * motions given here. The song burst is kept, so that Sing can fire it.
 */
using Engine;
using Games.Kit;

namespace Game249;

/// <summary>The mermaid swims beside the reels and sings of the prince, whose ship lies there in the free spins.</summary>
public sealed class Lagoon
{
    private readonly Particles song;

    public Lagoon(SlotScene kit, string free, Node[] reelFrames)
    {
        var lagoon = kit.Home;
        lagoon.AddMotes("#ffe3f4", rise: 60);
        foreach (
            var (sprite, x, size) in ((string, int, int)[])
                [("weed", -800, 260), ("coral", -660, 170), ("weed", 630, 330), ("coral", 760, 190), ("weed", 452, 200)]
        )
            lagoon.Stand(sprite, x, size, sway: 5);
        lagoon.AddFlyer("jellyfish", 520, 200, 110).Reach = new(50, 16);
        lagoon.AddFlyer("fish", 584, 84, 64).Reach = new(20, 12);
        lagoon.AddFlyer("fish", -560, 210, 64);

        // The rock and its character share nearly the same x, 528 and 524, so moving one means
        // moving the other.
        lagoon.Ground.AddSprite("rock", 528, 62, atlas: kit.Bundle);
        kit.AddCharacter("seahorse", 524, 184, lagoon, y: 100);

        var sea = kit.AddWorld(free);
        sea.AddMotes("#ffd8a0");
        sea.Ground.AddNode("Ship", 540, 130)
            .Bobbing(6, 2)
            .AddSprite("ship", 0, 0, 180, 180, kit.Bundle)
            .Node.Swaying(4, 2.4f);

        kit.Ground.AddSprite("throne", -525, 48, atlas: kit.Bundle);
        kit.AddCharacter("hero", -534, 320, y: 6).Add(Acts.Rock()).Unlit();
        // No notes are emitted here; the settings below shape what Sing later releases.
        song = kit.AddBurst(kit.Ground.AddNode("Song", -450, 240), "note");
        (song.Rate, song.Life, song.Direction, song.Speed) = (0.7f, (2.4f, 3.2f), (50, 100), (50, 130));
        (song.Gravity, song.Drag, song.Rotation, song.Spin) = (-20, 0.4f, (-20, 20), (-20, 20));

        // Each frame in the array gets its own burst, hung on the frame so that it moves with it;
        // an empty array gives none.
        foreach (var frame in reelFrames)
        {
            var bubbles = kit.AddBurst(frame.AddNode("Bubbles", 0, -110), "bubble");
            (bubbles.Rate, bubbles.Spread, bubbles.Speed, bubbles.Direction) = (40, new(120, 200), (200, 320), 90);
            (bubbles.Gravity, bubbles.Life, bubbles.Spin) = (-200, (0.5f, 0.7f), 0);
        }
    }

    public void Sing() => song.Emit(14);
}
