using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game14;

/// <summary>A cell of the grid at rest: it is marked, bursts, and gets a new icon.</summary>
public sealed class CSlotUnit : Component
{
    /// <summary>From the start of its burst until a cell of a line shatters.</summary>
    public const int GlowFrames = 28;

    private const int NeighbourFrames = 12;

    private Icon m_PicSlotIcon = null!;
    private Sprite m_PicLine = null!;
    private Sprite m_PicGrow = null!;
    private float height;

    public bool IsIdle => !m_PicSlotIcon.Node.Active;

    /// <summary>Frames and glows hang in layers of their own, so that each kind is drawn in one go.</summary>
    public static CSlotUnit Create(SlotScene kit, Node row, Vector3 place, Node frames, Node glows)
    {
        var node = row.AddNode("Cell", place.X, place.Y);
        return node.Add<CSlotUnit>(cell =>
        {
            (cell.m_PicSlotIcon, cell.height) = (Icon.Create(kit, node), kit.Shape.CellHeight);
            cell.m_PicLine = frames.AddSprite("mark", place.X, place.Y, atlas: kit.Bundle);
            cell.m_PicGrow = glows.AddLight("flare", place.X, place.Y, 170, "#ffe0f0");
            cell.Reset();
        });
    }

    public void Reset()
    {
        StopRoutines();
        (m_PicSlotIcon.Node.Active, m_PicLine.Alpha, m_PicGrow.Alpha) = (false, 0, 0);
    }

    public void SetPoint(int value, bool isBonus = false, bool isInLine = false)
    {
        Reset();
        m_PicSlotIcon.Set(value, isBonus);
        (m_PicSlotIcon.Node.Active, m_PicLine.Alpha) = (true, isInLine ? 1 : 0);
        Pose(size: 1, alpha: 1);
    }

    public void PlayLine()
    {
        if (m_PicLine.Alpha == 0)
            Run(
                Motions.OverFrames(
                    8,
                    share => (m_PicLine.Alpha, m_PicLine.Node.LocalScale) = (share, new(2 - share, 2 - share, 1))
                )
            );
    }

    /// <param name="shatter">Gets the symbol at the moment when it breaks.</param>
    public void PlayBoom(bool isInLine, Action<int> shatter) => Run(Boom(isInLine, shatter));

    public void Appear(int value)
    {
        SetPoint(value, isBonus: true);
        Run(Motions.OverFrames(8, share => Pose(share, 1)));
    }

    public void FadeOut() => Run(Motions.OverFrames(10, share => Pose(1 - share, 1 - share)));

    /// <summary>A new icon drops into the row's window from a cell's height above, and swings out.</summary>
    public IEnumerator ReSpin(int value, GameSpeed_G14 table)
    {
        SetPoint(value);
        for (float above = 1, speed = 0; above > 0; above -= speed / CRunSlotUnit.m_fIconSize)
        {
            Pose(1, 1, above);
            yield return null;
            speed = Math.Min(speed + table.g_fCRunSlotUnit_Accelerator, table.g_fCRunSlotUnit_fStatus4_MaxSpeed);
        }
        yield return CRunSlotUnit.Rebound(head => Pose(1, 1, head));
    }

    private IEnumerator Boom(bool isInLine, Action<int> shatter)
    {
        yield return isInLine ? Motions.OverFrames(GlowFrames, Glow) : Wait.Frames(NeighbourFrames);
        shatter(m_PicSlotIcon.Symbol);
        (m_PicSlotIcon.Node.Active, m_PicLine.Alpha) = (false, 0);
        yield return Motions.OverFrames(10, share => m_PicGrow.Alpha = 1 - share);

        void Glow(float share)
        {
            Pose(1 + 0.2f * share, 1);
            (m_PicLine.Alpha, m_PicGrow.Alpha, m_PicGrow.Node.LocalAngle) = (1 - share / 2, share, 90 * share);
        }
    }

    private void Pose(float size, float alpha, float above = 0) =>
        (m_PicSlotIcon.Node.LocalScale, m_PicSlotIcon.Picture.Alpha, m_PicSlotIcon.Node.LocalPosition) = (
            new(size, size, 1),
            alpha,
            new(0, above * height, 0)
        );
}
