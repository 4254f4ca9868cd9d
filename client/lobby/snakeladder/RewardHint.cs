/*
 * Lets the player pick one of three cards and turns it to show an item that was settled
 * beforehand. Offer resets the cards, waits for a click to set ClickedIndex, then narrows the
 * card, swaps its picture and widens it again. The choice affects only which card turns. The
 * window stays visible when Offer ends, until setUnable hides it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Lobby.SnakesLadder.SnakeLadder;

namespace Lobby.SnakesLadder;

/// <summary>Three cards, of which the player turns one. Whichever it is, it holds what the server has drawn.</summary>
internal sealed class RewardHint
{
    private const string Back = "btn_question";
    private const float ShownSeconds = 0.8f;

    private readonly Node window;
    private readonly Sprite[] cards;
    private readonly Label m_lbReward;
    private readonly EventSounds sounds;

    public RewardHint(Node parent, EventSounds sounds)
    {
        this.sounds = sounds;
        window = parent.AddNode("Cards");
        window.Active = false;
        window.Add<Panel>(panel => panel.Depth = ActivityGameRoot.Depth + 3);
        window.AddCover("Mask", "#00000080").Node.Add<HitArea>();
        window.AddRays(0, -56, 1000);
        window.AddNode("Title", 0, 146).SpringingUp().AddSprite("word_pick", atlas: Art);
        cards = [.. Enumerable.Range(0, 3).Select(AddCard)];
        m_lbReward = window.AddLabel("", 0, 0, 38, TextStyle.Amount, 180);
    }

    /// <summary>From the left; below 0 until the player has chosen.</summary>
    public int ClickedIndex { get; private set; }

    /// <summary>Until the chosen card has been turned and seen.</summary>
    public IEnumerator Offer(ERewardItem item, long reward)
    {
        sounds.playSound("cards");
        // The card turned last time still shows its item, so all go back to the same picture.
        foreach (var other in cards)
            (other.SpriteName, other.Node.LocalScale) = (Back, Vector3.One);
        (m_lbReward.Text, m_lbReward.Node.Active, ClickedIndex, window.Active) = ($"{reward:N0}", false, -1, true);
        yield return Wait.While(() => ClickedIndex < 0);
        sounds.playSound("turn");
        var card = cards[ClickedIndex];
        // Width follows the cosine from 1 to 0, so the picture is swapped while the card is
        // edge-on; the sine then opens it again.
        yield return Motions.Over(0.5f, t => Narrow(card, MathF.Cos(t * MathF.PI / 2)));
        // An item outside the enum keeps the back picture. The label moves onto the chosen card to
        // narrow and widen with it, and stays hidden for a die.
        card.SpriteName = Enum.IsDefined(item) ? $"icon_card{(int)item}" : Back;
        (m_lbReward.Node.Parent, m_lbReward.Node.Active) = (card.Node, item != ERewardItem.Die);
        (m_lbReward.Node.LocalPosition, m_lbReward.Node.LocalScale) = (new(0, 40, 0), Vector3.One);
        yield return Motions.Over(0.5f, t => Narrow(card, MathF.Sin(t * MathF.PI / 2)));
        yield return Wait.Seconds(ShownSeconds);
    }

    public void setUnable() => window.Active = false;

    /// <summary>
    /// Width is kept at 0.01 or more, while the card grows taller as it narrows: at width 0.5 its
    /// height is 1.06.
    /// </summary>
    private static void Narrow(Sprite card, float width) =>
        card.Node.LocalScale = new(Math.Max(width, 0.01f), 1 + 0.12f * (1 - width), 1);

    private Sprite AddCard(int index)
    {
        // Cards stand at -260, 0 and 260, and their bobbing and arrival differ by index so that
        // they don't move in step.
        var place = window.AddNode($"Card{index}", (index - 1) * 260, -66).Bobbing(10, 1 + 0.15f * index);
        place.Add<HitArea>(area => area.Size = new(220, 300));
        // The first click wins; later ones write the same index back.
        place.Add<Button>().Click.Add(() => ClickedIndex = ClickedIndex < 0 ? index : ClickedIndex);
        return place.AddNode("Arrival").SpringingUp(0.1f * index).AddSprite(Back, atlas: Art);
    }
}
