/*
 * Ties the names by which the game's classes ask for sounds to the keys that they pass to
 * PlaySound and StopSound. The classes import the constants with a static using. A key may be
 * changed here alone, but it has to match a sound of the theme.
 */
namespace Game68;

/// <summary>The game's sounds and what its theme calls them. NG is the base game, BG the wheel, SBG the super wheel.</summary>
internal static class Sounds
{
    public const string Index_NGBgm = "music";
    public const string Index_BGBgm = "bonus";
    public const string Index_SBGBgm = "super";
    public const string Index_NGHandle = "handle";
    /// <summary>
    /// SlotMgr plays this from the start of a spin. Each landing stops the current roll and starts
    /// the next, unless all reels stop together, so the three follow the count of landed reels.
    /// </summary>
    public const string Index_NGRoll01 = "roll_1";
    public const string Index_NGRoll02 = "roll_2";
    public const string Index_NGRoll03 = "roll_3";
    public const string Index_NGRollStop = "reel_stop";
    public const string Index_NGLine = "win_small";
    public const string Index_BigWinLine = "win_medium";
    public const string Index_SuperWinLine = "win_large";
    public const string Index_BGWord = "bonus_intro";
    /// <summary>
    /// The key differs from the one for Wild3X below, so the two wilds can be told apart by ear as
    /// they land.
    /// </summary>
    public const string Index_NGWild2Icon = "wild";
    public const string Index_NGWild3Icon = "multiplier";
    /// <summary>
    /// SlotMgr picks among these three by the reel on which a Bonus lands, from left to right. A
    /// SuperBonus takes the third.
    /// </summary>
    public const string Index_BonusIcon1 = "scatter_1";
    public const string Index_BonusIcon2 = "scatter_2";
    public const string Index_BonusIcon3 = "scatter_3";
    public const string Index_NGForecast1 = "forecast";
    public const string Index_NGForecast2 = "super_forecast";
    public const string Index_NGCollect01 = "count";
    public const string Index_BGWheel = "wheel";
    public const string Index_BGwheelend = "reveal";
    public const string Index_BGwheered = "wheel_red";
    /// <summary>
    /// ScoreBoard plays this once for each of its three rows, and the next one as the total begins
    /// to count.
    /// </summary>
    public const string Index_ScoreAppear = "pick";
    public const string Index_ScoreBeat = "score_beat";
    public const string Index_NGGet = "coin";
    public const string Index_NGGold1 = "coins";
    public const string Index_NGCollect02 = "count_end";
    public const string Index_SBGWord = "free_intro";
    public const string Index_SuperBounsBG = "jackpot";
    public const string Index_Ding1 = "ding_1";
    public const string Index_Ding23 = "ding_23";
    public const string Index_Ding456 = "ding_456";
    public const string Index_Ding7 = "ding_7";
    public const string Index_BounsBG = "bonus_bell";
    public const string Index_ScoreBGM = "bonus_end";
    public const string Index_Respin = "transform";
    public const string Index_Wheel = "expand";
    public const string Index_BGWheelStop = "wheel_stop";
}
