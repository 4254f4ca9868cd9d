namespace Jux;

/// <summary>The lagoon comes back a little later after the free spins.</summary>
public sealed class GameSpeed_G249 : GameSpeed_G10
{
    public override int g_iOver_OverBonus_OverTick => Of(10, 5);
}
