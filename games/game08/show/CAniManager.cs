/*
 * Plays a fight beside the turning reels and times its blow to the last reel. Cast builds every
 * fighter with his foe and clips once; setFight shows one pair and starts two routines, Duel for
 * the timing and ShowTitle for the name. Cues in the fighter's clip come back through
 * onCallBackEvent, which plays sounds, shakes the scenery and hurts or fells the foe. The foe's
 * RestClip links the two sides: Duel waits until the victory cue sets it to null. setIdle clears
 * the stage.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>
/// Stages a fight, shows its title, and answers the events of the fighter's clip. The last reel's stop is the blow.
/// </summary>
public sealed class CAniManager : Component
{
    private const float FighterX = -490;
    private const float FloorY = 24;
    private const int MasterFight = 8;

    /// <summary>A fighter who is late for the last reel takes so many seconds to his blow.</summary>
    private const float Rush = 0.07f;
    private const string FireEvent = "wukong_attack04";

    /// <summary>
    /// Cues that shake the scenery, with frames and strength. An entry here also makes the cue a
    /// hit on the foe.
    /// </summary>
    private static readonly Dictionary<string, (int Frames, float Power)> Shakes = new()
    {
        [FireEvent] = (15, 30),
        ["wukong_attack03"] = (15, 30),
        ["pig_attack03"] = (15, 30),
        ["pig_attack01_1"] = (10, 10),
        ["bull_attack01_1"] = (10, 10),
        ["bull_attack01_2"] = (15, 40),
        ["bull_attack02"] = (15, 40),
        ["pig_attack01_2"] = (15, 20),
        ["monk_attack02"] = (15, 20),
        ["monk_attack03"] = (15, 20),
        ["zang@Attack01"] = (15, 20),
    };

    private static readonly Dictionary<string, string> Sounds = new()
    {
        [Fights.Victory] = "victory",
        ["play_mkChDown1"] = "down1",
        ["play_mkChDown2"] = "down2",
        ["play_mkChRoll"] = "roll",
        ["play_mkChRun"] = "run",
        ["play_mkCloud"] = "cloud",
        ["play_mkWpCross"] = "cross",
        ["play_mkWpHit"] = "hit1",
        ["play_mkWpHit2"] = "hit2",
        ["play_mkWpHit3"] = "hit3",
        ["play_mkWpHit4"] = "hit4",
        ["play_mkWpKnock1"] = "knock1",
        ["play_mkWpKnock2"] = "knock2",
        ["play_mkWpSlash"] = "slash",
        ["play_mkWpSpin1"] = "spin1",
        ["play_mkWpSpin2"] = "spin2",
        ["play_mkWpSpin3"] = "spin3",
        ["play_mkWpCharge"] = "charge",
    };

    private static readonly Clip Blow = new Clip()
        .Scale((0, 0.4f), (0.2f, 1.5f, Ease.OutCubic))
        .Alpha((0.08f, 1), (0.25f, 0));

    private readonly Dictionary<string, Character> fighters = [];
    /// <summary>
    /// Keyed by the fighter's name, not the foe's, so one name finds both. Each fighter in
    /// Fights.Props therefore needs an entry in Fights.Foes, or setFight fails on the lookup.
    /// </summary>
    private readonly Dictionary<string, Character> foes = [];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Node arena = null!;
    private Character foe = null!;
    private ClipPlayer blow = null!;
    private Particles m_EffectFire = null!;
    private Sprite[] titles = [];
    private Routine? shake;
    private Routine? duel;

    /// <summary>Until the foe flies off.</summary>
    public bool IsFighting => duel is { Done: false };

    public static CAniManager Create(SlotScene kit, SoundHolder sounds)
    {
        // in front of the cabinet, over which the fire of fight 1 sweeps
        var layer = SlotScene.AddLayer(kit.Root, "Fights", 4);
        return layer.Add<CAniManager>(show =>
        {
            (show.kit, show.sounds) = (kit, sounds);
            show.arena = layer.AddEdge("Floor", bottom: Public.SlotPanelScene.Height).AddNode("Arena");
            show.Cast();
            show.titles = [.. Enumerable.Range(0, 2).Select(_ => layer.AddSprite("", -322, 222, 1, 1, kit.Bundle))];
            // Comes last, since it uses the flames from Cast and the titles.
            show.setIdle();
        });
    }

    /// <param name="number">1 to 13.</param>
    public void setFight(int number, CBarManager reels)
    {
        var fight = Fights.All[number - 1];
        foreach (var (name, fighter) in fighters)
            fighter.Node.Active = foes[name].Node.Active = name == fight.Fighter;
        (arena.Active, foe) = (true, foes[fight.Fighter]);
        // Must be set before Duel runs: the last fight left it null, and Duel would take that for
        // a foe already beaten.
        foe.RestClip = Acts.IdleName;
        foe.Play("enter");
        duel = Run(Duel(fight, fighters[fight.Fighter], staysUp: number == Messages.FireFight, reels));
        if (number == MasterFight)
            sounds.PlaySound("hit1");
        Run(ShowTitle(fight.Clip.Name));
    }

    /// <summary>
    /// Also ends what a fight leaves running, the looped fire and its sound, which no clip stops.
    /// </summary>
    public void setIdle()
    {
        duel?.Stop();
        (arena.Active, m_EffectFire.Rate) = (false, 0);
        m_EffectFire.Clear();
        sounds.StopSound("fire");
        Array.ForEach(titles, title => title.Alpha = 0);
    }

    /// <summary>Shakes the scenery, less and less.</summary>
    public void setShake(int frames, float power)
    {
        // Two shakes at once would both move the same node. The new one also brings the scenery
        // back from wherever the old one left it.
        shake?.Stop();
        shake = Run(Shake(frames, power));
    }

    /// <summary>On guard until the last reel is due, then with it to the blow.</summary>
    /// <param name="staysUp">The fire goes on until the show ends, so he stays in the air.</param>
    private IEnumerator Duel(Fight fight, Character fighter, bool staysUp, CBarManager reels)
    {
        (fighter.RestClip, fighter.Speed) = (Acts.IdleName, 1);
        fighter.Play(Acts.IdleName, loop: true);
        // the reels are being started
        yield return null;
        // Starts the clip early enough for its blow to fall on the last stop. A stop at tick 90 of
        // 1/60 s is due in 1.5 s; with the blow 0.6 s into the clip he waits 0.9 s. Reels that
        // land sooner end the wait.
        for (var wait = reels.LastStopTick * Time.Delta - fight.Blow; wait > 0 && !reels.HasLanded; wait -= Time.Delta)
            yield return null;
        fighter.RestClip = staysUp ? null : Acts.IdleName;
        fighter.Play(fight.Clip.Name);
        // The rest is clip time left before the blow. If the reel has landed with 0.35 s left, the
        // speed is 0.35 / 0.07 = 5 and eases to 1 as the rest shrinks. If it still turns, he
        // freezes once 0.07 s or less remain, and the loop goes on until HasLanded.
        for (var rest = fight.Blow; rest > 0; rest -= Time.Delta * fighter.Speed)
        {
            // he holds his weapon raised for a reel that takes longer
            fighter.Speed =
                reels.HasLanded ? Math.Max(1, rest / Rush)
                : rest > Rush ? 1
                : 0;
            yield return null;
        }
        fighter.Speed = 1;
        // Null is the mark of the victory cue. A clip without that cue would keep IsFighting true
        // until setIdle.
        yield return Wait.While(() => foe.RestClip != null);
        // Half the fall is enough; the foe is then already far off and shrinking.
        yield return Wait.Seconds(foe.LengthOf("fall") / 2);
    }

    /// <summary>Tumbles away into the sky.</summary>
    private static Clip KnockedOut() =>
        new Clip("fall")
            .On(Character.Body)
            .Y((0, 0), (1, 330, Ease.OutQuad))
            .X((0, 0), (1, 70))
            .Angle((0, 0), (1, 600, Ease.Linear))
            .Scale((0, 1), (1, 0, Ease.OutSine));

    /// <summary>
    /// Foe and fighter stand on one floor, Fights.Reach apart. The field foe is left at the last
    /// one made here and gets its real value in setFight.
    /// </summary>
    private void Cast()
    {
        foreach (var (fighter, figure) in Fights.Foes)
        {
            foe = foes[fighter] = Character.Create(arena, kit.Bundle, figure, 250, FighterX + Fights.Reach, FloorY);
            foe.Add(Acts.Enter("enter", 0.45f, from: -160), Acts.Hurt("hurt", 0.35f), KnockedOut());
            foe.Mirrored = true;
        }
        foreach (var (name, props) in Fights.Props)
        {
            var fighter = fighters[name] = Character.Create(arena, kit.Bundle, name, 230, FighterX, FloorY);
            foreach (var (prop, sprite, x, y, size) in props)
            {
                var part = fighter.AddProp(prop, sprite, x, y, size, shown: prop == "Weapon");
                if (sprite == "cloud")
                    part.Lit();
            }
            // Each fighter gets the clips of his own fights, so setFight can start them by name.
            fighter.Add([.. Fights.All.Where(fight => fight.Fighter == name).Select(fight => fight.Clip)]);
            fighter.Cued.Add(cue => onCallBackEvent(cue.Name));
        }
        // The flash sits 40 short of the foe, on the fighter's side, and stays invisible until a
        // hit plays it.
        var flash = arena.AddSprite("blow", FighterX + Fights.Reach - 40, 150, atlas: kit.Bundle);
        (flash.Alpha, blow) = (0, flash.Node.Add<ClipPlayer>());
        m_EffectFire = CFire.AddFlames(arena.AddNode("Fire", FighterX + 180, 340), kit);
        (m_EffectFire.Direction, m_EffectFire.Speed, m_EffectFire.Rotation) = ((-42, 4), (380, 620), (-120, -80));
    }

    private void onCallBackEvent(string name)
    {
        if (Sounds.TryGetValue(name, out var sound))
            sounds.PlaySound(sound);
        if (Shakes.TryGetValue(name, out var force))
            setShake(force.Frames, force.Power);
        // The force is (0, 0) when the cue is not in Shakes, so any shaking cue counts as a hit;
        // Fights.Touch is a hit without a shake.
        if (force != default || name == Fights.Touch)
        {
            foe.Play("hurt");
            blow.Play(Blow);
        }
        // Stands after the hit, so that a fall replaces the hurt clip. With no RestClip the foe
        // does not go back to idling.
        if (name == Fights.Victory)
        {
            foe.RestClip = null;
            foe.Play("fall");
        }
        if (name == FireEvent)
            BreatheFire();
    }

    private void BreatheFire()
    {
        sounds.PlaySound("fire", loop: true);
        m_EffectFire.Rate = 40;
    }

    /// <summary>The title shrinks into its place in ten frames, and its echo five frames later.</summary>
    private IEnumerator ShowTitle(string text)
    {
        for (var tick = 0; tick <= 15; tick++)
        {
            foreach (var (index, title) in titles.Index())
            {
                // At tick 5 the title is at 0.5, half opaque and 1.5 times its size, while the
                // echo is just starting at 0 and twice the size. At tick 15 both are at 1.
                var share = Maths.Clamp01((tick - 5 * index) / 10f);
                title.SpriteName = "word_" + text;
                // Scales to a height of 120 and keeps the proportions: a 200 by 60 picture becomes
                // 400 by 120. It needs the Info of the name set just before.
                title.SetSize((int)(title.Info!.Width * 120 / title.Info.Height), 120);
                (title.Alpha, title.Node.LocalScale) = (share, new(2 - share, 2 - share, 1));
            }
            yield return null;
        }
    }

    private IEnumerator Shake(int frames, float power)
    {
        for (var tick = 0; tick <= frames; tick++)
        {
            // Fades in a straight line: power 30 over 15 frames reaches 20 at tick 5 and 0 at the
            // last tick, which puts the scenery back at its origin. Frames must be above 0, as
            // they divide.
            var reach = power * (1 - (float)tick / frames);
            kit.Worlds.Node.LocalPosition = new(Maths.RandomFloat(-reach, reach), Maths.RandomFloat(-reach, reach), 0);
            yield return null;
        }
    }
}
