/*
 * Shows one card's name, picture and rules in a single popup that is kept and refilled each time a
 * card is opened.
 */
using Engine;

namespace Game79;

/// <summary>A card's rules, beside the card.</summary>
public sealed class InfoPage
{
    private readonly Popup window;
    private Node? card;

    public InfoPage(Node parent)
    {
        window = parent.AddPopup("", 1060, 440, Tone.Red);
        window.Closed.Add(() => SoundManager.PlayOnce(ESound.Close));
    }

    public void openPage(ScratchCardData data)
    {
        // The window outlives its content, so the last card has to go first or the new one would
        // be laid over it.
        card?.Destroy();
        window.Title.Text = data.sCardName;
        card = window.Body.AddNode("Card");
        var picture = card.AddNode("Picture", -238, -10);
        picture.LocalScale = new(0.5f, 0.5f, 1);
        picture.AddCard(data).AddFoil(data);
        var rule = card.AddLabel(data.sInfo, 256, -10, 34, TextStyle.Outlined, 450);
        (rule.Height, rule.SpacingY) = (280, 10);
        window.Open();
    }
}
