using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>What flies from the orb of a staff to the cells of the grid, each on a curve of its own.</summary>
public sealed class SkillAttackMgr : Component
{
    private const int m_SkillDelay = 6;
    private const int m_AnimTime = 32;

    /// <summary>By the level of the attack, from 1 on.</summary>
    private static readonly (int Size, string Color)[] m_SkillAttacks =
    [
        (70, "#60b0ff"),
        (86, "#ff9030"),
        (104, "#ff50c0"),
    ];

    private SoundHolder sounds = null!;
    private string art = "";

    public static SkillAttackMgr Create(SlotScene kit, SoundHolder sounds, DuelStage stage) =>
        stage
            .Effects.AddNode("Missiles")
            .Add<SkillAttackMgr>(missiles => (missiles.sounds, missiles.art) = (sounds, kit.Bundle));

    /// <summary>Ends when the last one has hit.</summary>
    /// <param name="from">The orb.</param>
    public IEnumerator StartSkillAttack(int level, Node from, Vector2[] targets, Action<int> onHit)
    {
        var flights = new Routine[targets.Length];
        for (var i = 0; i < targets.Length; i++)
        {
            var number = i;
            var start = Node.ToLocal(from.Position);
            flights[i] = Run(Fly(level, new(start.X, start.Y), targets[i], i, () => onHit(number)));
            yield return Wait.Frames(m_SkillDelay);
        }
        yield return Wait.While(() => Array.Exists(flights, flight => !flight.Done));
    }

    /// <summary>Swords leave their cells and strike a fighter, all within a moment.</summary>
    public IEnumerator ThrowSwords(Vector2[] from, Vector2 target, Action<int> onLeave, string sprite = "sword")
    {
        var flights = new Routine[from.Length];
        for (var i = 0; i < from.Length; i++)
        {
            onLeave(i);
            flights[i] = Run(FlySword(sprite, from[i], target + new Vector2(0, 26 * (i % 3) - 26)));
            yield return Wait.Frames(4);
        }
        yield return Wait.While(() => Array.Exists(flights, flight => !flight.Done));
    }

    /// <summary>The lion's spirit sweeps over the grid from left to right, and takes what lies on its way.</summary>
    public IEnumerator Pounce(Vector2 from, Vector2[] prey, Action<int> onBite)
    {
        const int frames = 46;
        const float right = 300;
        var spirit = Node.AddNode("Spirit", from.X, from.Y).Add<Sprite>();
        var tail = Trail.Create(Node, spirit.Node);
        (tail.Color, tail.Width, tail.Seconds) = (Color.FromHex("#ffa030"), 210, 0.35f);
        tail.Node.SiblingIndex = 0;
        spirit.Node.AddLight("rays", 0, 0, 620, "#ffd060c0").Node.Turning(2);
        spirit.Node.AddLight("glow", 0, 0, 460, "#ff9030ff");
        spirit.Node.AddSprite("spirit", atlas: art);
        var left = Enumerable.Range(0, prey.Length).ToList();
        for (var frame = 1; frame <= frames; frame++)
        {
            var share = (float)frame / frames;
            var x = float.Lerp(from.X, right, Ease.InOutSine.At(share));
            spirit.Node.LocalPosition = new(x, from.Y + 120 * MathF.Sin(share * MathF.Tau) - 30 * share, 0);
            var size = 0.4f + 0.8f * MathF.Sin(share * MathF.PI);
            (spirit.Node.LocalScale, spirit.Alpha) = (new(size, size, 1), Math.Min(1, 5 * (1 - share)));
            foreach (var cell in left.Where(cell => prey[cell].X <= x).ToArray())
            {
                left.Remove(cell);
                onBite(cell);
            }
            yield return null;
        }
        spirit.Node.Destroy();
        yield return Wait.Frames(20);
        tail.Node.Destroy();
    }

    /// <summary>Lightning from the orb to the cells that are about to burst.</summary>
    public void Flash(Node from, Vector2[] targets)
    {
        var start = Node.ToLocal(from.Position);
        var bolts = Node.AddNode("Bolts").Add<MeshWidget>();
        bolts.Material = Material.Additive;
        foreach (var target in targets)
            AddBolt(bolts, new(start.X, start.Y), target);
        Tween.Value(1, 0, 0.3f, alpha => bolts.Alpha = alpha).OnDone(bolts.Node.Destroy).Bind(bolts);
    }

