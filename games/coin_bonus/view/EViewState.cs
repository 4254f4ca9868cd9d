namespace Games.CoinBonus;

/// <summary>What the view does in each frame; in <see cref="No_Action"/> it waits until something tells that it is done.</summary>
public enum EViewState
{
    No_Action,
    Reels_Start,
    Wait_For_Data,
    Reels_Stop,
    Click_Reels_Stop,
    Counting,
    CountingJp,
    OpenBonus,
    WaitBonusAni,
    BonusAniEndDelay,
    Delay_To_Check_Game_End,
    Check_Game_End,
}
