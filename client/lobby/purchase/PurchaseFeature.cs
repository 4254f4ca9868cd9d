/*
 * While attached, lends the product data the lobby's server clock and has unconfirmed purchase
 * messages repeated at the lobby's start hints.
 */
using Utility;

namespace Lobby;

public sealed class PurchaseFeature : LobbyFeature
{
    public override void Attach(Lobby lobby)
    {
        ZibUtility.m_ProductDataManager.ServerTime = () => lobby.Clock.g_dateServerTime;
        lobby.g_dOnStartHintEvent.Add(lobby.m_PurchaseService.CheckAndShowBuySuccessMsg);
    }

    public override void Detach() => ZibUtility.m_ProductDataManager.ServerTime = null;
}
