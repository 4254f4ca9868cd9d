/*
 * Shows the coins of a bag in a window that only its button closes. A press starts the flight of
 * coins and the count in the wallet; when the flight ends, onParticleEnd hides the bag, closes the
 * window and tells the caller. enable must come before a press, since it supplies the bag and the
 * callback.
 */
using Engine;

namespace Lobby.GameQuest;

/// <summary>Hands over a bag of coins that the server has paid without a word.</summary>
public sealed class GameQuestGetCoin
{
    private readonly Amount m_lbCoins;
    private readonly Button m_btnCollect;
    private Node m_goCoinBag = null!;
    private Action m_onClickCollect = null!;

    public GameQuestGetCoin(Node parent)
    {
        Frame = parent.AddPopup("旅途的禮物", 600, 480, Tone.Green);
        Frame.Closable = false;
        m_lbCoins = new(Frame.Body, 0, -72, 52, 480);
        m_btnCollect = Frame.Body.AddTextButton("green", "收下", 0, -156, onClickCollectBtn);
    }

    public Popup Frame { get; }

    /// <param name="coinBag">Goes with the window, when the coins have flown.</param>
    public void enable(long coins, Node coinBag, Action collected)
    {
        Frame.Open();
        (m_lbCoins.Value, m_goCoinBag, m_onClickCollect) = (coins, coinBag, collected);
    }

    private void onClickCollectBtn()
    {
        // Stays off during the flight, so a second press can't start it again; onParticleEnd turns
        // it on for the next bag.
        m_btnCollect.Interactable = false;
        var lobby = XMain.instance!.lobby!;
        lobby.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Lobby, onParticleEnd);
        // Adds the bag to the coins known here: 1000 and a bag of 500 count up to 1500.
        lobby.Wallet.doCoinAni((lobby.basicInfo?.getCoins() ?? 0) + m_lbCoins.Value, true);
    }

    private void onParticleEnd()
    {
        (m_btnCollect.Interactable, m_goCoinBag.Active) = (true, false);
        Frame.Close();
        m_onClickCollect();
    }
}
