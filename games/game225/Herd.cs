/*
 * Builds a herd of a leader, three followers with shields and nine smaller deer in the distance,
 * and switches it between running and standing. Create adds the meadow and a hidden node, which
 * Build fills; Build also hands leader and followers to the fields of MooseMgr. SetRunning sets
 * clips and dust for the whole herd, while OnUpdate here moves only the distant deer. Both walk
 * the lists that Build has gathered.
 */
using Engine;
using Games.Kit;
using Games.WeeklyMeter;

namespace Game225;

/// <summary>The golden stag leads deer that carry shields, and further ones race them in the distance.</summary>
public sealed class Herd : MooseMgr
{
    /// <summary>
    /// Leap names its clip so, and SetRunning plays it by that name; the two must agree.
    /// </summary>
    private const string RunClip = "run";

    private readonly List<Character> animals = [];
    private readonly List<Particles> dust = [];
    private readonly List<Node> distant = [];
    private Sprite followers = null!;
    private bool isRunning;

    protected override float FirstDistance => 650;

    protected override float LeaderExit => -1000;

    public static Herd Create(SlotScene kit, World world)
    {
        world.Node.AddSprite("meadow", 0, -315, atlas: kit.Bundle);
        var node = world.Node.AddNode(nameof(Herd), 0, -270);
        node.Active = false;
        return node.Add<Herd>(herd => herd.Build(kit, node));
    }

    /// <summary>
    /// Fades the followers through their common parent. SetRunning sets its alpha back to 1, or
    /// they would stay invisible in the next run.
    /// </summary>
    public override void FadeMooses() => TweenAlpha.Begin(followers.Node, 0.5f, 0);

    protected override void SetRunning(bool isRunning)
    {
        (this.isRunning, followers.Alpha) = (isRunning, 1);
        foreach (var animal in animals)
            animal.Play(isRunning ? RunClip : Acts.IdleName, loop: true);
        dust.ForEach(cloud => cloud.Rate = isRunning ? 30 : 0);
    }

    protected override void OnUpdate()
    {
        if (!isRunning)
            return;
        for (var i = 0; i < distant.Count; i++)
        {
            // Steps of 7, 9 or 11 to the left in each update, by the deer's row.
            var x = distant[i].LocalPosition.X - 7 - i % 3 * 2;
            // A deer that passes -950 comes in again on the right: -952 becomes 948. Nine deer
            // placed 211 apart span about the same 1900, so the row has no large gap at the start.
            distant[i].LocalPosition = distant[i].LocalPosition with { X = x < -950 ? x + 1900 : x };
        }
    }

    /// <summary>One bound, with the nose up on the way up.</summary>
    private static Clip Leap(float seconds, float height) =>
        new Clip(RunClip)
            .On(Character.Body)
            .Y((0, 0), (seconds / 2, height, Ease.OutQuad), (seconds, 0, Ease.InQuad))
            .Angle((0, 0), (seconds / 4, -11), (seconds * 3 / 4, 9), (seconds, 0));

    private void Build(SlotScene kit, Node node)
    {
        for (var i = 0; i < 9; i++)
        {
            // The remainder sets three rows: deer of 110, 132 and 154 at heights of 92, 80 and 68.
            // The larger and lower ones seem nearer, and OnUpdate moves them faster to match.
            var deer = AddAnimal(
                kit,
                node.AddNode("Distant", i * 211 - 850, 92 - i % 3 * 12),
                "deer",
                110 + i % 3 * 22
            );
            // This sprite gets no picture; it is there for its alpha, which dims the deer below
            // it.
            deer.Node.Parent!.Add<Sprite>().Alpha = 0.85f;
            distant.Add(deer.Node.Parent);
        }
        followers = node.AddNode("Followers").Add<Sprite>();
        for (var i = 0; i < 3; i++)
        {
            var follower = AddDusty(kit, followers.Node.AddNode("Follower"));
            // The shield hangs on the body, the part that the run clip moves, so it bounds along
            // with the deer. The figure must therefore have a node of that name.
            var body = AddAnimal(kit, follower, "deer", 330).Node.Find(Character.Body)!;
            m_listMooses.Add(new(kit, follower, body.AddSprite("shield", 44, 140, atlas: kit.Bundle).Node, 84));
        }
        m_leadMoose = AddDusty(kit, node.AddNode("Leader"));
        m_leadMoose.AddLight("glow", 0, 170, 620, "#ffc85080");
        AddAnimal(kit, m_leadMoose, "hero", 370);
    }

    private Character AddAnimal(SlotScene kit, Node place, string figure, int size)
    {
        var animal = Character.Create(place, kit.Bundle, figure, size);
        // The number of animals already added sets the length of the bound, from 0.36 to 0.45
        // seconds in four steps, so that neighbours don't run in time with each other. The height
        // is a sixth of the size: 55 for a follower of 330.
        animals.Add(animal.Add(Leap(0.36f + animals.Count % 4 * 0.03f, size / 6f)));
        return animal;
    }

    /// <summary>
    /// Returns the node it was given, so that a call can wrap the making of that node.
    /// </summary>
    private Node AddDusty(SlotScene kit, Node animal)
    {
        dust.Add(
            animal
                .AddNode("Dust", 60, 20)
                .Add<Particles>(cloud =>
                {
                    (cloud.Atlas, cloud.SpriteNames, cloud.StayBehind) = (kit.Art, ["maple", "leaf"], true);
                    (cloud.Life, cloud.Speed, cloud.Direction, cloud.Gravity) = (
                        (0.5f, 0.9f),
                        (160, 380),
                        (30, 110),
                        600
                    );
                    (cloud.Size, cloud.Spin, cloud.AlphaOverLife) = (
                        (0.15f, 0.36f),
                        (-400, 400),
                        new((0.6f, 1), (1, 0))
                    );
                })
        );
        return animal;
    }
}
