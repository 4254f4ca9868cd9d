using Games.Kit;

namespace Game59;

/// <summary>Waits of the features, in frames.</summary>
public sealed class GameSpeed_G59 : SpeedTable
{
    /// <summary>From the celebrating scatters to the title.</summary>
    public int g_iGame59Main_Update_FreeGamePlayTick01 => Of(15, 7);

    /// <summary>Until each later free spin starts.</summary>
    public int g_iGame59Main_Update_FreeGamePlayTick02 => Of(30, 15);

    /// <summary>Until the first free spin is taken off the count.</summary>
    public int g_iGame59Main_Update_FreeGamePlayTick03 => Of(15, 7);

    /// <summary>Until the first free spin starts.</summary>
    public int g_iGame59Main_Update_FreeGamePlayTick04 => Of(45, 23);

    /// <summary>From the reels' rest until the fireball flies.</summary>
    public int g_iGame59Main_Update_FreeGameStopTick01 => Of(15, 1);

    /// <summary>Until it hits.</summary>
    public int g_iGame59Main_Update_FreeGameStopTick02 => Of(35, 21);

    /// <summary>Until its cells burn.</summary>
    public int g_iGame59Main_Update_FreeGameStopTick03 => Of(45, 31);

    /// <summary>Until they are wild.</summary>
    public int g_iGame59Main_Update_FreeGameStopTick04 => Of(60, 37);

    /// <summary>Until scatters celebrate that add spins.</summary>
    public int g_iGame59Main_Update_FreeGameStopTick05 => Of(15, 1);

    /// <summary>From the celebrating bonus icons to the title.</summary>
    public int g_iGame59Main_Update_BonusGamePlayTick01 => Of(15, 1);

    /// <summary>From the end of the bonus until the main music returns.</summary>
    public int g_iGame59Main_Update_BonusGameOverTick01 => Of(5, 1);

    /// <summary>Until the spin goes on.</summary>
    public int g_iGame59Main_Update_BonusGameOverTick02 => Of(30, 15);
}
