/*
 * Builds the room around the reels and moves the vault door with them. Create adds the props, the
 * alarm's lamps and lasers, the door and the guard. Open and Shut only set goal; OnUpdate eases
 * gap towards it in each update and derives the door's width, its shade, the hoard and the coins
 * from gap. The dial's speed follows the number of reels still running, and the guard wakes or
 * sleeps when the world changes.
 */
using Engine;
using Games.Kit;

namespace Game67;

/// <summary>
/// The room: the great dial of the door that turns with the reels, and a guard who sleeps until the alarm. With each respin
/// the door swings a little further open, and the gold behind it shines out.
/// </summary>
public sealed class Vault : Component
{
    public const string Alarm = "alarm";

    private const string Sleep = "sleep";

    /// <summary>Degrees a frame for each reel that runs.</summary>
    private const float DialSpeed = 0.7f;

    private const int DialSize = 740;

    /// <summary>Of the door's width, for each respin.</summary>
    private const float Step = 0.09f;

    /// <summary>It never shows its edge.</summary>
    private const float WidestGap = 0.6f;

    private Drums drums = null!;
    private Node hinge = null!;
    private Sprite dial = null!;
    private Sprite hoard = null!;
    private Particles coins = null!;
    private float speed;
    private float gap;
    private float goal;

    public static Vault Create(SlotScene kit, Drums drums)
    {
        var alarm = kit.AddWorld(Alarm);
        alarm.Picture.Color = Color.FromHex("#ff6858");
        AddProps(kit, kit.Home);
        AddProps(kit, alarm);
        kit.AddScenery();
        AddAlarm(kit, alarm);
        var door = kit.Scenery.AddNode("Door", 0, kit.Board.LocalPosition.Y + 16);
        // OnUpdate reads the drums and the nodes that BuildDoor makes, so both steps have to be
        // done before the first update.
        var vault = door.Add<Vault>(it => it.drums = drums);
        vault.BuildDoor(kit);
        AddGuard(kit);
        return vault;
    }

    /// <summary>Opens the door a little more.</summary>
    public void Open() => goal = Math.Min(WidestGap, goal + Step);

    /// <summary>
    /// The door does not jump: gap shrinks over the next updates, while the coins stop at once
    /// because their rate also looks at goal.
    /// </summary>
    public void Shut() => goal = 0;

    /// <summary>Like a safe's, it turns the other way for each reel.</summary>
    protected override void OnUpdate()
    {
        var running = drums.All.Count(drum => !drum.Bar.IsIdle);
        // Three running reels aim at -2.1 degrees, two at 1.4, one at -0.7 and none at 0. Taking a
        // fifth of the difference each time softens the change of direction.
        speed = Maths.Lerp(speed, DialSpeed * running * (running == 2 ? 1 : -1), 0.2f);
        dial.Node.LocalAngle = (dial.Node.LocalAngle + speed) % 360;
        // The first Open sets goal to 0.09, of which the first update covers 6 percent, 0.0054.
        // The seventh respin would reach 0.63 and is held at 0.6.
        gap = Maths.Lerp(gap, goal, 0.06f);
        // The dial hangs under the hinge, so narrowing the hinge draws it towards its left edge.
        // At the widest gap 40 percent of its width is left.
        hinge.LocalScale = new(1 - gap, 1, 1);
        dial.Color = Color.Lerp(Color.White, Color.Gray, gap);
        // The easing only creeps towards 0, so a small threshold hides the hoard, and the coins
        // under it, once the door is as good as shut.
        hoard.Node.Active = gap > 0.005f;
        coins.Rate = goal > 0 ? 60 * gap : 0;
    }

    /// <summary>What lies in the vault, and the door before it, which hangs on its left edge.</summary>
    private void BuildDoor(SlotScene kit)
    {
        // It is 30 smaller than the dial, so that the shut door covers it.
        hoard = Node.AddSprite("hoard", 0, 0, DialSize - 30, DialSize - 30, kit.Bundle);
        hoard.Node.AddRays(0, 0, 1100, "#ffd050");
        hoard.Node.AddGlints(180, 60, 360, 600, rate: 16);
        coins = hoard
            .Node.AddNode("Coins", 270, 60)
            .Add<Particles>(fall =>
            {
                (fall.Atlas, fall.SpriteNames) = (
                    Atlas.Find("ui"),
                    [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]
                );
                (fall.PicturesPerSecond, fall.Life, fall.Gravity, fall.Spread) = (20, 1.4f, 900, new(60, 260));
                (fall.Speed, fall.Direction, fall.Size) = ((120, 380), (30, 80), (0.35f, 0.6f));
            });
        // The hinge stands half a dial to the left and the dial half a dial to the right of it, so
        // the shut door is centred while its scale works from the edge.
        hinge = Node.AddNode("Hinge", -DialSize / 2f);
        dial = hinge.AddSprite("dial", DialSize / 2f, 0, DialSize, DialSize, kit.Bundle);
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
                // Beams lie at heights 190, 50 and -90. The sign of side mirrors their place and
                // tilt, and the tilt changes direction from one beam to the next.
                var beam = alarm.Node.AddNode("Laser", side * 520, 190 - 140 * i);
                beam.LocalAngle = side * (i % 2 == 0 ? 14 : -18);
                beam.AddSprite("laser", 0, 0, 820, 16, kit.Bundle).Node.Swaying(12, 1.1f + 0.3f * i);
            }
        }
    }

    private static void AddGuard(SlotScene kit)
    {
        var post = kit.Scenery.AddNode("Post", 536, -170);
        var guard = Character.Create(post, kit.Bundle, "guard", 330, -20, 8).Add(Acts.Sleep(Sleep));
        guard.AddSkin(Sleep, (Character.Figure, "guard_asleep")).AddSkin(Alarm, (Character.Figure, "guard"));
        post.AddSprite("safe", 0, 0, 210, 170, kit.Bundle);
        post.AddSprite("bag", 74, 112, 84, 84, kit.Bundle);
        var snore = post.AddSprite("zzz", 66, 330, 80, 80, kit.Bundle).Breathing(0.3f, 1.3f).Node.Bobbing(10, 2.6f);
        // Changed tells only of later changes, so the sleeping state is set here by hand, after
        // both skins have been added.
        Watch(isAwake: false);
        kit.Worlds.Changed.Add(world => Watch(world.Name == Alarm));

        // RestClip has to be set before Play, which starts that clip. Any world but the alarm
        // sends the guard back to sleep.
        void Watch(bool isAwake)
        {
            (guard.RestClip, snore.Active) = (isAwake ? Acts.IdleName : Sleep, !isAwake);
            guard.Speed = isAwake ? 3 : 0.5f;
            guard.SetSkin(isAwake ? Alarm : Sleep);
            guard.Play(guard.RestClip, loop: true);
        }
    }
}
