namespace Lobby.Inbox;

/// <summary>What a gift is for, as the server numbers it. All bring coins, unless they say otherwise.</summary>
public enum EGiftIndex
{
    None = 0,
    FriendGiveHelp = 1,

    /// <summary>Brings nothing: a friend waits for an answer.</summary>
    FriendAskHelp = 2,
    RankCompensation = 3,
    FacebookShare = 4,
    DefaultCompensation = 6,
    LevelUp = 8,
    TournamentCompensation = 10,
    Tournament = 15,
    Mission = 17,
    Festival = 18,
    ConnectFB = 19,
    Other = 20,

    /// <summary>The detail is the day.</summary>
    ExtraDayCoin = 21,
    FlippingCardsBonus = 22,

    /// <summary>Minutes; the detail is the percentage of a bet that is paid.</summary>
    BetDiscount = 23,

    /// <summary>Minutes.</summary>
    FrameEffect = 24,
    GameMission = 25,
    LookAD = 26,
    ShopCommodity = 27,
    RankingPrize = 28,

    /// <summary>Extra spins.</summary>
    FreeSpinTime = 29,

    /// <summary>Minutes; the detail is the kind of frame.</summary>
    FrameReward = 30,

    /// <summary>So many of the food that the detail names. The event takes them when it hears of the gift.</summary>
    MothersDayFoodIngredient = 31,
}

public enum ERewardType
{
    None,
    Exp,
    Bet,
    Coin,
    FreeSpin,
    Frame,
    FrameEffect,
    Activity,
}

/// <summary>The order of the list.</summary>
public enum ESortingType
{
    Ad,
    Shop,
    Activity,
    General,
}
