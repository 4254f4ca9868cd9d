/*
 * Hides the change of world behind ferns. FrameIn closes them, and FrameOut changes the world
 * while they are closed and only then parts them. Prepare makes the sounds and the ferns that
 * these steps use.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game227;

/// <summary>Giant ferns close over the valley before each notice, and part when it has gone.</summary>
public sealed class NormalView : Games.MeteorWilds.NormalView
{
    private const int FrameFrames = 24;
    private const int BackgroundFrames = 24;

    private ViewSounds sounds = null!;
    private Wings messageFrame = null!;

    protected override ViewSounds Sounds => sounds;

    protected override void Prepare()
    {
        // Before the base prepares, so that Sounds already has a value if it is asked for there.
        sounds = new(Kit);
        base.Prepare();
        messageFrame = new(Kit, PlantFerns);
    }

    protected override MeteorMgr CreateMeteors() => new Shower(Kit);

    /// <summary>
    /// Not an iterator: the ferns start to close at the call itself, while FrameOut does nothing
    /// until its result is run.
    /// </summary>
    protected override IEnumerator FrameIn()
    {
        messageFrame.Close(FrameFrames);
        return Wait.Frames(FrameFrames);
    }

    protected override IEnumerator FrameOut(string world)
    {
        // Frames become seconds here, so the change takes as long as the wait below.
        Kit.Worlds.Show(world, (float)BackgroundFrames / Time.Rate);
        yield return Wait.Frames(BackgroundFrames);
        messageFrame.Part(FrameFrames);
        yield return Wait.Frames(FrameFrames);
    }

    private void PlantFerns(Node wing)
    {
        foreach (var (x, y) in ((int, int)[])[(700, 280), (680, -220), (480, 40), (300, 300), (260, -280)])
        {
            var fern = wing.AddSprite("fern", x, y, 620, 620, Kit.Bundle).Node;
            // Higher ferns are turned further: y 280 gives 136, y -280 gives 24.
            fern.LocalAngle = 80 + y / 5f;
            fern.Swaying(4, 1.2f + x / 900f);
        }
    }
}
