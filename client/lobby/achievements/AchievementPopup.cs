/*
 * Runs the popup for one reached achievement as a coroutine of up to two sliding cards.
 * SetCompleteContent looks the achievement up through AchievementMgr, has AddCard build what both
 * cards share, and adds the middle line itself. It waits until the first card is gone before it
 * builds the second, so the two never overlap in the corner.
 */
using System.Collections;
using Engine;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>Tells the player that he has reached an achievement.</summary>
internal sealed class AchievementPopup(Node corner)
{
    private const int DESCRIPTION_LENGTH = 15;
    private const string REWARD_TEXT = "獎勵：{0}";

    /// <summary>The words stand right of the badge.</summary>
    private const int TextX = 38;
    private const int TextWidth = 178;

    /// <summary>The achievement with its reward, then the one that it opens. Nothing for one that the table lacks.</summary>
    public IEnumerator SetCompleteContent(int id)
    {
        if (!AchievementMgr.getGameIDByAchievementID(id, out var game))
            yield break;
        // Both this and First below rely on the table listing the achievement under the game it
        // has just named.
        var all = AchievementMgr.getAchievementDataByGameID(game)!;
        var reached = all.First(one => one.g_iAchievementID == id);
        var card = AddCard(Tone.Gold, "達成成就！", reached);
        card.AddLabel(reached.g_stTitle, TextX, -1, 19, TextStyle.Outlined, TextWidth);
        card.AddGlints(0, 0, SlidingCard.Width, SlidingCard.Height, 6);
        ClickSound.Play("unlock");
        yield return SlidingCard.Show(card);
        // Only the first achievement in the array that needs this one is announced; without one
        // the popup ends here.
        if (Array.Find(all, one => one.g_iNeedFinishedAchievementID == id) is not { } next)
            yield break;
        card = AddCard(Tone.Violet, "下一個目標", next);
        var description = card.AddLabel(next.g_stContent, TextX, 0, 18, TextStyle.Outlined, TextWidth);
        // 15 characters are still centred, 16 go to the left.
        description.Align = next.g_stContent.Length > DESCRIPTION_LENGTH ? Align.Left : Align.Center;
        yield return SlidingCard.Show(card);
    }

    private Node AddCard(Tone tone, string heading, AchievementData achievement)
    {
        var card = SlidingCard.Add(corner, tone);
        card.AddRays(-94, 0, 110);
        card.AddAchievement(achievement.g_iAchievementID, -94, 0, 70).Node.Beating(1.06f);
        card.AddLabel(heading, TextX, 20, 20, TextStyle.Title, TextWidth);
        var reward = string.Format(REWARD_TEXT, ConvertNumberToShortString(achievement.g_lCoin, true));
        card.AddLabel(reward, TextX, -21, 18, TextStyle.Amount, TextWidth);
        return card;
    }
}
