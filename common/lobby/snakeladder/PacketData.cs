using Communication;

namespace Lobby.SnakesLadder;

/// <summary>What a card holds.</summary>
public enum ERewardItem
{
    None,
    Die,
    FinishCoins,
    Coins,
}

/// <summary>How the game stands. The page keeps the dice and the stage's reward up to date.</summary>
public sealed class InitPacketData(封包解析 data)
{
    /// <summary>From here on the collector counts as full, and sends the player to the page.</summary>
    public const int MAX_DICE_AMOUNT = 20;

    /// <summary>Spins bring no more while a player holds so many: a long evening's, for who opens the page once a day.</summary>
    public const int MostDice = 200;

    public int iCurrentIndex { get; } = data.Get_Byte();

    /// <summary>0 when there is none left.</summary>
    public int iStage { get; } = data.Get_Byte();

    public float progress { get; } = data.Get_Byte() / 100f;

    public int iDiceAmount { get; set; } = data.Get_int_2();

    /// <summary>Reached and not yet collected.</summary>
    public ERewardItem iRewardItem { get; } = (ERewardItem)data.Get_Byte();

    public long lReward { get; } = data.Get_Long(6);

    public long lGameFinishReward { get; set; } = data.Get_Long(6);

    /// <summary>The stage is cleared, and its reward waits.</summary>
    public bool bStageClearRewardIsGet { get; } = data.Get_Byte() == 1;
}

public sealed class RollDicePacketData(封包解析 data)
{
    /// <summary>The server has accepted the roll.</summary>
    public bool bHasDice { get; } = data.Get_Byte() == 1;

    public int iDiceRollNum { get; } = data.Get_Byte();

    public ERewardItem iRewardItem { get; } = (ERewardItem)data.Get_Byte();

    public long lReward { get; } = data.Get_Long(6);

    /// <summary>After any snake or ladder.</summary>
    public int iAfterRollIndex { get; } = data.Get_Byte();
}
