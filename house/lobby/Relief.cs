using Communication;

namespace House;

/// <summary>Coins for a player who has hardly any left, for watching an advert.</summary>
internal sealed class Relief : HouseService
{
    public const int Command = 88;
    private const string Offered = "relief.offered";
    private const byte Ask = 1;
    private const byte Collect = 2;

    /// <summary>The client asks for no other offer before that.</summary>
    private static readonly TimeSpan Period = TimeSpan.FromMinutes(3);

    private int Amount => 100_000 + 20_000 * Math.Min(Account.Level, 1_000);

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [_, _, Ask, ..]:
                Account.Keep(Offered, Account.Coins.Balance < Amount);
                TellOffer(Account.Recall<bool>(Offered));
                break;
            case [_, _, Collect, ..] when Account.Recall<bool>(Offered):
                Account.Drop(Offered);
                Account.Coins.Pay(Amount);
                Send(0, Command, Collect);
                break;
        }
    }

    private void TellOffer(bool isOpen)
    {
        var offer = new 封包解析();
        offer.Add_Bytes([0, Command, Ask]);
        offer.Add_Bool(isOpen);
        offer.Add_TimeSpan(Period);
        offer.Add_ULong_6(Amount);
        offer.Add_Byte(0); // no spins on top
        Send(offer);
    }
}
