namespace Lobby;

/// <summary>What watching an advert brought.</summary>
/// <param name="lUpdatePrize">-1 when the message tells of no prize.</param>
/// <param name="dtNextPrizeTime">When the next prize is due.</param>
public readonly record struct AdPacketResult(long lUpdatePrize, DateTime dtNextPrizeTime, bool bCanShowAd);
