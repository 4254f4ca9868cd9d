/*
 * Builds the train of the bonus and moves its parts. Create lays the viaduct, adds a hidden node
 * and lets Build fill m_listMooses and m_leadMoose, which come from MooseMgr. After that the
 * overrides do the work: SetRunning sets the steam, OnMoved makes outriders and wheels follow the
 * middle carriage, and Score lets carriages celebrate. Each Car shows its multiplier on a ribbon
 * on the roof.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;

namespace Game230;

/// <summary>A locomotive and its carriages on a viaduct. The windows in their middles show the labels.</summary>
public sealed class Train : MooseMgr
{
    /// <summary>
    /// Used twice: it makes FirstDistance 50 wider than the plain spacing and LeaderExit 50 lower,
    /// so both shift when it changes.
    /// </summary>
    private const float FirstPaddingDistance = 50;
    private const float RailY = -170;
    private const float WheelRadius = 34;

    private readonly List<Node> wheels = [];

    /// <summary>A plain carriage before and behind the three, so that a wide window sees no end of the train.</summary>
    private Node[] outriders = [];
    /// <summary>
    /// Null until Build has run, so SetRunning must not be called before.
    /// </summary>
    private Particles steam = null!;

    protected override float FirstDistance => Distance_Between_Mooses + FirstPaddingDistance;

    protected override float LeaderExit => -(Initial_Position + FirstPaddingDistance);

    public static Train Create(SlotScene kit, World world)
    {
        // Seven arches, 289 apart, with centres from x = -867 to x = 867.
        for (var arch = -3; arch <= 3; arch++)
            world.Node.AddSprite("viaduct", arch * 289, RailY - 175, atlas: kit.Bundle);
        var node = world.Node.AddNode(nameof(Train), 0, RailY);
        node.Active = false;
        return node.Add<Train>(train => train.Build(kit, node));
    }

    /// <summary>Puffs that rise and swell.</summary>
    public static Particles AddSteam(SlotScene kit, Node funnel, float size) =>
        funnel.Add<Particles>(puffs =>
        {
            (puffs.Atlas, puffs.SpriteNames, puffs.StayBehind) = (kit.Art, ["puff"], true);
            (puffs.Life, puffs.Speed, puffs.Direction, puffs.Size) = (1.4f, (110 * size, 170 * size), (70, 110), size);
            (puffs.SizeOverLife, puffs.AlphaOverLife) = (new((0, 0.3f), (1, 1.5f)), new((0, 0.95f), (1, 0)));
        });

    /// <summary>The right carriage celebrates too, though only a wide window shows it.</summary>
    public override Node Score()
    {
        // Only the base call supplies the returned node; the result of this one is dropped.
        m_listMooses[2].Score();
        return base.Score();
    }

    protected override void SetRunning(bool isRunning) => steam.Rate = isRunning ? 26 : 4;

    /// <summary>
    /// All is worked out anew from the position of the middle carriage, so nothing adds up over
    /// time and the parts cannot drift from each other.
    /// </summary>
    protected override void OnMoved()
    {
        var middle = m_listMooses[1].Node.LocalPosition;
        // This outrider runs two spacings ahead of the middle, at the head of the train, so it
        // shows only while the locomotive does not.
        outriders[0].Active = !m_leadMoose.Active;
        outriders[0].LocalPosition = middle with { X = middle.X - 2 * Distance_Between_Mooses };
        outriders[1].LocalPosition = middle with { X = middle.X + 2 * Distance_Between_Mooses };
        // The angle comes from the position, not from time: the wheels stand when the train
        // stands, and 720 units of way make one turn of 360 degrees.
        foreach (var wheel in wheels)
            wheel.LocalAngle = -middle.X / 2;
    }

    private void Build(SlotScene kit, Node node)
    {
        // These stay out of m_listMooses, so they get no window or number, but AddCarriage still
        // enters their wheels for turning.
        outriders = [AddCarriage(kit, node), AddCarriage(kit, node)];
        // The order counts: OnMoved takes index 1 for the middle carriage, and Score takes index 2
        // for the right one.
        for (var i = 0; i < 3; i++)
        {
            var carriage = AddCarriage(kit, node);
            m_listMooses.Add(new Car(kit, carriage, carriage.AddNode("Window", 0, 164)));
        }
        m_leadMoose = node.AddNode("Locomotive");
        // The size of 1.1 scales the speed of the puffs as well, to between 121 and 187.
        steam = AddSteam(kit, m_leadMoose.AddNode("Funnel", -140, 352), 1.1f);
        m_leadMoose.AddSprite("engine", 0, 230, atlas: kit.Bundle);
        AddWheels(kit, m_leadMoose, 215, 325);
    }

    /// <summary>
    /// Only the body bobs, not the carriage node, so the wheels keep to the rail.
    /// </summary>
    private Node AddCarriage(SlotScene kit, Node train)
    {
        var carriage = train.AddNode("Carriage");
        carriage.AddSprite("carriage", 0, 172, atlas: kit.Bundle).Node.Bobbing(1.5f, 0.4f);
        AddWheels(kit, carriage, -250, -170, 170, 250);
        return carriage;
    }

    /// <summary>
    /// The origin of a vehicle lies on the rail, so a centre one WheelRadius above it puts the
    /// wheel on the rail. A vehicle whose wheels are not added here would slide without turning
    /// them.
    /// </summary>
    private void AddWheels(SlotScene kit, Node vehicle, params float[] places) =>
        wheels.AddRange(places.Select(x => vehicle.AddSprite("wheel", x, WheelRadius, 76, 76, kit.Bundle).Node));

    /// <summary>A carriage that brings the multiplier shows the whole of it on its roof.</summary>
    private sealed class Car : FollowingMoose
    {
        /// <summary>
        /// Hidden by Reset and shown by Score, so the number that ShowTarget writes in between is
        /// not seen before the carriage celebrates.
        /// </summary>
        private readonly Node top;
        private readonly AbstractSpriteNumber multiplier;

        public Car(SlotScene kit, Node node, Node window)
            : base(kit, node, window, 118)
        {
            top = SlotScene.AddRibbon(node, 0, 286, 190).Node;
            multiplier = kit.AddNumber(top, 0, 2, 60);
        }

        public override void Reset(int number)
        {
            base.Reset(number);
            top.Active = false;
        }

        public override void ShowTarget(int number)
        {
            base.ShowTarget(number);
            // The multiplier is one more than the number: 2 is shown as x3.
            multiplier.SetNumber($"x{number + 1}");
        }

        public override Node Score()
        {
            top.Active = true;
            top.Pop(0);
            return base.Score();
        }
    }
}
