using Games.Kit;

namespace Jux;

/// <summary>The pace of game 35, in frames. Moments of a step count from its beginning.</summary>
public sealed class GameSpeed_G35 : SpeedTable
{
    /// <summary>From a win until it is counted.</summary>
    public int g_iCGame35Main_BountyDelayTick => Of(64, 32);

    // the cards

    /// <summary>How fast a card turns: by how much faster with each frame, and how fast at most.</summary>
    public (int Growth, int Most) CardUnit_force => Of((2, 50), (6, 70));

    public (int Growth, int Most) BonusCardDisplayer_force => Of((2, 30), (4, 60));

    public int g_iCBonusCardDisplayer_longRollTime => Of(20, 6);

    // the deals

    public int g_iCNormalGameMachine_Type01_MissionTick => Of(6, 3);

    public int g_iCNormalGameMachine_Type02_MissionTick01 => Of(30, 25);

    public int g_iCNormalGameMachine_Type02_MissionTick02 => Of(120, 60);

    public int g_iCNormalGameMachine_Type06_MissionTick02 => Of(40, 20);

    public int g_iCNormalGameMachine_Type06_MissionTick03 => Of(90, 45);

    public int g_iCNormalGameMachine_Type07_MissionTick01 => Of(80, 40);

    public int g_iCNormalGameMachine_Type08_MissionTick02 => Of(80, 40);

    /// <summary>The number of free games goes, comes, goes and comes again, and then the cards are dealt.</summary>
    public int[] NormalGameMachine_Type09_Delay => Of<int[]>([10, 15, 25, 30, 35], [5, 8, 13, 15, 18]);

    public int g_iCNormalGameMachine_Type10_Delay02 => Of(30, 15);

    public int g_iCNormalGameMachine_Type12_Delay => Of(30, 15);

    public int g_iCNormalGameMachine_Type13_Delay => Of(20, 10);

    public int g_iCNormalGameMachine_Type14_Delay => Of(15, 8);

    // the board's flights

    public float g_fCNormalGameMachine_NormalPullUp_BoardUpForce => Of(-30f, -15f);

    public float g_fCNormalGameMachine_BoardUpForce_GeneralAddValue => Of(10f, 20f);

    public int g_iCNormalGameMachine_Delay_GeneralValue => Of(12, 6);

    public float g_fCNormalGameMachine_BoardUpForce_MultiplyValue => Of(0.8f, 0.4f);

    public float g_fCNormalGameMachine_Type05_BoardUpForce01 => Of(11f, 22f);

    public float g_fCNormalGameMachine_BoardUpFroce_GeneralValue => Of(30f, 60f);

    // the wedding

    public int g_iCBonusGameMachine_Type05_GeneralDelay => Of(11, 6);

    public int g_iCBonusGameMachine_Type05_Delay => Of(60, 30);

    public int g_iCBonusGameMachine_Type06_Delay02 => Of(33, 17);

    public int g_iCBonusGameMachine_Type07_GeneralDelay => Of(30, 15);

    public int g_iCBonusGameMachine_Type07_Delay04 => Of(40, 20);

    public int g_iCBonusGameMachine_Type07_Delay06 => Of(100, 65);

    public int g_iCBonusGameMachine_Type08_GeneralDelay => Of(10, 5);

    public int g_iCBonusGameMachine_Type08_Delay03 => Of(60, 30);

    public float g_fCBonusGameMachine_BoardUpForce_Type04AddValue => Of(10f, 30f);

    /// <summary>So long the light runs at full speed before it looks for its goal.</summary>
    public int g_iCBonusMarry_AniType02_animateCount02 => Of(140, 11);

    /// <summary>From so many seats before the goal on, the light takes so many frames for each.</summary>
    public (int StepsLeft, int Frames)[] BonusMarry_Brakes =>
        Of<(int, int)[]>([(26, 2), (15, 4), (7, 6), (4, 12), (2, 22)], [(13, 2), (8, 3), (4, 4), (3, 5), (2, 6)]);

    /// <summary>Steps that take so many frames are heard one by one.</summary>
    public int BonusMarry_TickFrom => Of(4, 2);
}
