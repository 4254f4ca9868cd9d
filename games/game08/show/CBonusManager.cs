/*
 * Stages the bonus round with three characters, the Buddha, his palm and the hero, all built once
 * by the constructor in a world of their own. The public methods build on each other: init() sets
 * the resting poses, attack() starts the blow, counter() or end() resolves it, and close() clears
 * the smoke. attack() moves only the Buddha; a cue in his clip calls Strike(), which brings down
 * the palm and makes the hero brace. counter() and end() start from a palm that already lies on
 * the hero.
 */
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>
/// The bonus stage: in every round the Buddha's palm comes down on the monkey king. With a winning line he beats it back;
/// without one it buries him.
/// </summary>
public sealed class CBonusManager
{
    public const string World = "bonus";

    /// <summary>
    /// Names a clip of the hero and one of the palm; Strike() loops both by this one name.
    /// </summary>
    private const string Hold = "hold";
    /// <summary>
    /// Height of the palm when it is down. "attack" ends here, the hold clip trembles between -190
    /// and -198, and "counter" and "end" start here, so the hand doesn't jump from one clip to the
    /// next.
    /// </summary>
    private const float PalmDown = -190;

    /// <summary>
    /// Unseen until 0.15 s, at full strength at 0.2 s, just when the leap of "counter1" peaks, and
    /// back to nothing at 0.6 s, so nobody has to hide the effect afterwards.
    /// </summary>
    private static readonly Clip Spark = new Clip()
        .Scale((0.15f, 0.2f), (0.5f, 1.6f, Ease.OutCubic))
        .Alpha((0.15f, 0), (0.2f, 1), (0.6f, 0));

    private readonly SoundHolder sounds;
    private readonly Character m_aniWuKong;
    private readonly Character m_aniBuddha;
    private readonly Character m_aniBergamot;
    private readonly Particles m_goSmoke;
    private readonly ClipPlayer[] m_objWuKongBonusEffect;

    public CBonusManager(SlotScene kit, SoundHolder sounds, CAniManager show)
    {
        this.sounds = sounds;
        var world = kit.AddWorld(World);
        world.Ground.Add<Lobby.TakenCorner>();
        world.AddMotes("#ffe9b0", "sparkle");
        world.AddRays("#ffe08a90", -490, 130, 620);
        var stage = world.Node.AddNode("Stage", -250, -215);

        m_aniBuddha = Character.Create(stage, kit.Bundle, "buddha", 340, -240, 130);
        var lotus = m_aniBuddha.AddProp("Lotus", "lotus", 0, 2, 350, shown: true);
        (lotus.Height, lotus.Node.SiblingIndex) = (170, 0);
        m_aniBuddha.Add(Acts.Hover(), Acts.Attack("attack", 0.8f, reach: 30).Cue(0.3f, "Attack"));

        m_aniWuKong = Character.Create(stage, kit.Bundle, "hero", 190, 0, 10);
        m_aniWuKong.AddProp("Cloud", "nimbus", 0, -4, 210, shown: true).Lit().Height = 96;
        m_aniWuKong.AddProp("Staff", "staff", 56, 100, 200, shown: true);
        m_aniWuKong.Add(Acts.Hover(), Brace(), Thrust(), Acts.Twirl("counter2", 0.8f));

        m_aniBergamot = Character.Create(stage, kit.Bundle, "palm", 260, 10, 330);
        m_aniBergamot.Add(PalmClips());
        // The cue's name is ignored: any cue added to a clip of the Buddha would bring down the
        // palm as well. Likewise any cue of the palm shakes the screen; "thud" in its "end" clip
        // does so.
        m_aniBuddha.Cued.Add(_ => Strike());
        m_aniBergamot.Cued.Add(_ => show.setShake(15, 30));

        // In the order of the counter clips, as counter() takes the effect at kind - 1.
        m_objWuKongBonusEffect = [AddEffect("blow"), AddEffect("circlet")];
        m_goSmoke = stage
            .AddNode("Smoke", 0, 40)
            .Add<Particles>(smoke =>
            {
                (smoke.Atlas, smoke.SpriteNames, smoke.Life, smoke.Drag) = (kit.Art, ["cloud"], (0.8f, 1.6f), 2);
                (smoke.Speed, smoke.Direction, smoke.Size) = ((150, 420), (-10, 190), (0.4f, 1));
                smoke.AlphaOverLife = new((0.4f, 1), (1, 0));
            });

        ClipPlayer AddEffect(string sprite)
        {
            var effect = stage.AddSprite(sprite, 10, 230, 220, 220, kit.Bundle);
            effect.Alpha = 0;
            return effect.Node.Add<ClipPlayer>();
        }
    }

