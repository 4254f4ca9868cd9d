using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;
using static Game14.CGameData;

namespace Game14;

/// <summary>The strip that runs through a column while the grid spins. It counts in units of which an icon has 75.</summary>
public sealed class CRunSlotUnit
{
    public const float m_fIconSize = 75;

    /// <summary>The strip first moves up.</summary>
    private const float SpinStartSpeed = -15;

    private const float BlurredFrom = 20;
    private const int KeyEvery = 31;

    private readonly Node node;
    private readonly float cellHeight;

    /// <summary>From the one above the window down to the lowest row.</summary>
    private readonly Icon[] icons;

    private readonly List<int> values = [];
    private float m_fCurrentHead;

    public CRunSlotUnit(SlotScene kit, float x)
    {
        (node, cellHeight) = (kit.Reels.AddNode("Strip", x, 0), kit.Shape.CellHeight);
        icons = [.. Enumerable.Range(0, LINE_LENGTH + 1).Select(_ => Icon.Create(kit, node))];
        foreach (var (place, icon) in icons.Index())
            icon.Node.LocalPosition = new(0, ((LINE_LENGTH + 1) / 2 - place) * cellHeight, 0);
        node.Active = false;
    }

    /// <summary>What it is to stop on, from the top; it runs until it has them.</summary>
    public byte[]? Finals { get; set; }

    /// <summary>Swings out after a landing; tells each frame how far from its rest, in cells.</summary>
    public static IEnumerator Rebound(Action<float> move)
    {
        var (swing, head) = (new RollStop_ReboundByAniCurve(RollStopSetting.Heavy, 1), 0f);
        while (!swing.doEffect(ref head))
        {
            move(head);
            yield return null;
        }
        move(0);
    }

    public IEnumerator Spin(byte[] shown, GameSpeed_G14 table, Action landed)
    {
        (Finals, m_fCurrentHead, node.Active) = (null, 0, true);
        values.Clear();
        values.AddRange([GetRunIcon(), .. shown.Select(value => (int)value)]);
        var speed = SpinStartSpeed;
        // the final values enter from the lowest row up; the strip slows down before the last of them
        for (var row = LINE_LENGTH - 1; row >= -1; )
        {
            if (row > 0)
                speed = Math.Min(speed + table.g_fCRunSlotUnit_Accelerator, table.g_fCRunSlotUnit_fStatus1_MaxSpeed);
            else if (row == 0)
                speed = Math.Max(
                    speed * table.g_fCRunSlotUnit_fStatus2_DecresingSpeedArg,
                    table.g_fCRunSlotUnit_fStatus2_MinSpeed
                );
            m_fCurrentHead -= speed;
            if (m_fCurrentHead <= -m_fIconSize)
            {
                m_fCurrentHead += m_fIconSize;
                values.RemoveAt(LINE_LENGTH);
                values.Insert(0, Finals != null && row >= 0 ? Finals[row] : GetRunIcon());
                row -= Finals == null ? 0 : 1;
                if (row == 0)
                    speed = table.g_fCRunSlotUnit_fStatus1_MaxSpeed;
            }
            foreach (var (icon, value) in icons.Zip(values))
                icon.Set(value, isBlurred: speed > BlurredFrom && row > 0);
            Place(m_fCurrentHead / m_fIconSize);
            yield return null;
        }
        landed();
        yield return Rebound(Place);
    }

    /// <summary>Lets the resting strip tremble, less with each frame.</summary>
    public IEnumerator Shaking(float speed)
    {
        for (var degree = 0; (speed *= 0.6f) >= 1; degree++)
        {
            Place(MathF.Sin(degree) * speed / m_fIconSize);
            yield return null;
        }
        Place(0);
    }

    public void Hide() => node.Active = false;

    private static int GetRunIcon()
    {
        var icon = Maths.RandomInt(0, WildOf(isBonus: false) + 1);
        return icon < WildOf(isBonus: false) && Maths.RandomInt(0, KeyEvery) == 0 ? icon + CGameData.Key : icon;
    }

    private void Place(float cells) => node.LocalPosition = node.LocalPosition with { Y = cells * cellHeight };
}
