/*
 * Shows the coins of a watched advert in a popup and lets the player collect them. ShowAd opens it
 * and makes a promise of the coins; the collect button starts the coin animation, which is handed
 * the closing of the frame and the redeeming of that promise.
 */
using Engine;
using Utility;

namespace Lobby.Inbox;

/// <summary>Hands over the coins of a watched advert, which the server has paid without a word.</summary>
public sealed class InBoxAd
{
    private const string INBOX_EVENT = "QV_BonusAD";

    private readonly InBoxPacketParse inbox;
    private readonly Popup frame;
    private readonly AbstractSpriteNumber m_cspriteNumber;
    private readonly Button collect;

    private BasicInfo.CoinPromise? prize;

    public InBoxAd(Node parent, InBoxPacketParse inbox)
    {
        this.inbox = inbox;
        frame = parent.AddPopup("感謝收看", 600, 480, Tone.Red);
        frame.Closable = false;
        frame.Body.AddReward("prize_bag", 0, 60, 200);
        m_cspriteNumber = frame.Body.AddNumber("", 0, -72);
        collect = frame.Body.AddTextButton("green", "收下", 0, -156, ClickCollectBtn);
    }

    public void ShowAd(long coins)
    {
        frame.Open();
        prize = BasicInfo.Promise(coins, shownBy: frame);
        m_cspriteNumber.SetNumber("$" + ZibUtility.GetNumberWithComma(coins));
        collect.Interactable = true;
    }

    private void ClickCollectBtn()
    {
        // Disabled before the animation starts, so that a second click can't play it twice; ShowAd
        // enables it again.
        collect.Interactable = false;
        inbox.Owner?.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Gift, frame.Close, () => prize?.Redeem());
        LogEventMgr.instance?.AttributionSendEvent(INBOX_EVENT);
    }
}
