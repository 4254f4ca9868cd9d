/*
 * Shows a popup with the sum of what the waiting gifts bring and sends the request to collect
 * them. Open merges the gifts with GetMergeItem and builds one row for each resulting line. InBox
 * uses the same merge to decide whether its button is enabled, so an enabled button means at least
 * one line.
 */
using Engine;
using Utility;

namespace Lobby.Inbox;

/// <summary>Lists what collecting everything would bring, like gifts in one line, and asks for it.</summary>
public sealed class ReceiveAllManager
{
    /// <summary>
    /// Kinds with a fixed text in this popup; the others show the text that came with the gift.
    /// </summary>
    private static readonly Dictionary<EGiftIndex, int> Texts = new()
    {
        [EGiftIndex.Tournament] = 520163,
        [EGiftIndex.Mission] = 520160,
        [EGiftIndex.FlippingCardsBonus] = 12210,
        [EGiftIndex.GameMission] = 520161,
        [EGiftIndex.RankingPrize] = 520162,
        [EGiftIndex.FreeSpinTime] = 520172,
        [EGiftIndex.ExtraDayCoin] = 520173,
    };

    private readonly ScrollList list;
    private readonly Node Load;

    public ReceiveAllManager(Node parent, Action collect)
    {
        Frame = parent.AddPopup("全部領取", 860, 580, Tone.Red);
        list = new(Frame.Body, -14, 34, 720, 380);
        Load = Frame.Body.AddWaitCover(800, 520);
        Frame.Body.AddTextButton(
            "green",
            "通通收下",
            0,
            -212,
            () =>
            {
                // Covers the popup before the request goes out, which keeps the player from
                // sending it twice.
                Load.Active = true;
                collect();
            },
            260
        );
    }

    public Popup Frame { get; }

    /// <summary>Copies of the gifts. Discounts are left out, because they begin to run at once; frames don't add up.</summary>
    public static List<ItemData> GetMergeItem(IEnumerable<ItemData> gifts)
    {
        List<ItemData> lines = [];
        foreach (var gift in gifts.Where(gift => gift.rewardType != ERewardType.Bet))
        {
            // Gifts are alike if both reward type and kind match: Mission gifts of 100 and 250
            // coins become one line of 350, while a LevelUp gift of coins gets its own.
            var like = lines.Find(line => (line.rewardType, line.giftId) == (gift.rewardType, gift.giftId));
            // The first gift of a line is cloned, since the sum and the emptied text below would
            // otherwise change the entry in the inbox itself.
            if (like == null || gift.rewardType is ERewardType.Frame or ERewardType.FrameEffect)
                lines.Add(gift.Clone());
            else
            {
                like.coin += gift.coin;
                // the reason of one gift would stand for them all: the title covers both
                if (like.infoContent != gift.infoContent)
                    like.infoContent = "";
            }
        }
        return lines;
    }

    public void Open(IEnumerable<ItemData> gifts)
    {
        // The cover is still up from the last time everything was collected.
        Load.Active = false;
        Frame.Open();
        list.Fill(GetMergeItem(gifts), 92, BuildLine);
        list.View.ResetPosition();
    }

    private static void BuildLine(Node cell, ItemData line)
    {
        var row = cell.AddRow(710, 86).Node;
        var picture = line is RankItemData or MothersDayFoodItemData ? "icon_ranking" : UIArranger.TaskPicture(line);
        row.AddSprite(picture, -300, 0, line is RankItemData or MothersDayFoodItemData ? 85 : 76, 76, InBoxScene.Art);
        // The fixed text comes first, then the gift's own; if that is empty, as after merging
        // gifts with different reasons, the title stands in.
        var text = Texts.TryGetValue(line.giftId, out var number) ? ZibUtility.GetSystemMsg(number) : line.infoContent;
        row.AddLabel(text == "" ? line.title : text, -246, 0, 23, TextStyle.Outlined, 310, Align.Left);
        row.AddSprite(line.RewardSprite, 104, 0, 52, 52, InBoxScene.Art);
        row.AddLabel(line.AmountText, 138, 0, 32, TextStyle.Amount, 200, Align.Left);
    }
}
