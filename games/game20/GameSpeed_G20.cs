using Games.Kit;

namespace Jux;

/// <summary>The frames of game 20's board. They count only while no plate moves, but for the one that says otherwise.</summary>
public sealed class GameSpeed_G20 : SpeedTable
{
    // a spin: before the plates turn, after they have stopped until they darken, and until the first win

    public int g_iCFrameMachina_NoAnimate_AniName00Delay01 => Of(20, 1);
    public int g_iCFrameMachina_NoAnimate_AniName00Delay02 => Of(15, 1);
    public int g_iCFrameMachina_NoAnimate_AniName00Delay03 => Of(20, 2);

    // a line: until it is hidden, and until the next step

    public int g_iCFrameMachina_NoAnimate_AniName01Delay01 => Of(31, 16);
    public int g_iCFrameMachina_NoAnimate_AniName01Delay02 => Of(51, 26);

    /// <summary>Stars: until the next step.</summary>
    public int g_iCFrameMachina_NoAnimate_AniName02Delay => Of(51, 26);

    // new plates: the sign of the round fades from one frame to another, is hidden, and the next step comes

    public int g_iCFrameMachina_NoAnimate_AniName03Delay01 => Of(29, 15);
    public int g_iCFrameMachina_NoAnimate_AniName03Delay02 => Of(37, 23);
    public int g_iCFrameMachina_NoAnimate_AniName03Delay03 => Of(38, 24);
    public int g_iCFrameMachina_NoAnimate_AniName03Delay04 => Of(58, 29);

    // the end: with a win, until the plates draw in and until the score runs; without one, until both

    public int g_iCFrameMachina_NoAnimate_AniName06Delay01 => Of(20, 2);
    public int g_iCFrameMachina_NoAnimate_AniName06Delay02 => Of(43, 3);
    public int g_iCFrameMachina_NoAnimate_AniName06Delay03 => Of(15, 2);

    /// <summary>While plates are still being taken away.</summary>
    public int g_iCFrameMachina_Animate_AniName03Delay => Of(10, 5);

    /// <summary>So many dishes pass by on each plate once the result is there; the last one is the result.</summary>
    public int g_iCFrameMachina_IconRotateCount => Of(4, 1);
}
