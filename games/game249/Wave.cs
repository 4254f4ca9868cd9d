/*
 * Builds a hidden wave over the reels once and replays it on demand. Play shows the node, writes
 * the number of spins, starts the Surge clip, calls back at its height and hides the node when the
 * clip ends. The clip moves the constructor's nodes by their names, so both must change together.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game249;

/// <summary>The sea rises over the reels with the prince's ship on its crest, tells the free spins, and leaves pearls.</summary>
public sealed class Wave
{
    private const int Width = 2600;
    private const int Height = 900;
    /// <summary>
    /// By 1.2 seconds the sea has stood high since 0.8 and the award is full size since 0.9; the
    /// sea falls from 2.2.
    /// </summary>
    private const float HighAt = 1.2f;

    /// <summary>
    /// The two waters slide in opposite directions while the ship crosses from 620 to -520.
    /// Ease.Hold makes the pearls' rate jump, to 60 at 0.5 seconds and back to 0 at 1.9, before the
    /// sea falls.
    /// </summary>
    private static readonly Clip Surge = new Clip()
        .On("Sea")
        .Y((0, -760), (0.8f, 110, Ease.OutBack), (1.5f, 80, Ease.InOutSine), (2.2f, 120), (2.8f, -760, Ease.InCubic))
        .On("Sea/Far")
        .X((0, 380), (2.8f, -380, Ease.Linear))
        .On("Sea/Near")
        .X((0, -400), (2.8f, 400, Ease.Linear))
        .On("Sea/Ship")
        .X((0, 620), (2.8f, -520, Ease.Linear))
        .Angle(
            (0, -14),
            (0.7f, 10, Ease.InOutSine),
            (1.4f, -10, Ease.InOutSine),
            (2.1f, 10, Ease.InOutSine),
            (2.8f, -8)
        )
        .On("Sea/Award")
        .Scale((0.5f, 0), (0.9f, 1, Ease.OutBack))
        .On("Pearls")
        .Value<Particles>(
            static (pearls, rate) => pearls.Rate = rate,
            (0, 0),
            (0.5f, 60, Ease.Hold),
            (1.9f, 0, Ease.Hold)
        );

    private readonly ClipPlayer player;
    private readonly AbstractSpriteNumber count;

    public Wave(SlotScene kit)
    {
        var node = new Node(nameof(Wave), kit.Notices) { Active = false };
        var sea = node.AddNode("Sea");
        AddWater(kit, sea, "Far", 50).Color = Color.FromHex("#b090e8");
        sea.AddNode("Ship", 0, 70).AddSprite("ship", 0, 30, 330, 330, kit.Bundle);
        AddWater(kit, sea, "Near", 0);
        foreach (
            var (x, y, size) in ((int, int, int)[])
                [(-470, -150, 120), (-560, -290, 90), (480, -130, 100), (540, -300, 130)]
        )
            sea.AddSprite("fish", x, y, size, size, kit.Bundle).Node.Add<Fluttering>();
        Character.Create(sea, kit.Bundle, "hero", 240, -390, -440);
        var award = sea.AddNode("Award", 0, -210);
        award.AddRays(0, 0, 800, "#ffd0f0");
        kit.AddWord(award, "免費遊戲", 0, 60, 150, 640);
        count = kit.AddNumber(award, -50, -80, 140);
        kit.AddWord(award, "次", 90, -90, 100, 120);
        // The burst hangs beside the sea, not in it, so the pearls do not sink with the water; its
        // new name is the path the clip looks for.
        var pearls = kit.AddBurst(node, "pearl");
        (pearls.Node.Name, pearls.Node.LocalPosition, pearls.Spread) = ("Pearls", new(0, 60, 0), new(1300, 40));
        (pearls.Direction, pearls.Speed, pearls.Life) = ((60, 120), (300, 640), (1, 1.4f));
        player = node.Add<ClipPlayer>();
    }

    /// <param name="onHigh">The sea covers the reels, and stays for another second.</param>
    public IEnumerator Play(int spins, Action onHigh)
    {
        player.Node.Active = true;
        count.SetNumber($"{spins}");
        player.Play(Surge);
        yield return Wait.Seconds(HighAt);
        // The callback runs under cover of the water, so a change of the reels made in it is
        // hidden.
        onHigh();
        yield return Wait.While(() => player.IsPlaying);
        player.Node.Active = false;
    }

    /// <summary>
    /// Crest 50 puts the picture at 50 + 40 - 450 = -360, so its top edge, 450 higher, lies at 90.
    /// </summary>
    private static Sprite AddWater(SlotScene kit, Node sea, string name, float crest) =>
        sea.AddNode(name).AddSprite("water", 0, crest + 40 - Height / 2, Width, Height, kit.Bundle);
}
