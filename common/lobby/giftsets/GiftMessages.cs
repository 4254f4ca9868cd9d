using Communication;

namespace Lobby.GiftSets;

/// <summary>A reply bears the number of its request.</summary>
public enum EGiftAction : byte
{
    State,
    Open,
    Collect,
    Progress,
}

/// <summary>The replies of a gift event, as the house and the tester write them. Gifts are numbered from 1.</summary>
public static class GiftMessages
{
    public const int stockingCount = 5;
    public const int giftCount = 8;

    public static 封包解析 Filling(EActivity id, int sets, int percent, int nextGiftCount) =>
        EventReply.Begin(id, (byte)EGiftAction.State, (byte)sets, (byte)percent, (byte)nextGiftCount);

    /// <param name="sets">With the one that is ready.</param>
    public static 封包解析 Ready(EActivity id, int sets, int mayOpen, (int Number, int Prize)[] opened)
    {
        var reply = EventReply.Begin(id, (byte)EGiftAction.State, (byte)sets, 100, (byte)mayOpen, (byte)opened.Length);
        foreach (var (number, prize) in opened)
        {
            reply.Add_Byte((byte)number);
            reply.Add_int_3(prize);
        }
        return reply;
    }

    public static 封包解析 Opened(EActivity id, int number, int prize) =>
        EventReply.Begin(id, [(byte)EGiftAction.Open, (byte)number, .. 封包解析.數值轉byte_4(prize)]);

    public static 封包解析 Collected(EActivity id, long money) =>
        EventReply.Begin(id, [(byte)EGiftAction.Collect, .. 封包解析.數值轉byte_6(money)]);

    public static 封包解析 Progress(EActivity id, int percent) =>
        EventReply.Begin(id, (byte)EGiftAction.Progress, (byte)percent);
}
