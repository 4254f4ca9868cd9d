/*
 * A purchase draws one prize and appends it to an array kept in the account, so several can wait
 * at once. An ask shows the last of them, and a take removes and pays that same one. The next ask
 * then brings up the one bought before it.
 */
using Communication;
using Lobby.DailyBonus;

namespace House;

/// <summary>The wheel that is bought. Every cell is as likely as another, and a prize is kept until the player collects it.</summary>
[LobbyFeature(0, Command, Ask)]
[LobbyFeature(0, Command, Take)]
internal sealed class PaidWheel : Goods
{
    private const byte Command = DailyBonus.Command;
    private const byte Ask = 2;
    private const byte Take = 4;
    private const string Kept = "daily.paid";

    private static readonly long[] Cells = DailyBonus.Amounts(DailyPrize.PaidWheelText);

    private enum Reply : byte
    {
        CloseView = 2,
        Bought = 3,
        Unclaimed = 4,
        Nothing = 5,
    }

    /// <summary>The one on screen is the last.</summary>
    private long[] Prizes => Account.Recall<long[]>(Kept) ?? [];

    public override bool Sells(ProductData product) => product.productType == ProductData.ProductType.付費輪盤;

    public override void Deliver(ProductData product)
    {
        var prize = Cells[Random.Next(Cells.Length)];
        // Kept before the client hears of it: the message only announces the prize, and the coins
        // are paid on a take.
        Account.Keep<long[]>(Kept, [.. Prizes, prize]);
        Send([0, Command, (byte)Reply.Bought, .. 封包解析.數值轉byte_3((int)prize)]);
    }

    public override void Received(byte[] payload)
    {
        switch (payload[2], Prizes)
        {
            case (Take, [.. var others, var prize]):
                // The shortened array is stored before the coins are paid, so a repeated take
                // finds the next prize or, with none left, matches no case.
                Account.Keep(Kept, others);
                Account.Coins.Pay(prize);
                break;
            case (Ask, [.., var prize]):
                Send([0, Command, (byte)Reply.Unclaimed, .. 封包解析.數值轉byte_6(prize)]);
                break;
            // Reached only with no prize waiting, since the case above matches any array that
            // isn't empty.
            case (Ask, _):
                var isViewOpen = payload is [_, _, _, 1, ..];
                Send(0, Command, (byte)(isViewOpen ? Reply.CloseView : Reply.Nothing));
                break;
        }
    }
}
