using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The door and the three rings behind it, of which the inner ones open on the way to the hoard.</summary>
public sealed class BonusCenter
{
    /// <summary>Of the bowls on the leaves, from the middle of each leaf.</summary>
    private const float BowlX = 140;
    private const float BowlY = -128;

    /// <summary>Where the leaves stand: out of sight, shut, and open beside the rings.</summary>
    private const float Outside = 1100;
    private const float Shut = 204;
    private const float Beside = 484;

    private readonly SoundHolder sounds;
    private readonly Node[] m_Plate;
    private readonly Node m_WallCenter;
    private readonly Hoard m_CenterJP;
    private readonly Flame[] fires;

    /// <summary>Grows with each ring that opens, so that the one in play fills the door.</summary>
    private readonly Sprite rings;

    private readonly RingOfNumbers[] m_BonusLevel;

    public BonusCenter(SlotScene kit, Node parent, SoundHolder sounds)
    {
        this.sounds = sounds;
        rings = parent.AddNode("Rings").Add<Sprite>();
        m_BonusLevel = [.. Enumerable.Range(0, BonusData.Rings).Select(ring => new RingOfNumbers(kit, Rings, ring))];
        m_CenterJP = new(kit, parent);
        m_Plate =
        [
            parent.AddSprite("door_left", -Outside, 0, 420, 560, kit.Bundle).Node,
            parent.AddSprite("door_right", Outside, 0, 420, 560, kit.Bundle).Node,
        ];
        fires = [AddFire(m_Plate[0], BowlX), AddFire(m_Plate[1], -BowlX)];
        m_WallCenter = parent.AddSprite("scarab", 0, 0, 230, 230, kit.Bundle).Node;

        Flame AddFire(Node leaf, float x) => Flame.Create(kit, leaf.AddNode("Fire", x, BowlY), 0, 56);
    }

    /// <summary>What runs on the rings belongs here.</summary>
    public Node Rings => rings.Node;

    /// <summary>The leaves shut over the burnt wall. Behind them the scene can change.</summary>
    public IEnumerator Close()
    {
        sounds.PlaySound("doors_close");
        foreach (var ring in m_BonusLevel)
            ring.Node.Active = false;
        (m_WallCenter.Active, m_CenterJP.Node.Active, Rings.LocalScale) = (false, false, new(1));
        Kindle(0);
        yield return MovePlates(Outside, Shut, 31, Ease.OutBounce);
    }

    /// <summary>The seal turns, the leaves slide aside, and the rings spring open; the inner two sink back.</summary>
    public IEnumerator Open()
    {
        (m_WallCenter.Active, m_WallCenter.LocalAngle, m_WallCenter.LocalScale) = (true, 0, new(1));
        foreach (var goal in (int[])[-90, -180])
        {
            sounds.PlaySound("ring_lands");
            for (var frame = 1; frame <= 6; frame++)
            {
                m_WallCenter.LocalAngle = goal + 90 * (1 - frame / 6f);
                yield return null;
            }
            yield return Wait.Frames(14);
        }
        m_CenterJP.Shut();
        CWidgetTween.PlayScale(m_WallCenter.Need<Sprite>(), 1, 0, 12, node => node.Active = false);
        sounds.PlaySound("doors_open");
        yield return MovePlates(Shut, Beside, 20, Ease.InOutSine);
        foreach (var ring in m_BonusLevel)
        {
            sounds.PlaySound("ring_lands");
            yield return ring.Open(frames: 9);
            yield return Shake();
        }
        m_CenterJP.Grow();
        yield return m_BonusLevel[2].Leave(2, 15);
        yield return m_BonusLevel[1].Leave(1.5f, 14);
    }

    public IEnumerator SetLevelNumber(BonusData round) => m_BonusLevel[round.m_iLevel].SetNumbers(round.LevelNum);

    public void ShowLevelNumber(BonusData round) => m_BonusLevel[round.m_iLevel].ShowNumbers(round.LevelNum);

    /// <summary>The ring is left behind, and the next one opens in it.</summary>
    public IEnumerator SetOpenLevel(int level)
    {
        sounds.PlaySound("doors_open");
        m_BonusLevel[level - 1].Dim();
        CWidgetTween.PlayScale(rings, 1 / RingOfNumbers.SizeOf(level - 1), 1 / RingOfNumbers.SizeOf(level), 20);
        m_CenterJP.Open(level);
        Kindle(level);
        return m_BonusLevel[level].Open(frames: 6);
    }

    /// <summary>The way inwards is found for the third time.</summary>
    public void ShowHoard()
    {
        m_CenterJP.Fall();
        Kindle(BonusData.Rings);
    }

    /// <summary>The leaves shut over the rings.</summary>
    public IEnumerator SetWallEnd()
    {
        sounds.PlaySound("doors_close");
        yield return MovePlates(Beside, Shut, 23, Ease.OutBounce);
        foreach (var ring in m_BonusLevel)
            ring.Node.Active = false;
        m_CenterJP.Node.Active = false;
    }

    /// <summary>The leaves slide out of the window.</summary>
    public IEnumerator Leave()
    {
        sounds.PlaySound("doors_open");
        return MovePlates(Shut, Outside, 18, Ease.InQuad);
    }

    /// <summary>The fires in the bowls rise with each ring.</summary>
    private void Kindle(int ring)
    {
        foreach (var fire in fires)
        {
            fire.Node.Parent!.LocalScale = new(0.8f + 0.25f * ring);
            fire.Burn();
        }
    }

    private IEnumerator MovePlates(float from, float to, int frames, Ease ease)
    {
        var curve = Curve.Of(ease);
        for (var frame = 1; frame <= frames; frame++)
        {
            var x = Maths.Lerp(from, to, curve.At((float)frame / frames));
            (m_Plate[0].LocalPosition, m_Plate[1].LocalPosition) = (new(-x, 0, 0), new(x, 0, 0));
            yield return null;
        }
    }

    private IEnumerator Shake()
    {
        var offset = 10f;
        for (var degree = 1; offset >= 2; degree++, offset *= 0.8f)
        {
            m_CenterJP.Node.LocalPosition = new(offset * MathF.Sin(degree), offset * MathF.Cos(degree), 0);
            yield return null;
        }
        m_CenterJP.Node.LocalPosition = default;
    }
}
