using Games.Kit;

namespace Jux;

/// <summary>The frames and speeds of game 37.</summary>
public sealed class GameSpeed_G37 : SpeedTable
{
    /// <summary>Of the first bonus round.</summary>
    public int g_iCGameStateControler_StartPlayMusic_Timer => Of(50, 20);

    public int g_iCGameStateControler_WAITCOUNTING_Timer => Of(20, 0);

    public int g_iCGameStateControler_COUNTING_Timer01 => Of(10, 0);

    /// <summary>The sound of a board without a win.</summary>
    public int g_iCGameStateControler_COUNTING_Timer02 => Of(15, 1);

    /// <summary>The end of a board without a win.</summary>
    public int g_iCGameStateControler_COUNTING_Timer03 => Of(50, 2);

    public int g_iCGameStateControler_EXPLODEITEM_Timer => Of(15, 7);

    public int g_iCGameStateControler_INTOBONUS_Timer => Of(122, 61);

    /// <summary>The end of the shade after a board has been counted.</summary>
    public int g_iCGameRoll_Timer02 => Of(9, 4);

    /// <summary>Of the opening: a ring has turned in, rests, and shows all of its gems.</summary>
    public int g_iCGameRoll_Timer03 => Of(31, 15);

    public int g_iCGameRoll_Timer04 => Of(32, 16);

    public int g_iCGameRoll_Timer05 => Of(8, 8);

    /// <summary>Of the opening: the lines light up, and all is over.</summary>
    public int g_iCGameRoll_Timer06 => Of(33, 16);

    public int g_iCGameRoll_Timer07 => Of(36, 18);

    public float g_fCGameRoll_OpenRotate => Of(10f, 20f);

    /// <summary>All rings brake together.</summary>
    public bool g_bCGameRoll_IsFastMode => Of(false, true);

    public int g_fCScoreMgr_fJumTotalTick => Of(15, 8);

    public int g_iCScoreMgr_EWaitShowScore_TimeCount => Of(15, 8);

    /// <summary>In which a board crosses its own height.</summary>
    public int g_iCRoundAnimation_DivisionNum => Of(8, 4);
}
