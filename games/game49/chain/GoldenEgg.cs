/*
 * Shows the golden egg and its hatching, which is one clip over parts that are found by node name.
 * Create builds the parts, names them and brings them to rest; PlayEggGlow starts the clip and
 * sets off sounds and shards at the moments the clip is built on. Swell scales the whole node
 * instead of a part, so it does not touch what the clip moves. Reset stops the clip wherever it is
 * and restores the resting look.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>The egg in the river's bend. Four pearls alike hatch a phoenix, who leaves its percent and flies off: then there is a new egg.</summary>
public sealed class GoldenEgg : Component
{
    /// <summary>
    /// Seconds from the start of the clip. Clip and PlayEggGlow share them, so a change here keeps
    /// picture and sound together.
    /// </summary>
    private const float CrackAt = 0.83f;
    private const float PercentAt = 1.66f;
    private const float GoneAt = 2.5f;

    /// <summary>
    /// At CrackAt the egg vanishes and the shell takes its place in one jump, for which Ease.Hold
    /// keeps the old value until the key. The new egg is full size only at GoneAt + 0.4, that is
    /// 2.9 seconds, after PlayEggGlow has ended at 2.5.
    /// </summary>
    private static readonly Clip Hatch = new Clip()
        .On("Egg")
        .Angle(
            (0, 0),
            (0.1f, 7),
            (0.2f, -7),
            (0.3f, 9),
            (0.42f, -9),
            (0.52f, 11),
            (0.62f, -12),
            (0.74f, 13),
            (CrackAt, 0)
        )
        .Scale((0, 1), (CrackAt, 1.12f), (CrackAt + 0.01f, 0, Ease.Hold), (GoneAt, 0), (GoneAt + 0.4f, 1, Ease.OutBack))
        .On("Shell")
        .Scale((0, 0), (CrackAt, 1, Ease.Hold), (GoneAt - 0.2f, 1), (GoneAt, 0))
        .On("Phoenix")
        .Scale((0, 0), (CrackAt, 0.3f, Ease.Hold), (1.25f, 1, Ease.OutBack), (2.1f, 1.08f), (GoneAt, 0.4f, Ease.InQuad))
        .Y((0, 0), (CrackAt, 0), (1.25f, 76, Ease.OutQuad), (2.1f, 86), (GoneAt, 560, Ease.InCubic))
        .On("Light")
        .Alpha((0, 0), (CrackAt, 0.3f), (CrackAt + 0.1f, 1), (2, 0.8f), (GoneAt, 0))
        .On("Percent")
        .Scale((0, 0), (PercentAt, 0), (PercentAt + 0.2f, 1.15f, Ease.OutBack), (2.2f, 1), (GoneAt, 0));

    private SoundHolder sounds = null!;
    private ClipPlayer player = null!;
    private AbstractSpriteNumber percent = null!;
    private Firework shards = null!;

    public static GoldenEgg Create(SlotScene kit, SoundHolder sounds, Node stage) =>
        stage
            .AddNode("Golden egg", 0, -24)
            .Add<GoldenEgg>(egg =>
            {
                var node = egg.Node;
                egg.sounds = sounds;
                node.AddLight("glow", 0, 10, 420, "#ffd070a0").Breathing(0.6f, 1.3f);
                var light = node.AddLight("rays", 0, 40, 900, "#fff0b000");
                // The names must match those in Hatch and Reset. Add below sets them too, since a
                // part's name differs from its sprite's.
                light.Node.Name = "Light";
                Add("Phoenix", "phoenix", 0, 250, 264);
                Add("Egg", "egg", 8, 156, 188);
                Add("Shell", "shell", -38, 150, 114);
                node.AddSprite("nest", 0, -72, 216, 92, kit.Bundle);
                egg.percent = kit.AddNumber(node.AddNode("Percent", 0, 186), 0, 0, 104);
                egg.shards = node.AddNode("Shards").Add<Firework>();
                egg.player = node.Add<ClipPlayer>();
                // Reset uses the player and looks up the named parts, so it can run only when all
                // of them exist.
                egg.Reset();

                void Add(string name, string sprite, float y, int width, int height) =>
                    node.AddSprite(sprite, 0, y, width, height, kit.Bundle).Node.Name = name;
            });

    public void Reset()
    {
        // The clip stops first, so that it cannot overwrite the values set here.
        player.Stop();
        foreach (var part in (string[])["Phoenix", "Shell", "Percent"])
            Node.Find(part)!.LocalScale = Vector3.Zero;
        (Node.Find("Egg")!.LocalScale, Node.Find("Egg")!.LocalAngle) = (Vector3.One, 0);
        Node.Find("Light")!.Need<Sprite>().Alpha = 0;
    }

    /// <summary>A pearl's worth has come down to it.</summary>
    public void Swell() =>
        Tween.Value(1.14f, 1, 0.4f, size => Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBounce).Bind(this);

    /// <summary>Ends when the phoenix has flown off.</summary>
    public IEnumerator PlayEggGlow(int add)
    {
        // The text can be set at once, as the clip keeps Percent at scale zero until PercentAt.
        percent.SetNumber($"+{add}%");
        player.Play(Hatch);
        sounds.PlaySound("egg_shakes");
        yield return Wait.Seconds(CrackAt);
        sounds.PlaySound("egg_hatches");
        shards.Burst(new(0, 20), Color.FromHex("#ffd040"), 620);
        // The rest of the clip up to GoneAt: 2.5 - 0.83 = 1.67 seconds.
        yield return Wait.Seconds(GoneAt - CrackAt);
    }
}
