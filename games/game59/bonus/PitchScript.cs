using Engine;
using Games.Kit;

namespace Game59;

/// <summary>What becomes of a ball.</summary>
public enum Course
{
    Strike,

    /// <summary>It rolls past the infielders, or into a glove.</summary>
    Through,
    Fielded,

    OverFence,

    /// <summary>It falls before the outfielder, or into his glove, or he takes it down from the fence.</summary>
    Drops,
    Caught,
    CaughtAtFence,
}

/// <summary>How a pitch is shown: the view with which it opens, the throw, what the batter does, and where the ball goes.</summary>
/// <param name="m_iLevel3Index">1 to 3: a fast ball, a curve, a high one.</param>
/// <param name="m_iLevel4Index">1 and 2: the batter hits it along the ground or into the air. 3 to 5: a strike.</param>
/// <param name="m_iLevel5Index">Where the ball goes, see <see cref="Course"/>; 0 for a strike.</param>
public sealed record PitchScript(string m_sLevel1Name, int m_iLevel3Index, int m_iLevel4Index, int m_iLevel5Index)
{
    private static readonly string[] m_aryScene1 = ["BG_Scene_1_1", "BG_Scene_1_2", "BG_Scene_2_1", "BG_Scene_2_2"];
    private static readonly int[] m_aryScene5Success1 = [1, 5, 3];
    private static readonly int[] m_aryScene5Success2 = [7, 8, 9, 10, 12, 14];
    private static readonly int[] m_aryScene5Failed1 = [2, 6, 4];
    private static readonly int[] m_aryScene5Failed2 = [11, 13, 15, 16, 17, 18];

    private const int HomeRuns = 3;

    /// <summary>By the number of the fifth level: to the left, the middle or the right of the field.</summary>
    private static readonly (Course Course, int Side)[] Courses =
    [
        (Course.Strike, 0),
        (Course.Through, -1),
        (Course.Fielded, -1),
        (Course.Through, 1),
        (Course.Fielded, 1),
        (Course.Through, 0),
        (Course.Fielded, 0),
        (Course.OverFence, -1),
        (Course.OverFence, 0),
        (Course.OverFence, 1),
        (Course.Drops, -1),
        (Course.Caught, -1),
        (Course.Drops, 0),
        (Course.Caught, 0),
        (Course.Drops, 1),
        (Course.Caught, 1),
        (Course.CaughtAtFence, -1),
        (Course.CaughtAtFence, 0),
        (Course.CaughtAtFence, 1),
    ];

    /// <summary>The first pitch of an inning shows more of the ballpark.</summary>
    public bool IsFirst => Array.IndexOf(m_aryScene1, m_sLevel1Name) < 2;

    /// <summary>The second view of either kind.</summary>
    public bool IsFromBatter => m_sLevel1Name[^1] == '2';

    public Course Course => Courses[m_iLevel5Index].Course;

    /// <summary>-1 for the left side of the field, 1 for the right.</summary>
    public int Side => Courses[m_iLevel5Index].Side;

    /// <summary>All views, for a test.</summary>
    public static PitchScript[] Scripted =>
        [
            .. Tables
                .Load<int>(Scene.Game, "pitches.txt")
                .Select(row => new PitchScript(m_aryScene1[row[0]], row[1], row[2], row[3])),
        ];

    public static PitchScript Choose(RoundMode mode, bool isFirst)
    {
        var level1 = Maths.RandomOf(isFirst ? m_aryScene1[..2] : m_aryScene1[2..]);
        var inAir = mode == RoundMode.HomeRun || Maths.RandomInt(0, 2) == 1;
        var (level4, level5) = mode switch
        {
            RoundMode.HomeRun => (2, Maths.RandomOf(m_aryScene5Success2[..HomeRuns])),
            RoundMode.Strike => (Maths.RandomInt(3, 6), 0),
            RoundMode.Out => (inAir ? 2 : 1, Maths.RandomOf(inAir ? m_aryScene5Failed2 : m_aryScene5Failed1)),
            _ => (inAir ? 2 : 1, Maths.RandomOf(inAir ? m_aryScene5Success2[HomeRuns..] : m_aryScene5Success1)),
        };
        return new(level1, Maths.RandomInt(1, 4), level4, level5);
    }
}
