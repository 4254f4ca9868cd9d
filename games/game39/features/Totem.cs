/*
 * Runs the idol's feature from its call to its departure. The constructor builds the idol, its
 * mouth and the cloud layer once, and Play reuses them for each spin, with the idol switched off
 * in between. Play raises the idol, rolls symbols through the mouth while clouds close over the
 * changed cells, swaps the icons under that cover, then clears the clouds and sinks the idol. One
 * ClipPlayer performs all three clips, so each new clip must wait until the previous one is over.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>
/// A stone idol awakes in the middle of the board. Symbols roll through its mouth, and the one on which it bites takes the
/// place of all lesser ones, under a cover of clouds.
/// </summary>
public sealed class Totem
{
    public const string Name = "叢林圖騰";

    private const float CloudSeconds = 0.4f;

    /// <summary>Where its upper teeth are when the mouth is open; the lower ones mirror them.</summary>
    private const float Lips = -12;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly SlotMachine machine;
    private readonly Title title;
    private readonly Node idol;
    private readonly ClipPlayer moves;
    private readonly RollingSlot mouth;
    private readonly Node clouds;

    /// <summary>
    /// The paths in the clips must match the node names given in the constructor. Both jaws keep
    /// their middle at -44, the height of the mouth: closed they stand at -36 and -52, open at -12
    /// and -76.
    /// </summary>
    private static readonly Clip Rise = new Clip("rise")
        .ScaleY((0, 0), (0.5f, 1.08f, Ease.OutQuad), (0.62f, 1))
        .ScaleX((0, 0.7f), (0.5f, 0.96f), (0.62f, 1))
        .Angle((0, 0), (0.1f, 2), (0.2f, -2), (0.3f, 2), (0.4f, -2), (0.5f, 0))
        .On("Eyes")
        .Alpha((0.6f, 0), (0.7f, 1), (0.8f, 0.3f), (0.95f, 1))
        .On("Teeth/Upper")
        .Y((0.7f, -36), (0.95f, Lips))
        .On("Teeth/Lower")
        .Y((0.7f, -52), (0.95f, -88 - Lips));

    /// <summary>
    /// Only the upper jaw moves, from -12 down to -30 and back within 0.35 s.
    /// </summary>
    private static readonly Clip Bite = new Clip("bite")
        .On("Teeth/Upper")
        .Y((0, Lips), (0.1f, -30, Ease.InQuad), (0.35f, Lips))
        .On("Eyes")
        .Alpha((0, 1), (0.1f, 0.2f), (0.2f, 1));

    private static readonly Clip Sink = new Clip("sink")
        .On("Eyes")
        .Alpha((0, 1), (0.3f, 0))
        .On("")
        .ScaleY((0.2f, 1), (0.6f, 0, Ease.InBack));

    public Totem(SlotScene kit, SoundHolder sounds, SlotMachine machine, Title title)
    {
        (this.kit, this.sounds, this.machine, this.title) = (kit, sounds, machine, title);
        clouds = SlotScene.AddLayer(machine.Stage, "Clouds", 4);
        idol = SlotScene.AddLayer(machine.Stage, "Idol", 4);
        idol.LocalPosition = new(0, -SlotMachine.Shape.CellHeight / 2, 0);
        idol.AddSprite("idol", atlas: kit.Bundle);
        // Parent of the lights on both sides, so that the clips need only one track for the eyes.
        var eyes = idol.AddNode("Eyes").Add<Sprite>();
        foreach (var side in (int[])[-1, 1])
        {
            eyes.Node.AddLight("glow", side * 98, 32, 150, "#ff7020");
            eyes.Node.AddLight("dot", side * 98, 32, 60, "#fff0a0");
        }
        var window = idol.AddNode("Mouth", 0, -44);
        window.Add<Panel>(panel =>
            (panel.Depth, panel.Clipping, panel.BaseClip) = (4, Clipping.Soft, Rect.Around(default, new(98, 76)))
        );
        // The pictures are 72 wide and 110 apart, so at rest the waiting one spans -146 to -74,
        // outside the window, whose left edge is at -49.
        mouth = RollingSlot.Create(window, kit.Bundle, new(1, 0), 110, 72, 72);
        mouth.Next = () => SymbolNames.Of(Maths.RandomInt(3, Island.Wild));
        mouth.Landed.Add(() => sounds.PlaySound("idol_bite"));
        var teeth = SlotScene.AddLayer(idol, "Teeth", 4);
        teeth.AddSprite("teeth", atlas: kit.Bundle).Node.Name = "Upper";
        var lower = teeth.AddSprite("teeth", atlas: kit.Bundle).Node;
        (lower.Name, lower.LocalScale) = ("Lower", new(1, -1, 1));
        moves = idol.Add<ClipPlayer>();
        idol.Active = false;
    }

    public IEnumerator Play(ResultsData spin)
    {
        yield return machine.Announce(Island.Totem, "idol_call");
        title.Open(Name);
        sounds.PlaySound("idol_title");
        yield return Wait.Seconds(1.2f);
        title.Close();
        // Runs beside the rise, so the short reels make room while the idol comes up.
        kit.Panel.Run(machine.Specials.Fade(false));
        idol.Active = true;
        mouth.Show("");
        sounds.PlaySound("idol_rise");
        yield return Perform(Rise);

        mouth.Spin();
        sounds.PlaySound("idol_roll", loop: true);
        foreach (var cell in spin.Changed)
            Cover(cell);
        // The last cloud is full after at most 0.5 s of delay and 0.4 s of growth, so the whole
        // cover is closed before the mouth slows down.
        yield return Wait.Seconds(1.4f);
        // With one picture queued the slot rolls at 15 a frame until the next picture has passed,
        // then at 13.5 while the new icon comes in. It trembles for ten more frames, until its
        // speed falls below 0.2, and only then does this wait end.
        yield return mouth.Stop(SymbolNames.Of(spin.NewIcon));
        sounds.StopSound("idol_roll");
        moves.Play(Bite);
        sounds.PlaySound("transform");
        // Must come before Uncover, or the old symbols would show through the thinning clouds.
        machine.Change(spin.Changed, spin.NewIcon);
        yield return Uncover();
        yield return Wait.Seconds(0.4f);
        sounds.PlaySound("idol_leave");
        yield return Perform(Sink);
        idol.Active = false;
        yield return machine.Specials.Fade(true);
    }

    /// <summary>
    /// Not an iterator: the clip starts with the call itself, and the returned wait lasts until the
    /// player is done.
    /// </summary>
    private IEnumerator Perform(Clip clip)
    {
        moves.Play(clip);
        return Wait.While(() => moves.IsPlaying);
    }

    private void Cover(int cell)
    {
        var place = SlotMachine.PlaceOf(cell);
        var cloud = clouds.AddSprite("cloud", place.X, place.Y, 122, 86, kit.Bundle);
        cloud.Node.Bobbing(6, Maths.RandomFloat(0.8f, 1.3f));
        Tween
            .Value(0, 1, CloudSeconds, size => cloud.Node.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Delay(Maths.RandomFloat(0, 0.5f))
            .Bind(cloud);
        // The tween may start up to 0.5 s later; without this the cloud would stand there in full
        // size until then.
        cloud.Node.LocalScale = default;
    }

    private IEnumerator Uncover()
    {
        Sprite[] all = [.. clouds.GetBelow<Sprite>()];
        yield return Motions.Over(
            CloudSeconds,
            share =>
            {
                foreach (var cloud in all)
                    (cloud.Alpha, cloud.Node.LocalScale) = (1 - share, new(1 + share / 2, 1 + share / 2, 1));
            }
        );
        foreach (var cloud in all)
            cloud.Node.Destroy();
    }
}
