using Games.Kit;

namespace Game60;

/// <summary>Speeds of the reels, in units a frame.</summary>
public sealed class GameSpeed_G60 : SpeedTable
{
    /// <summary>By which they grow faster.</summary>
    public float g_fSlotBar_RunSpeed => Of(1.2f, 6);
    public float g_fSlotBar_MaxSpeed => Of(70, 105f);
}
