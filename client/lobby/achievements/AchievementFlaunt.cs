/*
 * Builds a sliding card with a portrait and a sentence chosen by the achievement's ID, then waits
 * for SlidingCard to show it. As SetContent is an iterator, nothing is built until its caller
 * starts to run it.
 */
using System.Collections;
using Engine;
using Utility;

namespace Lobby;

/// <summary>Names a player, with his picture, and what he has reached.</summary>
internal sealed class AchievementFlaunt(Node corner)
{
    /// <summary>
    /// Here {1} is the game; in the message below {1} is the title and {2} the game.
    /// </summary>
    private const string m_sAllMessage = "{0}\nhas completed all achievements of {1}";
    private const string m_sMessage = "{0}\nhas completed \n{1} in {2}.";

    public IEnumerator SetContent(AchievementPopupMgr.AchievementMessage of)
    {
        var (game, title) = (ZibUtility.GetGameName(of.GameNO), AchievementMgr.getAchievementTitle(of.AchievementID));
        var card = SlidingCard.Add(corner, Tone.Blue);
        Portrait.Build(card, -97, 0, 46).Show(of.FacebookID, of.ImageIndex);
        var text =
            of.AchievementID % 5 == 0
                ? string.Format(m_sMessage, of.DisplayName, title, game)
                : string.Format(m_sAllMessage, of.DisplayName, game);
        var label = card.AddLabel(text, 26, 0, 15, TextStyle.Outlined, 176);
        (label.Height, label.Encoded) = (56, false);
        yield return SlidingCard.Show(card);
    }
}
