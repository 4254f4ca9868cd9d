using Communication;
using Engine;

namespace Lobby.MothersDay;

/// <summary>After the event, and after the greeting banners: asks for the prize that the leftover foods have become.</summary>
public sealed class EventEndPacketParser : ActivityEndPacketParser
{
    /// <summary>The parsers of earlier logins ask too, and each answer would open the trays again.</summary>
    private bool hasOffered;

    public EventEndPacketParser(Action<byte[]> send)
        : base(CookingMessages.Id, send) =>
        XMain.instance?.lobby?.Feature<OffersFeature>().BannerPanel.onCloseAllBannerCallback.Add(AskIfEventEnd);

    public override void ParseEventEndData(byte[] payload)
    {
        var data = new 封包解析(payload, 4);
        var prize = data.Get_Long(6);
        Log.Info($"Mother's Day Event End: exchangeable? {prize != 0}");
        if (prize == 0)
        {
            InformPrizeGet();
            return;
        }
        if (hasOffered)
            return;
        hasOffered = true;
        long[] coinData = [prize, data.Get_Long(6), data.Get_Long(6)];
        XMain.instance?.lobby?.g_Creator.DownloadMothersDayEventEndPanel(panel =>
            panel.Need<EventEndPanel>().Set(coinData, InformPrizeGet)
        );
    }

    private void AskIfEventEnd() => Send(CookingMessages.Ask, "Ask If Event End");

    private void InformPrizeGet() => Send(CookingMessages.Take, "Inform Prize Get");

    private void Send(byte action, string log)
    {
        Log.Info(log);
        SendPacketToServer([0, (byte)EActivityCommand.EventEnd, (byte)type, CookingMessages.Exchange, action]);
    }
}
