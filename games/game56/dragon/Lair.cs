using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The hoard beside the board, with the dragon on it. In free games it starts anew as an egg, and grows.</summary>
public sealed class Lair
{
    private const int Ages = 3;

    /// <summary>Where egg and shell stand on the heap.</summary>
    private static readonly Vector2 Top = new(-450, -172);

    private static readonly Vector3 Seat = new(-430, 0, 0);

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly IFireBreather[] ages;
    private readonly Node light;

    /// <summary>The coins in which egg and shell stand.</summary>
    private readonly Sprite nest;
    private readonly Particles shards;

    public Lair(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        kit.Ground.AddSprite("hoard", 470, 42, 460, 170, kit.Bundle);
        Node = SlotScene.AddLayer(kit.Root, "Lair", 4);
        Great = GreatDragon.Create(Node, kit.Bundle, Seat.X, Seat.Y);
        // a high window shows what lies under the heap
        foreach (var y in (int[])[-370, -312])
            Node.AddSprite("gold", -470, y, 680, 90, kit.Bundle);
        Node.AddSprite("hoard", -470, -172, 640, 238, kit.Bundle);
        ages =
        [
            Great,
            YoungDragon.Create(Node, kit.Bundle, Top.X, Top.Y),
            DragonEgg.Create(Node, kit.Bundle, Top.X, Top.Y),
        ];
        nest = Node.AddSprite("gold", Top.X, Top.Y - 8, 380, 48, kit.Bundle);
        Node.AddGlints(-470, -190, 460, 110, rate: 4);
        light = Node.AddNode("Light", Top.X, Top.Y + 170);
        light.AddRays(0, 0, 900, "#ffd870d0");
        light.AddLight("glow", 0, 0, 760, "#fff0b0ff");
        light.Active = false;
        shards = Node.AddNode("Shards", Top.X, Top.Y + 130)
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames) = (kit.Art, ["shell"]);
                (bits.Life, bits.Speed, bits.Direction) = ((0.7f, 1.2f), (300, 760), (20, 160));
                (bits.Size, bits.Rotation, bits.Spin, bits.Gravity) = ((0.08f, 0.22f), (0, 360), (-500, 500), 1300);
            });
        SetAge(Den.GreatDragon);
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win) && Node.Active)
                kit.Panel.Run(Cheer());
        });
    }

    public Node Node { get; }

    public GreatDragon Great { get; }

    /// <summary>The dragon as it is now.</summary>
    public IFireBreather Dragon { get; private set; } = null!;

    public void SetAge(int age)
    {
        Dragon = ages[age];
        for (var other = 0; other < Ages; other++)
            ages[other].Node.Active = other == age;
        nest.Node.Active = age != Den.GreatDragon;
        Great.Node.LocalPosition = Seat;
    }

    /// <summary>The great dragon dives behind its hoard, until an age is set.</summary>
    public IEnumerator Dive() =>
        Motions.Over(0.6f, share => Great.Node.LocalPosition = Seat - new Vector3(0, 700 * share, 0), Ease.InBack);

    /// <summary>It bursts out of its old shape in a blaze of light.</summary>
    /// <param name="frames">Until the next age stands there.</param>
    public IEnumerator Grow(int age, int frames)
    {
        sounds.PlaySound("crack");
        Dragon.IsBreathing = light.Active = true;
        for (var frame = 1; frame <= frames; frame++)
        {
            light.LocalScale = new(1.2f * frame / frames, 1.2f * frame / frames, 1);
            yield return null;
        }
        Dragon.IsBreathing = false;
        SetAge(age);
        shards.Emit(18);
        sounds.PlaySound(age == Den.GreatDragon ? "roar" : "grow");
        kit.Panel.Run(Rise(Dragon.Node));
    }

    /// <summary>It shows its teeth.</summary>
    private IEnumerator Cheer()
    {
        var dragon = Dragon;
        dragon.IsBreathing = true;
        yield return Wait.Seconds(0.9f);
        dragon.IsBreathing = false;
    }

    private IEnumerator Rise(Node figure)
    {
        yield return Motions.Over(
            0.6f,
            share =>
            {
                var size = Ease.OutBack.At(share);
                figure.LocalScale = new(0.5f + size / 2, 0.5f + size / 2, 1);
                light.LocalScale = new(1.2f * (1 - share), 1.2f * (1 - share), 1);
            }
        );
        light.Active = false;
    }
}
