using System.Collections;
using Engine;

namespace Lobby;

/// <summary>A window with a prize and one button, which can be pressed once. It stays until its owner closes it.</summary>
public sealed class PrizeWindow
{
    private readonly Popup window;
    private readonly Button button;
    private Node? content;

    public PrizeWindow(Node parent, string title, Tone tone, string caption)
    {
        window = parent.AddPopup(title, 680, 560, tone);
        (window.Closable, window.Overlay.IgnoresLock) = (false, false);
        button = window.Body.AddTextButton("green", caption, 0, -192, () => button!.Interactable = false, 260);
        window.Node.AddConfetti();
    }

    /// <summary>Until the button is pressed.</summary>
    /// <param name="fill">Builds the prize, between 200 and -140.</param>
    public IEnumerator Offer(Action<Node> fill)
    {
        content?.Active = false;
        content?.Destroy();
        fill(content = window.Body.AddNode("Prize"));
        button.Interactable = true;
        window.Open();
        return Wait.While(() => button.Interactable);
    }

    public IEnumerator Offer(string picture, long coins) =>
        Offer(prize =>
        {
            prize.AddReward(picture, 0, 80, 240);
            _ = new Amount(prize.AddNode("Coins", 0, -92).SpringingUp(0.3f), 0, 0, 56, 540) { Value = coins };
        });

    public void Close() => window.Close();
}
