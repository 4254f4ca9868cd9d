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

    public static string ColorOf(int level) => m_SkillAttacks[level - 1].Color;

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

    /// <summary>Takes away what still flies.</summary>
    public void ResetSkillAttack()
    {
        foreach (var missile in Node.Children.ToArray())
            missile.Destroy();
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
            var place = Maths.Bezier(start, control1, control2, target, share * share);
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