    /// <summary>Smoke and stars hide a fighter while he changes.</summary>
    public IEnumerator Puff(Vector2 place, Action onCovered)
    {
        const int coveredFrame = 16;
        const int frames = 44;
        var puff = Node.AddNode("Puff", place.X, place.Y).Add<Sprite>();
        foreach (
            var (x, y, size) in ((int, int, int)[])
                [(-90, 60, 300), (90, 60, 300), (0, 140, 300), (-70, -60, 280), (70, -60, 280), (0, 20, 380)]
        )
            puff.Node.AddSprite("smoke", x, y, size, size, art).Node.Turning(x < 0 ? 5 : -5);
        puff.Node.AddLight("rays", 0, 30, 620, "#b070ff90").Node.Turning(3);
        for (var frame = 1; frame <= frames; frame++)
        {
            if (frame == coveredFrame)
                onCovered();
            var (grown, gone) = (
                Math.Min(1, frame / (float)coveredFrame),
                Math.Max(0, (frame - coveredFrame - 6) / 22f)
            );
            var scale = Ease.OutBack.At(grown) + 0.3f * gone;
            (puff.Node.LocalScale, puff.Alpha) = (new(scale, scale, 1), 1 - gone);
            yield return null;
        }
        puff.Node.Destroy();
    }

    /// <summary>Takes away what still flies.</summary>
    public void ResetSkillAttack()
    {
        foreach (var missile in Node.Children.ToArray())
            missile.Destroy();
    }

    private static Vector2 CalculateBezierPoint(
        float t,
        Vector2 start,
        Vector2 control1,
        Vector2 control2,
        Vector2 target
    )
    {
        var rest = 1 - t;
        return rest * rest * rest * start
            + 3 * t * rest * rest * control1
            + 3 * t * t * rest * control2
            + t * t * t * target;
    }

    private static void AddBolt(MeshWidget bolts, Vector2 from, Vector2 to)
    {
        const int bends = 11;
        var way = new Vector2[bends + 1];
        for (var i = 0; i <= bends; i++)
        {
            var sway = new Vector2(Maths.RandomFloat(-14, 14), Maths.RandomFloat(-24, 24));
            way[i] = Vector2.Lerp(from, to, (float)i / bends) + sway * MathF.Sin(MathF.PI * i / bends);
        }
        foreach (var (width, color) in ((int, string)[])[(22, "#3080ff30"), (9, "#80c0ff90"), (3, "#ffffffff")])
            bolts.AddLine(way, width, Color.FromHex(color));
    }

    private IEnumerator FlySword(string sprite, Vector2 from, Vector2 to)
    {
        const int rise = 10;
        const int flight = 14;
        var sword = Node.AddSprite(sprite, from.X, from.Y, 76, 76, art).Node;
        var tail = Trail.Create(Node, sword);
        (tail.Color, tail.Width, tail.Seconds) = (Color.FromHex(sprite == "sword" ? "#c0e0ff" : "#ffd060"), 26, 0.2f);
        // its point is painted in the upper right
        var way = to - from;
        var angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 45;
        for (var frame = 1; frame <= rise + flight; frame++)
        {
            var (lift, share) = (Math.Min(1, frame / (float)rise), Math.Max(0, (frame - rise) / (float)flight));
            sword.LocalAngle = angle * Ease.OutQuad.At(lift);
            var scale = 1 + 0.5f * lift;
            sword.LocalScale = new(scale, scale, 1);
            sword.LocalPosition = new(Vector2.Lerp(from + new Vector2(0, 24 * lift), to, share * share), 0);
            yield return null;
        }
        sounds.PlaySound("sword_hits");
        sword.Destroy();
        tail.Node.Destroy();
    }

    private IEnumerator Fly(int level, Vector2 start, Vector2 target, int number, Action onHit)
    {
        var (size, color) = m_SkillAttacks[level - 1];
        var missile = Node.AddNode("Missile", start.X, start.Y);
        var tail = Trail.Create(Node, missile);
        (tail.Color, tail.Width, tail.Seconds) = (Color.FromHex(color), size * 0.6f, 0.3f);
        missile.AddLight("glow", 0, 0, size * 2, color + "ff");
        var picture = missile.AddSprite($"comet_{level}", 0, 0, size, size, art);
        // they fan out over and under the straight way
        var bow = new Vector2(0, number % 2 == 0 ? 90 + 40 * (number % 3) : -90);
        var (control1, control2) = (start + bow + new Vector2(60, 40), target + bow);
        for (var frame = 1; frame <= m_AnimTime; frame++)
        {
            var share = (float)frame / m_AnimTime;
            var place = CalculateBezierPoint(share * share, start, control1, control2, target);
            var way = place - new Vector2(missile.LocalPosition.X, missile.LocalPosition.Y);
            // the comet's head is painted in the lower left
            picture.Node.LocalAngle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + 135;
            missile.LocalPosition = new(place, 0);
            yield return null;
        }
        sounds.PlaySound($"missile_{level}");
        missile.Destroy();
        onHit();
        yield return Wait.Frames(18);
        tail.Node.Destroy();
    }
}
