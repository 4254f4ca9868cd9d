using Engine;
using Games.Kit;

namespace Game67;

/// <summary>The room: the great dial of the door that turns with the reels, and a guard who sleeps until the alarm.</summary>
public sealed class Vault : Component
{
    public const string Alarm = "alarm";

    private const string Sleep = "sleep";

    /// <summary>Degrees a frame for each reel that runs.</summary>
    private const float DialSpeed = 0.7f;

    private Drums drums = null!;
    private Node dial = null!;
    private float speed;

    public static void Create(SlotScene kit, Drums drums)
    {
        var alarm = kit.AddWorld(Alarm);
        alarm.Picture.Color = Color.FromHex("#ff6858");
        AddProps(kit, kit.Home);
        AddProps(kit, alarm);
        kit.AddScenery();
        AddAlarm(kit, alarm);
        var dial = kit.Scenery.AddSprite("dial", 0, kit.Board.LocalPosition.Y + 16, 740, 740, kit.Bundle).Node;
        dial.Add<Vault>(vault => (vault.drums, vault.dial) = (drums, dial));
        AddGuard(kit);
    }

    /// <summary>Like a safe's, it turns the other way for each reel.</summary>
    protected override void OnUpdate()
    {
        var running = drums.All.Count(drum => !drum.Bar.IsIdle);
        speed = Maths.Lerp(speed, DialSpeed * running * (running == 2 ? 1 : -1), 0.2f);
        dial.LocalAngle = (dial.LocalAngle + speed) % 360;
    }

    private static void AddProps(SlotScene kit, World world)
    {
        foreach (var side in (int[])[-1, 1])
            world.Ground.AddSprite("gold", side * 750, 70, atlas: kit.Bundle).Node.AddGlints(0, 0, 140, 120);
        world.Ceiling.AddSprite("camera", 570, -56, 110, 110, kit.Bundle).Node.Swaying(8, 4);
    }

    private static void AddAlarm(SlotScene kit, World alarm)
    {
        foreach (var side in (int[])[-1, 1])
        {
            alarm.Ceiling.AddLight("rays", side * 400, -44, 420, "#ff3018").Node.Turning(2);
            alarm.Ceiling.AddSprite("siren", side * 400, -36, 84, 84, kit.Bundle).Flip = Flip.Vertical;
            for (var i = 0; i < 3; i++)
            {
                var beam = alarm.Node.AddNode("Laser", side * 520, 190 - 140 * i);
                beam.LocalAngle = side * (i % 2 == 0 ? 14 : -18);
                beam.AddSprite("laser", 0, 0, 820, 16, kit.Bundle).Node.Swaying(12, 1.1f + 0.3f * i);
            }
        }
    }

    private static void AddGuard(SlotScene kit)
    {
        var post = kit.Scenery.AddNode("Post", 536, -170);
        var guard = Character.Create(post, kit.Bundle, "guard", 190, -14, 52).Add(Acts.Sleep(Sleep));
        post.AddSprite("safe", 0, 0, 210, 170, kit.Bundle);
        post.AddSprite("bag", 64, 110, 76, 76, kit.Bundle);
        var snore = post.AddSprite("zzz", 50, 250, 70, 70, kit.Bundle).Breathing(0.3f, 1.3f).Node.Bobbing(10, 2.6f);
        Watch(isAwake: false);
        kit.Worlds.Changed.Add(world => Watch(world.Name == Alarm));

        void Watch(bool isAwake)
        {
            (guard.RestClip, snore.Active) = (isAwake ? Acts.IdleName : Sleep, !isAwake);
            guard.Speed = isAwake ? 3 : 0.5f;
            guard.Play(guard.RestClip, loop: true);
        }
    }
}
