/*
 * Fills in the texts of coin gifts, with a title chosen by kind from a table. GenerateData builds
 * on ItemData, which works out time and amount first; ExtraDayCoinItemData then replaces the
 * content with a sentence of its own.
 */
using Utility;

namespace Lobby.Inbox;

/// <summary>Coins with a title that tells what they are for.</summary>
public class GeneralTaskItemData : ItemData
{
    private static readonly Dictionary<EGiftIndex, int> Titles = new()
    {
        [EGiftIndex.RankCompensation] = 25360,
        [EGiftIndex.FacebookShare] = 25406,
        [EGiftIndex.DefaultCompensation] = 25371,
        [EGiftIndex.LevelUp] = 25373,
        [EGiftIndex.TournamentCompensation] = 25374,
        [EGiftIndex.Tournament] = 25414,
        [EGiftIndex.Festival] = 520043,
        [EGiftIndex.ConnectFB] = 520049,
        [EGiftIndex.Other] = 520050,
        [EGiftIndex.FlippingCardsBonus] = 12210,
    };

    public override UIArranger viewArranger => UIArranger.General;

    public static bool Covers(EGiftIndex kind) => Titles.ContainsKey(kind);

    public override void GenerateData()
    {
        base.GenerateData();
        // A kind that the table lacks keeps its title as it was.
        if (Titles.TryGetValue(giftId, out var text))
            title = ZibUtility.GetSystemMsg(text);
        // Run this once per item: it swaps the number in infoContent for its text, and a second
        // run would find no number and fall back to the default text.
        SetContent();
    }
}

/// <summary>One day's coins of a product that pays for several days.</summary>
public sealed class ExtraDayCoinItemData : GeneralTaskItemData
{
    private const int ContentText = 520075;

    public override UIArranger viewArranger => UIArranger.Extra7DayCoin;

    public override void GenerateData()
    {
        base.GenerateData();
        // Needs the base call first, which splits giftText: "3,500" gives the detail "3" for this
        // sentence and 500 coins.
        infoContent = ZibUtility.GetSystemMsg(ContentText, rewardText);
    }
}
