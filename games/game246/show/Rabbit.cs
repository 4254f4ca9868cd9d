/*
 * Puts the rabbit and his mortar on the ground of the scene and ties the blow of his mallet to its
 * sound and to the jolt of the mortar. Pound only starts the clip; the clip's cue then calls
 * Strike at the moment of the hit. He cheers by himself at wins that the kit does not count as
 * small.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game246;

/// <summary>The jade rabbit in his space suit. He pounds whatever lands in his mortar.</summary>
public sealed class Rabbit
{
    private const string PoundName = "pound";
    private const string Mallet = "Mallet";
    private const int Size = 290;

    /// <summary>Degrees at which he holds the mallet up.</summary>
    private const float Raised = 58;

    private readonly SoundHolder sounds;
    private readonly Character rabbit;
    private readonly Node mortar;

    public Rabbit(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        rabbit = Character.Create(kit.Ground, kit.Bundle, "rabbit", Size, -556, -8);
        var mallet = rabbit.AddProp(Mallet, "mallet", 19, 82, 0, shown: true);
        mallet.SetSize(160, 76);
        mallet.Pivot = Pivot.Left;
        // The blow lifts the mallet from 58 to 82 degrees, brings it down to -6 at 0.24, where the
        // cue sits, and ends at 58 again. The other two clips hold it at 58, so a finished blow
        // passes into them without a jump.
        rabbit.Add(
            Hold(Acts.Idle()),
            Hold(Acts.Rock(Acts.CheerName)),
            Acts.Rock(PoundName, 0.5f)
                .On($"{Character.Body}/{Mallet}")
                .Angle((0, Raised), (0.12f, Raised + 24), (0.24f, -6, Ease.InQuad), (0.32f, -6), (0.5f, Raised))
                .Cue(0.24f, PoundName)
        );
        mortar = kit.Ground.AddNode("Mortar", -466, 34);
        mortar.AddSprite("mortar", 0, 0, 132, 102, kit.Bundle).Lit();
        rabbit.Cued.Add(_ => Strike());
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win))
                rabbit.Play(Acts.CheerName);
        });

        static Clip Hold(Clip clip) => clip.On($"{Character.Body}/{Mallet}").Angle((0, Raised));
    }

    /// <summary>In the space of the window.</summary>
    public Vector3 MortarMouth => mortar.Position + new Vector3(0, 40, 0);

    /// <summary>One blow at a time.</summary>
    public void Pound()
    {
        // A call during a blow is dropped, so icons that land together share one.
        if (rabbit.Playing != PoundName)
            rabbit.Play(PoundName);
    }

    private void Strike()
    {
        sounds.PlaySound(PoundName);
        // Width is 2 minus height: the mortar starts 1.18 wide and 0.82 high and springs back to 1
        // by 1.
        Tween
            .Value(0.82f, 1, 0.25f, high => mortar.LocalScale = new(2 - high, high, 1))
            .Ease(Ease.OutBack)
            .Bind(rabbit);
    }
}
