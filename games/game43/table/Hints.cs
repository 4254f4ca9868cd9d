/*
 * Holds the words over the table and switches them on and off. wordFlow and wordFlow2 are sprites
 * that change their picture with the step, while the three nodes keep a fixed text and are
 * activated by the callers. hideWords clears them all, and GamePanel calls it when betting closes
 * and when the table is emptied for a new step.
 */
using Engine;

namespace Game43;

/// <summary>The words that tell the player what happens next.</summary>
public sealed class Hints(Node parent)
{
    private const float m_fBetStatePos = 45;
    private const float m_fInfoPos = -165;

    private readonly Sprite wordFlow = parent.AddArt("w06", m_fInfoPos, 238);
    private readonly Sprite wordFlow2 = parent.AddArt("w04", 0, 34);

    public Node wordWaitNextGame { get; } = AddWord(parent, "請等待下一局");

    public Node wordWaitOthers { get; } = AddWord(parent, "等待其他玩家");

    public Node wordShuffling { get; } = AddShuffling(parent);

    /// <summary>
    /// The word for a sent bet stands at x 45, the other at 0, and the height stays as it was.
    /// </summary>
    public void ShowBetting(bool isSent)
    {
        (wordFlow2.SpriteName, wordFlow2.Enabled) = (isSent ? "w05" : "w04", true);
        wordFlow2.Node.LocalPosition = wordFlow2.Node.LocalPosition with { X = isSent ? m_fBetStatePos : 0 };
    }

    public void ShowPeep(Side side) =>
        (wordFlow.SpriteName, wordFlow.Enabled) = (side == Side.Player ? "w06" : "w07", true);

    public void ShowThirdCard(Side side) =>
        (wordFlow.SpriteName, wordFlow.Enabled) = (side == Side.Player ? "w09" : "w08", true);

    public void hideWords() =>
        wordFlow.Enabled =
            wordFlow2.Enabled =
            wordWaitNextGame.Active =
            wordWaitOthers.Active =
            wordShuffling.Active =
                false;

    private static Node AddWord(Node parent, string text)
    {
        var word = parent.AddNode(text, 0, 34);
        word.AddArt("word_" + text).Node.LocalScale = new(0.72f);
        return word;
    }

    /// <summary>Cards riffle on both sides of the word.</summary>
    private static Node AddShuffling(Node parent)
    {
        var word = AddWord(parent, "洗牌中");
        for (var i = 0; i < 12; i++)
        {
            // Even cards go left and odd ones right, each 14 further out than the one before: card
            // 0 at -150, card 1 at 164, card 11 at 304.
            var card = PlayingCard.Create(word, (i % 2 == 0 ? -1 : 1) * (150 + 14 * i), -8, 62);
            card.Back = Art.CardBack;
            card.Node.Swaying(16, 0.3f + 0.03f * i).Bobbing(18, 0.5f - 0.02f * i);
        }
        return word;
    }
}
