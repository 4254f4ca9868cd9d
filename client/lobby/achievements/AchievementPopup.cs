using System.Collections;
using Engine;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>The cards that slide in from the left edge, stay for some seconds and slide out again.</summary>
internal sealed class AchievementPopup(Node corner)
{
    private const int DisplayTime = 6;
    private const float SlideSeconds = 0.4f;
    private const int Width = 380;
    private const int DESCRIPTION_LENGTH = 15;
    private const string REWARD_TEXT = "獎勵：{0}";
    private const string m_sAllMessage = "{0}\nhas completed all achievements of {1}";
    private const string m_sMessage = "{0}\nhas completed \n{1} in {2}.";

    /// <summary>The achievement with its reward, then the one that it opens. Nothing for one that the table lacks.</summary>
    public IEnumerator Complete(int id)
    {
        if (!AchievementMgr.getGameIDByAchievementID(id, out var game))
            yield break;
        var all = AchievementMgr.getAchievementDataByGameID(game)!;
        var reached = all.First(one => one.g_iAchievementID == id);
        var card = AddCard(Tone.Gold, "達成成就！", reached);
        card.AddLabel(reached.g_stTitle, 56, 2, 24, TextStyle.Outlined, 230);
        card.AddGlints(0, 0, Width, 110, 6);
        ClickSound.Play("unlock");
        yield return Slide(card);
        if (Array.Find(all, one => one.g_iNeedFinishedAchievementID == id) is not { } next)
            yield break;
        card = AddCard(Tone.Violet, "下一個目標", next);
        var description = card.AddLabel(next.g_stContent, 56, 2, 20, TextStyle.Outlined, 230);
        description.Align = next.g_stContent.Length > DESCRIPTION_LENGTH ? Align.Left : Align.Center;
        yield return Slide(card);
    }

    public IEnumerator Flaunt(AchievementPopupMgr.AchievementMessage of)
    {
        var (game, title) = (GetGameName(of.GameNO), AchievementMgr.getAchievementTitle(of.AchievementID));
        var card = AddCard(Tone.Blue);
        Portrait.Build(card, -126, 0, 76).Show(of.FacebookID, of.ImageIndex);
        var text =
            of.AchievementID % 5 == 0
                ? string.Format(m_sMessage, of.DisplayName, title, game)
                : string.Format(m_sAllMessage, of.DisplayName, game);
        var label = card.AddLabel(text, 52, 0, 20, TextStyle.Outlined, 240);
        (label.Height, label.Encoded) = (96, false);
        yield return Slide(card);
    }

    private static IEnumerator Slide(Node card)
    {
        const float hidden = -Width;
        const float shown = Width / 2 + 10;
        var stay = SlideSeconds + DisplayTime;
        card.Add<ClipPlayer>()
            .Play(
                new Clip().X(
                    (0, hidden),
                    (SlideSeconds, shown, Ease.OutBack),
                    (stay, shown),
                    (stay + SlideSeconds, hidden)
                )
            );
        yield return Wait.Seconds(stay + SlideSeconds);
        card.Destroy();
    }

    private Node AddCard(Tone tone) => corner.AddCard(-Width, -140, Width, 124, tone).Node;

    private Node AddCard(Tone tone, string heading, AchievementData achievement)
    {
        var card = AddCard(tone);
        card.AddRays(-124, 0, 170);
        card.AddAchievement(achievement.g_iAchievementID, -124, 0, 108).Node.Beating(1.06f);
        card.AddLabel(heading, 56, 36, 26, TextStyle.Title, 230);
        var reward = string.Format(REWARD_TEXT, ConvertNumberToShortString(achievement.g_lCoin, true));
        card.AddLabel(reward, 56, -32, 24, TextStyle.Amount, 230);
        return card;
    }
}
