/*
 * Shows two endless runs side by side: a light going round thirty lamps, and a needle turning
 * about a disc. Build places the sprites and starts one coroutine for each after 0.2 seconds.
 * RunRound and Turn then draw a goal, wait until the run has reached it, pause for 60 frames and
 * begin again from there.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Desktop;

/// <summary>A light that runs round a ring of lamps, and a pointer: both settle on a goal that is drawn anew each time.</summary>
internal static class RingsPage
{
    private const string Art = "game240";
    private const int Lamps = 30;

    public static void Build(Node scene)
    {
        Assets.Load("ui", Art);
        Sky.Build(scene);
        scene.AddSprite("round_gold", 0, 0, 150, 150);
        var pointer = scene.AddNode("Pointer");
        var needle = pointer.AddSprite("white", 0, 90, 14, 120);
        // The needle is a child set 90 above the pointer's centre, so turning the pointer swings
        // it round the disc.
        needle.Later(0.2f, () => needle.Run(Turn(pointer)));
        var track = new Ellipse(480, 270);
        // Lamp k stands at k / 30 of the way round. The lamp itself stays visible; only the glow
        // on top of it is kept in the array, under the same index.
        Sprite[] lights =
        [
            .. Enumerable
                .Range(0, Lamps)
                .Select(lamp =>
                {
                    var place = track.At((float)lamp / Lamps);
                    scene.AddSprite("round_gold", place.X, place.Y, 44, 44);
                    return scene.AddLight("glow", place.X, place.Y, 130, "#fff0a0");
                }),
        ];
        foreach (var light in lights)
            light.Alpha = 0;
        lights[0].Later(0.2f, () => lights[0].Run(RunRound(lights)));
    }

    private static IEnumerator RunRound(Sprite[] lights)
    {
        for (var place = 0; ; )
        {
            // Arguments are evaluated from left to right: the first is the old place, the second
            // draws the new one and stores it. After a run from 0 to 12, the next starts at 12.
            yield return new RingRun(Lamps).Run(place, place = Maths.RandomInt(0, Lamps), Light);
            yield return Wait.Frames(60);
        }

        // Lights up at once and fades within 0.4 seconds, so lamps passed shortly before still
        // glow behind the light.
        void Light(int place)
        {
            lights[place].Alpha = 1;
            TweenAlpha.Begin(lights[place].Node, 0.4f, 0);
        }
    }

    private static IEnumerator Turn(Node pointer)
    {
        while (true)
        {
            // One of eight directions, 45 degrees apart: a draw of 3 gives 135.
            var goal = 360f / 8 * Maths.RandomInt(0, 8);
            yield return new PointerSpin().Run(pointer.LocalAngle, goal, angle => pointer.LocalAngle = angle);
            yield return Wait.Frames(60);
        }
    }
}
