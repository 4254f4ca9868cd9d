/*
 * Stacks three big pumpkins beside the board and lights one of them when boosters multiply a win.
 * PlayPumpkinAni picks it by the number of boosters and sends a small pumpkin flying from each
 * booster's cell; the first to arrive swells the big one and stores it in lit, and later arrivals
 * find lit set and do nothing. CancelAni shrinks it again and empties lit, without which the next
 * boosted win would light nothing.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game231;

/// <summary>The tower of three big pumpkins. The boosters of a win light the one of their multiple.</summary>
public sealed class PubmkinObjectMgr
{
    private const float X = -492;
    private const float Flare = 1.3f;
    private const string Body = "Body";

    private static readonly (float Y, int Size)[] Tower = [(122, 156), (236, 138), (338, 122)];

    /// <summary>
    /// Ends at the scale Flare, where ToDefault begins, so the way back starts without a jump. Both
    /// clips find the fire by the node names that AddPumpkin gives.
    /// </summary>
    private static readonly Clip ToStart = new Clip()
        .Scale((0, 1), (0.14f, 1.5f, Ease.OutQuad), (0.5f, Flare, Ease.OutBounce))
        .On($"{Body}/Fire")
        .Alpha((0, 0), (0.14f, 1));

    private static readonly Clip ToDefault = new Clip()
        .Scale((0, Flare), (0.2f, 1))
        .On($"{Body}/Fire")
        .Alpha((0, 1), (0.2f, 0));

    private readonly SlotScene kit;
    private readonly ClipPlayer[] m_arrPumpkin;
    private ClipPlayer? lit;

    public PubmkinObjectMgr(SlotScene kit)
    {
        this.kit = kit;
        kit.Ground.AddSprite("crate", X, 0, atlas: kit.Bundle).Pivot = Pivot.Bottom;
        m_arrPumpkin = [.. Tower.Select((floor, index) => AddPumpkin(floor.Y, floor.Size, multiple: index + 2))];
    }

    /// <param name="arrived">Told of the first arrival only.</param>
    public void PlayPumpkinAni(Vector3[] boosters, Action arrived)
    {
        // One booster picks index 0, the x2; three or more pick index 2, the x4, in step with
        // GameData.MultiplierOf. An empty array would give index -1 and throw, so the caller must
        // have found a booster first.
        var chosen = m_arrPumpkin[Math.Min(boosters.Length, m_arrPumpkin.Length) - 1];
        foreach (var cell in boosters)
            PumpkinObject.StartMove(kit, cell, chosen.Node.Find(Body)!.Position, OnTweenPlayEnd);

        void OnTweenPlayEnd()
        {
            if (lit != null)
                return;
            lit = chosen;
            chosen.Play(ToStart);
            arrived();
        }
    }

    public void CancelAni()
    {
        lit?.Play(ToDefault);
        lit = null;
    }

    private ClipPlayer AddPumpkin(float y, int size, int multiple)
    {
        // it grows from its foot, so that the panel never covers its multiple
        var node = kit.Ground.AddNode($"Times{multiple}", X, y - size / 2f);
        // Half the size above the foot puts the centre back at y: for the lowest, 122 - 78 = 44
        // and 44 + 78 = 122.
        var body = node.AddNode(Body, 0, size / 2f);
        var fire = body.AddNode("Fire").Add<Sprite>(group => group.Alpha = 0).Node;
        fire.AddRays(0, 0, 340, "#ff9a30");
        fire.AddSprite("flame", 0, size * 0.42f, size, size, kit.Bundle).Node.Beating();
        body.AddSprite("pumpkin", 0, 0, size, size, kit.Bundle).Node.Swaying(multiple, 2 + multiple * 0.3f);
        body.AddSprite($"times_{multiple}", -size * 0.1f, -size * 0.27f, atlas: kit.Bundle);
        return node.Add<ClipPlayer>();
    }
}
