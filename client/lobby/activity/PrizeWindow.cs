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
            foreach (var side in (int[])[-1, 1])
                prize.AddSprite("prize_coins", side * 176, 26, 170, 170).Node.SpringingUp(0.2f);
            prize.AddReward(picture, 0, 76, 270);
            var plate = prize.AddSprite("panel_dark", 0, -100, 560, 92).Node.SpringingUp(0.3f);
            _ = new Amount(plate, 0, 0, 58, 500) { Value = coins };
        });

    public void Close() => window.Close();
}
