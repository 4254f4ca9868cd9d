namespace Jux;

/// <summary>In the fast mode the teaser is shorter, and the first bonus round is announced sooner.</summary>
public sealed class GameSpeed_G245 : GameSpeed_G17
{
    public override int g_iGameRoot_StopStep1_ExpectFrameTick => Of(5, 2);
    public override int g_iGameRoot_StopStep1_ChangeToStopStep2Tick => Of(30, 14);
    public override int g_iGameRoot_BonusStartTick => Of(15, 6);
    public override int g_iBonusGame_Show_MsgIntoShowTimeMin => Of(120, 30);
    public override int g_iBonusGame_Show_MsgIntoShowTimeMax => Of(330, 150);
    public override int g_iBonusGame_Show_StartRoundEffect => Of(240, 31);
}
