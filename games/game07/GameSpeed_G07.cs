using Games.Kit;

namespace Jux;

/// <summary>The pace of game 7, in frames.</summary>
public sealed class GameSpeed_G07 : SpeedTable
{
    /// <summary>The free multipliers roll at least so long.</summary>
    public int g_iGame07Center_BaseActionPlayTick => Of(25, 13);

    /// <summary>The goddess's lamp blinks before she comes.</summary>
    public int g_iGame07Center_StartSlotBarActionPlayTick => Of(50, 25);

    /// <summary>She shines in her frames.</summary>
    public int g_iGame07Center_AthenaEffectActionPlayTick => Of(80, 40);

    /// <summary>A sign shows its win.</summary>
    public int g_iGame07Center_LineJPActionPlayTick => Of(78, 36);

    /// <summary>In thirtieths of a second.</summary>
    public int g_iGame07Center_RunScoreDelayTime => Of(15, 30);

    /// <summary>The line jackpot is paid, and its show ends.</summary>
    public (int Paid, int End) g_iGame07Center_ScoreActionPlayTick => Of((110, 400), (55, 200));

    /// <summary>The seven jackpot is paid, and its show ends.</summary>
    public (int Paid, int End) g_iGame07Center_Athena7JPActionPlayTick => Of((110, 413), (55, 207));

    /// <summary>The sound of the running light begins.</summary>
    public int g_iGame07Center_LED1ActionPlayTick01 => Of(50, 25);

    /// <summary>The run of the light: single hops, full speed, and the brake eight lamps before the goal.</summary>
    public RingRun g_iGame07Center_LED1ActionPlayTick =>
        new(Game07.Zodiac.Lamps)
        {
            Start = Of<int[]>([1, 9, 8, 4, 1, 1, 3], [1, 4, 4, 2, 1, 7]),
            Frames = Of(73, 31),
            Brakes = Of<(int, int)[]>([(8, 15), (7, 8)], [(8, 8)]),
        };

    /// <summary>The lamp changes its colours until the first; the sign's stars come with the second; the third ends it.</summary>
    public (int LastColor, int Stars, int End) g_iGame07Center_LED2ActionPlayTick => Of((50, 17, 51), (25, 16, 26));
}
