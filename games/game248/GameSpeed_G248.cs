namespace Jux;

/// <summary>The fast mode too leaves the logo time to slide in.</summary>
public sealed class GameSpeed_G248 : GameSpeed_G10
{
    public override int g_iBonus_Step1Tick => Of(30, 30);
    public override int g_iBonus_Step2Tick => Of(60, 60);
    public override int g_iBonus_Step2_SetLineTick => Of(60, 60);
    public override int g_iBonus_Step3Tick => Of(90, 65);
    public override int g_iBonus_Step4Tick => Of(135, 110);
}
