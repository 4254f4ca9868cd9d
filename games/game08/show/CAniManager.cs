using System.Collections;
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>Stages a fight against the dragon, shows its title, and answers the events of the fighter's clip.</summary>
public sealed class CAniManager : Component
{
    private const float FighterX = -490;
    private const float FloorY = 24;
    private const int MasterFight = 8;
    private const string FireEvent = "wukong_attack04";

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
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Node arena = null!;
    private Character foe = null!;
    private ClipPlayer blow = null!;
    private Particles m_EffectFire = null!;
    private Sprite[] titles = [];
    private Routine? shake;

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
            show.setIdle();
        });
    }

    /// <param name="number">1 to 13.</param>
    public void setFight(int number)
    {
        var fight = Fights.All[number - 1];
        foreach (var (name, fighter) in fighters)
            fighter.Node.Active = name == fight.Fighter;
        (arena.Active, foe.RestClip) = (true, Acts.IdleName);
        foe.Play("enter");
        // the fire goes on until the show ends, so he stays in the air
        fighters[fight.Fighter].RestClip = number == Messages.FireFight ? null : Acts.IdleName;
        fighters[fight.Fighter].Play(fight.Clip.Name);
        if (number == MasterFight)
            sounds.PlaySound("hit1");
        Run(ShowTitle(fight.Clip.Name));
    }

    public void setIdle()
    {
        (arena.Active, m_EffectFire.Rate) = (false, 0);
        m_EffectFire.Clear();
        sounds.StopSound("fire");
        Array.ForEach(titles, title => title.Alpha = 0);
    }

    /// <summary>Shakes the scenery, less and less.</summary>
    public void setShake(int frames, float power)
    {
        shake?.Stop();
        shake = Run(Shake(frames, power));
    }

    /// <summary>Tumbles away into the sky.</summary>
    private static Clip KnockedOut() =>
        new Clip("fall")
            .On(Character.Body)
            .Y((0, 0), (1, 330, Ease.OutQuad))
            .X((0, 0), (1, 70))
            .Angle((0, 0), (1, 600, Ease.Linear))
            .Scale((0, 1), (1, 0, Ease.OutSine));

    private void Cast()
    {
        foe = Character.Create(arena, kit.Bundle, "dragon", 250, FighterX + Fights.Reach, FloorY);
        foe.Add(Acts.Enter("enter", 0.45f, from: -160), Acts.Hurt("hurt", 0.35f), KnockedOut());
        foe.Mirrored = true;
        foreach (var (name, props) in Fights.Props)
        {
            var fighter = fighters[name] = Character.Create(arena, kit.Bundle, name, 230, FighterX, FloorY);
            foreach (var (prop, sprite, x, y, size) in props)
                fighter.AddProp(prop, sprite, x, y, size, shown: prop == "Weapon");
            fighter.Add([.. Fights.All.Where(fight => fight.Fighter == name).Select(fight => fight.Clip)]);
            fighter.Cued.Add(cue => onCallBackEvent(cue.Name));
        }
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
        if (force != default || name == Fights.Touch)
        {
            foe.Play("hurt");
            blow.Play(Blow);
        }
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
                var share = Maths.Clamp01((tick - 5 * index) / 10f);
                title.SpriteName = "word_" + text;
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
            var reach = power * (1 - (float)tick / frames);
            kit.Worlds.Node.LocalPosition = new(Maths.RandomFloat(-reach, reach), Maths.RandomFloat(-reach, reach), 0);
            yield return null;
        }
    }
}
