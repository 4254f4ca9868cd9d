using Games.Kit;

namespace Jux;

/// <summary>The pace of game 56: frames from the beginning of each show to its steps, and the speeds of the reels.</summary>
public sealed class GameSpeed_G56 : SpeedTable
{
    /// <summary>From the result until the first reel stops.</summary>
    public int g_Game56Main_SetGameStep_AutoStopTime => 25;

    /// <summary>From one reel's stop to the next.</summary>
    public int g_iGame56Main_Update_ReadyStop_StopTick => Of(8, 5);

    /// <summary>For which the reels have run before a result counts.</summary>
    public int g_iCBarMachine_BarStartTick => Of(15, 7);

    /// <summary>Units a frame. A cell is hardly 100 high, so the fast mode can't be twice as fast.</summary>
    public int g_iCBarMachine_RunSpeed => Of(50, 70);

    /// <summary>Of the fifth reel while it keeps the player waiting.</summary>
    public int g_iCBarMachine_ExceptRunSpeed => Of(100, 120);

    /// <summary>Icons, amount, and the amount's flight to the panel.</summary>
    public int[] g_iGame56Main_Update_Score => Of<int[]>([10, 30, 95], [1, 11, 71]);

    /// <summary>Message, and the storm of flames.</summary>
    public int[] g_iGame56Main_Update_FreeAni => Of<int[]>([20, 65], [10, 32]);

    /// <summary>From the turn of the counter until the next free game.</summary>
    public int g_iGame56Main_Update_FreeNumTick => Of(40, 20);

    /// <summary>The dragon begins to grow, and has grown.</summary>
    public int[] g_iGame56Main_Update_SpecialModeAni => Of<int[]>([12, 48], [6, 42]);

    /// <summary>Between two free games when the dragon stays as it is.</summary>
    public int g_iGame56Main_Update_NoSpecialModeAni_HasMoney => Of(12, 6);

    /// <summary>Likewise after one that has won nothing.</summary>
    public int g_iGame56Main_Update_NoSpecialModeAni => Of(3, 2);

    /// <summary>Of one or two fires: they land, the cells turn wild, they have burnt down.</summary>
    public int[] g_iGame56Main_Update_SpecialMode_SpecialTime => Of<int[]>([17, 32, 92], [17, 21, 62]);

    /// <summary>Of a burning reel: roar, breath.</summary>
    public int[] g_iGame56Main_Update_SpecialMode_Type02 => Of<int[]>([5, 15], [2, 15]);

    /// <summary>When the breath reaches each reel.</summary>
    public int[] g_iGame56Main_Update_SpecialMode_RoundFireStopTime => Of<int[]>([35, 36, 28, 28], [20, 21, 17, 17]);

    /// <summary>From there until its cells are wild.</summary>
    public int g_iGame56Main_Update_SpecialMode_RoundFireWildTime => Of(44, 25);

    /// <summary>When the fire on each reel is out.</summary>
    public int[] g_iGame56Main_Update_SpecialMode_RoundFireEnd => Of<int[]>([100, 106, 97, 90], [73, 83, 68, 63]);

    /// <summary>For which the last message stands.</summary>
    public int g_iGame56Main_Update_FreeFadeOutTick => Of(60, 30);

    public int g_BonusGame_Tick_Wait_WaitTick => Of(15, 1);

    /// <summary>For which the chest machine spins before the dragon acts.</summary>
    public int g_BonusGame_Tick_Play_Tick => Of(30, 5);

    /// <summary>From there until it stops: after a feint, and otherwise.</summary>
    public int[] g_BonusGame_Tick_Play_AutoStopTick => Of<int[]>([40, 20], [15, 10]);

    public int g_BonusGame_Tick_PlaySmoke_AutoStopTick => Of(10, 5);

    /// <summary>Coins celebrate, and their amount flies to the panel.</summary>
    public int[] g_BonusGame_Tick_Score => Of<int[]>([15, 75], [5, 57]);

    public int g_BonusGame_Tick_NextRound_Tick => Of(30, 10);
}
