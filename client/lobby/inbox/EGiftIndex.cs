/*
 * Numbers the kinds of gift, reward and list entry by which the inbox tells its items apart.
 * EGiftIndex picks titles and texts and, together with ERewardType, decides which gifts are added
 * up into one line; ESortingType also settles whether an entry waits for the server's answer.
 */
namespace Lobby.Inbox;

/// <summary>What a gift is for, as the server numbers it.</summary>
public enum EGiftIndex
{
    None = 0,
    FriendGiveHelp = 1,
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
    ExtraDayCoin = 21,
    FlippingCardsBonus = 22,
    BetDiscount = 23,
    FrameEffect = 24,
    GameMission = 25,
    LookAD = 26,
    ShopCommodity = 27,
    RankingPrize = 28,
    FreeSpinTime = 29,
    FrameReward = 30,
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
