namespace Games.CoinBonus;

/// <summary>The stretches of a round.</summary>
public enum EViewState
{
    /// <summary>Waits until something that moves is done, or for the next spin.</summary>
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