    /// <summary>
    /// Undoes what end() leaves behind, a hidden hero and a palm without a rest clip, so it has to
    /// run before the next attack().
    /// </summary>
    public void init()
    {
        (m_aniWuKong.Node.Active, m_aniBergamot.RestClip) = (true, Acts.IdleName);
        m_aniWuKong.Play(Acts.IdleName, loop: true);
        m_aniBergamot.Play(Acts.IdleName, loop: true);
    }

    /// <summary>
    /// The palm starts at the cue, 0.3 s into this clip, and needs 0.45 s to come down: about 0.75
    /// s must pass before counter() or end().
    /// </summary>
    public void attack()
    {
        m_aniBuddha.Play("attack");
        sounds.PlaySound("chant");
    }

    public void counter()
    {
        // Must be 1 or 2: there are two counter clips and two effects.
        var kind = Maths.RandomInt(1, 3);
        m_aniBergamot.Play("counter");
        m_aniWuKong.Play($"counter{kind}");
        m_objWuKongBonusEffect[kind - 1].Play(Spark);
        sounds.PlaySound(kind == 1 ? "hit4" : "cross");
    }

    /// <summary>
    /// The palm gets no rest clip, so that idling doesn't lift it off the buried hero again.
    /// </summary>
    public void end()
    {
        (m_aniWuKong.Node.Active, m_aniBergamot.RestClip) = (false, null);
        m_aniBergamot.Play("end");
        m_goSmoke.Emit(22);
        sounds.PlaySound("caught");
    }

    public void close() => m_goSmoke.Clear();

    /// <summary>He holds the staff over his head, and trembles under the weight.</summary>
    private static Clip Brace() =>
        new Clip(Hold)
            .On(Character.Body)
            .ScaleY((0, 0.86f), (0.08f, 0.82f), (0.16f, 0.86f))
            .X((0, -3), (0.08f, 3), (0.16f, -3))
            .On($"{Character.Body}/Staff")
            .Angle((0, 90))
            .X((0, 0))
            .Y((0, 196));

    private static Clip Thrust() =>
        new Clip("counter1")
            .On(Character.Body)
            .Y((0, 0), (0.2f, 80, Ease.OutCubic), (0.8f, 0))
            .On($"{Character.Body}/Staff")
            .Scale((0, 1), (0.2f, 2, Ease.OutBack), (0.5f, 2), (0.8f, 1))
            .Y((0, 100), (0.2f, 220), (0.5f, 220), (0.8f, 100));

    private static Clip[] PalmClips() =>
        [
            Palm(Acts.IdleName, (0, 20)).Y((0, -70), (1.2f, -50), (2.4f, -70)),
            Palm("attack", (0, 20), (0.2f, 0), (0.45f, 90)).Y((0, -70), (0.2f, 0), (0.45f, PalmDown, Ease.InCubic)),
            Palm(Hold, (0, 90), (0.1f, 92), (0.2f, 90)).Y((0, PalmDown), (0.1f, PalmDown - 8), (0.2f, PalmDown)),
            Palm("counter", (0, 90), (0.3f, -25, Ease.OutCubic), (0.9f, 20))
                .Y((0, PalmDown), (0.3f, 50, Ease.OutCubic), (0.9f, -70)),
            Palm("end", (0, 90)).Y((0, PalmDown), (0.12f, -400, Ease.InQuad)).Cue(0.12f, "thud"),
        ];

    /// <summary>The keys turn the hand about its middle; what follows moves it.</summary>
    private static Clip Palm(string name, params Keyframe[] angles) =>
        new Clip(name).On($"{Character.Body}/{Character.Figure}").Angle(angles).On(Character.Body);

    private void Strike()
    {
        m_aniBergamot.Play("attack");
        // Follows the blow without a jump, since "attack" ends at the angle and height at which
        // this clip begins.
        m_aniBergamot.Queue(Hold, loop: true);
        m_aniWuKong.Play(Hold, loop: true);
        sounds.PlaySound("palm");
    }
}
