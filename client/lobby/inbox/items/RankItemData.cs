/*
 * Makes an inbox entry of a ranking's prize, or of an event's gift of the same kinds. GenerateData
 * first settles the texts, from a text's number or from a list of kind, rank and days, and then
 * SetReward turns the gift's id into a reward type. That type decides the layout, the amount's
 * unit, the icon, and what happens when the entry is chosen and removed, so those answers hold
 * once GenerateData has run.
 */
using Engine;
using Utility;

namespace Lobby.Inbox;

/// <summary>
/// What a place in a ranking brings: coins, a discount, extra spins, a frame or its shine. Events give some of these too, and
/// say why by the number of a text.
/// </summary>
public sealed class RankItemData : ItemData
{
    private const int MinutesOfDay = 1440;
    private const int NewFrameText = 520134;
    private const int SpecialGiftText = 520050;

    /// <summary>The texts of each kind of ranking, from 1 on.</summary>
    private static readonly (int Title, int Content)[] Texts =
    [
        (20214, 520133),
        (20215, 520133),
        (20216, 520133),
        (20217, 520133),
        (520117, 520132),
        (20218, 520133),
        (20219, 520133),
        (20220, 520133),
    ];

    public override UIArranger viewArranger => rewardType == ERewardType.Bet ? UIArranger.Discount : UIArranger.Rank;

    /// <summary>
    /// A discount's time is in minutes, so 45 shows as "45m" and 120 as "2h". Frames already count
    /// in days here, because SetReward has divided them.
    /// </summary>
    public override string AmountText =>
        rewardType switch
        {
            ERewardType.Bet => coin < 60 ? $"{coin}m" : $"{coin / 60}h",
            ERewardType.Frame or ERewardType.FrameEffect => $"{coin}d",
            ERewardType.FreeSpin => $"{coin}s",
            _ => base.AmountText,
        };

    public override string RewardSprite =>
        rewardType switch
        {
            ERewardType.Bet => "icon_bet",
            ERewardType.Frame => "icon_frame" + rewardText,
            ERewardType.FrameEffect => "icon_avatar_effec",
            ERewardType.FreeSpin => "icon_extra_spins",
            _ => base.RewardSprite,
        };

    public override void GenerateData()
    {
        base.GenerateData();
        // A lone number is the number of a text. A ranking's content has commas, which this parse
        // does not accept, so it goes to SetRankTexts.
        if (int.TryParse(infoContent, out _))
        {
            title = ZibUtility.GetSystemMsg(SpecialGiftText);
            SetContent();
        }
        else
            SetRankTexts();
        SetReward();
    }

    /// <summary>
    /// Prizes other than coins just send the request: they skip the base's handling and the
    /// tracking event.
    /// </summary>
    public override void OnChosen(bool accepted)
    {
        if (rewardType != ERewardType.Coin)
        {
            Inbox.SendGetPrize(idNumber);
            return;
        }
        base.OnChosen(accepted);
        new TrackerEvent("Collect_ranking_prize", hasUserIdParam: true, hasLevelParam: true).Send();
    }

    /// <summary>
    /// Money is passed on for coins alone; a discount or extra spins end without a message here.
    /// </summary>
    public override void OnRemove(long money)
    {
        if (rewardType is ERewardType.Frame or ERewardType.FrameEffect)
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NewFrameText));
        else if (rewardType == ERewardType.Coin)
            base.OnRemove(money);
    }

    private void SetReward()
    {
        rewardType = giftId switch
        {
            EGiftIndex.BetDiscount => ERewardType.Bet,
            EGiftIndex.FrameEffect => ERewardType.FrameEffect,
            EGiftIndex.FreeSpinTime => ERewardType.FreeSpin,
            EGiftIndex.FrameReward => ERewardType.Frame,
            _ => ERewardType.Coin,
        };
        // The text of a discount is the percentage still to be paid, so "80" gives 20 off. A
        // frame's time comes in minutes, so 10080 becomes 7 days.
        if (rewardType == ERewardType.Bet)
            discoundPersen = 100 - (int.TryParse(rewardText, out var paid) ? paid : 0);
        else if (rewardType is ERewardType.Frame or ERewardType.FrameEffect)
            coin /= MinutesOfDay;
    }

    /// <summary>The content is the kind of ranking, the rank, and the first and the last day as MMDD.</summary>
    private void SetRankTexts()
    {
        // Kind and rank are required, and a content without them throws; the days may be missing.
        if (infoContent.Split(',') is not [var kind, var rank, .. var dates])
            throw new FormatException($"A ranking's gift without a rank: '{infoContent}'");
        (title, var content) = TextsOf(kind);
        var period = "-";
        // The slash goes in after two characters, hence the check of the length. Without two such
        // parts the period stays "-" and the entry is still shown.
        if (dates is [{ Length: >= 2 } start, { Length: >= 2 } end, ..])
        {
            period = $"{start.Insert(2, "/")}-{end.Insert(2, "/")}";
            title = string.Format(title, period);
        }
        else
            Log.Error("RearrangeRankingPrizeContent Err\r\n" + infoContent);
        infoContent = string.Format(content, rank, period);
    }

    private static (string Title, string Content) TextsOf(string kind)
    {
        // Kinds count from 1 and the array from 0, so kind 5 takes the fifth pair, 520117 and
        // 520132.
        if (int.TryParse(kind, out var number) && number >= 1 && number <= Texts.Length)
            return (
                ZibUtility.GetSystemMsg(Texts[number - 1].Title),
                ZibUtility.GetSystemMsg(Texts[number - 1].Content)
            );
        // An unknown kind still gets texts. The content keeps the places {0} and {1}, which the
        // caller fills with rank and period.
        Log.Error($"排行榜種類_{kind} 未設定");
        return (kind + " Reward", "Get #{0} during {1}");
    }
}
